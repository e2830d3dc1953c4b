#include "NewbieOfferPack.h"

#include "NewbieOfferManager.h"
#include "core/records/PurchasePayloads.h"
#include "core/records/RewardRecords.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/gift/RewardRows.h"

using namespace Qt::StringLiterals;

void NewbieOfferPack::Init(const NewbiePackage &package)
{
    id = package.id;
    nameEn = package.nameEn;
    nameFa = package.nameFa;
    discount = package.Percent();
    const Words price =
        PayUtil::PriceWords(discount > 0 ? package.discountPercent : package.price, package.usdPrice);
    priceEn = price.en;
    priceFa = price.fa;
    before = discount > 0 ? PayUtil::FullPriceText(package.price, package.usdPrice, 1 + float(discount) / 100)
                          : QString();
    std::vector<GiftPanelReward> shown;
    for (const ConfigItem &reward : package.rewards) {
        if (const auto type = EnumFrom<GiftRewardType>(reward.item))
            shown.push_back({ *type, reward.item_count });
    }
    things->Show(shown);
}

void NewbieOfferPack::BuyPack()
{
    const NewbiePackage *package = NewbieOfferManager::instance->GetPackageBySku(id);
    if (!package)
        return;
    std::map<QString, int> items;
    for (const ConfigItem &reward : package->rewards) {
        if (QStringList{ u"coin"_s, u"lucky"_s, u"ticket"_s, u"vip"_s, u"vipm"_s }.contains(reward.item))
            items.emplace(reward.item, reward.item_count.toInt());
    }
    ShopManager::instance->BuyItem(
        id, ItemType::NewbieOffer, 0, -1,
        PurchasePayload::SerializePayload(PurchasePayloadType::NewbieOffer, package->Payload()),
        MarketType::None, VexaPurchaseItemInfo{ id, PayUtil::GetMarketType(), items });
}

#include "moc_NewbieOfferPack.cpp"
