#pragma once

#include "platform/records/Record.h"

#include <functional>

NAMED_ENUM(VipType, int, None, Plus, Normal)

// The price and benefits of a subscription: assets/config/vip_offers.json.
struct VipInfo {
    QString ID;
    int price = 0; // in Toman; 0: not for sale
    float usdPrice = 0;
    int coinPersent = 0; // bonus in percent
    int xpPersent = 0;
    int cupPersent = 0;
    int validityDate = 0; // days
    bool isVipm = false;  // VIP, otherwise VIP+
    QString desEn;
    QString desEnCafe; // for a store that needs another text
    QString desFa;
    QString desFaCafe;

    void Fields(FieldList &list);
};

// The player's subscription: VIP+ or VIP. The server counts its days. A new one is active at once, and
// corrected by the server's next response.
class VipStatus {
public:
    static bool VIP();                // VIP+
    static bool VIPm();               // VIP
    static inline int creditTime = 0; // days left
    static QString DaysLeft();        // for a RichLabel

    // Return the subscription's bonus for an amount.
    static int GetVipCoin(int value);
    static int GetVipXp(int value);
    static int GetVipCup(int value);

    static void CheckVip();
    // Starts or extends a subscription. VIP waits until VIP+ has ended. -1 means the days of the offer that
    // is being bought.
    static void ActivateVip(int duration, VipType type, bool giftpanel, bool serverSideCheck);
    static void SetVipUI();

    static const std::vector<VipInfo> &Offers(); // the first is VIP+

protected:
    static std::vector<VipInfo> &AllOffers();
    static inline const VipInfo *vipToBuy = nullptr;
};
