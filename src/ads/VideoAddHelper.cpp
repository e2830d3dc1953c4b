#include "VideoAddHelper.h"

#include "AdsManager.h"
#include "NativeBanner.h"
#include "core/util/EnumerableUtil.h"
#include "look/Popup.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

constexpr int OffersFromLevel = 6;

// A second avatar or the like would be worthless.
bool CanBeDoubled(GiftType type)
{
    using enum GiftType;
    return type == SmallGold || type == MediumGold || type == LargeGold || type == Ticket || type == Lucky ||
           type == Xp || type == DonateTicket || type == DonateCoin || type == VipPlus;
}

void GoOn()
{
    OwnPlayer::instance->skipPanel = true;
}

}

void VideoAddHelper::TellNoVideo(const QString &reason)
{
    if (reason == NameOf(AdStatus::Skipped))
        return PlayerPanels::instance->OpenErrorPanel(
            { u"Watch the whole video to get your reward"_s, u"برای جایزه، ویدیو را تا آخر ببین"_s });
    PlayerPanels::instance->OpenErrorPanel(
        { u"There's no video to watch right now"_s, u"الان ویدیویی برای تماشا نیست"_s });
}

void VideoAddHelper::Started()
{
    PopupManager::instance->mapRefundPopupObj = refundPopup.OrNull();
}

// --- the wheel's gift

void VideoAddHelper::ShowPopupAds(GiftType giftType, bool isGoldenSpinState, Action again)
{
    const auto ads = AdsManager::Instance;
    if (isGoldenSpinState || !ads->available || !ads->luckyWheel || !CanBeDoubled(giftType))
        return;
    giftAgain = std::move(again);
    popupAds->SetActive(true);
}

void VideoAddHelper::OnClickYesBtn()
{
    popupAds->SetActive(false);
    AdsManager::RequestVideoAd(
        { u"lucky_wheel"_s },
        [this] {
            if (const Action again = std::exchange(giftAgain, nullptr))
                again();
        },
        TellNoVideo);
}

void VideoAddHelper::OnClickNoBtn()
{
    popupAds->SetActive(false);
    giftAgain = nullptr;
}

// --- after a game

// Doesn't disturb a player who has already started the next game.
bool VideoAddHelper::MayOffer() const
{
    return AdsManager::Instance->available && OwnPlayer::instance->Level >= OffersFromLevel && lastGame &&
           OwnPlayer::CanOpenMap && !PlayerPanels::instance->table->ActiveSelf();
}

void VideoAddHelper::CheckCanShowRefundAdOrDoubleXpAd(bool isOnline, bool isLose)
{
    wasOnline = isOnline;
    wasLost = isLose;
    StopTask(offering);
    if (Popup::IsOpen())
        StartTask(offering, OfferNext());
    else
        Offer();
}

// Waits until the player has closed his reward.
Task VideoAddHelper::OfferNext()
{
    co_await Until([] { return !Popup::IsOpen(); });
    Offer();
}

void VideoAddHelper::Offer()
{
    if (!lastGame)
        return;
    if (wasLost && lastGame->adCount > 0)
        ShowRefundAd(lastGame->adCount);
    else
        ShowDoubleGift(wasLost ? lastGame->loseMultiplier : lastGame->winMultiplier);
}

void VideoAddHelper::ShowRefundAd(int refundAdCount)
{
    if (!MayOffer() || refundAdCount <= 0 || lastGame->fee <= 0)
        return;
    needed = refundAdCount;
    watched = 0;
    refund = lastGame->fee;
    refundInCoins = lastGame->inCoins;
    AskForRefund();
}

void VideoAddHelper::AskForRefund()
{
    PopupManager::instance->OpenMapRefundPopup([this](bool yes) {
        if (yes)
            OnClickAdRefundBtn();
        else
            watched = 0;
    });
}

void VideoAddHelper::AnswerRefund(bool yes)
{
    PopupManager::instance->OnSubmit(yes);
}

// Asks for the next video until all have been watched. If one isn't available, the others still count.
void VideoAddHelper::OnClickAdRefundBtn()
{
    AdsManager::RequestVideoAd(
        { wasOnline ? u"refund_online_map"_s : u"refund_offline_map"_s },
        [this] {
            GoOn();
            watched = watched + 1;
            if (watched >= needed)
                return GiveRefund();
            AskForRefund();
        },
        [this](const QString &reason) {
            TellNoVideo(reason);
            GoOn();
            AskForRefund();
        });
}

void VideoAddHelper::GiveRefund()
{
    const auto manager = OwnPlayer::instance;
    const bool coins = refundInCoins;
    if (coins)
        manager->IncreaseCoin(refund, u"AdRefund"_s, false, false, true, false);
    else
        manager->IncreaseTicket(float(refund), u"AdRefund"_s, true);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source,
                                        coins ? GameAnalyticsCurrencyType::Coin
                                              : GameAnalyticsCurrencyType::Ticket,
                                        float(refund), u"Refund"_s, u"AdRefund"_s);
    manager->SaveOnline();
}

void VideoAddHelper::ShowDoubleGift(float currentXpRewardMultiplier)
{
    if (!MayOffer() || !AdsManager::Instance->onlineDoubleGift || !(currentXpRewardMultiplier > 1))
        return;
    const QString times = QString::number(currentXpRewardMultiplier);
    PopupManager::instance->Confirm(
        { u"Watch a short video to earn %1 times the experience?"_s.arg(times),
          u"برای %1 برابر تجربه، یک ویدیو می‌بینی؟"_s.arg(times) },
        [this] { OnClickDoubleGiftBtn(); });
}

void VideoAddHelper::OnClickDoubleGiftBtn()
{
    AdsManager::RequestVideoAd(
        { wasOnline ? u"double_online_gift"_s : u"double_gift"_s },
        [this] {
            const auto manager = OwnPlayer::instance;
            const Game game = lastGame.value_or(Game());
            const float multiplier = std::max(1.f, wasLost ? game.loseMultiplier : game.winMultiplier);
            const int all = int(std::trunc(multiplier * float(manager->tableExp)));
            manager->tableExp = wasOnline ? all - manager->tableExp : all;
            manager->IncreaseExp(manager->tableExp);
            GoOn();
        },
        [](const QString &reason) {
            TellNoVideo(reason);
            GoOn();
        });
}

// --- before an offline game

void VideoAddHelper::ShowOfflineGameStartRewardedVideo()
{
    popUpAdsOfflineGameStartRewardedVideo->SetActive(AdsManager::Instance->offlineGameStart);
}

void VideoAddHelper::OnClickLuckyYesBtn()
{
    popUpAdsOfflineGameStartRewardedVideo->SetActive(false);
    AdsManager::RequestVideoAd(
        { u"offline_start_game"_s },
        [] {
            const auto manager = OwnPlayer::instance;
            HasLuckyGift = true;
            manager->isLucky = true;
            manager->isLuckyMan = true;
            manager->ShowLucky();
            AdsManager::Instance->skipPopup = true;
        },
        [](const QString &reason) {
            TellNoVideo(reason);
            HasLuckyGift = false;
            AdsManager::Instance->skipPopup = true;
        });
}

void VideoAddHelper::OnClickLuckyNoBtn()
{
    popUpAdsOfflineGameStartRewardedVideo->SetActive(false);
    HasLuckyGift = false;
    AdsManager::Instance->skipPopup = true;
}

// --- other offers

void VideoAddHelper::OpenSpecialOfferAdsPanel()
{
    if (!AdsManager::Instance->specialOfferNativeAds)
        return;
    PlayerPanels::instance->OpenPopup(specialOfferAdsPanel);
    SpecialOfferNativeBannerAd();
}

void VideoAddHelper::SpecialOfferNativeBannerAd()
{
    specialOfferAdsPanel->Build(); // its button is only shown once an ad is loaded
    AdsManager::Instance->NativeBannerAd(u"special_offer"_s, NativeBanner::SpecialOffer);
}

void VideoAddHelper::ClansNativeBannerAd()
{
    if (AdsManager::Instance->clansAds)
        AdsManager::Instance->NativeBannerAd(u"clan"_s, NativeBanner::Clan);
}

#include "moc_VideoAddHelper.cpp"
