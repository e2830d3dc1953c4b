#pragma once

#include <QString>

#include <vector>

// What a player pays in tickets for changing how others see him.
class ChangeFee {
public:
    static std::vector<int> All(const QString &kind); // as the server has set them: the first, the second...
    static int Next(const std::vector<int> &fees, int changes); // after the last of them it stays
    static bool CanPay(int fee);                                // else the player is told so
    static void Pay(int fee, const QString &sink, const QString &itemType, const QString &itemId);
};
