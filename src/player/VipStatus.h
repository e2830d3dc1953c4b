#pragma once

#include "platform/records/Record.h"

#include <functional>

NAMED_ENUM(VipType, int, None, Plus, Normal)

// What a subscription costs and gives: assets/config/vip_offers.json.
struct VipInfo {
    QString ID;
    int price = 0; // in Toman; 0 is not for sale
    float usdPrice = 0;
    int coinPersent = 0; // more coins, in percent
    int xpPersent = 0;
    int cupPersent = 0;
    int validityDate = 0; // days
    bool isVipm = false;  // VIP; else VIP+
    QString desEn;
    QString desEnCafe; // where the store wants other words
    QString desFa;
    QString desFaCafe;

    void Fields(FieldList &list);
};

// The player's subscription: VIP+, or VIP. The server counts its days; here it is on at once, and corrected
// by the server's next answer.
class VipStatus {
public:
    static bool VIP();                // VIP+
    static bool VIPm();               // VIP
    static inline int creditTime = 0; // days left
    static QString DaysLeft();        // for a RichLabel

    // What the subscription adds to an amount.
    static int GetVipCoin(int value);
    static int GetVipXp(int value);
    static int GetVipCup(int value);

    static void CheckVip();
    // Starts or extends one. VIP waits while VIP+ runs. -1 days are those of the offer being bought.
    static void ActivateVip(int duration, VipType type, bool giftpanel, bool serverSideCheck);
    static void SetVipUI();

    static const std::vector<VipInfo> &Offers(); // the first is VIP+

protected:
    static std::vector<VipInfo> &AllOffers();
    static inline const VipInfo *vipToBuy = nullptr;
};
