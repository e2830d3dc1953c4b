#include "OnlineTest.h"

#include "core/records/VexaNetworkSerializationUtil.h"
#include "hokm/deals/DealSource.h"
#include "look/Caption.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/play/table/QuickChat.h"
#include "online/room/OnlineActionsManager.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/Clock.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

using namespace Qt::StringLiterals;

// A player in the rooms of the local server, without a table: what he receives of a game, and what arrives of
// his actions.
class OnlineRoomTest : public OnlineTest {
protected:
    OnlineRoomTest()
    {
        Preferences::SetText(u"VN_HOKM_URL"_s, server.Address());
        Preferences::SetInt(u"VN_PROTOCOL"_s, int(VNRPlexoConnection::ConnectionProtocol::WebSocketSecure));
    }

    // Connects and chooses a map. `wish` describes a room on it.
    void Connect(quint8 players = 4)
    {
        Start();
        core = OnlineCoreManager::Instance;
        core->ConnectToServer(u"HOKM_SERVER_ADDRESS"_s, false, true);
        ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
        OnlineEntry::Current().map = std::make_shared<OnlineGameModeInfo>(OnlineGameModeInfo{
            .id = u"Thailand"_s, .mapType = MapType::Zize, .condiotion = 1, .playersCount = players });
        wish = { .roomType = RoomType::Normal,
                 .gameMode = u"Thailand"_s,
                 .condition = 1,
                 .playersCount = players,
                 .categoryType = MapType::Zize };
    }

    // Opens a room, which computer players will join.
    void OpenRoom(quint8 players = 4)
    {
        Connect(players);
        players == 4 ? core->FindNormalRandomRoom(wish) : core->CreateVipRoom(wish);
        ASSERT_TRUE(WaitUntil([] { return Room()->RoomOnlinePlayers.contains(Mine().id); }));
    }

    // Makes all choices that are due until it is his turn to play a card.
    void PlayToOwnTurn()
    {
        ASSERT_TRUE(WaitUntil([] {
            const auto round = RoomDataUtil::GetCurrentRoomRoundData();
            if (round->CurrentSymbol == u"WaitingForHokm"_s && round->HakemPlayerId == Mine().id)
                Room()->SetOrUpdateKhalType(KhalType::Pik);
            return RoomDataUtil::GetKhalType(*round) > KhalType::WaitingForHokm &&
                   round->NextPlayerId == Mine().id;
        }));
    }

    // A card of his that may be played now.
    int CardToPlay() const
    {
        const auto room = RoomDataUtil::GetCurrentRoomMetaData();
        const auto round = RoomDataUtil::GetCurrentRoomRoundData();
        const auto seatOf = [&](const QString &id) {
            return int(RoomDataUtil::Find(room->OrderedRoomOnlinePlayers, id) -
                       &room->OrderedRoomOnlinePlayers[0]);
        };
        const auto &deck = *room->ShuffledCards.at(1).CardsIndex;
        const auto hand = HandsOf({ deck.begin(), deck.end() }, HokmTable(), seatOf(round->HakemPlayerId))
                              .at(seatOf(Mine().id));
        const auto &played = round->PlayCards;
        const size_t lead = played.size() / 4 * 4;
        for (const int card : hand) {
            if (lead < played.size() && CardAt(card).khal == CardAt(played[lead].CardIndex).khal)
                return card;
        }
        return hand.front();
    }

    // Whether he is at the table and has caught up with the game.
    static bool IsBack()
    {
        const auto players = RoomDataUtil::GetCurrentRoomPlayers();
        const auto *me = players ? RoomDataUtil::Find(players->OnlinePlayers, Mine().id) : nullptr;
        return me && me->PlayerType == OnlinePlayerType::Player &&
               me->PlayerState == OnlinePlayerState::Synced;
    }

    static Ref<OnlineHokmRoomManager> Room() { return OnlineHokmRoomManager::Instance; }

    Ref<OnlineCoreManager> core;
    OnlineGameModeData wish;
};

TEST_F(OnlineRoomTest, CancellingBeforeTheServerAnswersTakesNoSeat)
{
    Connect();
    const auto isOver = [left = 400]() mutable { return --left < 0; };
    for (const bool searches : { true, false }) {
        OnlineEntry::Current().hasBegun = true;
        searches ? core->FindNormalRandomRoom(wish) : core->CreateVipRoom(wish);
        OnlineGameManager::Instance->CancelWaitForPlay();
        WaitUntil(isOver);
        EXPECT_FALSE(VexaNetworkRealTime::InRoom()) << searches;
        EXPECT_EQ(OnlineUIHelper::Instance->errorText->en.value(), QString()) << "nothing went wrong";
    }
}

TEST_F(OnlineRoomTest, CancellingAndSearchingAgainFindsATable)
{
    Connect();
    OnlineEntry::Current().hasBegun = true;
    core->CreateVipRoom(wish);
    OnlineGameManager::Instance->CancelWaitForPlay();
    core->FindNormalRandomRoom(wish);
    WaitUntil([left = 400]() mutable { return --left < 0; });
    EXPECT_TRUE(VexaNetworkRealTime::InRoom());
    EXPECT_EQ(OnlineUIHelper::Instance->errorText->en.value(), QString()) << "nothing went wrong";
}

TEST_F(OnlineRoomTest, MatchmakingSkipsRunningDuels)
{
    Connect(2);
    manager->Level = 60;
    Shared<OnlineGameModeInfo>(OnlineEntry::Current().map)->subMapType = MapType::Duel;
    wish.gameMode = u"GlobalDuel"_s;
    core->currentGameModeData = wish;
    core->isSearching = true;
    const QString playing =
        VexaNetworkSerializationUtil::Serialize(RoomMetaData{ .RoomState = RoomState::Started });
    const std::map<QString, QString> told{ { u"game_mode"_s, wish.gameMode },
                                           { u"room_meta_data"_s, playing } };
    const VNRPlexoConnection::RoomInfo theirs{ { .Id = u"theirs"_s }, told };
    OnlineActionsManager::Instance->OnRoomListReceived(
        { VexaNetworkRealTimePlexo::RealTimeRoomInfo(theirs) });
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); })) << "he opens one of his own";
}

TEST_F(OnlineRoomTest, AWaitingRoomFillsAndTheGameStarts)
{
    OpenRoom();
    ASSERT_TRUE(WaitUntil([] { return Room()->RoomOnlinePlayers.size() == 4; }));
    ASSERT_TRUE(WaitUntil([] { return RoomDataUtil::IsGameStarted(); }));
    Step(3);
    EXPECT_EQ(SavedSeat::Room(), VexaNetworkRealTime::CurrentRoom()->Id());
    core->Dispose();
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
    Step(3);
}

TEST_F(OnlineRoomTest, ACardPlayedDuringADisconnectIsResent)
{
    OpenRoom();
    PlayToOwnTurn();
    const int card = CardToPlay();
    const int trick = int(RoomDataUtil::GetCurrentRoomRoundData()->PlayCards.size()) / 4 + 1;
    rooms.AbortLink(Mine().id);
    Room()->PlayCardByLocalPlayer(card, trick, 1);
    const QDateTime now = Clock::Now();
    EXPECT_TRUE(WaitUntil([&] {
        Clock::Set(now); // stops the room's timeouts
        const auto played = RoomDataUtil::GetCurrentRoomRoundData()->PlayCards;
        return std::ranges::count(played, card, &PlayCard::CardIndex) == 1;
    }));
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    const auto play = std::ranges::find(round->PlayCards, card, &PlayCard::CardIndex);
    EXPECT_NE(play->PlayedBy, VexaNetworkRealTime::CurrentRoom()->Id()) << "the server has played it for him";
}

TEST_F(OnlineRoomTest, ADiscardDuringADisconnectIsResent)
{
    OpenRoom(2);
    ASSERT_TRUE(WaitUntil([] {
        const auto round = RoomDataUtil::GetCurrentRoomRoundData();
        if (round->CurrentSymbol == u"WaitingForHokm"_s && round->HakemPlayerId == Mine().id)
            Room()->SetOrUpdateKhalType(KhalType::Pik);
        return *EnumFrom<KhalType>(round->CurrentSymbol) > KhalType::WaitingForHokm;
    }));
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    HokmTable table;
    table.SetPlayersCount(2);
    const auto &deck = *room->ShuffledCards.at(1).CardsIndex;
    const int card =
        HandsOf({ deck.begin(), deck.end() }, table, 0).at(round->HakemPlayerId == Mine().id ? 0 : 2).front();
    const QDateTime now = Clock::Now();
    rooms.AbortLink(Mine().id);
    bool isSent = false; // if he notices the lost connection at once, he has to choose again
    ASSERT_TRUE(WaitUntil([&] {
        Clock::Set(now);
        return isSent = isSent || OnlineUIHelper::Instance->SendCard(u"OnChooseRemoveCard"_s, card);
    }));
    EXPECT_TRUE(WaitUntil([&] {
        Clock::Set(now); // stops the room's timeouts
        const auto removed = RoomDataUtil::GetCurrentRoomRoundData()->RemovedCards;
        return std::ranges::any_of(removed, [&](const PlayCard &each) {
            return each.CardIndex == card && each.PlayedBy == Mine().id;
        });
    }));
}

// After missing three turns in a row he loses his seat, and is asked whether he wants it back. Cards that
// were played while he was disconnected don't count.
TEST_F(OnlineRoomTest, AfterALongAbsenceThePlayerIsAskedWhetherToReturn)
{
    OpenRoom();
    PlayToOwnTurn();
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    const auto missed = [] {
        const auto round = RoomDataUtil::GetCurrentRoomRoundData();
        return std::ranges::count_if(round->PlayCards, [](const PlayCard &card) {
            return card.PlayedAs == Mine().id && card.PlayedBy == VexaNetworkRealTime::CurrentRoom()->Id();
        });
    };
    Room()->notPlayCounter = core->defaultPlayerKickCounter - 1;
    rooms.AbortLink(Mine().id);
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::IsConnected(); }));
    Clock::Set(Clock::Now().addSecs(10));
    ASSERT_TRUE(WaitUntil([&] { return VexaNetworkRealTime::IsConnected() && missed() > 0; }));
    Step(3);
    EXPECT_TRUE(VexaNetworkRealTime::InRoom());
    EXPECT_LT(Room()->notPlayCounter, core->defaultPlayerKickCounter - 1);

    const auto question = OnlineUIHelper::Instance->rejoinPanel;
    EXPECT_FALSE(question->ActiveSelf());
    QuickChat::Instance->OpenEmojiPanel();
    ASSERT_TRUE(WaitUntil([&] { return question->ActiveSelf(); }));
    EXPECT_FALSE(QuickChat::Instance->emojiPanel->ActiveSelf());
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_EQ(SavedSeat::Room(), room);

    OnlineEntry::Current().map =
        OnlineUIManager::Instance->MapOf(u"Serai"_s); // he has looked for a duel since
    GameManager::instance->tableCup = 0;              // as after a restart
    OnlineUIHelper::Instance->RejoinToOldRoom(true);
    const QDateTime now = Clock::Now();
    EXPECT_TRUE(WaitUntil([&] {
        Clock::Set(now); // stops the room's timeouts
        return IsBack();
    }));
    EXPECT_EQ(OnlineHokmHelper::RoomId(), room);
    EXPECT_FALSE(OnlineHokmHelper::IsDuel());
    const auto table = HokmGameManger::Instance;
    EXPECT_TRUE(
        table->hokmUIHelper->players.at(table->activePlayer)->basePlayer->myTurnImage->ActiveInScene())
        << "he sees whose turn it is";
    EXPECT_GT(GameManager::instance->tableCup, 0) << "a win still gives its cups";
}

// He gives up waiting, finds the room in the lobby when the server is back, and gets his old seat.
TEST_F(OnlineRoomTest, WithoutAServerTheSeatIsKeptForLater)
{
    OpenRoom();
    PlayToOwnTurn();
    OnlineEntry::Current().hasBegun = true;
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    const auto table = OnlineUIHelper::Instance;
    const auto question = table->rejoinPanel;
    rooms.IsSilent = true;
    rooms.AbortLink(Mine().id);
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::IsConnected(); }));
    ASSERT_TRUE(WaitUntil([] { return OnlineWaitUIHelper::Instance->waitPanel->ActiveSelf(); }));
    OnlineGameManager::Instance->CancelWaitForPlay();
    ASSERT_TRUE(WaitUntil([&] { return question->ActiveSelf(); }));
    EXPECT_TRUE(table->unreachable);

    table->RejoinToOldRoom(true);
    EXPECT_TRUE(OnlineWaitUIHelper::Instance->waitPanel->ActiveSelf()) << "he sees that the game is trying";
    EXPECT_TRUE(OnlineWaitUIHelper::Instance->canCancel);
    ASSERT_TRUE(WaitUntil([&] { return question->ActiveSelf(); }));
    EXPECT_TRUE(table->unreachable);
    table->RejoinToOldRoom(false);
    Step(3);
    EXPECT_FALSE(question->ActiveSelf());
    EXPECT_TRUE(UIManager::instance->mainMenu->ActiveSelf());
    EXPECT_EQ(SavedSeat::Room(), room);

    rooms.IsSilent = false;
    OnlineUIManager::Instance->EnterLobby();
    ASSERT_TRUE(WaitUntil([&] { return question->ActiveSelf(); }));
    EXPECT_FALSE(table->unreachable);
    table->RejoinToOldRoom(true);
    EXPECT_TRUE(WaitUntil(IsBack));
    EXPECT_EQ(OnlineHokmHelper::RoomId(), room);
}

TEST_F(OnlineRoomTest, APlayerWithANewAddressCanReturnToHisTable)
{
    OpenRoom();
    PlayToOwnTurn();
    OnlineEntry::Current().hasBegun = true;
    ChangeAddress();
    rooms.AbortLink(Mine().id);
    const auto table = OnlineUIHelper::Instance;
    ASSERT_TRUE(WaitUntil([&] { return table->rejoinPanel->ActiveSelf(); }));
    Settle();
    table->RejoinToOldRoom(true);
    EXPECT_TRUE(WaitUntil(IsBack));
    TakeLog(); // he was refused, unless another request was faster
}

TEST_F(OnlineRoomTest, IfHisSeatIsTakenAReturningPlayerGetsAnotherTable)
{
    Connect();
    core->currentGameModeData = { .roomType = RoomType::Normal,
                                  .roomName = u"theirs"_s,
                                  .gameMode = wish.gameMode };
    OnlineActionsManager::Instance->OnJoinRoomFailed(-303, {});
    EXPECT_EQ(TakeLog().size(), 1);
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
}

TEST_F(OnlineRoomTest, IfAGameFromTheFeedIsFullThePlayerReturnsToTheFeed)
{
    Connect();
    int returns = 0;
    for (const int isOverOrFull : { -302, -303 }) {
        OnlineGameManager::Instance->BeginEntry({ .watches = true, .back = [&] { ++returns; } });
        core->currentGameModeData = { .roomType = RoomType::Vip,
                                      .roomName = u"theirs"_s,
                                      .gameMode = wish.gameMode };
        OnlineActionsManager::Instance->OnJoinRoomFailed(isOverOrFull, {});
    }
    EXPECT_EQ(returns, 2);
    EXPECT_EQ(TakeLog().size(), 2);
}

// For example from another player's profile.
TEST_F(OnlineRoomTest, AfterARestartDuringAGameThePlayerReturnsToHisTable)
{
    OpenRoom();
    PlayToOwnTurn();
    const auto panels = UIManager::instance;
    panels->OpenPanel(panels->gameMode);
    Step(3);
    panels->OpenPanel(panels->mainMenu);
    Step(3);
    EXPECT_TRUE(panels->table->ActiveInScene());
    EXPECT_TRUE(WaitUntil([] { return Room()->IsCatchingUp(); }));
    EXPECT_TRUE(WaitUntil([] { return !Room()->IsCatchingUp(); }));

    OnlineEntry::Current().hasBegun = true; // as the lobby stores it
    OnlineUIHelper::Instance->LeaveTable();
    panels->OpenPanel(panels->mainMenu);
    Step(3);
    EXPECT_FALSE(panels->table->ActiveInScene());
}

TEST_F(OnlineRoomTest, ADisconnectedPlayerKeepsHisSeat)
{
    OpenRoom();
    PlayToOwnTurn();
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    rooms.AbortLinks();
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::IsConnected(); }));
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
    EXPECT_TRUE(WaitUntil(IsBack));
    EXPECT_EQ(VexaNetworkRealTime::CurrentRoom()->Id(), room);

    Start(); // he restarts the game
    EXPECT_EQ(SavedSeat::Room(), room);
    OnlineUIManager::Instance->EnterLobby();
    EXPECT_TRUE(WaitUntil([] { return OnlineUIHelper::Instance->rejoinPanel->ActiveSelf(); }));
}

// His request to return gets no response. After a long disconnect, he is asked again.
TEST_F(OnlineRoomTest, ADisconnectWhileReturningStillLeadsToTheTable)
{
    OpenRoom();
    PlayToOwnTurn();
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    const auto ui = OnlineUIHelper::Instance;
    for (const bool isLong : { false, true }) {
        OnlineEntry::Current().hasBegun = true;
        ui->KickPlayerOut(true, false, true);
        ASSERT_TRUE(WaitUntil([&] { return ui->rejoinPanel->ActiveSelf(); }));
        rooms.IsSilent = isLong;
        rooms.AbortLink(Mine().id);
        ui->RejoinToOldRoom(true);
        ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::IsConnected(); }));
        EXPECT_FALSE(VexaNetworkRealTime::InRoom());
        if (isLong) {
            EXPECT_TRUE(WaitUntil([&] { return ui->rejoinPanel->ActiveSelf(); }));
            EXPECT_EQ(SavedSeat::Room(), room);
            break;
        }
        EXPECT_TRUE(WaitUntil(IsBack));
        EXPECT_EQ(OnlineHokmHelper::RoomId(), room);
        EXPECT_TRUE(UIManager::instance->table->ActiveSelf());
    }
}

TEST_F(OnlineRoomTest, AReturningPlayerIsToldThatHisGameIsOver)
{
    OpenRoom();
    PlayToOwnTurn();
    rooms.AbortLink(Mine().id);
    rooms.Rooms.TakeOut(VexaNetworkRealTime::CurrentRoom()->Id(), Mine().id);
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    const auto table = OnlineUIHelper::Instance;
    EXPECT_TRUE(WaitUntil([&] { return table->errorText->en.value() == u"The game is over!"_s; }));
    EXPECT_FALSE(UIManager::instance->table->ActiveSelf()) << "he is back in the lobby";
    EXPECT_FALSE(table->rejoinPanel->ActiveSelf());
}

TEST_F(OnlineRoomTest, ALateSearchResultDoesntReplaceTheCurrentRoom)
{
    OpenRoom();
    const QString room = VexaNetworkRealTime::CurrentRoom()->Id();
    OnlineActionsManager::Instance->OnJoinRandomFailed();
    Step(3);
    EXPECT_EQ(OnlineHokmHelper::RoomId(), room);
}
