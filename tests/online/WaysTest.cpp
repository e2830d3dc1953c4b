#include "online/BesideAli.h"

#include "feed/CinemaManager.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/ClanPlay.h"
#include "online/play/lobby/CategoryItem.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomOptionUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "server/settings/VexaServicesSetting.h"
#include "social/chat/ChatPayloads.h"
#include "social/chat/DeriZavUtil.h"
#include "stage/LazyScreen.h"
#include "table/TableTest.h"

#include <thread>

using namespace Qt::StringLiterals;

// Every way to an online table, and where the player ends up afterwards.
class WaysTest : public AtTable<BesideAli> {
protected:
    struct Way {
        const char *name;
        std::function<void()> come; // to the starting point
        std::function<void()> go;   // from there
        // The page after he leaves the table, or cancels the search for one.
        const char *left = "lobby", *cancelled = left;
        const char *atOnce = cancelled;     // after cancelling before the server has admitted him
        const char *cutOff = nullptr;       // after giving up on a lost connection
        const char *refused = nullptr;      // if the room no longer exists
        const char *closed = nullptr;       // after a restart
        const char *cutBriefly = cancelled; // when the connection is lost while searching, and comes back
        const char *invited = "lobby";      // when he accepts an invitation instead, and cancels that
    };
    struct End {
        const char *name;
        const char *Way::*place;
        std::function<void(const Way &)> come;
    };

    static bool IsAtTable() { return UIManager::instance->table->ActiveSelf(); }
    // At the table, or in a waiting room.
    static bool IsThere() { return IsAtTable() || OnlineWaitUIHelper::Instance->inRoom; }
    static bool Says(const QString &part)
    {
        return OnlineWaitUIHelper::Instance->textEn.value().contains(part);
    }
    static bool IsLookedFor() { return Says(u"Looking for"_s) || Says(u"Joining"_s) || Says(u"Opening"_s); }
    static bool IsReconnecting() { return Says(u"Reconnecting"_s); }

    // Gives up after 2000 frames, much sooner than WaitUntil.
    bool Soon(const std::function<bool()> &isMet)
    {
        WaitUntil([&, frames = 2000]() mutable { return isMet() || --frames < 0; });
        return isMet();
    }

    void Begin()
    {
        Start();
        manager->Level = 30;
        manager->Coin = 5000;
        manager->Ticket = 5000;
        for (const auto &offered : { u"hokm_tutorial"_s, u"duel_tutorial"_s })
            Preferences::SetInt(offered, 1);
        ClanPlay::Own = [] { return ClanPlay::Clan{ .isKnown = true, .id = u"7"_s, .members = 3 }; };
        ClanPlay::AskForWar = ClanPlay::AskForPrivateDuel = [](const auto &answer) { answer({}); };
    }

    QString Place() const
    {
        const auto lobby = OnlineUIManager::Instance;
        const std::pair<const char *, Ref<LazyScreen>> pages[] = {
            { "question", OnlineUIHelper::Instance->rejoinPanel },
            { "waiting", OnlineWaitUIHelper::Instance->waitPanel },
            { "table", ui->table },
            { "rooms", lobby->VIP_LobbyPanel },
            { "lobby", lobby->OnlineGamePanel },
            { "feed", CinemaManager::Instance->cinemaPanel },
            { "live games", CinemaManager::Instance->liveRoomsPanel },
        };
        const auto shown =
            std::ranges::find_if(pages, [](const auto &page) { return page.second->ActiveSelf(); });
        return QString::fromLatin1(shown == std::end(pages) ? "home" : shown->first);
    }

    // The game itself notices it a little later.
    void BreakLink()
    {
        rooms.AbortLinks();
        while (VexaNetworkRealTime::IsConnected())
            std::this_thread::yield();
    }

    void OpenMaps(MapType kind)
    {
        OnlineUIManager::Instance->EnterLobby();
        EXPECT_TRUE(Soon([this] { return Place() == u"lobby"_s; }));
        CategoryManager::Instance->GotoMap(kind, -1, nullptr);
        EXPECT_TRUE(Soon([this] {
            return CategoryManager::Instance->scrollParent->ActiveInScene() && Place() == u"lobby"_s;
        }));
    }
    static void Play(const QString &map) { OnlineUIManager::Instance->CardOf(map)->NewStartMap(); }

    void OpenRoomList()
    {
        OpenMaps(MapType::Zize);
        Play(u"FreeHokm"_s);
        EXPECT_TRUE(Soon([this] { return Place() == u"rooms"_s; }));
        Step(3);
    }
    void OpenOwnRoom()
    {
        const auto form = CustomRoomHelper::Instance;
        OnlineUIManager::Instance->OpenCreateRoomPanel();
        Step(2);
        form->customRoomNameToCreate->SetText(u"Tea house"_s);
        form->CreatePreviewCustomRoom();
        form->Confirm();
    }

    // Ali waits for others in a room of his own.
    void LetAliWait()
    {
        const auto map = OnlineUIManager::Instance->MapOf(u"FreeHokm"_s);
        OpenRoom(*RoomOptionUtil::GenerateRoomOption({ .roomType = RoomType::Custom,
                                                       .roomName = u"Ali's"_s,
                                                       .gameMode = map->id,
                                                       .publisher = NameOf(VexaServices::Setting().publisher),
                                                       .condition = 2,
                                                       .fee = 50,
                                                       .haveVisitor = map->haveVisitor,
                                                       .playersCount = 4,
                                                       .startRoomManually = true }));
    }
    void FindAlisRoom()
    {
        OpenRoomList();
        LetAliWait();
        OnlineVipUIHelper::Instance->GetVipRooms();
        EXPECT_TRUE(Soon([] { return bool(AlisRoom()); }));
    }
    static Ref<VIP_Room> AlisRoom()
    {
        const auto rows = OnlineVipUIHelper::Instance->rooms->FindAll<VIP_Room>();
        const auto row =
            std::ranges::find(rows, u"Ali's"_s, [](const auto &each) { return each->roomName.value(); });
        return row == rows.end() ? nullptr : *row;
    }
    void OpenFeed()
    {
        OpenGame(7);
        CinemaManager::Instance->OpenCinemaPanel();
        Settle();
        CinemaManager::Instance->ShowLiveRooms(u"Thailand"_s);
        EXPECT_TRUE(Soon([] { return !GamesInFeed().empty(); }));
    }
    static std::vector<Ref<LiveRoomHelper>> GamesInFeed()
    {
        return CinemaManager::Instance->liveRooms->FindAll<LiveRoomHelper>();
    }

    void LoseSeat()
    {
        OpenMaps(MapType::Zize);
        manager->Level = 1; // with computer players
        Play(u"Thailand"_s);
        EXPECT_TRUE(Soon([] {
            Clock::Set(Clock::Now().addMSecs(100));
            return HokmGameManger::Instance->gameOn;
        }));
        manager->Level = 30;
        OnlineUIHelper::Instance->KickPlayerOut(true, false, true);
        EXPECT_TRUE(Soon([this] { return Place() == u"question"_s; }));
    }

    const std::vector<Way> ways{
        { .name = "a card",
          .come = [this] { OpenMaps(MapType::Zize); },
          .go = [] { Play(u"Thailand"_s); },
          .cutOff = "home",
          .closed = "home" },
        { "a duel", [this] { OpenMaps(MapType::Duel); }, [] { Play(u"Serai"_s); } },
        { "a war", [this] { OpenMaps(MapType::ClanWars); }, [] { Play(u"HokmDuel"_s); } },
        { "his own room", [this] { OpenRoomList(); }, [this] { OpenOwnRoom(); } },
        { .name = "a room in the list",
          .come = [this] { FindAlisRoom(); },
          .go =
              [] {
                  AlisRoom()->JoinRoom();
                  CustomRoomHelper::Instance->Confirm();
              },
          .refused = "rooms" },
        { .name = "an invitation",
          .come = [] {},
          .go = [] { OnlineGameManager::Instance->PlayWithFriends({ .map = u"Jordan"_s }); },
          .atOnce = "home" },
        { .name = "a message in a chat",
          .come = [this] { LetAliWait(); },
          .go =
              [this] {
                  DeriZavUtil::JoinRoomFromChat(ToJson(DeriZavRoomPayload{ .RoomId = roomId,
                                                                           .GameMode = u"FreeHokm"_s,
                                                                           .RoomFee = 50,
                                                                           .WinCondition = 2,
                                                                           .PlayersCount = 4 }));
              },
          .atOnce = "home",
          .refused = "rooms" },
        { .name = "a duel within the clan",
          .come = [] {},
          .go =
              [] {
                  PrivateDuelHelper::Instance->StartDuel(OnlineUIManager::Instance->MapOf(u"PrivateDuel"_s));
              },
          .left = "home",
          .cutOff = "home",
          .closed = "home" },
        { .name = "a live game in a chat",
          .come = [this] { OpenGame(7); },
          .go = [this] { OnlineGameManager::Instance->JoinLiveRoom(roomId, u"Thailand"_s); },
          .refused = "lobby" },
        { .name = "a live game in the feed",
          .come = [this] { OpenFeed(); },
          .go = [] { GamesInFeed().at(0)->JoinRoomFromCinema(); },
          .left = "feed",
          .atOnce = "live games",
          .refused = "feed" },
        { .name = "his seat",
          .come = [this] { LoseSeat(); },
          .go = [] { OnlineUIHelper::Instance->RejoinToOldRoom(true); },
          .cancelled = "question",
          .cutOff = "question",
          .closed = "question",
          .cutBriefly = "table" },
    };

    static void Cancel() { OnlineGameManager::Instance->CancelWaitForPlay(); }
    void Arrive(const Way &way)
    {
        way.go();
        EXPECT_TRUE(Soon(IsThere)) << Place().toStdString();
    }
    const std::vector<End> ends{
        { "is left", &Way::left,
          [this](const Way &way) {
              Arrive(way);
              IsAtTable() ? OnlineUIHelper::Instance->LeaveTable() : Cancel();
          } },
        { "is cancelled at once", &Way::atOnce,
          [](const Way &way) {
              way.go();
              Cancel();
          } },
        { "is cancelled", &Way::cancelled,
          [this](const Way &way) {
              way.go();
              EXPECT_TRUE(Soon(IsLookedFor));
              Cancel();
          } },
        { "is refused", &Way::refused,
          [this](const Way &way) {
              CloseRoom();
              way.go();
          } },
        { "is closed", &Way::closed,
          [this](const Way &way) {
              Arrive(way);
              Begin();
          } },
        { "is cut off briefly", &Way::cutBriefly,
          [this](const Way &way) {
              way.go();
              EXPECT_TRUE(Soon(IsLookedFor));
              rooms.AbortLinks();
              if (way.cutBriefly == way.cancelled) // the server may have let him in just before
                  rooms.Rooms.Kick(Mine().id);
              EXPECT_TRUE(Soon([] { return !VexaNetworkRealTime::IsConnected(); }));
              EXPECT_TRUE(Soon([] { return VexaNetworkRealTime::IsConnected(); }));
          } },
        { "is given up for an invitation", &Way::invited,
          [this](const Way &way) {
              way.go();
              Step(3);
              OnlineGameManager::Instance->PlayWithFriends({ .map = u"Jordan"_s });
              EXPECT_TRUE(Soon(
                  [] { return IsThere() && RoomDataUtil::GetCurrentRoomGameModeData() == u"Jordan"_s; }));
              Cancel();
          } },
        { "is cut off", &Way::cutOff,
          [this](const Way &way) {
              Arrive(way);
              rooms.IsSilent = true;
              rooms.AbortLinks();
              EXPECT_TRUE(Soon(IsReconnecting));
              Cancel();
              rooms.IsSilent = false;
          } },
    };

    void Clear()
    {
        if (IsAtTable())
            OnlineUIHelper::Instance->LeaveTable();
        EXPECT_TRUE(Soon([] { return !VexaNetworkRealTime::InRoom(); }));
        if (Place() == u"question"_s)
            OnlineUIHelper::Instance->RejoinToOldRoom(false);
        for (const QString &player : { ali.id, Mine().id })
            rooms.Rooms.Kick(player);
        PassInRoom([this] { return rooms.Rooms.IsEmpty(); });
        if (!VexaNetworkRealTime::Connection)
            Begin();
        ui->OpenPanel(ui->mainMenu);
        TakeLog(); // also about videos, which this machine can't decode
    }
};

// One after another, because each could leave something behind for the next.
TEST_F(WaysTest, EveryWayToATableLeadsBackToTheRightPage)
{
    Begin();
    for (const End &end : ends) {
        for (const Way &way : ways) {
            if (!(way.*end.place))
                continue;
            const QString place = QString::fromLatin1(way.*end.place);
            SCOPED_TRACE(way.name + std::string(" ") + end.name);
            way.come();
            end.come(way);
            EXPECT_TRUE(Soon([&] { return Place() == place; }));
            EXPECT_EQ(Place(), place);
            Clear();
        }
    }
}

TEST_F(WaysTest, WhoHasGivenUpALostLinkIsLeftAlone)
{
    Begin();
    OpenMaps(MapType::Zize);
    rooms.IsSilent = true;
    rooms.AbortLinks();
    EXPECT_TRUE(Soon(IsReconnecting));
    Cancel();
    EXPECT_TRUE(Soon([this] { return Place() == u"home"_s; }));
    ui->OpenPanel(CinemaManager::Instance->cinemaPanel);
    Pass(25);
    EXPECT_EQ(Place(), u"feed"_s);
    TakeLog();
}

TEST_F(WaysTest, AnInvitationGivenUpInTheListOfRoomsChangesNothingThere)
{
    Begin();
    FindAlisRoom();
    const auto giveUp = [this] {
        OnlineGameManager::Instance->PlayWithFriends({ .map = u"Jordan"_s });
        Cancel();
        EXPECT_TRUE(Soon([this] { return Place() == u"rooms"_s; }));
    };
    giveUp();
    AlisRoom()->JoinRoom();
    CustomRoomHelper::Instance->Confirm();
    Cancel();
    EXPECT_FALSE(Soon([] { return VexaNetworkRealTime::InRoom(); })) << "he has cancelled";

    OpenRoomList();
    giveUp();
    OpenOwnRoom();
    EXPECT_TRUE(Soon([] {
        OnlineWaitUIHelper::Instance->OnClickStartRoom();
        Clock::Set(Clock::Now().addMSecs(100));
        return HokmGameManger::Instance->gameOn;
    }));
    manager->KickPlayerOut();
    EXPECT_TRUE(Soon([this] { return Place() == u"lobby"_s; })) << "he can leave his game";
}

TEST_F(WaysTest, ABriefDisconnectAfterARefusalChangesNothing)
{
    Begin();
    const std::pair<const char *, std::function<void()>> refusals[] = {
        { "rooms",
          [this] {
              FindAlisRoom();
              CloseRoom();
              AlisRoom()->JoinRoom();
              CustomRoomHelper::Instance->Confirm();
          } },
        { "lobby",
          [this] {
              manager->Coin = 0;
              OnlineGameManager::Instance->PlayWithFriends({ .map = u"Jordan"_s });
              EXPECT_TRUE(Soon([this] { return ui->notEnoughMoney->ActiveSelf(); }));
          } },
    };
    for (const auto &[place, refuse] : refusals) {
        const auto isThere = [&] { return Place() == QLatin1StringView(place); };
        refuse();
        EXPECT_TRUE(Soon(isThere)) << place;
        rooms.AbortLinks();
        EXPECT_TRUE(Soon([] { return !VexaNetworkRealTime::IsConnected(); }));
        EXPECT_TRUE(Soon([] { return VexaNetworkRealTime::IsConnected(); }));
        Pass(3);
        EXPECT_TRUE(isThere()) << Place().toStdString();
        TakeLog();
    }
}

TEST_F(WaysTest, TheResultOfAGameThatEndsDuringADisconnectIsShown)
{
    Begin();
    OnlineCoreManager::Instance->defaultPlayerTtl = OnlineCoreManager::Instance->defaultRoomTtl = 600;
    OpenMaps(MapType::Zize);
    manager->Level = 1; // with computer players
    OnlineUIManager::Instance->MapOf(u"Thailand"_s)->condiotion = 1;
    Play(u"Thailand"_s);
    EXPECT_TRUE(Soon([] {
        Clock::Set(Clock::Now().addMSecs(100));
        return HokmGameManger::Instance->gameOn;
    }));
    roomId = VexaNetworkRealTime::CurrentRoom()->Id();
    Ask(ali.id, OutgoingPacketActions::JoinRoom,
        VNRPlexoConnection::JoinRoomRequestPacket{ .RoomId = roomId });
    Introduce(ali.id); // without anybody there, the game would pause
    rooms.IsSilent = true;
    rooms.AbortLinks();
    EXPECT_TRUE(Soon(IsReconnecting));
    PassInRoom([this] { return InRoom<RoomMetaData>("room_meta_data").RoomState == RoomState::Ended; });
    rooms.IsSilent = false;
    rooms.AbortLinks(); // or his game would wait in real time until its last handshake times out
    EXPECT_TRUE(Soon([this] { return ShowsResult(); }));
    Pass(2);
    EXPECT_EQ(Place(), u"table"_s);
}

TEST_F(WaysTest, WhoWasRefusedIsLeftAloneWhenHisLinkBreaksLater)
{
    Begin();
    for (const Way &way : ways) {
        if (!way.refused)
            continue;
        SCOPED_TRACE(way.name);
        way.come();
        CloseRoom();
        way.go();
        EXPECT_TRUE(Soon([&] { return Place() == QString::fromLatin1(way.refused); }));
        ui->OpenPanel(ui->mainMenu);
        rooms.AbortLinks();
        EXPECT_TRUE(Soon([] { return !VexaNetworkRealTime::IsConnected(); }));
        EXPECT_TRUE(Soon([] { return VexaNetworkRealTime::IsConnected(); }));
        Step(3);
        EXPECT_EQ(Place(), u"home"_s);
        Clear();
    }
}

TEST_F(WaysTest, ARequestThatHasFailedDoesntTakeHimElsewhereLater)
{
    Begin();
    const std::pair<const char *, std::function<void()>> failures[] = {
        { "the link has just broken",
          [this] {
              FindAlisRoom();
              AlisRoom()->JoinRoom();
              BreakLink();
              CustomRoomHelper::Instance->Confirm();
          } },
        { "he has cancelled",
          [this] {
              OpenRoomList();
              rooms.Rooms.MayPlay = [](const QString &) { return false; };
              OpenOwnRoom();
              Cancel();
          } },
    };
    const auto feed = CinemaManager::Instance->cinemaPanel;
    for (const auto &[why, fail] : failures) {
        SCOPED_TRACE(why);
        fail();
        ui->OpenPanel(feed);
        EXPECT_FALSE(Soon([feed] { return !feed->ActiveSelf(); })) << Place().toStdString();
        EXPECT_TRUE(VexaNetworkRealTime::IsConnected());
        Clear();
    }
}

TEST_F(WaysTest, NobodyIsLeftWaitingIfTheLinkBreaksAtTheLastMoment)
{
    Begin();
    const std::map<std::string, const char *> places{ { "an invitation", "lobby" },
                                                      { "a duel within the clan", "lobby" },
                                                      { "a live game in the feed", "feed" } };
    for (const Way &way : ways) {
        const auto place = places.find(way.name);
        if (place == places.end())
            continue;
        SCOPED_TRACE(way.name);
        OpenMaps(MapType::Zize);
        way.come();
        CategoryManager::Instance->ShowCategory(true);
        QObject::connect(
            &*CategoryManager::Instance->scrollParent, &SceneObject::ActiveChanged, &window,
            [this] { BreakLink(); }, Qt::SingleShotConnection);
        way.go();
        EXPECT_TRUE(Soon([] { return !VexaNetworkRealTime::IsConnected(); }));
        EXPECT_TRUE(Soon([] { return VexaNetworkRealTime::IsConnected(); }));
        EXPECT_TRUE(Soon([&] { return Place() == QLatin1StringView(place->second); }))
            << Place().toStdString();
        EXPECT_FALSE(OnlineEntry::Current().watches);
        Clear();
    }
}

TEST_F(WaysTest, ASecondAttemptToConnectHasAsMuchTimeAsTheFirst)
{
    Begin();
    rooms.IsSilent = true;
    const auto tryToEnter = [] {
        OnlineGameManager::Instance->ConnectToServer(
            {}, [] { CategoryManager::Instance->GotoMap(MapType::Zize, -1, nullptr); });
    };
    tryToEnter();
    EXPECT_TRUE(Soon([] { return bool(VexaNetworkRealTime::Connection); }));
    Pass(25);
    EXPECT_EQ(Place(), u"home"_s);
    tryToEnter();
    EXPECT_TRUE(Soon([] { return !OnlineGameManager::Instance->IsEntering(); }));
    Pass(20);
    EXPECT_EQ(Place(), u"waiting"_s);
    Pass(15);
    EXPECT_EQ(Place(), u"home"_s);
    TakeLog();
}
