#include "ProfileManager.h"

#include "ProfileHelper.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/room/RoomDataUtil.h"
#include "platform/Random.h"
#include "platform/services/AppInfo.h"
#include "player/ClientData.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/SaveUpload.h"
#include "player/SeenPlayers.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "shop/ShopInfoData.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

bool RefusesWhileMatching()
{
    if (!OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene())
        return false;
    Panels::instance->ShowNotice(
        { u"You can't see profiles while you wait for a table"_s,
          u"تا منتظر میز هستی، پروفایل‌ها باز نمی‌شوند"_s });
    return true;
}

// Creates a profile for a computer player.
client_data GenerateBotClientData(const RoomOnlinePlayer &player)
{
    const int played = std::clamp(player.Level, 0, 100'000) * 50; // the room may send anything
    const float luck = player.FirstJoinOrder ? player.FirstJoinOrder / 50.0f : 1;
    std::map<QString, int> wins, losses;
    for (const auto &map : ProfileHelper::GetOnlineGameModes()) {
        if (map->expReward <= 0)
            continue;
        losses[map->id] = played / map->expReward;
        wins[map->id] = int(played / (luck * map->expReward));
    }
    client_data profile;
    profile.id = player.PlayerId;
    profile.name = player.Name;
    profile.avatarIndex = player.Avatar;
    profile.level = player.Level;
    profile.border = QString::number(player.Border);
    profile.VerificationType = player.VerificationType;
    profile.version = AppInfo::Version();
    profile.isVipPlus = 1;
    profile.ShopInfoRawData =
        ToJson(ShopInfoData{ .SelectedAvatar = player.Avatar, .PurchasedAvatars = { player.Avatar, 43 } });
    profile.WinOnline = ToDocument(wins);
    profile.LoseOnline = ToDocument(losses);
    return profile;
}

}

void ProfileManager::Created()
{
    Instance = this;
    BasePlayer::OpensProfile = [](const QString &playerId, bool goToAvatarSection) {
        Instance->OpenSeated(playerId, goToAvatarSection);
    };
}

void ProfileManager::OpenSeated(const QString &playerId, bool goToAvatarSection)
{
    if (!playerId.startsWith(u"bot_"_s)) // a real player, even if the computer plays for him now
        return CheckProfile(playerId, goToAvatarSection);
    const auto seated = RoomDataUtil::GetCurrentRoomPlayers();
    if (!seated)
        return;
    if (const auto *player =
            EnumerableUtil::First(seated->OnlinePlayers, &RoomOnlinePlayer::PlayerId, playerId))
        CheckProfile(*player, goToAvatarSection);
}

void ProfileManager::CheckProfile(const QString &playerId, bool goToAvatarSection, bool goToCitySection)
{
    if (RefusesWhileMatching())
        return;
    const bool isOwn = playerId == PlayerData::OwnId(); // true even without an account
    if (playerId.isEmpty() && !isOwn)
        return Panels::instance->ShowNotice({ u"There is nothing to show"_s, u"چیزی برای دیدن نیست"_s });
    wanted = playerId;
    ProfileHelper::Instance->ShowLoading(isOwn ? PlayerPanels::instance->OwnLook()
                                               : SeenPlayers::Of(playerId));
    StartTask(opening, Fetch(playerId, goToAvatarSection, goToCitySection));
}

void ProfileManager::Retry()
{
    CheckProfile(QString(wanted));
}

Task ProfileManager::Fetch(QString playerId, bool goToAvatarSection, bool goToCitySection)
{
    if (playerId.isEmpty()) { // the server wasn't available at the start
        co_await Ask<QString>(MakeAccount);
        playerId = PlayerData::OwnId();
    }
    const auto found = co_await Ask<client_data>(Social::GetProfile, playerId);
    const auto panel = ProfileHelper::Instance;
    if (!panel->panel->ActiveSelf())
        co_return; // the player has closed the profile
    if (!found) {
        panel->phase = found.why.data == u"no such player"_s ? ProfileHelper::Gone : ProfileHelper::Failed;
        co_return;
    }
    panel->ShowProfile(true, playerId, found->number);
    panel->Init(*found, goToAvatarSection, goToCitySection);
    if (panel->isLocalPlayer && !found->number.isEmpty() && found->number != u"None"_s)
        OwnPlayer::instance->SetRegisterNumber(found->number);
}

void ProfileManager::CheckProfile(const RoomOnlinePlayer &player, bool goToAvatarSection)
{
    if (RefusesWhileMatching())
        return;
    ProfileHelper::Instance->ShowLoading(PlayerLook::Of(player));
    StartTask(opening, Invent(player, goToAvatarSection));
}

// Waits as long as a request would take.
Task ProfileManager::Invent(RoomOnlinePlayer player, bool goToAvatarSection)
{
    co_await Seconds(Random::Float(0.1f, 0.7f));
    const auto panel = ProfileHelper::Instance;
    if (!panel->panel->ActiveSelf())
        co_return;
    const client_data profile = GenerateBotClientData(player);
    panel->ShowProfile(true, profile.id, profile.number);
    panel->Init(profile, goToAvatarSection, false);
}

#include "moc_ProfileManager.cpp"
