#include "ClothesShop.h"

#include "ShopUtil.h"
#include "ads/AdsManager.h"
#include "ads/AdsUtil.h"
#include "ads/VideoAddHelper.h"
#include "core/config/StepReader.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Guarded.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/TimeManager.h"
#include "player/VerificationManager.h"
#include "server/api/OnlineOperations.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/GiftUtil.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr size_t OffersADay = 3;

using Ids = std::vector<int>;

std::map<ShopItemType, Ids> today, earned;
std::map<ShopItemType, std::vector<AdProviderType>> networks; // whose ads count

Ids IdsOf(const std::vector<ClothingInfo *> &clothes)
{
    Ids ids;
    for (const ClothingInfo *item : clothes)
        ids.push_back(item->id);
    return ids;
}

std::vector<ClothingInfo *> Choice(ShopItemType type, const std::function<bool(const ClothingInfo &)> &fits)
{
    auto clothes = ShopManager::instance->Clothes(type);
    std::erase_if(clothes, [&](const ClothingInfo *item) { return item->isBought || !fits(*item); });
    return clothes;
}

Ids DrawToday(ShopItemType type)
{
    if (const auto stored = ShopUtil::TryGetShopItemData(type);
        stored && ShopUtil::IsOfToday(stored->SaveTime))
        return stored->Indexes;
    const auto offers = Choice(type, [](const ClothingInfo &item) { return !item.video && !item.isUnique; });
    const Ids drawn = IdsOf(EnumerableUtil::PickRandom(offers, OffersADay));
    ShopUtil::SaveShopItemData({ type, drawn, TimeManager::ServerTime() });
    return drawn;
}

// What can be earned by watching ads, from the server's settings. It is only used if it is complete, apart
// from single ranges such as "10-20", because the drawn items stay for a day.
struct Package {
    int amount = -1;
    int adCount = -1;
    std::vector<std::pair<int, int>> ranges;
    std::vector<AdProviderType> providers;

    static std::optional<Package> Read(const ClothesKind &kind)
    {
        const Challenge *packages = Challenge::Find(OwnPlayer::instance->GameData, u"free_shop_packages");
        const ChallengeStep *step =
            packages ? EnumerableUtil::First(packages->steps, &ChallengeStep::name, kind.package) : nullptr;
        if (!step)
            return std::nullopt;
        const StepReader from(*step);
        Package package;
        bool enabled = true;
        from.Take("enable", enabled);
        from.Take("amount", package.amount);
        from.Take("ad_count", package.adCount);
        package.providers = AdsUtil::GetAdsProviderList(from.Text("ad_provider").value_or(QString()));
        for (const char *key : { "range", "range_2", "range_3" }) {
            const QStringList ends = from.Text(key).value_or(QString()).split(u'-');
            const auto first = StringExtensionsUtil::ToInt(ends.front()),
                       last = StringExtensionsUtil::ToInt(ends.back());
            if (ends.size() == 2 && first && last)
                package.ranges.emplace_back(*first, *last);
        }
        const bool isWhole = package.amount >= 0 && package.adCount >= 0 && !package.ranges.empty() &&
                             !package.providers.empty();
        return enabled && isWhole ? std::optional(package) : std::nullopt;
    }

    bool Holds(int id) const
    {
        return std::ranges::any_of(
            ranges, [id](const auto &range) { return id >= range.first && id <= range.second; });
    }
};

std::vector<ShopFreeItemData> DrawEarned(const ClothesKind &kind, const Package &package)
{
    if (const auto stored = ShopUtil::LoadFreeData(kind.earned);
        stored && ShopUtil::IsOfToday(stored->SaveTime))
        return stored->ItemData;
    const Ids &offered = today[kind.type];
    const auto fitting = Choice(kind.type, [&](const ClothingInfo &item) {
        return package.Holds(item.id) && !item.vip && !std::ranges::count(offered, item.id);
    });
    std::vector<ShopFreeItemData> drawn;
    for (const ClothingInfo *item : EnumerableUtil::PickRandom(fitting, package.amount))
        drawn.push_back({ item->id, package.adCount });
    ShopUtil::SaveFreeItemData(drawn, kind.earned);
    return drawn;
}

void OfferForWatching(const ClothesKind &kind)
{
    const auto package = Package::Read(kind);
    if (!package)
        return;
    networks[kind.type] = package->providers;
    for (const auto &[id, adCount] : DrawEarned(kind, *package)) {
        ClothingInfo *item = ShopManager::instance->FindClothing(kind.type, id);
        if (!item)
            continue;
        item->video = true;
        item->adCount = adCount;
        earned[kind.type].push_back(id);
    }
}

// What comes with a border. Its sale has the index, the days of VIP+ and of the green badge, and the points.
void GiveExtras(const QStringList &sale)
{
    const int vip = sale.at(1).toInt(), badge = sale.at(2).toInt(), points = sale.value(3).toInt();
    if (vip > 0)
        VipManager::ActivateVip(vip, VipType::Plus, true, false);
    if (badge > 0)
        VerificationManager::SetVerification(badge, false);
    if (points > 0)
        GiftUtil::Grant({ { u"tournament_point"_s, QString::number(points) } },
                        { .points = u"Shop_LegendaryBorder"_s });
}

// The extras are given once the server has answered: it grants only those of sales that it knows.
const PendingClaims SoldBorders(
    "sold_borders",
    [](const QStringList &sale, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        const auto failed = [=, border = sale.at(0)](const Post::Respond &why) {
            qWarning("Update Border With Index [%s] Err: %s", qPrintable(border), qPrintable(why.data));
            onError(why);
        };
        Social::UpdateGameDataCounter(u"border_info"_s, sale.at(0), onDone, failed, {}, key);
    },
    GiveExtras, GiveExtras);

const StartStep start(StartAt::Verification, [] {
    if (Social::HasAccount())
        SoldBorders.AskAgain([] {});
});

}

const std::array<ClothesKind, 3> &ClothesKind::All()
{
    static const std::array<ClothesKind, 3> all{
        { { ShopItemType::Avatar,
            FreeShopPackageType::Avatar,
            u"Avatar_"_s,
            u"avatar"_s,
            u"buy_avatar"_s,
            u"avatars"_s,
            { u"Buy this avatar?"_s, u"این چهره را می‌خری؟"_s } },
          { ShopItemType::BackCard,
            FreeShopPackageType::BackCard,
            u"BackCard_"_s,
            u"buy_backCard"_s,
            u"back_card"_s,
            u"back_card"_s,
            { u"Buy this card back?"_s, u"این پشت کارت را می‌خری؟"_s } },
          { ShopItemType::FrontCard,
            FreeShopPackageType::FrontCard,
            u"FrontCard_"_s,
            u"buy_frontCard"_s,
            u"back_card"_s,
            u"front_card"_s,
            { u"Buy these card faces?"_s, u"این روی کارت را می‌خری؟"_s } } }
    };
    return all;
}

const ClothesKind &ClothesKind::Of(ShopItemType type)
{
    return *EnumerableUtil::First(All(), &ClothesKind::type, type);
}

void ClothesShop::Init()
{
    for (const ClothesKind &kind : ClothesKind::All()) {
        for (const int id : std::exchange(earned[kind.type], {})) {
            if (ClothingInfo *item = ShopManager::instance->FindClothing(kind.type, id))
                item->video = false;
        }
        Guarded("The day's clothes", [&] { today[kind.type] = DrawToday(kind.type); });
        std::erase_if(today[kind.type],
                      [&](int id) { return !ShopManager::instance->FindClothing(kind.type, id); });
        Guarded("Clothes that can be earned", [&] { OfferForWatching(kind); });
    }
}

void ClothesShop::Renew()
{
    const auto drawn = ShopUtil::TryGetShopItemData(ShopItemType::Avatar);
    if (!drawn || !ShopUtil::IsOfToday(drawn->SaveTime))
        Init();
}

const std::vector<int> &ClothesShop::Today(ShopItemType type)
{
    return today[type];
}

const std::vector<int> &ClothesShop::Earned(ShopItemType type)
{
    static const std::vector<int> nothing;
    return AdsManager::Instance->available ? earned[type] : nothing;
}

void ClothesShop::Choose(ShopItemType type, int id)
{
    const auto shop = ShopManager::instance;
    const ClothingInfo *item = shop->FindClothing(type, id);
    const ClothesKind &kind = ClothesKind::Of(type);
    if (!item)
        return;
    if (item->isBought) {
        AudioManager::instance->PlayAudioEffect(AudioManager::selectItem);
        return shop->Wear(type, id);
    }
    if (item->vip && !VipManager::VIP())
        return Panels::instance->OpenErrorPanel(
            { u"You need VIP+ to buy this"_s, u"برای خریدنش اشتراک VIP+ لازم داری"_s });
    if (item->video)
        return Watch(kind, id);
    GamePrice{ item->price, item->ticketFee }.AskToPay(kind.question, kind.sink + QString::number(id), [=] {
        emit OwnPlayer::instance->Achieved(kind.condition, 1);
        AudioManager::instance->PlayAudioEffect(AudioManager::buyItem);
        ShopUtil::RemoveItemDataById(type, id);
        ShopManager::instance->Give(type, id);
    });
}

// The most expensive first, and owned ones last.
std::vector<int> ClothesShop::Borders()
{
    std::vector<const BorderInfo *> shown;
    for (const BorderInfo &border : ShopManager::instance->borderInfos) {
        if (border.buyed || (border.canShow && (border.price > 0 || border.coinPrice > 0)))
            shown.push_back(&border);
    }
    std::ranges::sort(shown, {}, [](const BorderInfo *border) {
        return std::tuple(border->buyed, -border->price, -border->index);
    });
    std::vector<int> indexes;
    for (const BorderInfo *border : shown)
        indexes.push_back(border->index);
    return indexes;
}

void ClothesShop::ChoiceBorder(int index, bool isTicket)
{
    const auto shop = ShopManager::instance;
    const BorderInfo *border = EnumerableUtil::First(shop->borderInfos, &BorderInfo::index, index);
    if (!border)
        return;
    if (border->buyed) {
        AudioManager::instance->PlayAudioEffect(AudioManager::selectItem);
        shop->SelectRewardedBorder(index);
    } else if (OwnPlayer::instance->Level < border->minLevel) {
        Panels::instance->OpenErrorPanel({ u"You need level %1 for this border"_s.arg(border->minLevel),
                                           u"برای این قاب باید به سطح %1 برسی"_s.arg(border->minLevel) });
    } else if (border->itemCount > 0) {
        border->Price(isTicket).AskToPay({ u"Buy this border?"_s, u"این قاب را می‌خری؟"_s },
                                         u"Border_%1"_s.arg(index), [=] { BuyBorder(index, isTicket); });
    }
}

void ClothesShop::BuyBorder(int index, bool isTicket)
{
    const auto shop = ShopManager::instance;
    BorderInfo &border = *EnumerableUtil::First(shop->borderInfos, &BorderInfo::index, index);
    border.itemCount -= 1;
    shop->SelectRewardedBorder(index);
    ShopPanel::instance->borderPanel->SetActive(false);
    AudioManager::instance->PlayAudioEffect(AudioManager::buyItem);
    const bool hasExtras = border.hasVip || border.hasVerification || border.hasTournamentPoint;
    SoldBorders.Add(
        { QString::number(index), QString::number(border.vipBonuce), QString::number(border.verificationTime),
          QString::number(border.tournamentPointAmount) },
        nullptr, [hasExtras](const Post::Respond &why) {
            if (hasExtras && !PendingClaims::IsAnswer(why))
                Panels::instance->OpenErrorPanel(
                    { u"No connection. Your extras will arrive the next time you start the game."_s,
                      u"اتصال برقرار نیست. هدیهٔ همراهش با شروع دوبارهٔ بازی می‌رسد."_s });
        });
    if (!isTicket)
        Social::AddClientResource(u"BorderCoin_%1_%2"_s.arg(index).arg(border.Price(false).amount),
                                  u"invalid"_s);
}

void ClothesShop::Watch(const ClothesKind &kind, int id)
{
    AdRequestInfo request{ kind.advert };
    if (ShopManager::instance->FindClothing(kind.type, id)->adCount > 0)
        request.ProviderTypes = networks[kind.type];
    AdsManager::RequestVideoAd(request, [kind, id] { CountWatched(kind, id); }, VideoAddHelper::TellNoVideo);
}

// The player gets the item after the last video.
void ClothesShop::CountWatched(const ClothesKind &kind, int id)
{
    const auto shop = ShopManager::instance;
    ClothingInfo *item = shop->FindClothing(kind.type, id);
    item->adWatchCount += 1;
    if (item->adWatchCount < item->adCount) {
        emit shop->ClothesChanged();
        return;
    }
    item->video = false;
    AudioManager::instance->PlayAudioEffect(AudioManager::buyItem);
    ShopUtil::RemoveFreeItemDataById(kind.earned, id);
    std::erase(earned[kind.type], id);
    shop->Give(kind.type, id);
    Panels::instance->OpenPanel(Panels::instance->mainMenu); // where he sees it
}
