#include "VipPack.h"

#include "server/settings/VexaServicesSetting.h"
#include "shop/PayUtil.h"
#include "shop/VipManager.h"

void VipPack::Init(const VipInfo &info)
{
    const Publisher publisher = VexaServices::Setting().publisher;
    const bool otherWords = publisher == Publisher::cafebazaar || publisher == Publisher::myket;
    const Words price = PayUtil::PriceWords(info.price, info.usdPrice);
    id = info.ID;
    isPlus = !info.isVipm;
    days = info.validityDate;
    coins = info.coinPersent;
    experience = info.xpPersent;
    cups = info.cupPersent;
    aboutEn = otherWords && !info.desEnCafe.isEmpty() ? info.desEnCafe : info.desEn;
    aboutFa = otherWords && !info.desFaCafe.isEmpty() ? info.desFaCafe : info.desFa;
    priceEn = price.en;
    priceFa = price.fa;
    isCovered = info.isVipm && VipManager::VIP();
    daysLeft = (info.isVipm ? VipManager::VIPm() : VipManager::VIP()) ? VipManager::creditTime : 0;
}

void VipPack::Buy()
{
    VipManager::BuyVIP(id);
}

#include "moc_VipPack.cpp"
