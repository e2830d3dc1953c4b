#pragma once

#include "platform/Task.h"

#include <vector>

// Ends as soon as one of the conditions holds, or when the time is over.
Wait WaitForSecondsOrUntil(float maxWaitTime, std::vector<std::function<bool()>> conditions);
