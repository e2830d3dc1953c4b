#include "OnlineGameMode.h"

#include "OnlineGameManager.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "core/config/AppData.h"
#include "core/util/NumberExtensionsUtil.h"
#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "guide/tutorial/ToturialManager.h"
#include "guide/tutorial/TutorialHelper.h"
#include "look/Countdown.h"
#include "online/ClanPlay.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/voice/VoiceManager.h"
#include "platform/ui/Button.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "player/achievements/AchievementManager.h"
#include "player/achievements/UIAchievement.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/VipManager.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"
#include "table/HokmGameManger.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

using Choice = CustomOnlineGameModeInfo;

constexpr int LastMinutes = 30 * 60; // of a tournament, in seconds

// Returns the map's own value, or the range that players can choose for their own rooms.
QString Span(const OnlineGameModeInfo &map, int own, int Choice::*least, int Choice::*most)
{
    if (!map.isCustom)
        return own > 0 ? u"+%1"_s.arg(NumberExtensionsUtil::Grouped(own)) : QString();
    const auto &choices = map.customOnlineGameModeInfos;
    const int from = choices.empty() ? 0 : std::ranges::min(choices, {}, least).*least;
    const int to = choices.empty() ? 0 : std::ranges::max(choices, {}, most).*most;
    return u"%1-%2"_s.arg(from).arg(to);
}

bool IsCrowned(const OnlineGameModeInfo &map)
{
    return (VipManager::VIP() && map.VIP) || (VipManager::VIPm() && map.VIPm);
}

bool IsLenientStore()
{
    const Publisher store = VexaServices::Setting().publisher;
    return store == Publisher::cafebazaar || store == Publisher::myket;
}

}

Words WordsFor(DisableReasonType reason)
{
    switch (reason) {
    case DisableReasonType::None:
        return {};
    case DisableReasonType::LowConnection:
        return { u"Weak connection"_s, u"ارتباط ضعیف است"_s };
    case DisableReasonType::UpdateGame:
        return { u"Please update the game"_s, u"بازی را به‌روز کن"_s };
    case DisableReasonType::NoSeason:
        return { u"Between seasons"_s, u"بین دو فصل هستیم"_s };
    case DisableReasonType::NoClan:
        return { u"For clan members"_s, u"برای عضوهای اکیپ"_s };
    case DisableReasonType::NoClanInfo:
        return { u"Visit your clan first"_s, u"اول به اکیپت سر بزن"_s };
    case DisableReasonType::CantPlay:
        return { u"Closed to you"_s, u"فعلاً برای تو بسته است"_s };
    case DisableReasonType::AnotherSeason:
        return { u"Not this season"_s, u"در این فصل نیست"_s };
    }
    throw std::out_of_range("disableReasonType");
}

void OnlineGameMode::Show(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    info = map;
    id = map->id;
    index = map->index;
    nameEn = map->name;
    nameFa = map->nameFa;
    particle = map->particle.Name();
    seats = map->playersCount;
    coinFee = map->CoinFee;
    isFree = map->pay == 0 && !map->isCustom;
    haveVoice = map->havePlayerVoice;
    haveSarasNaras = map->haveSarasNaras;
    vip.SetActive(HasVipBadge());
    vipImage.Do(
        [&](Picture &picture) { picture.SetSource(map->VIPm ? u"badges/vip"_s : u"badges/vip_plus"_s); });
    enter->SetClick([this] { OnClickStartMap(); });
    ShowLevelGate();
    ShowWhetherAffordable();
    ShowCover();
}

void OnlineGameMode::ShowStakes(int rewardPercent)
{
    const auto &choices = info->customOnlineGameModeInfos;
    pay = info->isCustom ? Span(*info, 0, &Choice::minFee, &Choice::maxFee)
                         : NumberExtensionsUtil::Grouped(info->pay);
    winCondition =
        info->isCustom ? Span(*info, 0, &Choice::rounds, &Choice::rounds) : QString::number(info->condiotion);
    xp = Span(*info, info->expReward, &Choice::minXp, &Choice::maxXp);
    cup = Span(*info, info->cupReward, &Choice::minCup, &Choice::maxCup);
    reward = Span(*info, info->reward, &Choice::minFee, &Choice::maxFee);
    if (info->isCustom && !choices.empty()) {
        const auto share = [=](int fee) { return int(qint64(fee) * rewardPercent / 100); };
        reward = u"%1-%2"_s.arg(share(std::ranges::min(choices, {}, &Choice::minFee).minFee))
                     .arg(share(std::ranges::max(choices, {}, &Choice::maxFee).maxFee));
    }
}

void OnlineGameMode::OnlineInit(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    Show(map);
    ShowStakes(100 + map->rewardPercentage);
    mapImage->SetSprite(map->mapImage);
    hasAchievement = AchievementManager::instance->AddMapBadge(map->id, uIAchievement);
    ShowLevelGate();
    ToggleTournamentIcon(TournamentManager::isTournamentRunning());
}

void OnlineGameMode::TournamentInit(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    isTournamentMap = map->isTournamentMap;
    Show(map);
    ShowStakes(map->tournamentRewardPercent);
    mapImage->SetSprite(map->mapImage);
}

void OnlineGameMode::ShowLevelGate()
{
    lvlNeed = OwnPlayer::instance->Level < info->lvlNeed ? info->lvlNeed : 0;
    uIAchievement.SetActive(!lvlNeed && hasAchievement);
}

void OnlineGameMode::ShowWhetherAffordable()
{
    const auto manager = OwnPlayer::instance;
    const int owned =
        info->CoinFee && !info->isCustom ? int(manager->Coin) : manager->Ticket - manager->TicketBlock;
    affordable = owned >= info->LowestFee();
}

void OnlineGameMode::ShowOnlinePlayers(int players)
{
    const bool isTold = players > 0 && OwnPlayer::CanShowOnlineCounter(); // empty maps show no number
    onlinePlayers = isTold ? NumberExtensionsUtil::Grouped(players) : QString();
}

bool OnlineGameMode::HasVipBadge() const
{
    return info->VIP && !info->ignoreVip;
}

// Covers for a lost connection and for the clan wars are independent of each other.
void OnlineGameMode::SetDisableCoverReason(DisableReasonType reason, bool canDisable)
{
    using enum DisableReasonType;
    WordsFor(reason); // throws if it is unknown
    if (reason == None)
        return;
    auto &cover = reason == LowConnection || reason == UpdateGame ? connectionReason : clanReason;
    cover = canDisable ? None : reason;
    ShowCover();
}

void OnlineGameMode::ShowCover()
{
    Words why = WordsFor(connectionReason != DisableReasonType::None ? connectionReason : clanReason);
    if (why == Words() && info->active == 0)
        why = { u"Closed for now"_s, u"فعلاً بسته است"_s };
    if (why == Words() && info->exclusive && IsLenientStore())
        why = { u"Only in the version from Google Play"_s, u"مخصوص نسخهٔ گوگل پلی"_s };
    if (why == Words() && IsOutdated())
        why = WordsFor(DisableReasonType::UpdateGame);
    coverEn = why.en;
    coverFa = why.fa;
}

// Shown while a tournament is running.
void OnlineGameMode::ToggleTournamentIcon(bool state)
{
    const int percent = info->tournamentRewardPercent;
    const int points = int(std::nearbyint(percent / 100.0 * info->pay)); // rounds halves to even
    if (!state || percent <= 0 || (!info->isCustom && points <= 0))
        tournamentBadge = QString();
    else
        tournamentBadge = info->isCustom ? u"%1%"_s.arg(percent) : u"+%1"_s.arg(points);
}

void OnlineGameMode::ToggleTournamentMapActivate(bool state)
{
    SetActive(state);
    if (!state)
        return;
    tournamentMapTimerText.Do(
        [](Countdown &time) { time.Start(TournamentManager::instance->SecondsLeft()); });
    tournamentMapIconImg.Do([](Picture &prize) {
        prize.SetActive(true);
        prize.SetSource(TournamentUIHelper::instance->MainIcon());
    });
}

void OnlineGameMode::PlayVipAnimation()
{
    const bool opens = IsCrowned(*info);
    vip.Do([=](Clips &badge) { badge.PlayFromStart(opens ? u"open"_s : u"error"_s); });
}

void OnlineGameMode::Refuse(const Words &why)
{
    Panels::instance->OpenErrorPanel(why);
}

// Rooms that players open themselves aren't suggested: he would sit there alone until he invites others.
bool OnlineGameMode::MayEnterNow() const
{
    if (!info || info->isCustom || IsCovered())
        return false;
    const auto manager = OwnPlayer::instance;
    const bool vip = !info->VIP || info->ignoreVip || VipManager::VIP() || (info->VIPm && VipManager::VIPm());
    const int owned = info->CoinFee ? manager->Coin : manager->Ticket;
    return manager->Level >= info->lvlNeed && info->active != 0 && vip && owned >= info->pay;
}

void OnlineGameMode::OnClickStartMap()
{
    OnlineUIManager::Instance->CloseWaitingFriendListPanel();
    if (PopupManager::instance->IsOpen())
        return; // already asking
    if (isTournamentMap && TournamentManager::instance->SecondsLeft() <= LastMinutes)
        Panels::instance->ShowNotice(
            { u"Finish your game before the tournament ends, or it won't count"_s,
              u"بازی را پیش از پایان تورنومنت تمام کن، وگرنه حساب نمی‌شود"_s });
    if (!info->havePlayerVoice)
        return Introduce();
    VoiceManager::AskForMicrophone([self = Ref(this)](bool) {
        if (self) // he can play without a microphone
            self->Introduce();
    });
}

void OnlineGameMode::Introduce()
{
    const bool needsVip = (info->VIP || info->VIPm) && !info->ignoreVip;
    TutorialHelper::Instance->ShowVipInfo(needsVip, [self = Ref(this)] {
        ToturialManager::instance->ShowTutorial(self->info->mapType, [self] { self->AskWhetherReady(); });
    });
}

void OnlineGameMode::AskWhetherReady()
{
    if (const Words why = WhyNot(); why != Words())
        return Refuse(why);
    if ((!info->IsDuel() && info->VIP) || info->ignoreVip)
        return NewStartMap();
    if (!OnlineHokmHelper::Instance->PayPrice(*info, {}, true))
        return; // he has been told
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    PopupManager::instance->CreatePopup(
        { u"Play at this table?"_s, u"سر این میز بازی می‌کنی؟"_s },
        PopupManager::Question, [self = Ref(this)](bool yes) {
            if (yes)
                self->NewStartMap();
        });
}

Words OnlineGameMode::WhyNot() const
{
    const Publisher store = VexaServices::Setting().publisher;
    const bool isLenient = IsLenientStore();
    if (store == Publisher::appStore || store == Publisher::sibApp || (isLenient && info->exclusive))
        return { u"Only in the version from Google Play"_s, u"مخصوص نسخهٔ گوگل پلی"_s };
    if (info->active != 1)
        return { u"This table is closed for now"_s, u"این میز فعلاً بسته است"_s };
    if (OwnPlayer::instance->Level + isLenient < info->lvlNeed)
        return { u"This table opens at level %1"_s.arg(info->lvlNeed),
                 u"این میز از سطح %1 باز می‌شود"_s.arg(info->lvlNeed) };
    return isLenient ? Words() : WhyNoDuel();
}

// Only duels change in ways that older versions can't play.
bool OnlineGameMode::IsOutdated() const
{
    const bool isDuel =
        info->playersCount == 2 && (info->LayoutType() == MapType::Duel || info->mapType == MapType::Duel ||
                                    info->mapType == MapType::ClanWars);
    return isDuel && !IsLenientStore() &&
           int(VexaServices::Setting().duelVersion) < AppData::Int("clan_version", 1);
}

Words OnlineGameMode::WhyNoDuel() const
{
    if (IsOutdated())
        return { u"Please update the game!"_s, u"بازی را به‌روز کن!"_s };
    if (info->IsPrivateDuel() && ClanPlay::Own().members < 2)
        return ClanPlay::NotAllowed;
    return {};
}

// The server knows whether there is a season, and how often the clan has played today.
void OnlineGameMode::StartWar()
{
    const auto loading = std::make_shared<LoadingPage>(); // prevents a second request
    ClanPlay::AskForWar([self = Ref(this), loading](const Words &whyNot) {
        if (whyNot == Words())
            self->Enter();
        else
            self->Refuse(whyNot);
    });
}

void OnlineGameMode::NewStartMap()
{
    if (const Words why = WhyNot(); why != Words())
        return Refuse(why);
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    if (info->mapType == MapType::ClanWars && !IsLenientStore())
        StartWar();
    else
        Enter();
}

void OnlineGameMode::Enter()
{
    if (HasVipBadge())
        PlayVipAnimation();
    StartGame();
}

void OnlineGameMode::StartGame()
{
    const auto lobby = OnlineGameManager::Instance;
    lobby->BeginEntry({ .map = info });
    HokmGameManger::Instance->SetGameWinCondition(info->condiotion);
    if (info->isCustom)
        lobby->SelectCustomGameMode(info);
    else
        lobby->SelectGameMode(info);
}

void OnlineGameMode::CoolDown(int time)
{
    const int seconds = time == -1 ? OnlineUIManager::Instance->cooldownTime : time;
    if (seconds <= 0)
        return;
    coolsDown = true;
    timerLbl.Do([=](Countdown &countdown) { countdown.Start(seconds); });
    const auto lobby = OnlineUIManager::Instance; // continues while the card is hidden
    lobby->StartTask(coolingDown, EndCoolDown(float(seconds)));
}

Task OnlineGameMode::EndCoolDown(float seconds)
{
    co_await Seconds(seconds);
    coolsDown = false;
}

#include "moc_OnlineGameMode.cpp"
