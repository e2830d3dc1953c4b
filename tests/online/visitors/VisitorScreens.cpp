#include "Screens.h"

#include "core/records/VexaNetworkSerializationUtil.h"
#include "feed/CinemaManager.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "look/FetchedList.h"
#include "net/connection/records/RoomReplies.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/table/OnlineTableBar.h"
#include "online/play/table/OnlineTableScreens.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/visitors/LiveRoomHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "online/visitors/VisitorVoiceMemberUIHelper.h"
#include "online/visitors/VisitorsCellView.h"
#include "online/visitors/VisitorsController.h"
#include "online/visitors/VotingPanelUIHelper.h"
#include "platform/Scenes.h"
#include "stage/LazyScreen.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

using namespace Qt::StringLiterals;

namespace {

RoomOnlinePlayer Person(const QString &id, const QString &name, int avatar, int border)
{
    return { .PlayerId = id,
             .Name = name,
             .Border = border,
             .Avatar = avatar,
             .Level = std::max(border, 1),
             .PlayerType = OnlinePlayerType::Visitor,
             .PlayerState = OnlinePlayerState::Synced };
}

const std::vector<RoomOnlinePlayer> People{
    Person(u"v1"_s, u"Shirin"_s, 5, 41),   Person(u"v2"_s, u"کاوه"_s, 8, 22),
    Person(u"v3"_s, u"Dariush"_s, 12, 17), Person(u"v4"_s, u"Mahsa"_s, 14, -4),
    Person(u"v5"_s, u"رویا"_s, 20, 9),     Person(u"v6"_s, u"Babak"_s, 22, 30),
    Person(u"v7"_s, u"Parisa"_s, 25, 12),
};
const std::vector<RoomOnlinePlayer> Seated{ Person(u"me"_s, u"Arman"_s, 31, 12),
                                            Person(u"b"_s, u"Taraneh"_s, 16, -3),
                                            Person(u"c"_s, u"نسیم"_s, 3, 34),
                                            Person(u"d"_s, u"Siavash"_s, 1, 21) };

OnlineVisitorUIHelper &Watch(bool watches)
{
    PlayUntil(watches ? 10 : 6);
    const auto spectators = OnlineVisitorUIHelper::Instance;
    spectators->SetVisitorUI(true, watches, int(People.size()));
    spectators->VisitorListSetupInGame(People, watches);
    if (!watches)
        return *spectators;
    const auto table = HokmGameManger::Instance->hokmUIHelper;
    table->watched = true;
    for (const auto &card : table->players.at(0)->hand->Cards())
        card->ToggleBackCard(true);
    table->SetCardsColor();
    for (int i = 0; i < 4; ++i)
        spectators->PlayerSetupEndGamePanelVisitor(i, Seated[i], {});
    OnlineUIHelper::Instance->Bar()->emojiBtn->SetActive(false);
    return *spectators;
}

}

SCREEN(WatchedTable)
{
    auto &spectators = Watch(true);
    spectators.OnClickVisitors();
    TestProgram::Step(30);
    spectators.visitorsController->CellOf(u"v1"_s)->basePlayer->ShowReaction(1);
    spectators.visitorsController->CellOf(u"v4"_s)->basePlayer->ShowReaction(0);
    for (int i = 0; i < 4; ++i) {
        spectators.OnClickHeart();
        TestProgram::Step(8);
    }
}

SCREEN(WatchersWords)
{
    Watch(true).OnClickComment();
    TestProgram::Step(30);
}

SCREEN(WatchersBets)
{
    auto &spectators = Watch(true);
    spectators.visitorBtnsState = u"predictShow"_s;
    TestProgram::Step(30);
}

SCREEN(WatcherHasBet)
{
    auto &spectators = Watch(true);
    spectators.visitorBtnsState = u"predictShow"_s;
    spectators.youPredictBefore = true;
    spectators.winnerTeam = int(TeamType::TeamB);
    spectators.predictCount = 3;
    TestProgram::Step(30);
}

SCREEN(WatchersGifts)
{
    auto &spectators = Watch(true);
    spectators.visitorBtnsState = u"donateShow"_s;
    TestProgram::Step(30);
}

SCREEN(WatchersVoices)
{
    auto &spectators = Watch(true);
    spectators.voiceMemberController->LoadData(People);
    spectators.visitorBtnsState = u"voiceShow"_s;
    TestProgram::Step(30);
    const auto member = [&](const QString &id) {
        return spectators.voiceMemberController->CellOf(id)->voiceMemberUIHelper;
    };
    member(u"v1"_s)->SetPlayerSpeaking(true);
    member(u"v2"_s)->SetOtherVoiceUI(true, true);
    member(u"v2"_s)->OnClickAvatarInVisitorVoicePanel();
    TestProgram::Step(20);
}

SCREEN(BetOnATeam)
{
    auto &spectators = Watch(true);
    spectators.winnerTeam = int(TeamType::TeamA);
    spectators.predictFee = 10;
    spectators.predictReward = 24;
    spectators.visitorTeamPredictPanel->SetActive(true);
    TestProgram::Step(30);
}

SCREEN(GiftForTheTable)
{
    auto &spectators = Watch(true);
    spectators.donateAmount = 50;
    spectators.donateShare = 13;
    spectators.donatePiggy = 10;
    spectators.donatePanel->SetActive(true);
    TestProgram::Step(30);
}

SCREEN(WatchedGameOver)
{
    auto &spectators = Watch(true);
    spectators.SetVisitorCountEndGame(23, 5, 8);
    spectators.SetScore(7, 4);
    TestProgram::Step(60);
}

SCREEN(TableWithSpectators)
{
    auto &spectators = Watch(false);
    spectators.OnClickVisitorBtn();
    TestProgram::Step(30);
    spectators.visitorsForInGamePlayersController->CellOf(u"v3"_s)->basePlayer->ShowReaction(3);
    spectators.ReceiveDonate({ { { .PlayerId = u"v2"_s,
                                   .PlayerName = u"Shirin"_s,
                                   .DonationType = DonationType::Ticket,
                                   .Amount = 50 } } });
    TestProgram::Step(30);
}

SCREEN(VotingPanel)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    VotingPanelUIHelper::Instance->OpenPanel(
        9,
        u"جمعه شب ساعت نه همه با هم سر یک میز بنشینیم و برنده‌ها برای بازنده‌ها یک استیکر بخرند؟"_s);
    TestProgram::Step(30);
}

namespace {

VexaNetworkRealTimePlexo::RealTimeRoomInfo LiveRoom(const QString &name, int first, int a, int b,
                                                    int watching)
{
    RoomMetaData data{
        .RoomType = RoomType::Custom, .RoomState = RoomState::Started, .RoomName = name, .RoomFee = 50
    };
    data.PlayersCount = 4;
    for (int i = 0; i < 4; ++i)
        data.OrderedRoomOnlinePlayers.push_back((i + first) % 2 ? Seated[i] : People[i + first]);
    const RoomPlayersData people{ { People.begin(), People.begin() + watching } };
    RoomRoundData round{ .Round = quint8(a + b + 1), .TeamARoundScore = a, .TeamBRoundScore = b };
    VNRPlexoConnection::RoomInfo room;
    room.Id = name;
    room.MaxPlayer = 25;
    using Util = VexaNetworkSerializationUtil;
    room.Properties = std::map<QString, QString>{ { u"room_meta_data"_s, Util::Serialize(data) },
                                                  { u"room_players_data"_s, Util::Serialize(people) },
                                                  { u"room_round_data"_s, Util::Serialize(round) } };
    return VexaNetworkRealTimePlexo::RealTimeRoomInfo(room);
}

}

SCREEN(LiveGamesOfFeed)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto feed = CinemaManager::Instance;
    feed->ShowLiveRooms(u"Thailand"_s);
    feed->liveRooms->Show<LiveRoomHelper>(
        std::vector{ LiveRoom(u"one"_s, 0, 4, 2, 7), LiveRoom(u"two"_s, 1, 0, 0, 3) },
        [](LiveRoomHelper &card, const auto &room) { card.InitWithVexaNetwork(room); });
    TestProgram::Step(30);
}

SCREEN(LiveRooms)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto lobby = OnlineUIManager::Instance;
    lobby->OnlineStart();
    OnlineEntry::Current().map = lobby->CardOf(u"FreeHokm"_s)->info;
    OnlineVipUIHelper::Instance->SetVipOptions(*OnlineEntry::Current().map);
    lobby->OpenVipPanel();
    TestProgram::Step(10);
    OnlineVipUIHelper::Instance->OnClickVipRoomList(true);
    OnlineVipUIHelper::Instance->RoomUIUpdate(
        { LiveRoom(u"one"_s, 0, 4, 2, 7), LiveRoom(u"two"_s, 1, 0, 0, 3), LiveRoom(u"three"_s, 2, 1, 6, 1) });
    TestProgram::Step(30);
}

SCREEN(BetsOnPlayers)
{
    auto &spectators = Watch(true);
    spectators.isTeamMatch = false;
    for (int i = 0; i < 6; ++i)
        spectators.SetVisitorPredictFooterPlayerName(i, People[i]);
    spectators.visitorBtnsState = u"predictShow"_s;
    TestProgram::Step(30);
}

SCREEN(BetOnAPlayer)
{
    auto &spectators = Watch(true);
    spectators.predictFee = 10;
    spectators.predictReward = 5;
    spectators.OnClickBetOption(false);
    spectators.playersVsPlayersPredictedBasePlayer->PlayerSetup(PlayerLook::Of(People[0]));
    TestProgram::Step(30);
}

SCREEN(WatchedGameOfSixOver)
{
    auto &spectators = Watch(true);
    spectators.SevenDevilsSetVisitorCountEndGame(23, 5, 8);
    spectators.SevenDevilsPlayerSetupEndGamePanelVisitor(People[0]);
    TestProgram::Step(60);
}
