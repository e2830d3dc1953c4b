#pragma once

#include "table/OnlineUIHelper.h" // where it has moved
