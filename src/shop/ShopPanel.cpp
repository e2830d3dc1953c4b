#include "ShopPanel.h"

#include "GiftManager.h"
#include "PayUtil.h"
#include "ShopManager.h"
#include "ads/AdsManager.h"
#include "ads/HouseAds.h"
#include "clothes/ClothesShop.h"
#include "clothes/LegendaryBorderItem.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/ScrollRectUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Countdown.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "platform/ui/ScrollView.h"
#include "player/AvatarUtil.h"
#include "player/ExpManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/reminders/NotificationsManager.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftCard.h"
#include "shop/offers/DailyOffer.h"
#include "shop/offers/SpecialOffer.h"
#include "shop/packs/VipPack.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

std::map<QString, int> ItemsOf(const PackInfo &pack)
{
    std::map<QString, int> items;
    for (const auto &[item, count] : pack.Contents())
        items[item] = count.toInt();
    return items;
}

int PickNew(const std::vector<ClothingInfo *> &clothes, int first, int end)
{
    std::vector<int> fitting;
    for (const ClothingInfo *item : clothes) {
        if (item->id >= first && item->id < end && !item->isBought && !item->isUnique && !item->vip)
            fitting.push_back(item->id);
    }
    return fitting.empty() ? -1 : EnumerableUtil::PickRandom(fitting);
}

}

// The other parts of the shop start once the player's items are loaded.
void ShopPanel::Created()
{
    instance = this;
    On(ShopManager::instance, &ShopManager::ClothesChanged, [this] {
        ShowWorn();
        if (!std::exchange(isReady, true))
            Init();
    });
}

void ShopPanel::Init()
{
    On(AdsManager::Instance, &AdsManager::CoinsEarned, [this] { GiveFreeCoins(); });
    On(HouseAds::Instance, &HouseAds::ClothesWanted, [this] { ShowClothes(false); });
    CheckFreeCoinTime();
    Guarded("The day's clothes", ClothesShop::Init);
    Guarded("The offer of the day", [] { DailyOffer::instance->Init(); });
    Guarded("The special offer", [] { SpecialOffer::instance->Init(); });
    Guarded("The last gift card", [] { GiftCard::Instance->Init(); });
}

void ShopPanel::ShowWorn()
{
    const auto shop = ShopManager::instance;
    const int border = shop->BorderShopPackSelectIndex, front = Preferences::Int(u"selectedfrontcardid"_s);
    wornAvatar = AvatarUtil::GetSelectedAvatar().Name();
    wornBorder = border < 0 ? ExpManager::LevelAt(OwnPlayer::instance->Level).border
                            : u"borders/legendary%1"_s.arg(border);
    wornFront = CosmeticsUtil::GetFrontCardSpriteById(shop->frontCardsData, front).Name();
}

void ShopPanel::Open()
{
    hasFreeCoins = AdsManager::Instance->available.value();
    ClothesShop::Renew(); // the game may have been left open overnight
    Panels::instance->OpenPanel(page);
    ShowWait();
}

void ShopPanel::ShowClothes(bool fromCards)
{
    constexpr int Clothes = 1;
    tab = Clothes;
    Open();
    if (fromCards && clothes && cards)
        StartTask(ScrollRectUtil::IEVerticalScrollToTransformTarget(clothes.OrNull(), cards.OrNull(), 0.6f,
                                                                    QEasingCurve::InOutCubic, 0.3f));
}

void ShopPanel::WatchForCoins()
{
    AdsManager::Instance->FreeCoinVideo();
}

void ShopPanel::OpenShopTapFromChat(int tabIndex, int position)
{
    struct Place {
        int tab;
        QString shelf;
    };
    static const Place places[] = { { 0, {} }, { 0, u"Ticket"_s }, { 1, u"Border"_s }, { 0, u"Coin"_s } };
    if (tabIndex < 0 || size_t(tabIndex) >= std::size(places))
        return;
    const Place &place = places[tabIndex];
    tab = place.tab;
    Open();
    StartTask(ShowPlace(place.shelf, position));
}

void ShopPanel::OpenForMore(bool tickets)
{
    const auto open = [=, this] { OpenShopTapFromChat(tickets ? 1 : 3, 0); };
    if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom())
        return Panels::instance->ShowNotice(Phrase::NotNow);
    if (!page->ActiveSelf())
        return BackStack::Open(page, open);
    borderPanel->SetActive(false);
    open();
}

// Waits until the shelves are in their places.
Task ShopPanel::ShowPlace(QString shelf, int below)
{
    co_await Seconds(0.1f);
    emit placeWanted(shelf, below);
}

void ShopPanel::LookAtBorder(int index)
{
    Panels::instance->OpenPopup(borderPanel);
    shownBorder->Init(index);
}

void ShopPanel::LookAtVip(bool isPlus)
{
    const VipInfo *offer = EnumerableUtil::First(VipManager::Offers(), &VipInfo::isVipm, !isPlus);
    if (!offer)
        return;
    Panels::instance->OpenPopup(vipPanel);
    shownVip->Init(*offer);
}

void ShopPanel::BuyPack(const QString &id)
{
    ShopManager &shop = *ShopManager::instance;
    const PackInfo *pack = shop.FindPack(id);
    if (!pack || !PayUtil::IsForSale(pack->price, pack->usdPrice))
        return Panels::instance->OpenErrorPanel({ u"Product not available"_s, u"محصول در دسترس نیست"_s });
    if (pack->type == ItemType::DailyOfferPack)
        shop.AvatarShopPackSelectIndex = DailyOffer::instance->Avatar();
    if (pack->type == ItemType::OfferPack) {
        shop.AvatarShopPackSelectIndex = PickNewAvatar(pack->avatarRange);
        shop.BackCardShopPackSelectIndex = pack->backCard ? PickNewBackCard() : -1;
        shop.buyAvatar = shop.AvatarShopPackSelectIndex >= 0;
        shop.buyBackCard = shop.BackCardShopPackSelectIndex >= 0;
    }
    shop.KeepChoice(*pack);
    shop.BuyItem(id, pack->type, pack->backCard, -1, {}, MarketType::None,
                 VexaPurchaseItemInfo{ id, PayUtil::GetMarketType(), ItemsOf(*pack) });
}

int ShopPanel::PickNewAvatar(const QString &range)
{
    const int first = StringExtensionsUtil::ToInt(range.section(u'-', 0, 0)).value_or(0);
    const int end = StringExtensionsUtil::ToInt(range.section(u'-', -1)).value_or(100);
    return PickNew(ShopManager::instance->Clothes(ShopItemType::Avatar), first, qMax(end, first + 1));
}

// Only from the first ten in the catalogue, without the standard one.
int ShopPanel::PickNewBackCard()
{
    auto backs = ShopManager::instance->Clothes(ShopItemType::BackCard);
    backs.resize(qMin(backs.size(), size_t(10)));
    if (!backs.empty())
        backs.erase(backs.begin());
    return PickNew(backs, 0, INT_MAX);
}

void ShopPanel::GiveFreeCoins()
{
    GiftManager::Gift({ u"For watching the video"_s, u"جایزهٔ دیدن ویدیو"_s }, GiftManager::videoGift,
                      u"FreeCoinVideo"_s);
    SetFreeCoinCount();
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Coin,
                                        GiftManager::videoGift, u"Gift"_s, u"Video"_s);
}

// Counts a video for coins. After the last one, the player has to wait for a day.
void ShopPanel::SetFreeCoinCount()
{
    ShopManager &shop = *ShopManager::instance;
    shop.FreeCoinCounter += 1;
    if (shop.FreeCoinCounter < OwnPlayer::instance->AdsLimitCount)
        return;
    shop.FreeCoinCounter = 0;
    WaitForFreeCoins();
    CheckFreeCoinTime();
}

void ShopPanel::WaitForFreeCoins()
{
    ShopManager::instance->FreeCoinStartTimer = Clock::Now();
    ShopManager::instance->FreeCoinEndTimer = Clock::Now().addDays(1);
}

void ShopPanel::CheckFreeCoinTime()
{
    const QDateTime now = Clock::Now();
    if (const QDateTime start = ShopManager::instance->FreeCoinStartTimer; start.isValid() && start > now)
        WaitForFreeCoins(); // the clock was wrong then
    const QDateTime end = ShopManager::instance->FreeCoinEndTimer;
    waitsForFreeCoins = end.isValid() && now < end;
    if (!waitsForFreeCoins)
        return;
    ShowWait();
    const int left = int(now.secsTo(end));
    TimeManager::instance->AddTimer({ .timerName = u"FreeCoinTimer"_s,
                                      .timerDuration = left,
                                      .onComplete = [this] { waitsForFreeCoins = false; } });
    NotificationsManager::instance->SetNotification(u"FreeCoin"_s, left);
}

void ShopPanel::ShowWait()
{
    if (!waitsForFreeCoins)
        return;
    const int left = int(Clock::Now().secsTo(ShopManager::instance->FreeCoinEndTimer));
    freeCoinTimerText->Start(left);
    freeCoinTimerTextInShop.Do([left](Countdown &clock) { clock.Start(left); });
}

#include "moc_ShopPanel.cpp"
