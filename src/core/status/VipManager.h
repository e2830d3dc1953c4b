#pragma once

#include <QString>

#include <vector>

// What a subscription costs and gives.
struct VipInfo {
    QString ID;
    int price = 0;
    int coinPersent = 0; // more coins, in percent
    int xpPersent = 0;
    int cupPersent = 0;
    int validityDate = 0; // days
    bool isVipm = false;  // VIP; else VIP+
};

// The player's subscription: VIP+, or VIP.
class VipManager {
public:
    static bool VIP();  // VIP+
    static bool VIPm(); // VIP

    // What the subscription adds to an amount.
    static int GetVipCoin(int value);
    static int GetVipXp(int value);
    static int GetVipCup(int value);

    static const std::vector<VipInfo> &Offers(); // the first is VIP+
};
