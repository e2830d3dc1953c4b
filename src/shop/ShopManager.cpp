#include "ShopManager.h"

#include "core/config/Authored.h"
#include "core/config/StepReader.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "player/achievements/AchievementManager.h"
#include "shop/VipManager.h"
#include "stage/StartStep.h"
#include "stage/content/AssetBundleManager.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep content(StartAt::Content, [] {
    const AssetBundlePack &pack = AssetBundleManager::assetBundlePack;
    ShopManager &shop = *ShopManager::instance;
    AssetBundlePack::MergeInto(shop.avatarInfo, pack.avatars, &AvatarInfo::id,
                               &AssetBundlePack::Avatar::avatarId);
    AssetBundlePack::MergeInto(shop.backCardsData, pack.backCards, &BackCardInfo::id,
                               &AssetBundlePack::BackCard::id);
    AssetBundlePack::MergeInto(shop.frontCardsData, pack.frontCards, &FrontCardInfo::id,
                               &AssetBundlePack::FrontCard::id);
    if (IOSFeatureManager::isAvatarsSectionDisableForIOS) {
        for (AvatarInfo &avatar : shop.avatarInfo)
            avatar.sprite = Sprite(IOSFeatureManager::GetRandomDefaultAvatarSprite());
    }
});
const StartStep start(StartAt::Shop, [] { ShopManager::instance->Init(); });

constexpr size_t MaxTicketGrants = 5;

// An item in assets/config/cosmetics.json. New players have those that are `owned`.
struct CatalogueItem {
    int id = 0;
    Rarity type = Rarity::Normal;
    int price = 0;
    bool ticketFee = false;
    bool owned = false;
    bool selected = false;
    bool vip = false;
    bool newItem = false;
    bool useForBot = false;

    void Fields(FieldList &list)
    {
        list("id", id)("type", type)("price", price)("ticketFee", ticketFee)("owned", owned);
        list("selected", selected)("vip", vip)("newItem", newItem)("useForBot", useForBot);
    }

    void Fill(ClothingInfo &info) const
    {
        info.id = id;
        info.type = type;
        info.price = price;
        info.ticketFee = ticketFee;
        info.isBought = owned;
        info.selected = selected;
        info.vip = vip;
        info.newItem = newItem;
    }
};

struct Catalogue {
    std::vector<CatalogueItem> avatars;
    std::vector<CatalogueItem> backCards;
    std::vector<CatalogueItem> frontCards;
    std::vector<int> borders;

    void Fields(FieldList &list)
    {
        list("avatars", avatars)("backCards", backCards)("frontCards", frontCards)("borders", borders);
    }
};

void ReadBorder(const ChallengeStep &step, BorderInfo &border)
{
    const StepReader from(step);
    border.price = StringExtensionsUtil::ToInt(step.price).value_or(border.price);
    from.Take("item_count", border.itemCount);
    from.Take("min_cap", border.minCap);
    from.Take("discount", border.discount);
    from.Take("coin_discount", border.coinDiscount);
    from.Take("coin_price", border.coinPrice);
    from.Take("min_level", border.minLevel);
    from.Take("vip", border.vipBonuce);
    from.Take("verification", border.verificationTime);
    from.Take("tournament_point", border.tournamentPointAmount);
    from.Take("enable", border.canShow);
    from.Take("border_type", border.buyType);
    border.hasVip = border.vipBonuce > 0;
    border.hasVerification = border.verificationTime > 0;
    border.hasTournamentPoint = border.tournamentPointAmount > 0;
}

}

void ShopManager::Created()
{
    instance = this;
    AchievementManager::Counters[AchievementType::BuyGift] = &BuyGiftCount;
    AchievementManager::Counters[AchievementType::Purchase] = &PurchaseCount;
    Guarded("Reading the shop's catalogue", [this] { ReadCatalogue(); });
    InitVexaPayCallbacks();
}

void ShopManager::ReadCatalogue()
{
    const auto catalogue = FromJson<Catalogue>(Authored(u"cosmetics"_s));
    avatarInfo.clear(); // static, so it outlives the scene
    for (const CatalogueItem &item : catalogue.avatars) {
        AvatarInfo &avatar = avatarInfo.emplace_back();
        item.Fill(avatar);
        avatar.sprite = Sprite(u"avatars/%1"_s.arg(item.id));
        avatar.useForBot = item.useForBot;
    }
    for (const CatalogueItem &item : catalogue.backCards) {
        item.Fill(backCardsData.emplace_back());
        backCardsData.back().sprite = Sprite(u"cardbacks/%1"_s.arg(item.id));
    }
    for (const CatalogueItem &item : catalogue.frontCards) {
        item.Fill(frontCardsData.emplace_back());
        const QString skin = item.id == 0 ? u"classic"_s : u"modern"_s;
        for (int card = 0; card < 52; ++card)
            frontCardsData.back().frontSprites.emplace_back(u"cards/%1/%2"_s.arg(skin).arg(card));
    }
    for (const int index : catalogue.borders)
        borderInfos.push_back({ .index = index });
    packs = FromJson<std::vector<PackInfo>>(Authored(u"packs"_s));
}

void ShopManager::Init()
{
    Guarded("ShopManager Init", [this] {
        LoadBorderInfos();
        GetShopData();
        LoadShopData(false);
        const PurchaseType store = VexaPaySettings::CurrentPurchaseType();
        canRestore = store != PurchaseType::googlePlay && store != PurchaseType::appStore;
    });
    StartTask(RestorePurchases());
}

const Shop *ShopManager::FindShop(QStringView name) const
{
    return EnumerableUtil::First(shopping_center, &Shop::name, name);
}

const ShopStep *ShopManager::FindStep(QStringView id) const
{
    for (const Shop &shop : shopping_center) {
        if (const ShopStep *step = EnumerableUtil::First(shop.steps, &ShopStep::id, id))
            return step;
    }
    return nullptr;
}

const PackInfo *ShopManager::FindPack(QStringView id) const
{
    return EnumerableUtil::First(packs, &PackInfo::id, id);
}

// Skips entries that are invalid, or that this version doesn't sell.
void ShopManager::GetShopData()
{
    shopping_center = Shop::ReadAll();
    if (shopping_center.empty())
        return;
    for (const ShopStep &step : shopping_center.front().steps) {
        Guarded("Reading the shop's packs", [&] {
            if (PackInfo *pack = EnumerableUtil::First(packs, &PackInfo::id, step.id))
                pack->Read(step);
            else
                VipManager::TakeOffer(step);
        });
    }
    emit PacksChanged();
}

GamePrice BorderInfo::Price(bool isTicket) const
{
    const int full = isTicket ? price : coinPrice, reduced = isTicket ? discount : coinDiscount;
    return { Reduction(isTicket) > 0 ? reduced : full, isTicket };
}

// A discount of less than 1% counts as none.
int BorderInfo::Reduction(bool isTicket) const
{
    const int full = isTicket ? price : coinPrice, reduced = isTicket ? discount : coinDiscount;
    return reduced > 0 && reduced < full ? int((full - qint64(reduced)) * 100 / full) : 0;
}

void ShopManager::LoadBorderInfos()
{
    const auto &data = OwnPlayer::instance->GameData;
    if (data.empty())
        return;
    for (const ChallengeStep &step : Challenge::StepsOf(data, u"border_info")) {
        const auto index = StringExtensionsUtil::ToInt(step.name);
        if (!index)
            qWarning("Can Parse Border Index [%s]", qPrintable(step.name));
        else if (BorderInfo *border = EnumerableUtil::First(borderInfos, &BorderInfo::index, *index))
            ReadBorder(step, *border);
        else
            qWarning("borderInfo With Id [%s] NotFound!", qPrintable(step.name));
    }
}

std::vector<std::array<QString, 2>> ShopManager::Buyed_items()
{
    std::vector<std::array<QString, 2>> grants;
    const QString stored = Preferences::Text(u"buyed_Ticket_count"_s, u"[]"_s);
    Guarded("Reading the last tickets", [&] {
        for (const auto &each : FromJson<std::vector<std::vector<QString>>>(stored))
            grants.push_back({ each.at(0), each.at(1) });
    });
    return grants;
}

void ShopManager::SaveLastTicketGet(int value)
{
    auto grants = Buyed_items();
    grants.push_back({ QString::number(value), StoredDate::ToText(Clock::Now()) });
    if (grants.size() > MaxTicketGrants)
        grants.erase(grants.begin());
    std::vector<std::vector<QString>> list;
    for (const auto &[count, time] : grants)
        list.push_back({ count, time });
    PlayerData::Save(u"buyed_Ticket_count"_s, ToJson(list));
}

#include "moc_ShopManager.cpp"
