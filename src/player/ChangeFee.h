#pragma once

#include <QString>

#include <vector>

// What a player pays in tickets to change his name and the like.
class ChangeFee {
public:
    // The fees for the first change, the second, and so on, as set by the server.
    static std::vector<int> All(const QString &kind);
    static int Next(const std::vector<int> &fees, int changes); // the last one repeats
    static bool CanPay(int fee);                                // otherwise tells the player
    static void Pay(int fee, const QString &sink, const QString &itemType, const QString &itemId);
};
