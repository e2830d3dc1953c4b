#include "ClanSeason.h"
#include "ClansManager.h"

#include "player/OwnPlayer.h"
#include "social/messages/MessageManager.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/Route.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

// Links to the clans from profiles, messages and notifications.

namespace {

const Route clan(Route::Clan, [](const QString &id, const QString &) {
    constexpr int LevelForClans = 50;
    if (OwnPlayer::instance->Level < LevelForClans)
        return Panels::instance->OpenErrorPanel(
            { u"You need level 50 to enter the clan"_s, u"برای ورود به اکیپ باید به سطح 50 برسی"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    ClanSeason::instance->StartBannerShow();
    const auto clans = ClansManager::instance;
    const auto show = [clans, id] {
        if (clans->HasClan() && clans->OwnClan().clan_id == id)
            clans->ShowMyClan();
        else
            clans->SelectClan({ .clan_id = id }, true, false);
    };
    BackStack::Open(clans->clanPage, [&] {
        if (clans->clansData.clans_data.empty())
            clans->GetClans(true, false, show);
        else
            show();
    });
});

const StartStep start(StartAt::Clans, [] {
    const auto clans = ClansManager::instance;
    clans->On(MessageManager::Instance, &MessageManager::MemberWelcomed,
              [clans](const QString &playerId) { clans->SubscribeClient(playerId); });
    clans->On(VexaNetworkNotificationManager::instance, &VexaNetworkNotificationManager::ClanChanged,
              [clans] { clans->RefreshAfterChange(); });
});

}
