#include "DailyOffer.h"

#include "look/Popup.h"
#include "platform/Clock.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "server/api/Ask.h"
#include "shop/GiftUtil.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float IntroducedAfter = 3; // seconds in the main menu
constexpr int IntroducedFromLevel = 5;

const QString Index = u"active_offer"_s, Timer = u"DailyOffer"_s, LastDay = u"active_offer_day"_s;

std::vector<const PackInfo *> Offers()
{
    std::vector<const PackInfo *> offers;
    for (const PackInfo &pack : ShopManager::instance->packs) {
        if (pack.type == ItemType::DailyOfferPack && pack.price > 0)
            offers.push_back(&pack);
    }
    return offers;
}

}

void DailyOffer::Init()
{
    On(ShopManager::instance, &ShopManager::ClothesChanged, [this] {
        if (!Current() || !GiftUtil::IsOwned(GiftRewardType::avatar, avatar))
            return;
        avatar = ShopPanel::PickNewAvatar(Current()->avatarRange); // the player has got this one elsewhere
        emit Changed();
    });
    const auto offers = Offers();
    const QDateTime last = TimeManager::LastGameTime(), now = Clock::Now();
    Stored<int> &left = ShopManager::instance->OfferAvailabilityTime;
    const qint64 away = last.isValid() ? qMax(qint64(0), last.secsTo(now)) : 0;
    const int before = Preferences::Int(Index, -1);
    const bool isKnown = before >= 0 && before < int(offers.size());
    if (isKnown && away < left)
        return Begin(before, left - int(away));
    left = 0;
    if (offers.empty() || (isKnown && Preferences::Int(LastDay) == now.date().toJulianDay()))
        return; // today's offer is over
    const int next = Random::Int(0, int(offers.size()));
    Begin(next, offers.at(next)->availabilityTime);
}

void DailyOffer::Begin(int index, int seconds)
{
    current = index;
    endsAt = Clock::Deadline(seconds);
    Preferences::SetInt(Index, index);
    Preferences::SetInt(LastDay, int(Clock::Now().date().toJulianDay()));
    ShopManager::instance->OfferAvailabilityTime = seconds;
    avatar = ShopPanel::PickNewAvatar(Current()->avatarRange);
    TimeManager::instance->AddTimer(
        { .timerName = Timer,
          .timerDuration = seconds,
          .onGoing = [](int left) { ShopManager::instance->OfferAvailabilityTime = left; },
          .onComplete = [this] { End(); } });
    emit Changed();
    StartTask(Introduce());
}

// Once per start, if the server is available. The daily gift comes first, and a player who has opened
// something else isn't interrupted.
Task DailyOffer::Introduce()
{
    if (!co_await Ask<QString>(TimeManager::AwaitServerTime))
        co_return;
    co_await Seconds(IntroducedAfter);
    const bool isFree =
        Panels::instance->mainMenu->ActiveInScene() && !Popup::IsOpen() && !IsPresentWaiting();
    if (isFree && Current() && OwnPlayer::instance->Level >= IntroducedFromLevel)
        Panels::instance->OpenPopup(offerPanel);
}

const PackInfo *DailyOffer::Current() const
{
    return current < 0 ? nullptr : Offers().at(current);
}

int DailyOffer::SecondsLeft() const
{
    return Clock::SecondsUntil(endsAt);
}

void DailyOffer::End()
{
    ShopManager::instance->OfferAvailabilityTime = 0;
    TimeManager::instance->RemoveTimer(Timer, false, false);
    current = -1;
    offerPanel->SetActive(false);
    emit Changed();
}

#include "moc_DailyOffer.cpp"
