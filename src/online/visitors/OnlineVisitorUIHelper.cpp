#include "OnlineVisitorUIHelper.h"

#include "VisitorsController.h"
#include "events/challenges/ChallengeManager.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomPlayersDataUtil.h"
#include "online/voice/VisitorVoiceManager.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Particles.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/UserAudienceManager.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int RegularVisits = 3;

// The panels of the spectators' bar. At most one is open.
struct BarPanel {
    QLatin1StringView openState, closeState;
};

constexpr BarPanel BarPanels[] = {
    { "visitorsShow"_L1, "visitorsClose"_L1 },     { "chatShow"_L1, "chatClose"_L1 },
    { "predictShow"_L1, "PredictClose"_L1 },       { "donateShow"_L1, "donateClose"_L1 },
    { "donateCoinShow"_L1, "donateCoinClose"_L1 }, { "voiceShow"_L1, "voiceClose"_L1 },
};

}

// Creates a part over the table, once. The part registers its objects here.
void OnlineVisitorUIHelper::Build(QQmlComponent *source, const Ref<SceneObject> &part)
{
    if (part)
        return;
    PlayerPanels::instance->table->Build();
    Instantiate<SceneObject>(source, HokmGameManger::Instance->hokmUIHelper);
}

// --- spectators

void OnlineVisitorUIHelper::SetVisitorUI(bool roomHasVisitor, bool isLocalVisitor, int count)
{
    if (roomHasVisitor)
        Build(badge, visitorAnimation);
    if (isLocalVisitor)
        Build(bar, visitorBtns);
    hasVisitor = roomHasVisitor;
    isVisitor = isLocalVisitor;
    for (const auto &hidden : sevenDevilsDisableEmojis)
        hidden->SetActive(true);
    if (count == visitorCount)
        return;
    visitorCount = count;
    if (roomHasVisitor) {
        AudioManager::instance->PlayAudioEffect(AudioManager::exp);
        visitorAnimation->PlayFromStart();
    }
}

Ref<VisitorsController> OnlineVisitorUIHelper::OwnList() const
{
    return isVisitor ? visitorsController : visitorsForInGamePlayersController;
}

// Rooms are updated with every card, but the list only if a spectator has come, left or changed.
void OnlineVisitorUIHelper::VisitorListSetupInGame(std::vector<RoomOnlinePlayer> visitors, bool localVisitor)
{
    std::ranges::sort(visitors, {}, [](const RoomOnlinePlayer &each) {
        return std::tuple(-RoomPlayersDataUtil::GetPlayerScore(each), each.FirstJoinOrder, each.PlayerId);
    });
    if (visitors != _visitors) {
        if (!localVisitor)
            GreetFriends(visitors);
        _visitors = std::move(visitors);
        noVisitorMessage = _visitors.empty();
        std::vector lists{ OwnList() };
        if (localVisitor)
            lists.push_back(voiceMemberController);
        for (const auto &list : lists) {
            list->LoadData(_visitors);
            list->Reload();
        }
    }
    if (localVisitor && !std::exchange(_isJoinedBefore, true))
        CountVisit();
}

void OnlineVisitorUIHelper::GreetFriends(const std::vector<RoomOnlinePlayer> &visitors)
{
    const bool hasCome = std::ranges::any_of(visitors, [this](const RoomOnlinePlayer &each) {
        return std::ranges::find(_visitors, each.PlayerId, &RoomOnlinePlayer::PlayerId) == _visitors.end() &&
               IsFriend(each.PlayerId);
    });
    if (!hasCome)
        return;
    friendsVisitorAnimation->SetActive(true);
    friendsVisitorAnimation->PlayFromStart();
    AudioManager::instance->PlayAudioEffect(AudioManager::notif.at(2));
}

// The server checks bets and donations against the player's save, so that has to be uploaded first.
void OnlineVisitorUIHelper::CountVisit()
{
    const auto manager = OwnPlayer::instance;
    ChallengeManager::instance->CheckChallengeWinConditions(u"visitor_panel"_s, 1);
    manager->AudienceVisitor += 1;
    if (manager->AudienceVisitor == RegularVisits)
        UserAudienceManager::SetUserGroup(GroupType::visitor);
    manager->SaveOnline();
}

void OnlineVisitorUIHelper::PlayerSetupEndGamePanelVisitor(int gameIndex, const RoomOnlinePlayer &player,
                                                           const RoomMetaData &room)
{
    Build(bar, visitorBtns);
    if (gameIndex == 0) {
        seated.clear();
        teamA = QString();
        teamB = QString();
    }
    seated.push_back(player);
    auto &team = gameIndex % 2 ? teamB : teamA;
    team = team.value().isEmpty() ? player.Name : team + u" + "_s + player.Name;
    PlayerLook look = PlayerLook::Of(player);
    look.isBot = look.isBot && !room.HaveFirstPlayAi;
    const auto widget = predictPlayers.at(gameIndex);
    widget->SetActive(true);
    widget->PlayerSetup(look, { .particles = false });
}

void OnlineVisitorUIHelper::ResetVisitorUI()
{
    ResetPredictPanel();
    ResetDonatePanel();
    _visitors.clear();
    _donates.clear();
    seated.clear();
    for (const auto &list :
         { visitorsController, visitorsForInGamePlayersController, voiceMemberController }) {
        if (list)
            list->SetEmpty(true);
    }
    for (const auto &player : predictPlayers)
        player->SetActive(false);
    ResetPredictFooterPlayers();
    _isJoinedBefore = false;
    for (SceneValue<bool> *flag : { &hasVisitor, &isVisitor, &visitorListPanel, &youPredictBefore })
        *flag = false;
    for (SceneValue<int> *count : { &visitorCount, &predictCount, &donationCount })
        *count = 0;
    noVisitorMessage = true;
    winnerTeam = int(TeamType::None);
    predictWinnerPlayerId = QString();
    OnClickCloseBtns();
}

void OnlineVisitorUIHelper::OnClickVisitorBtn()
{
    visitorListPanel = !visitorListPanel;
    if (visitorListPanel)
        visitorsForInGamePlayersController->Reload(VirtualList::Begin);
}

// --- the spectators' bar

void OnlineVisitorUIHelper::Toggle(Panel panel)
{
    const BarPanel &meant = BarPanels[panel];
    const bool opens = visitorBtnsState != meant.openState;
    if (opens)
        AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickDown);
    visitorBtnsState = opens ? meant.openState : meant.closeState;
}

void OnlineVisitorUIHelper::OnClickVisitors()
{
    Toggle(ListPanel);
    if (visitorBtnsState == BarPanels[ListPanel].openState)
        visitorsController->Reload(VirtualList::Begin);
}

void OnlineVisitorUIHelper::OnClickComment()
{
    Toggle(CommentPanel);
}

// The first tap opens the panel, the next ones switch the microphone.
void OnlineVisitorUIHelper::OnClickVoice()
{
    if (VoiceManager::instance->isVoiceBan)
        return Panels::instance->ShowNotice(Phrase::Banned);
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room)
        return;
    if (!room->HaveVisitorVoice)
        return Panels::instance->ShowNotice(
            { u"This feature isn't available at this table"_s, u"این امکان سر این میز نیست"_s });
    if (!VipManager::VIP() && !VipManager::VIPm())
        return Panels::instance->ShowNotice(
            { u"You need VIP for this"_s, u"برای این کار اشتراک VIP لازم داری"_s });
    if (visitorBtnsState == BarPanels[VoicePanel].openState) {
        VisitorVoiceManager::CheckVoicePermission(
            [] { VisitorVoiceManager::Instance->EnableDisableLocalVoice(false); });
        return;
    }
    voiceMemberController->Reload(VirtualList::Begin);
    Toggle(VoicePanel);
    VisitorVoiceManager::CheckVoicePermission({});
}

void OnlineVisitorUIHelper::OnClickCloseBtns()
{
    for (const BarPanel &panel : BarPanels) {
        if (visitorBtnsState == panel.openState)
            visitorBtnsState = panel.closeState;
    }
}

// --- end of a game

void OnlineVisitorUIHelper::SetVisitorCountEndGame(int visitors, int donations, int predictions)
{
    allVisitors = visitors;
    allDonations = donations;
    allPredictions = predictions;
    hasCounts = true;
    HokmGameManger::Instance->spectators = { true, visitors, donations,
                                             predictions }; // for the players' result
}

void OnlineVisitorUIHelper::SetScore(int newScoreA, int newScoreB)
{
    hasOneWinner = false;
    scoreA = newScoreA;
    scoreB = newScoreB;
    StartTask(ending, ShowEnd());
}

Task OnlineVisitorUIHelper::ShowEnd()
{
    const auto people = seated; // the room may be left meanwhile
    co_await Seconds(0.1f);
    visitorEndGamePanel->SetActive(true);
    for (size_t i = 0; i < players.size(); ++i) {
        players[i]->SetActive(i < people.size());
        if (i < people.size())
            players[i]->PlayerSetup(PlayerLook::Of(people[i]), { .particles = false });
    }
    co_await Seconds(6);
    visitorEndGamePanel->SetActive(false);
}

void OnlineVisitorUIHelper::SevenDevilsPlayerSetupEndGamePanelVisitor(const RoomOnlinePlayer &winner)
{
    hasOneWinner = true;
    StartTask(ending, ShowWinner(winner));
}

Task OnlineVisitorUIHelper::ShowWinner(RoomOnlinePlayer winner)
{
    co_await Seconds(0.1f);
    visitorEndGamePanel->SetActive(true);
    sevenDevilsPlayer->PlayerSetup(PlayerLook::Of(winner));
    co_await Seconds(6);
    visitorEndGamePanel->SetActive(false);
}

#include "moc_OnlineVisitorUIHelper.cpp"
