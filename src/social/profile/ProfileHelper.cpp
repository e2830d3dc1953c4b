#include "ProfileHelper.h"

#include "GraphHelper.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/ScrollRectUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/leaderboards/HonorChamberManager.h"
#include "events/leaderboards/ProfileStrip.h"
#include "guide/tutorial/ToturialManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/services/AppInfo.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/account/SmsManager.h"
#include "shop/ShopInfoData.h"
#include "shop/ShopManager.h"
#include "social/friends/FriendsManager.h"
#include "social/friends/UiFriendRequest.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::ProfileCosts, [] { ProfileHelper::Instance->Begin(); });

// The player's clan, as his profile contains it.
struct ShownClan {
    QString clan_id;
    QString name;
    int level = 0;
    int flag_index = 0;

    void Fields(FieldList &list)
    {
        list("clan_id", clan_id)("name", name)("level", level)("flag_index", flag_index);
    }
};

// The value can be missing or null if there is none.
template <class T>
Nullable<T> ValueOrNull(const WireTree &tree)
{
    return tree.values.empty() ? Nullable<T>() : tree.Root().Get<Nullable<T>>();
}

}

void ProfileHelper::Begin()
{
    On(ToturialManager::instance, &ToturialManager::NameAsked, [this] { OnClickOpenEditNamePanel(); });
    On(SmsManager::instance, &SmsManager::NumberIsVerified,
       [this](const QString &number) { ShowNumber(number); });
    GetChangeNameAndBioCostData();
    cityShortcut = OwnPlayer::instance->IsCityShortcutEnabled;
    On(ShopManager::instance, &ShopManager::ClothesChanged, [this] { ClothesChanged(); });
}

void ProfileHelper::ShowLoading(const PlayerLook &known)
{
    phase = Loading;
    Panels::instance->OpenPopup(panel);
    isKnown = bool(known.avatar);
    if (!isKnown)
        return;
    SetId(known.playerId);
    ResetScroller();
    PlayerLook look = known;
    look.playerId = shownId;
    player->PlayerSetup(look, { .particles = false, .level = look.level > 0 });
}

void ProfileHelper::SetId(const QString &id)
{
    clientId = id;
    shownId = IsBot() ? id.mid(4).toLower() : id;
    isLocalPlayer = id == PlayerData::OwnId();
    isYourFriend = FriendsManager::instance->Find(id) != nullptr;
}

void ProfileHelper::ShowProfile(bool canShowProfile, const QString &id, const QString &number)
{
    SetId(id);
    ShowNumber(number);
    panel->SetActive(canShowProfile);
}

void ProfileHelper::ShowNumber(const QString &number)
{
    const bool isPhone = StringExtensionsUtil::IsValidPhoneNumber(number);
    phoneNumber = isLocalPlayer && isPhone ? number : QString();
    needsNumber = isLocalPlayer && (number.isEmpty() || number == u"None"_s ||
                                    StringExtensionsUtil::IsValidEmailAddress(number));
}

void ProfileHelper::Init(const client_data &clientData, bool goToAvatarSection, bool goToCitySection)
{
    _clientData = clientData;
    SetId(clientData.id);
    NameAndBio::instance->UpdateFees();
    bio = clientData.bio;
    ProfileBirthday::instance->Show(clientData.BirthdayData, isLocalPlayer);
    cityShortcut = OwnPlayer::instance->IsCityShortcutEnabled;
    playerVersion = clientData.version.isEmpty() ? AppInfo::Version() : clientData.version;
    friendsVisible = clientData.FriendFriendsVisibilityType != ProfileFriendsVisibilityType::Private;
    souvenirsVisible = clientData.ProfileSouvenirVisibility != ProfileFriendsVisibilityType::Private;
    likes = clientData.SouvenirCityProfileData.TotalLikesCount;
    phase = Shown;
    ResetScroller();

    // Other players' data may be invalid, so each part can fail without affecting the others.
    Nullable<ShopInfoData> clothes;
    const std::function<void()> parts[] = {
        [&] {
            if (clientData.HaveShopInfo())
                clothes = FromJson<ShopInfoData>(clientData.ShopInfoRawData);
        },
        [&] { SetPlayer(clientData, clothes); },
        [&] { InitClothes(clothes ? *clothes : ShopInfoData(), clientData.level); },
        [&] { honorCups->ShowCups(clientData.chamberCups); },
        [&] {
            isLocalPlayer ? achievements->ShowOwnAchievements()
                          : achievements->ShowAchievements(clientData.achievementIndexes);
        },
        [&] { emit PlayerShown(clientData); },
        [&] { InitClientClan(clientData); },
        [&] { InitClientFriends(clientData); },
        [&] { WhoSawMeManager::Instance->Show(clientData, isLocalPlayer); },
        [&] { onlineGraph->ShowGames(clientData); },
    };
    for (const auto &part : parts)
        Guarded("Showing a profile", part);
    if (goToAvatarSection || goToCitySection)
        StartTask(ScrollRectUtil::IEVerticalScrollToTransformTarget(
            mainScroller, goToAvatarSection ? avatarsSection : citySection, 1, {}, 0));
}

void ProfileHelper::ResetScroller()
{
    mainScroller->SetVerticalPosition(1);
}

void ProfileHelper::SetPlayer(const client_data &clientData, const Nullable<ShopInfoData> &clothes)
{
    PlayerLook look = PlayerLook::Of(clientData);
    look.playerId = shownId;
    look.border = look.border == -1 ? -1 : clientData.level;
    look.booster = clientData.TournamentBooster.Multiplier;
    player->PlayerSetup(look, { .particles = false, .level = true });
    if (player->isKing)
        return;
    const int border = StringExtensionsUtil::ToInt(clientData.border).value_or(-1);
    player->SetLegendaryBorder(border, border >= 0 && clothes && !clothes->PurchasedBorders.empty(), false);
}

void ProfileHelper::OnClickShowAllHonorCups()
{
    HonorChamberManager::instance->ShowCups(_clientData.chamberCups);
}

void ProfileHelper::InitClientClan(const client_data &clientData)
{
    const auto clan =
        Route::Exists(Route::Clan) ? ValueOrNull<ShownClan>(clientData.clan) : Nullable<ShownClan>();
    clanId = clan ? clan->clan_id : QString();
    clanName = clan ? clan->name : QString();
    clanLevel = clan ? clan->level : 0;
    clanFlag = clan ? clan->flag_index : 0;
}

// If a friend is listed twice, the later entry is used.
void ProfileHelper::InitClientFriends(const client_data &clientData)
{
    std::vector<Friend> shown;
    if (const auto told = ValueOrNull<std::vector<Friend>>(clientData.friends)) {
        for (const Friend &each : *told) {
            if (Friend *known = EnumerableUtil::First(shown, &Friend::client_id, each.client_id))
                *known = each;
            else
                shown.push_back(each);
        }
    }
    hidesFriends = shown.empty() && !isLocalPlayer && !friendsVisible;
    friends->ShowFrom<UiFriendRequest>(shown,
                                       [](UiFriendRequest &row, const Friend &each) { row.Init(each); });
}

std::vector<std::shared_ptr<OnlineGameModeInfo>> ProfileHelper::GetOnlineGameModes()
{
    auto maps = OnlineUIManager::Instance->gameModesTemp;
    std::erase_if(maps, [](const auto &map) { return !map->isEnable; });
    return maps;
}

#include "moc_ProfileHelper.cpp"
