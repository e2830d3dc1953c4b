#include "TournamentBoosterUIHelper.h"

#include "TournamentBoosterHelper.h"
#include "TournamentBoosterManager.h"
#include "TournamentManager.h"
#include "look/Caption.h"
#include "look/Rows.h"
#include "player/PlayerPanels.h"
#include "shop/ShopManager.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void TournamentBoosterUIHelper::InitBoostersPanel()
{
    isOffered = true;
}

void TournamentBoosterUIHelper::CloseAndDisableBoosterPanel()
{
    isOffered = false;
    boostersPanelObj->SetActive(false);
    ShowMark();
}

void TournamentBoosterUIHelper::OpenBoostersPanel()
{
    const bool first = !offers;
    PlayerPanels::instance->OpenPopup(boostersPanelObj);
    if (first)
        On(ShopManager::instance, &ShopManager::PacksChanged, [this] { Fill(); }); // to update the prices
    Fill();
}

void TournamentBoosterUIHelper::Fill()
{
    for (const auto &old : offers->Children())
        Destroy(old);
    for (const TournamentBoosterInfo &info : TournamentBoosterManager::instance->tournamentBoosterInfos) {
        if (info.enable)
            Instantiate<TournamentBoosterHelper>(boosterCell, offers)->Init(info);
    }
}

// --- on the avatar

void TournamentBoosterUIHelper::ShowMark()
{
    const float booster = TournamentBoosterManager::GetBoosterMultiplier();
    const auto &mark = mainBasePlayerTournamentBoosterIconObj;
    const auto player = PlayerPanels::instance->basePlayer;
    const bool isAtWork = booster > 0 && TournamentManager::isTournamentRunning();
    multiplier = isAtWork ? QString::number(booster) : QString();
    player->SetTournamentBooster(booster);
    mark->SetParentObject(player, KeepLocal);
    mark->SetActive(isAtWork);
    mainBasePlayerTournamentBoosterRemainingInfoObj->SetActive(false);
}

void TournamentBoosterUIHelper::OnClickMainBasePlayerBoosterIcon()
{
    const int seconds = TournamentBoosterManager::instance->SecondsLeft();
    const auto &bubble = mainBasePlayerTournamentBoosterRemainingInfoObj;
    const bool opens = seconds > 0 && !bubble->ActiveSelf();
    remainingInfoText->SetWords(GetRemainingBoosterTimeInString(seconds));
    AudioManager::instance->PlayAudioEffect(opens ? AudioManager::buttonClick : AudioManager::back);
    bubble->SetActive(opens);
}

Words TournamentBoosterUIHelper::GetRemainingBoosterTimeInString(int seconds)
{
    if (seconds < 0)
        return {};
    const int hours = seconds / 3600, minutes = seconds % 3600 / 60, rest = seconds % 60;
    const auto count = [](int number, const QString &unit) {
        return QString::number(number) + u' ' + unit + (number == 1 ? u""_s : u"s"_s);
    };
    if (hours > 0)
        return {
            u"You have %1, %2 and %3 left on your booster"_s.arg(
                count(hours, u"hour"_s), count(minutes, u"minute"_s), count(rest, u"second"_s)),
            u"از شتاب‌دهنده‌ات %1 ساعت و %2 دقیقه و %3 ثانیه مانده است"_s
                .arg(hours)
                .arg(minutes)
                .arg(rest)
        };
    if (minutes == 0)
        return { u"You have %1 left on your booster"_s.arg(count(rest, u"second"_s)),
                 u"از شتاب‌دهنده‌ات %1 ثانیه مانده است"_s.arg(rest) };
    return { u"You have %1 and %2 left on your booster"_s.arg(count(minutes, u"minute"_s),
                                                              count(rest, u"second"_s)),
             u"از شتاب‌دهنده‌ات %1 دقیقه و %2 ثانیه مانده است"_s
                 .arg(minutes)
                 .arg(rest) };
}

#include "moc_TournamentBoosterUIHelper.cpp"
