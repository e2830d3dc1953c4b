#pragma once

#include <functional>

// Called when the server reports that the account has been moved to another device.
class AccountMoved {
public:
    static inline std::function<void()> heard;
};
