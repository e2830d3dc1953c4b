#include "online/BesideAli.h"

#include "events/piggy/PiggyBankManager.h"
#include "feed/CinemaManager.h"
#include "feed/CinemaMapCellView.h"
#include "feed/CinemaRandomRoomHelper.h"
#include "hokm/rooms/Spectators.h"
#include "localserver/Configuration.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "net/connection/RequestHandlers.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineEventManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomPlayersDataUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "online/visitors/TestPredictCupReward.h"
#include "online/visitors/VisitorsCellView.h"
#include "online/visitors/VisitorsController.h"
#include "online/visitors/VotingPanelUIHelper.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/records/CompressedText.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "social/chat/PinHelper.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;

// The player watches a game of others.
class VisitorsTest : public BesideAli {
protected:
    void Watch()
    {
        Start();
        manager->Ticket = 100;
        manager->TicketDonate = 60;
        OpenGame();
        OnlineGameManager::Instance->JoinLiveRoom(roomId, u"Thailand"_s);
        spectators = OnlineVisitorUIHelper::Instance;
        ASSERT_TRUE(WaitUntil([this] { return spectators->isVisitor && Game().watched; }));
        Settle(); // uploads his save
    }

    std::vector<Ref<LiveRoomHelper>> GamesOfFeed()
    {
        CinemaManager::Instance->OpenCinemaPanel();
        Settle();
        TakeLog(); // about videos, which this machine can't decode
        CinemaManager::Instance->ShowLiveRooms(u"Thailand"_s);
        Settle();
        Step(2);
        return CinemaManager::Instance->liveRooms->FindAll<LiveRoomHelper>();
    }

    static HokmUIHelper &Game() { return *HokmGameManger::Instance->hokmUIHelper; }

    void Predict(int team)
    {
        spectators->OnClickWinnerTeam(team);
        spectators->OnClickConfirmWinnerTeamOrPlayer(true);
    }
    QString Said() const { return OnlineUIHelper::Instance->errorText->en; }

    Ref<OnlineVisitorUIHelper> spectators;
};

TEST_F(VisitorsTest, SpectatorsSeeTheGameButNoCards)
{
    Watch();
    EXPECT_TRUE(WaitUntil([this] { return spectators->visitorCount == 1; }));
    EXPECT_EQ(spectators->visitorsController->GetData().at(0).PlayerId, Mine().id);
    const auto hand = [] { return Game().players.at(0)->hand->Cards(); };
    ASSERT_TRUE(WaitUntil([&] { return hand().size() >= 5; }));
    for (const auto &card : hand()) {
        EXPECT_TRUE(card->ShowsBack());
        EXPECT_FALSE(card->touchable);
    }
    EXPECT_EQ(HokmGameManger::Instance->seats[0].id,
              InRoom<RoomMetaData>("room_meta_data").OrderedRoomOnlinePlayers.at(0).PlayerId);
    EXPECT_TRUE(SavedSeat::Room().isEmpty()) << "he has no game to come back to";

    OnlineUIHelper::Instance->OnClickHomeBtn(nullptr);
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_FALSE(spectators->isVisitor);
    EXPECT_EQ(spectators->visitorCount, 0);
}

TEST_F(VisitorsTest, AfterWatchingFromTheFeedThePlayerReturnsThere)
{
    Start();
    OpenGame();
    const auto feed = CinemaManager::Instance;
    const auto games = GamesOfFeed();
    ASSERT_EQ(games.size(), 1u);
    EXPECT_EQ(games[0]->seats, 4);
    EXPECT_EQ(games[0]->currentRound, 1);
    games[0]->JoinRoomFromCinema();
    spectators = OnlineVisitorUIHelper::Instance;
    ASSERT_TRUE(WaitUntil([this] { return spectators->isVisitor && Game().watched; }));
    EXPECT_FALSE(feed->cinemaPanel->ActiveSelf());
    EXPECT_FALSE(feed->liveRoomsPanel->ActiveSelf());
    OnlineUIHelper::Instance->OnClickHomeBtn(nullptr);
    EXPECT_TRUE(WaitUntil([&] { return feed->cinemaPanel->ActiveSelf(); }));
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
}

TEST_F(VisitorsTest, AGameThatIsOverLeadsBackToTheFeed)
{
    Start();
    OpenGame();
    const auto feed = CinemaManager::Instance;
    const auto games = GamesOfFeed();
    ASSERT_EQ(games.size(), 1u);
    CloseRoom();
    games[0]->JoinRoomFromCinema();
    EXPECT_TRUE(
        WaitUntil([] { return OnlineWaitUIHelper::Instance->textEn.value() == u"The game is over!"_s; }));
    EXPECT_TRUE(WaitUntil([&] { return feed->cinemaPanel->ActiveSelf(); }));
    Pass(5); // the message closes by itself
    EXPECT_FALSE(OnlineWaitUIHelper::Instance->waitPanel->ActiveSelf());
    EXPECT_TRUE(feed->cinemaPanel->ActiveSelf());
    TakeLog();
}

// The bet is paid for once the room has accepted it, and never twice. The server adds the cups at the end.
TEST_F(VisitorsTest, ACorrectPredictionIsPaidForOnceAndRewarded)
{
    Watch();
    spectators->OnClickWinnerTeam(1);
    EXPECT_EQ(spectators->predictFee, 10);
    EXPECT_EQ(spectators->predictReward, 1);
    Predict(1);
    Predict(2);
    EXPECT_EQ(manager->Ticket, 100) << "the room hasn't answered";
    ASSERT_TRUE(WaitUntil([this] { return spectators->youPredictBefore.value(); }));
    EXPECT_EQ(manager->Ticket, 90);
    EXPECT_EQ(Said(), u"Your prediction counts. Good luck!"_s);
    Predict(1);
    EXPECT_EQ(Said(), u"You can't predict right now"_s);
    Settle();

    // Another player bets on the other team.
    const OtherPlayer sara(u"sara"_s);
    Server::Account account = *Server::Accounts::WithId(sara.id);
    account.save = u"{\"gem\":\"10\"}"_s;
    Server::Accounts::Save(account);
    Ask(sara.id, OutgoingPacketActions::JoinRoom, JoinRoomRequestPacket{ roomId, {} });
    Introduce(sara.id);
    Call(sara.id, "OnPredict", { ToTree(sara.id), ToTree(TeamType::TeamB) });

    const auto gifts = [](const QString &player) {
        return Server::Database::All<QString>("SELECT gift FROM letters WHERE player = ? AND type = 'gift'",
                                              player);
    };
    PassInRoom([this] { return InRoom<RoomMetaData>("room_meta_data").RoomState == RoomState::Ended; });
    const auto round = InRoom<RoomRoundData>("room_round_data");
    const bool isRight = round.TeamARoundScore > round.TeamBRoundScore;
    EXPECT_EQ(gifts(Mine().id).size(), isRight ? 1u : 0u);
    EXPECT_EQ(gifts(sara.id).size(), isRight ? 0u : 1u);
    const QString reward = *Server::Database::One<QString>("SELECT reward FROM gifts");
    EXPECT_EQ(reward, u"{\"cup\":1}"_s);
    ASSERT_TRUE(WaitUntil([this] { return spectators->visitorEndGamePanel->ActiveSelf(); }));
    EXPECT_EQ(spectators->scoreA, round.TeamARoundScore);
    EXPECT_EQ(spectators->allPredictions, 2);
    EXPECT_EQ(manager->Ticket, 90);
}

TEST_F(VisitorsTest, AnInvalidPredictionCostsNothing)
{
    Watch();
    const struct {
        const char *why;
        int team;
        int tickets;
        const char *said;
    } cases[] = { { "no team", 0, 100, "You can't predict right now" },
                  { "too few tickets", 1, 9, "You don't have enough tickets" } };
    for (const auto &[why, team, tickets, said] : cases) {
        manager->Ticket = tickets;
        Predict(team);
        EXPECT_EQ(Said(), QString::fromLatin1(said)) << why;
        EXPECT_EQ(manager->Ticket, tickets) << why;
    }
    // His game claims that he has enough tickets, but the server knows better.
    manager->Ticket = 100;
    ChangeMine([](Server::Account &mine) { mine.save = u"{\"gem\":\"9\"}"_s; });
    Predict(1);
    EXPECT_TRUE(spectators->isPredicting);
    ASSERT_TRUE(WaitUntil([this] { return !spectators->isPredicting; }));
    EXPECT_EQ(Said(), u"You can't predict right now"_s);
    EXPECT_EQ(manager->Ticket, 100);
    EXPECT_TRUE(
        InRoom<RoomPlayerPredictionData>("room_players_prediction_data").RoomPlayerPredictions.empty());
}

// No Zize game allows bets on a player: the panel supports them, but the room's server refuses.
TEST_F(VisitorsTest, TheServerAllowsOrRefusesPredictions)
{
    Watch();
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    const auto &people = room->OrderedRoomOnlinePlayers;
    for (int i = 0; i < int(people.size()); ++i)
        spectators->SetVisitorPredictFooterPlayerName(i, people[i]);
    spectators->OnClickPredictOnPlayer(u"nobody"_s);
    EXPECT_FALSE(spectators->visitorTeamPredictPanel->ActiveSelf());
    spectators->OnClickPredictOnPlayer(people[1].PlayerId);
    EXPECT_TRUE(spectators->visitorTeamPredictPanel->ActiveSelf());
    EXPECT_EQ(spectators->playersVsPlayersPredictedBasePlayer->playerId, people[1].PlayerId);
    EXPECT_EQ(spectators->predictFee, 10);
    EXPECT_EQ(spectators->predictReward, 5);
    spectators->OnClickConfirmWinnerTeamOrPlayer(true);
    EXPECT_TRUE(spectators->isPredicting);
    ASSERT_TRUE(WaitUntil([this] { return !spectators->isPredicting; }));
    EXPECT_EQ(Said(), u"You can't predict right now"_s);
    EXPECT_EQ(manager->Ticket, 100);

    const RoomPlayerPrediction own{ .PredictWinnerPlayerId = people[2].PlayerId };
    spectators->SetVisitorOptionUI(&own, *room, false); // like a game that allows them
    EXPECT_TRUE(spectators->youPredictBefore);
    EXPECT_EQ(spectators->predictWinnerPlayerId, people[2].PlayerId);
    EXPECT_EQ(manager->Ticket, 90);
}

TEST_F(VisitorsTest, DonationsReachThePlayersAndRequireABalance)
{
    Watch();
    const auto shown = [this] {
        return InRoom<RoomPlayerDonationData>("room_players_donation_data").RoomPlayerDonations;
    };
    spectators->OnClickDonate();
    EXPECT_EQ(spectators->visitorBtnsState, u"donateShow"_s);
    spectators->OnClickDonateItem(3);
    EXPECT_EQ(spectators->donateAmount, 50);
    EXPECT_EQ(spectators->donateShare, 13);
    spectators->OnAcceptDonateBtn();
    EXPECT_EQ(manager->TicketDonate, 10) << "at once, so that it isn't given twice";
    const QString given = Preferences::Text(u"owed_donations"_s);
    spectators->OnAcceptDonateBtn();
    EXPECT_EQ(Said(), u"You don't have enough donation tickets"_s);
    ASSERT_TRUE(WaitUntil([&] { return shown().size() == 1; }));
    EXPECT_EQ(shown().at(0).Amount, 50);
    EXPECT_EQ(*Server::Database::One<QString>("SELECT reward FROM gifts"), u"{\"ticket\":13}"_s);
    EXPECT_EQ(*Server::Database::One<int>("SELECT count(*) FROM letters WHERE player = ?", ali.id), 1);
    EXPECT_TRUE(WaitUntil([this] { return spectators->donationCount == 1; }));
    Settle();

    // Only real gifts are shown, and only visitors who have an item can give it.
    Call(Mine().id, "OnDonate", { ToTree(Mine().id), ToTree(50) });
    EXPECT_EQ(shown().size(), 1u);
    const std::map<QString, QString> gift{ { u"donation_type"_s, u"1"_s }, { u"index"_s, u"0"_s } };
    EXPECT_EQ(ali.Ask(u"donate"_s, gift), u"he watches no game"_s) << "he plays";
    manager->TicketDonate = 100;
    spectators->OnClickDonateItem(4);
    spectators->OnAcceptDonateBtn();
    Settle();
    Step(2);
    EXPECT_EQ(manager->TicketDonate, 100) << "a refused gift is returned";
    EXPECT_EQ(shown().size(), 1u);

    // Without a response, the gift may have been given. The next start finds out.
    server.Fail(u"donate"_s, Fault::Drop);
    spectators->OnClickDonateItem(4);
    spectators->OnAcceptDonateBtn();
    Settle();
    Step(2);
    EXPECT_EQ(manager->TicketDonate, 0);
    Preferences::SetText(u"owed_donations"_s, given + u';' + Preferences::Text(u"owed_donations"_s));
    Start();
    EXPECT_EQ(manager->TicketDonate, 100);
    EXPECT_EQ(*Server::Database::One<int>("SELECT count(*) FROM letters WHERE player = ?", ali.id), 1);
    TakeLog();
}

TEST_F(VisitorsTest, ADonationReportedAtTheNextStartIsRewarded)
{
    // During a piggy bank and a tournament.
    Clock::Set(QDateTime::fromSecsSinceEpoch(1480LL * 14 * 24 * 3600, Qt::UTC).addDays(2));
    Preferences::SetInt(u"level"_s, 10);
    Watch();
    server.Fail(u"donate"_s, Fault::Drop);
    spectators->OnClickDonate();
    spectators->OnClickDonateItem(3);
    spectators->OnAcceptDonateBtn();
    Settle();
    Step(2);
    EXPECT_EQ(PiggyBankManager::instance->CurrentPiggyBankTicket, 0);
    const int done = manager->Donation;
    for (int start = 0; start < 2; ++start) {
        Start();
        Pass(1);
        Settle();
        EXPECT_EQ(manager->Donation, done + 1);
        EXPECT_EQ(PiggyBankManager::instance->CurrentPiggyBankTicket,
                  50 * PiggyBankManager::DonateTicketPercent() / 100);
        EXPECT_EQ(*Server::Database::One<int>("SELECT score FROM board_scores WHERE board = 'tournament'"),
                  10);
    }
    TakeLog();
}

TEST_F(VisitorsTest, RepeatedDonationsRemoveNoGiftsFromInboxes)
{
    OpenGame();
    const OtherPlayer sara(u"sara"_s), eve(u"eve"_s);
    const std::map<QString, QString> present{ { u"client_id"_s, ali.id },
                                              { u"type"_s, u"profile"_s },
                                              { u"donation_type"_s, u"2"_s },
                                              { u"amount"_s, u"5"_s } };
    sara.Ask(u"send_donate_gift"_s, present);
    eve.Ask(u"setUserProfile"_s, { { u"exposed_data"_s, uR"({"client_id":"%1"})"_s.arg(eve.id) },
                                   { u"data"_s, uR"({"ticket_donate":"1000000"})"_s } });
    Ask(eve.id, OutgoingPacketActions::JoinRoom, JoinRoomRequestPacket{ roomId, {} });
    Introduce(eve.id);
    for (int i = 0; i < 120; ++i)
        EXPECT_EQ(eve.Ask(u"donate"_s, { { u"donation_type"_s, u"1"_s }, { u"index"_s, u"0"_s } }),
                  QString());
    EXPECT_TRUE(ali.Ask(u"getMessages"_s).contains(sara.id));
}

TEST_F(VisitorsTest, EmptyTablesAreNeitherListedNorCounted)
{
    OpenGame();
    const auto isShown = [this] {
        return ali.Ask(u"vexa_cinema_action"_s, { { u"action"_s, u"get"_s } }).contains(u"Thailand"_s);
    };
    const auto count = [] {
        const Server::Request asked{ .token = Configuration::ProductToken() };
        return AnyJson(Server::Operations::Do(u"get_counters"_s, asked).envelope.data).at("3").get<int>();
    };
    EXPECT_TRUE(isShown());
    EXPECT_EQ(count(), 1);
    Ask(ali.id, OutgoingPacketActions::LeaveRoom, LeaveRoomRequestPacket{ roomId });
    EXPECT_FALSE(isShown());
    EXPECT_EQ(count(), 0);
}

TEST_F(VisitorsTest, SpectatorsCanSendHeartsAndMessages)
{
    Watch();
    const OtherPlayer sara(u"sara"_s);
    Ask(sara.id, OutgoingPacketActions::JoinRoom, JoinRoomRequestPacket{ roomId, {} });
    Introduce(sara.id);
    ASSERT_TRUE(WaitUntil([this] { return spectators->visitorCount == 2; }));
    EXPECT_EQ(spectators->voiceMemberController->GetData().size(), 2u) << "she may talk, too";
    spectators->OnClickVisitors();
    Step(30);
    const auto bubble = [&] {
        const auto cell = spectators->visitorsController->CellOf(sara.id);
        return cell && cell->basePlayer->reaction->ActiveSelf();
    };
    const auto say = [&](const QString &sender, const QString &as) {
        Call(sender, "OnPlayerCommentReceived", { ToTree(1), ToTree(as) }, RpcActions::Other);
    };
    say(ali.id, sara.id);
    Settle();
    Step(20);
    EXPECT_FALSE(bubble()) << "players can't send messages for others";
    say(sara.id, sara.id);
    EXPECT_TRUE(WaitUntil(bubble));
    spectators->OnClickVisitorEmoji(2);
    EXPECT_EQ(spectators->visitorBtnsState, u"visitorsClose"_s);
}

TEST(SpectatorRulesTest, PredictingTheWeakerTeamBringsMore)
{
    RoomMetaData room;
    room.RoomFee = 100;
    room.RoomCondition = 7;
    room.PredictionFactor = 3;
    RoomRoundData round;
    round.TeamARoundScore = 2;
    round.TeamBRoundScore = 5;
    const auto prize = [&](TeamType team, int leastFee) {
        return Spectators::PredictionPrize(room, round, team, leastFee);
    };
    EXPECT_EQ(prize(TeamType::TeamA, 100), 30);
    EXPECT_EQ(prize(TeamType::TeamB, 100), 12);
    EXPECT_EQ(prize(TeamType::TeamB, 30), 36);
    EXPECT_EQ(prize(TeamType::TeamB, 0), 0);
    for (const auto &[fee, factor, price] :
         { std::array{ 100, 10, 10 }, { 5, 10, 0 }, { 100, 0, 0 }, { 100, -3, 0 } }) {
        room.RoomFee = fee;
        EXPECT_EQ(Spectators::PredictionPrice(room, factor), price);
    }
    EXPECT_EQ(Spectators::ShareOf(100, 4), 25);
    EXPECT_EQ(Spectators::ShareOf(25, 2), 13);
}

TEST(SpectatorRulesTest, WellKnownPlayersComeFirst)
{
    const std::tuple<int, int, VerificationType, int> cases[] = {
        { 10, 10, VerificationType::None, 10 },   { 10, -1, VerificationType::Green, 1010 },
        { 1, -5, VerificationType::Blue, 2201 },  { 1, -8, VerificationType::Gold, 5501 },
        { 3, -9, VerificationType::None, 3 },     { 5, -4, VerificationType::Green, 355 },
        { 12, 12, VerificationType::Blue, 2012 },
    };
    for (const auto &[level, border, verification, score] : cases)
        EXPECT_EQ(RoomPlayersDataUtil::GetPlayerScore(
                      { .Border = border, .Level = level, .VerificationType = verification }),
                  score);
}

class RewardTableTest : public GameTest {};

TEST_F(RewardTableTest, TriesAllScores)
{
    const auto table = Add<TestPredictCupReward>();
    table->condition = 2;
    table->predictOnA = 3;
    table->predictOnB = 1;
    table->roomFee = 100;
    table->predictFee = 10;
    table->roomDivide = 9;
    table->SetRewardTest();
    EXPECT_EQ(table->cupRewardList, (std::vector{ 120, 160, 160, 200 }));
    table->divide = 0;
    table->SetRewardTest();
    EXPECT_EQ(table->cupRewardList, std::vector(4, 0));
}

class VotingPanelTest : public MainSceneTest {};

TEST_F(VotingPanelTest, CountsDownAndAcceptsOneVote)
{
    Start();
    const auto vote = VotingPanelUIHelper::Instance;
    vote->OpenPanel(3);
    vote->OpenPanel(9);
    EXPECT_EQ(vote->timerTxt.value(), u"3"_s);
    Pass(1.1);
    EXPECT_EQ(vote->timerTxt.value(), u"2"_s);
    vote->OnClickLike();
    vote->OnClickDisLike();
    Pass(4);
    EXPECT_EQ(vote->timerTxt.value(), u"0"_s);
    EXPECT_TRUE(vote->panelObj->ActiveSelf()) << "the countdown doesn't close it";
    bool isDone = false;
    vote->ShowResult(true, [&] { isDone = true; });
    EXPECT_TRUE(vote->accepted);
    Pass(3);
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(vote->panelObj->ActiveSelf());
}

TEST_F(VisitorsTest, TheFeedShowsAGamesPlayersInPairs)
{
    Start();
    OpenGame();
    const auto feed = CinemaManager::Instance;
    feed->OpenCinemaPanel();
    ASSERT_TRUE(WaitUntil([&] { return feed->liveTeaser && feed->liveTeaser->ActiveSelf(); }));
    EXPECT_EQ(feed->contentsParent->FindAll<CinemaMapCellView>().at(0)->players, 1)
        << "only Ali isn't a computer player";
    const auto players = InRoom<RoomMetaData>("room_meta_data").OrderedRoomOnlinePlayers;
    const auto &teaser = *feed->teaserPlayers;
    EXPECT_EQ(teaser.player02->playerId, players.at(1).PlayerId);
    Pass(3);
    EXPECT_TRUE(teaser.vs->ActiveSelf());
    EXPECT_FALSE(teaser.playerParent->ActiveSelf());
    Pass(2);
    EXPECT_EQ(teaser.player02->playerId, players.at(3).PlayerId);
    Pass(2);
    EXPECT_TRUE(WaitUntil([&] { return teaser.player02->playerId == players.at(1).PlayerId; }))
        << "then those of the next game";
    feed->liveTeaser->JoinRoomFromCinema();
    EXPECT_TRUE(WaitUntil([] { return OnlineVisitorUIHelper::Instance->isVisitor && Game().watched; }));
    TakeLog(); // about videos, which this machine can't decode
}

TEST_F(VisitorsTest, AnAdministratorCanPinAGameByItsMap)
{
    Start();
    OpenGame();
    ChangeMine([](Server::Account &mine) { mine.administrator = true; });
    const auto chats = ChatManager::instance;
    chats->chatConfigs = { { ChatConfigType::Public, ChatVisibility::Normal } };
    chats->OpenGlobalChat();
    OnlineCoreManager::Instance->ConnectToServer(u"HOKM_SERVER_ADDRESS"_s, false, true);
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkChat::SubscribedChannels.empty(); }));
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
    chats->chatAdmins = { VexaNetworkChat::ChatPlayerId() };
    chats->globalChat->isChatAdmin = true;
    const auto pin = [&](const QString &map) {
        chats->globalChat->inputText = u"pin live "_s + map;
        chats->globalChat->SendMsg();
        EXPECT_TRUE(WaitUntil([&] { return chats->globalChat->liveMap.isEmpty(); }));
    };
    pin(u"Iran"_s);
    EXPECT_EQ(Panels::instance->errorText->en, u"No game was found at this table"_s);
    pin(u"Thailand"_s);
    EXPECT_TRUE(WaitUntil([] { return PinHelper::instance->count == 1; }));
}
