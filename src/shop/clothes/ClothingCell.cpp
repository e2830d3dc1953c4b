#include "ClothingCell.h"

#include "ClothesShop.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "player/AvatarUtil.h"
#include "shop/ShopManager.h"

using namespace Qt::StringLiterals;

namespace {

Sprite PictureOf(ShopItemType type, int id)
{
    const auto shop = ShopManager::instance;
    if (type == ShopItemType::Avatar)
        return AvatarUtil::GetAvatarSpriteById(id);
    return type == ShopItemType::BackCard ? CosmeticsUtil::GetBackCardSpriteById(shop->backCardsData, id)
                                          : CosmeticsUtil::GetFrontCardSpriteById(shop->frontCardsData, id);
}

}

void ClothingCell::Init(const std::pair<ShopItemType, int> &item)
{
    type = item.first;
    id = item.second;
    const ClothingInfo &info = *ShopManager::instance->FindClothing(type, id);
    kind = NameOf(type);
    picture = PictureOf(type, id).Name();
    price = info.price > 0 ? NumberExtensionsUtil::Grouped(info.price) : QString();
    currency = info.ticketFee ? u"ticket"_s : u"coin"_s;
    owned = info.isBought;
    worn = info.selected;
    isNew = info.newItem;
    isVip = info.vip;
    rarity = int(info.type);
    adverts = info.video && !info.isBought ? u"%1 / %2"_s.arg(info.adWatchCount).arg(qMax(1, info.adCount))
                                           : QString();
}

void ClothingCell::Choose()
{
    ClothesShop::Choose(type, id);
}

#include "moc_ClothingCell.cpp"
