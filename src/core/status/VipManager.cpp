#include "VipManager.h"

#include "platform/services/Preferences.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

int Bonus(int value, int VipInfo::*percent)
{
    const auto &offers = VipManager::Offers();
    if (VipManager::VIP())
        return int(qint64(value) * (offers.front().*percent) / 100);
    const auto normal = std::ranges::find(offers, true, &VipInfo::isVipm);
    return VipManager::VIPm() && normal != offers.end() ? int(qint64(value) * ((*normal).*percent) / 100) : 0;
}

}

const std::vector<VipInfo> &VipManager::Offers()
{
    static const std::vector<VipInfo> offers{
        { .ID = u"vip_plus_30"_s,
          .price = 90000,
          .coinPersent = 50,
          .xpPersent = 50,
          .cupPersent = 50,
          .validityDate = 30 },
        { .ID = u"vip_30"_s,
          .price = 50000,
          .coinPersent = 25,
          .xpPersent = 25,
          .cupPersent = 25,
          .validityDate = 30,
          .isVipm = true },
    };
    return offers;
}

bool VipManager::VIP()
{
    return Preferences::Int(u"VIP"_s) == 1;
}

bool VipManager::VIPm()
{
    return Preferences::Int(u"VIPm"_s) == 1;
}

int VipManager::GetVipCoin(int value)
{
    return Bonus(value, &VipInfo::coinPersent);
}

int VipManager::GetVipXp(int value)
{
    return Bonus(value, &VipInfo::xpPersent);
}

int VipManager::GetVipCup(int value)
{
    return Bonus(value, &VipInfo::cupPersent);
}
