#pragma once

#include "platform/Task.h"

#include <vector>

// Ends when one of the conditions is true, or after the given time.
Wait WaitForSecondsOrUntil(float maxWaitTime, std::vector<std::function<bool()>> conditions);
