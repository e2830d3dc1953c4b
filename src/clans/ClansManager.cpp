#include "ClansManager.h"

#include "ClanMemberObj.h"
#include "ClanObj.h"
#include "ClanSeason.h"
#include "ClanSettings.h"
#include "ClanShop.h"
#include "WarReports.h"

#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "events/leaderboards/HonorChamberManager.h"
#include "guide/tutorial/TutorialHelper.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/SaveUpload.h"
#include "player/TimeManager.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/Social.h"
#include "shop/gift/GiftCard.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "social/friends/FriendsManager.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"
#include "voice/ClanVoice.h"

#include <algorithm>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

constexpr int ClanCreateFee = 1000, LevelNeeded = 20;
const Words NotAllowed{ u"You aren't allowed to do that in your clan"_s,
                        u"در اکیپت اجازهٔ این کار را نداری"_s };

const StartStep start(StartAt::Clans, [] {
    OwnPlayer::DoublesClanCups = [] { return ClanShop::IsUsed(DonateGoal::DoubleScore); };
    const auto clans = ClansManager::instance;
    GiftCard::ClanMates = [] {
        const Clan &clan = ClansManager::instance->OwnClan();
        const int members = int(clan.members_data.size());
        return ClansManager::instance->HasClan() ? std::optional(std::max(members - 1, 0)) : std::nullopt;
    };
    const auto lock = [clans](int level) { clans->clanLock = level < TutorialHelper::ClanLevel; };
    lock(OwnPlayer::instance->Level);
    clans->On(ExpManager::instance, &ExpManager::LevelReached, lock);
    clans->JoinOnlinePlay();
    clans->Init();
});

}

void ClansManager::Created()
{
    instance = this;
    clansData.start();
}

const MemberData *ClansManager::OwnMember() const
{
    return OwnClan().Member(PlayerData::OwnId());
}

int ClansManager::Clan_Price()
{
    if (_clan_price == -1)
        _clan_price = AppData::Int("clan_price", ClanCreateFee);
    return _clan_price;
}

QString ClansManager::Duel_Version()
{
    if (_duel_version.isEmpty())
        _duel_version = AppData::Text("clan_version", u"1"_s);
    return _duel_version;
}

void ClansManager::Init()
{
    clanFee = NumberExtensionsUtil::Grouped(Clan_Price());
    ClanSeason::instance->GetClanSeasons();
}

// --- requests

Social::ClanAction ClansManager::About(const QString &action, const QString &clientId)
{
    return { .action = action, .requested_client_id = clientId };
}

Social::ClanAction ClansManager::Mine(const QString &action) const
{
    Social::ClanAction asked = About(action, PlayerData::OwnId());
    asked.clan_id = OwnClan().clan_id;
    return asked;
}

void ClansManager::Do(const ClanDeed &deed)
{
    if (deed.question == Words())
        return StartTask(Perform(deed)), void();
    PopupManager::instance->Confirm(deed.question, [this, deed] { StartTask(Perform(deed)); });
}

Task ClansManager::Perform(ClanDeed deed)
{
    std::optional<LoadingPage> loading;
    if (!deed.quiet)
        loading.emplace();
    std::optional<IdempotencyKey> claim;
    if (!deed.once.isEmpty())
        deed.asked.key = claim.emplace(u"clan "_s + deed.once).Key();
    const auto reply = co_await Ask<QString>(Acting(deed.asked));
    if (claim && (reply || reply.IsRefused()) && !claim->Release())
        co_return; // pressed twice, and the first press has already been handled
    loading.reset();
    const QString word = reply ? *reply : reply.IsRefused() ? reply.why.data : QString();
    const auto *outcome = EnumerableUtil::First(deed.outcomes, &ClanDeed::Outcome::word, word);
    const bool isDone = outcome;
    if (reply.IsRefused() && !isDone && (HasClan() || clanPage->ActiveSelf()))
        RefreshAfterChange();
    if (!isDone && deed.unless)
        deed.unless();
    const Words said =
        isDone  ? outcome->toast
        : reply ? Words()
                : WhyRefused(reply.why, reply.why.response_type == u"403"_s ? NotAllowed : deed.failure);
    if (said != Words())
        Panels::instance->OpenErrorPanel(said, isDone && outcome->then);
    if (isDone && outcome->then)
        outcome->then();
}

void ClansManager::RefreshAfterChange()
{
    StartTask(following, Follow());
}

// Waits for a frame, so that several changes at once only fetch the clans once.
Task ClansManager::Follow()
{
    co_await NextFrame();
    co_await Run(Renew([this] { ShowAgain(); }));
}

// Leaves the clan's pages if the player was removed, and its settings if he is no longer an admin.
void ClansManager::ShowAgain()
{
    const bool leads = isCreator || isAdmin, setsUp = ClanSettings::instance->settingsPage->ActiveSelf();
    const bool isInside = setsUp || ClanVoice::instance->voicePanel->ActiveSelf() ||
                          (shown->isOwn && (clanPage->ActiveSelf() || chatPage->ActiveSelf()));
    if (isInside && !leads) {
        for (const auto &popup :
             { adminPanel, WarReports::instance->reportPanel, ClanSettings::instance->textPanel })
            popup->SetActive(false);
    }
    if (HasClan() && selectedClan.clan_id == OwnClan().clan_id)
        selectedClan = OwnClan();
    ClanVoice::instance->ShowRoles();
    if (isInside && !HasClan()) {
        ClanShop::instance->donatePanel->SetActive(false);
        ShowClans();
        ShowMyClan(); // tells the player that he has no clan
    } else if (setsUp && leads) {
        ClanSettings::instance->ShowSettings();
    } else if (setsUp || (clanPage->ActiveSelf() && HasClan() && selectedClan.clan_id == OwnClan().clan_id)) {
        ShowClanData(OwnClan(), true);
        ClanShop::instance->ShowItems();
    } else if (clanPage->ActiveSelf()) {
        BackToClan();
    } else if (clansPage->ActiveSelf()) {
        ShowClans();
    }
}

// --- all clans

void ClansManager::GetClans()
{
    if (OwnPlayer::instance->Level < LevelNeeded)
        return Panels::instance->OpenErrorPanel(
            { u"Clans open at level 20"_s, u"اکیپ‌ها از سطح 20 باز می‌شوند"_s });
    ClanSeason::instance->StartBannerShow();
    if (!clansData.clans_data.empty() && !hasAsked)
        return ShowClans();
    Panels::instance->OpenPanel(clansPage);
    GetClans(true, false);
}

void ClansManager::GetClans(bool refresh, bool myClan, Action onDone)
{
    if (refresh)
        StartTask(Fetch(myClan, std::move(onDone)));
    else
        ShowClans();
}

Task ClansManager::Fetch(bool myClan, Action onDone)
{
    std::optional<LoadingPage> loading(std::in_place);
    if (!Social::HasAccount()) // the server wasn't available at the start
        co_await Ask<QString>(MakeAccount);
    const auto found = co_await Ask<ClansData>(Acting(About(u"get_clans_list"_s, PlayerData::OwnId())));
    loading.reset();
    if (!found) {
        if (clanGrid && clansData.clans_data.empty())
            clanGrid->ShowFailure();
        else
            Panels::instance->OpenErrorPanel(Phrase::NoServer);
        co_return;
    }
    Take(*found);
    selectedClan = OwnClan();
    if (!myClan || !HasClan())
        ShowClans();
    if (myClan)
        ShowMyClan();
    if (onDone)
        onDone();
}

Task ClansManager::Renew(Action then)
{
    const auto found = co_await Ask<ClansData>(Acting(About(u"get_clans_list"_s, PlayerData::OwnId())));
    if (!found)
        co_return;
    Take(*found);
    then();
}

void ClansManager::Take(const ClansData &found)
{
    clansData = found;
    if (clansData.my_clan_data) {
        Preferences::SetText(u"clan_id"_s, OwnClan().clan_id);
        SettleFounding();
    } else {
        clansData.start();
    }
    hasAsked &= !HasClan();
    InitChat();
    ClanSeason::instance->ClansHaveCome();
}

void ClansManager::ShowClans()
{
    const auto place = clansPage->ActiveSelf() ? VirtualList::Kept : VirtualList::Begin;
    Panels::instance->OpenPanel(clansPage);
    ClanSeason::instance->ShowBanners();
    own->Init(OwnClan(), PlaceOf(OwnClan()));
    clanGrid->Show<ClanObj>(
        clansData.clans_data, [this](ClanObj &row, const Clan &clan) { row.Init(clan, PlaceOf(clan)); },
        place);
    ChatManager::instance->JoinChat(true);
}

const Clan *ClansManager::Find(const QString &id) const
{
    return EnumerableUtil::First(clansData.clans_data, &Clan::clan_id, id);
}

int ClansManager::PlaceOf(const Clan &clan) const
{
    const Clan *found = Find(clan.clan_id);
    return found ? int(found - clansData.clans_data.data()) + 1 : 0;
}

void ClansManager::RefreshClans()
{
    GetClans(true, false);
    refreshes = true;
    TimeManager::instance->AddTimer(
        { .timerName = u"GetRequest"_s, .timerDuration = 10, .onComplete = [this] { refreshes = false; } });
}

// --- one clan

void ClansManager::ShowMyClan()
{
    if (!HasClan())
        return Panels::instance->OpenErrorPanel({ u"You don't have a clan"_s, u"عضو هیچ اکیپی نیستی"_s });
    SelectClan(OwnClan(), false, true);
    ClanShop::instance->InitClanShopItems();
    ClanSettings::instance->InitClanSettings();
    Preferences::SetText(u"clan_id"_s, OwnClan().clan_id);
}

void ClansManager::SelectClan(const Clan &clan, bool requestData, bool isMyClan)
{
    if (requestData)
        StartTask(FetchClan(clan.clan_id));
    else
        ShowClanData(clan, isMyClan);
}

Task ClansManager::FetchClan(QString id)
{
    Social::ClanAction asked{ .action = u"get_clan_data"_s, .clan_id = id };
    const LoadingPage loading;
    const auto found = co_await Ask<Clan>(Acting(asked));
    if (found)
        co_return ShowClanData(*found, false);
    Panels::instance->OpenErrorPanel(WhyRefused(found.why, Phrase::NoServer));
    if (found.IsRefused())
        RefreshAfterChange();
}

void ClansManager::ShowClanData(const Clan &clan, bool isMyClan)
{
    const bool isSame = clanPage->ActiveSelf() && shown->info.clan_id == clan.clan_id;
    selectedClan = clan;
    Panels::instance->OpenPanel(clanPage);
    shown->Init(clan, PlaceOf(clan));
    if (isMyClan)
        own->Init(clan, PlaceOf(clan));
    InitChat();
    hasChat = hasChat && shown->isOwn;
    ReadChatOf(clan);
    std::vector<size_t> members(std::min(clan.members_data.size(), clan.members_expose_data.size()));
    std::iota(members.begin(), members.end(), 0);
    membersGrid->Show<ClanMemberObj>(
        members,
        [clan](ClanMemberObj &row, size_t i) { row.Init(clan.members_expose_data[i], clan.members_data[i]); },
        isSame ? VirtualList::Kept : VirtualList::Begin);
}

void ClansManager::OpenClanChamberOfHonorPanel()
{
    HonorChamberManager::instance->ShowCups(shown->info.GetData().ChamberCups);
}

// --- its chat

// Unsubscribes from the chat of a clan that the player has left.
void ClansManager::InitChat()
{
    const Clan &clan = OwnClan();
    const QString own = PlayerData::OwnId();
    hasChat = HasClan() && clan.level >= minimumlChatLevel;
    isCreator = IsCreator(clan, own);
    isAdmin = IsAdmin(clan, own);
    chat->isChatAdmin = isCreator || isAdmin;
    TakeChannel(hasChat ? clan.chat_id : QString());
}

void ClansManager::TakeChannel(const QString &channel)
{
    const QString before = chat->channelName;
    if (before == channel)
        return;
    const auto &joined = VexaNetworkChat::SubscribedChannels;
    if (VexaNetworkChat::IsAvailable() && std::ranges::find(joined, before) != joined.end())
        VexaNetworkChat::Unsubscribe({ before });
    chat->ClearMessages(GlobalChatType::Public);
    chat->ForgetDraft();
    chat->channelName = channel;
    ChatManager::instance->JoinChat(true);
}

void ClansManager::OpenChat()
{
    Panels::instance->OpenPanel(chatPage);
    ChatManager::instance->JoinChat(true);
}

// Moderators of the public chats can read and moderate the clans' chats, too.
void ClansManager::ReadChatOf(const Clan &clan)
{
    if (!ChatManager::instance->IsChatAdmin())
        return;
    hasChat = true;
    chat->isChatAdmin = true;
    TakeChannel(clan.clan_id + u"-chat"_s);
}

// --- links to other pages

void ClansManager::ShowFriends()
{
    if (OwnPlayer::instance->Level < LevelNeeded)
        return Panels::instance->OpenErrorPanel(
            { u"You need level 20 for this"_s, u"این بخش از سطح 20 باز می‌شود"_s });
    OnlineGameManager::Instance->CheckStatus([] {
        const auto friends = FriendsManager::instance;
        BackStack::Open(friends->panel, [&] { friends->Open(); });
        ChatManager::instance->JoinChat(true);
    });
}

void ClansManager::ShowGlobalChatPanel()
{
    OnlineGameManager::Instance->CheckStatus([] { ChatManager::instance->VisitGlobalChat(); });
}

// --- the rules of all clans

void ClansManager::OpenClansRulePanel()
{
    GetClanRules([this] { Panels::instance->OpenPopup(clansRulePanel); });
}

void ClansManager::GetClanRules(Action onDone)
{
    if (clansRule.value().isEmpty())
        StartTask(FetchRules(std::move(onDone)));
    else
        onDone();
}

Task ClansManager::FetchRules(Action onDone)
{
    const LoadingPage loading;
    const auto rules = co_await Ask<QString>(Social::GetClanRules);
    if (!rules)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    clansRule = *rules;
    onDone();
}

#include "moc_ClansManager.cpp"
