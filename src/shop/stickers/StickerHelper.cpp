#include "StickerHelper.h"

#include "PackShop.h"
#include "PackToShow.h"
#include "core/config/Authored.h"
#include "core/records/PurchasePayloads.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "player/GameAnalyticsUtil.h"
#include "player/UserAudienceManager.h"
#include "player/VerificationManager.h"
#include "shop/GiftKind.h"
#include "shop/Goods.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const FavoriteCounts Favorites("favorite_stickers");

const StartStep content(StartAt::Content, [] {
    AssetBundlePack::MergeInto(StickerHelper::Instance->stickerPacks,
                               AssetBundleManager::assetBundlePack.stickerPacks, &StickerHelper::Pack::id,
                               &StickerHelper::Pack::id);
});
const StartStep start(StartAt::Stickers, [] { StickerHelper::Instance->Init(); });

bool GivePack(int id, const GrantSource &)
{
    const auto *pack = StickerHelper::Instance->Find(id);
    if (pack && pack->bought)
        Panels::instance->OpenErrorPanel({ u"You already have these stickers"_s, u"این استیکرها را داری"_s });
    else
        StickerHelper::Instance->Give(id);
    return true;
}

std::vector<GiftUtil::Item> AllPacks()
{
    std::vector<GiftUtil::Item> items;
    for (const auto &pack : StickerHelper::Instance->stickerPacks)
        items.push_back({ pack.id, pack.bought });
    return items;
}

const GiftKind gift(GiftItem::sticker_pack, GiftKind::Number(0, GivePack),
                    { .items = AllPacks, .picture = [](int) {
                         return AssetBundleManager::missingStickerIcon;
                     } }); // until it is downloaded

bool GiveBought(Bought &purchase)
{
    const auto *pack = purchase.As<StickerPurchasePayloadData>();
    const int id = pack ? pack->PackId : StickerHelper::CurrentPackToBuyId;
    if (id < 0)
        return false;
    purchase.booked = QString::number(id);
    StickerHelper::Instance->BuyStickerPackAfterPurchase(id);
    if (const auto *sticker = StickerHelper::Instance->Find(id))
        GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Cosmetic,
                                            1, u"Sticker"_s,
                                            NameOf(sticker->stickerType) + u'_' + purchase.booked);
    return true;
}

const Goods goods(ItemType::Sticker, "Sticker", GiveBought, { .shop = u"stickers"_s });

}

void StickerHelper::Created()
{
    Instance = this;
    Guarded("Reading the stickers",
            [this] { stickerPacks = FromJson<std::vector<Pack>>(Authored(u"stickers"_s)); });
}

void StickerHelper::Init()
{
    LoadStickersConfigData();
    for (Pack &pack : stickerPacks)
        Prepare(pack);
    ApplyStickerPriceFromShopData();
    for (const int id : ShopManager::instance->OwnedIn("SPB")) {
        if (Pack *pack = Find(id))
            pack->bought = true;
    }
    emit PacksChanged();
}

StickerHelper::Pack *StickerHelper::Find(int packId)
{
    return EnumerableUtil::First(stickerPacks, &Pack::id, packId);
}

// Only the first price of each rarity is used, such as "sticker_rare" at 29000.
void StickerHelper::LoadStickersConfigData()
{
    const Shop *shop = ShopManager::instance->FindShop(u"stickers");
    for (const ShopStep &step : shop ? shop->steps : std::vector<ShopStep>()) {
        const auto type = EnumFrom<StickerType>(step.id.section(u'_', 1, 1));
        if (const auto price = StringExtensionsUtil::ToInt(step.price); type && price)
            prices.emplace(*type, Price{ step.id, *price });
    }
}

void StickerHelper::Prepare(Pack &pack)
{
    if (!IsStickerVerificationEnabled())
        pack.verificationType = VerificationType::None;
    for (Sticker &sticker : pack.stickerItems)
        sticker.packId = pack.id;
}

// Players with a badge get all packs for free, but still need the badge that a pack requires.
void StickerHelper::ApplyStickerPriceFromShopData()
{
    const bool hasBadge = VerificationManager::GetVerificationType() != VerificationType::None;
    for (Pack &pack : stickerPacks) {
        if (hasBadge) {
            pack.price = 0;
            pack.isFree = true;
            pack.stickerType = StickerType::normal;
        }
        const auto price = prices.find(pack.stickerType);
        if (pack.isFree || pack.stickerType == StickerType::normal || price == prices.end())
            continue;
        pack.price = price->second.price;
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(price->second.sku))
            pack.usdPrice = product->price;
    }
}

bool StickerHelper::IsStickerMissing(int stickerPackId, int stickerItemId)
{
    const Pack *pack = Find(stickerPackId);
    return !pack || !EnumerableUtil::First(pack->stickerItems, &Sticker::id, stickerItemId);
}

StickerHelper::Sticker StickerHelper::GetSticker(int stickerPackId, int stickerItemId)
{
    if (!IsStickerMissing(stickerPackId, stickerItemId))
        return *EnumerableUtil::First(Find(stickerPackId)->stickerItems, &Sticker::id, stickerItemId);
    QueueDownloadStickerPack(stickerPackId);
    return { .sprite = AssetBundleManager::missingStickerIcon.Name() };
}

QString StickerHelper::GetStickerSkuByType(StickerType type) const
{
    const auto found = prices.find(type);
    return found == prices.end() ? QString() : found->second.sku;
}

std::optional<int> StickerHelper::GetStickerPriceBySku(const QString &sku) const
{
    for (const auto &[type, price] : prices) {
        if (price.sku == sku)
            return price.price;
    }
    return std::nullopt;
}

void StickerHelper::BuyPack(int packId)
{
    const Pack *pack = Find(packId);
    if (!pack || pack->bought)
        return;
    PackShop::Ask(pack->verificationType, true, [this, packId] {
        const Pack pack = *Find(packId);
        pack.stickerType == StickerType::normal ? BuyStickerPack(pack) : ButItem(pack);
    });
}

void StickerHelper::BuyStickerPack(const Pack &pack)
{
    const GamePrice price{ pack.isFree ? 0 : pack.price, pack.ticketFee };
    if (!price.CanPay())
        return;
    price.Pay(u"StickerPack_%1"_s.arg(pack.id));
    SaveBoughtItem(pack.id);
}

void StickerHelper::ButItem(const Pack &pack)
{
    CurrentPackToBuyId = pack.id;
    const QString sku = GetStickerSkuByType(pack.stickerType);
    if (sku.isEmpty()) {
        qWarning("StickerBuyItem %d Error, SKU Is Null", pack.id);
        return;
    }
    StickerPurchasePayloadData data;
    data.PackId = pack.id;
    data.Price = pack.price;
    ShopManager::instance->BuyItem(sku, ItemType::Sticker, 0, -1,
                                   PurchasePayload::SerializePayload(PurchasePayloadType::Sticker, data));
}

void StickerHelper::BuyStickerPackAfterPurchase(int stickerPackId)
{
    CurrentPackToBuyId = -1;
    Give(stickerPackId);
}

void StickerHelper::Give(int packId)
{
    if (const Pack *pack = Find(packId))
        Panels::instance->ShowNotice({ u"The sticker pack \"%1\" is yours"_s.arg(pack->nameEn),
                                       u"بستهٔ استیکر «%1» مال توست"_s.arg(pack->nameFa) });
    SaveBoughtItem(packId);
}

void StickerHelper::SaveBoughtItem(int packId)
{
    ShopManager::instance->KeepOwned("SPB", packId); // also if this version doesn't know it
    Pack *pack = Find(packId);
    if (!pack)
        return;
    if (pack->stickerType != StickerType::normal) // assigns the player to the group for such packs
        UserAudienceManager::RiseTo(GroupType(int(GroupType::sticker_normal) + int(pack->stickerType)),
                                    GroupType::sticker_normal);
    pack->bought = true;
    AudioManager::instance->PlayAudioEffect(AudioManager::buyItem);
    emit PacksChanged();
    emit PackBought(packId);
}

void StickerHelper::AddToFavorite(int stickerPackId, int stickerItemId)
{
    Favorites.Add({ stickerPackId, stickerItemId });
}

StickerHelper::Pack StickerHelper::GetFavoriteStickersPack()
{
    Pack pack;
    pack.id = -1;
    pack.bought = true;
    for (const auto &[packId, id] : Favorites.Most()) {
        if (!Find(packId))
            continue;
        Sticker &sticker = pack.stickerItems.emplace_back(GetSticker(packId, id));
        sticker.packId = packId;
        sticker.id = id;
    }
    return pack;
}

std::vector<PackToShow> StickerHelper::PacksToShow()
{
    const auto things = [](const std::vector<Sticker> &stickers) {
        std::vector<PackThing> shown;
        for (const Sticker &sticker : stickers)
            shown.push_back({ .packId = sticker.packId, .id = sticker.id, .picture = sticker.sprite });
        return shown;
    };
    std::multimap<std::tuple<bool, StickerContentType, int, int>, const Pack *> sorted;
    for (const Pack &pack : stickerPacks)
        sorted.emplace(std::tuple(!pack.bought, pack.contentType, -int(pack.verificationType), -pack.price),
                       &pack);
    std::vector<PackToShow> shown;
    if (const Pack favorites = GetFavoriteStickersPack(); !favorites.stickerItems.empty())
        shown.push_back({ .id = favorites.id, .isBought = true, .things = things(favorites.stickerItems) });
    for (const auto &[place, sold] : sorted) {
        const Pack &pack = *sold;
        shown.push_back({ .id = pack.id,
                          .name = { pack.nameEn, pack.nameFa },
                          .isBought = pack.bought,
                          .isHere = IsStickerPackLoaded(pack.id),
                          .price = pack.isFree ? 0 : pack.price,
                          .usdPrice = pack.usdPrice,
                          .currency = pack.stickerType != StickerType::normal ? PackToShow::Money
                                      : pack.ticketFee                        ? PackToShow::Tickets
                                                                              : PackToShow::Coins,
                          .verificationType = pack.verificationType,
                          .things = things(pack.stickerItems) });
    }
    return shown;
}

#include "moc_StickerHelper.cpp"
