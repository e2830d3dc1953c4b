#pragma once

#include <functional>

// Called when the server says that the player's account is played on another device now.
class AccountMoved {
public:
    static inline std::function<void()> heard;
};
