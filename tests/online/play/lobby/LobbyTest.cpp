#include "OnlineTest.h"

#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "events/tournaments/TournamentManager.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/connection/RequestHandlers.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "online/play/lobby/CategoryItem.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomOptionUtil.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "player/rating/RateUsHelper.h"
#include "server/settings/VexaServicesSetting.h"
#include "social/friends/FriendsManager.h"
#include "social/profile/ProfileHelper.h"
#include "stage/LazyScreen.h"
#include "stage/kit/SnapScrollHelper.h"
#include "stage/popup/PopupManager.h"
#include "table/TableTest.h"

using namespace Qt::StringLiterals;

class LobbyTest : public AtTable<OnlineTest> {
protected:
    void Enter()
    {
        Start();
        lobby = OnlineUIManager::Instance;
        lobby->EnterLobby();
        Settle();
        Step(3);
    }
    Ref<CategoryItem> Kind(MapType type) const
    {
        for (const auto &card : CategoryManager::Instance->categoryItems) {
            if (card->categoryType == type)
                return card;
        }
        return nullptr;
    }
    void OpenMaps(MapType type)
    {
        Kind(type)->Press();
        EXPECT_TRUE(WaitUntil([] { return CategoryManager::Instance->scrollParent->ActiveInScene(); }));
        Step(3);
    }

    // Opens a map for players who aren't beginners.
    Ref<OnlineGameMode> OpenThailand()
    {
        Enter();
        manager->Level = 30;
        OpenMaps(MapType::Zize);
        return lobby->CardOf(u"Thailand"_s);
    }

    // Omid opens a public room. Returns its id, or nothing if the server refuses.
    QString OpenRoomOfOmid(const OnlineGameModeData &wish)
    {
        using namespace VNRPlexoConnection;
        const auto ask = [this](OutgoingPacketActions action, const auto &request) {
            rooms.Rooms.Handle(u"omid"_s, RequestHandlers::HandleAction(action, request));
        };
        const auto option = RoomOptionUtil::GenerateRoomOption(wish);
        QString id;
        ask(OutgoingPacketActions::CreateRoom,
            CreateRoomRequestPacket{ u"FourPlayerStandardRoom"_s, *option });
        rooms.Rooms.ForEach([&](const auto &room, int) {
            if (room.Players->contains(u"omid"_s))
                id = room.Id;
        });
        return id;
    }
    void CallAsOmid(const QString &room, const char *function, std::vector<WireTree> parameters)
    {
        using namespace VNRPlexoConnection;
        rooms.Rooms.Handle(u"omid"_s, RequestHandlers::HandleAction(
                                          OutgoingPacketActions::RoomRpc,
                                          RpcRequestPacket{ .Action = RpcActions::MasterClient,
                                                            .RoomId = room,
                                                            .FunctionName = QString::fromLatin1(function),
                                                            .FunctionParameters = std::move(parameters) }));
    }
    // Opens the list of rooms that players have created.
    Ref<OnlineGameMode> OpenRoomList()
    {
        Enter();
        OpenMaps(MapType::Zize);
        const auto map = lobby->CardOf(u"FreeHokm"_s);
        map->StartGame();
        EXPECT_TRUE(WaitUntil([&] { return lobby->VIP_LobbyPanel->ActiveInScene(); }));
        manager->Level = 30;
        manager->Ticket = 100;
        return map;
    }
    OnlineGameModeData OwnRoomOn(const Ref<OnlineGameMode> &map) const
    {
        return { .roomType = RoomType::Custom,
                 .roomName = u"Tea house"_s,
                 .gameMode = map->id,
                 .publisher = NameOf(VexaServices::Setting().publisher),
                 .condition = 2,
                 .fee = 50,
                 .haveVisitor = map->info->haveVisitor,
                 .haveAi = true,
                 .playersCount = 4,
                 .haveSarasAndNaras = true };
    }
    Ref<VIP_Room> FirstRoom()
    {
        OnlineVipUIHelper::Instance->GetVipRooms();
        const auto rows = [] { return OnlineVipUIHelper::Instance->rooms->FindAll<VIP_Room>(); };
        EXPECT_TRUE(WaitUntil([&] { return !rows().empty(); }));
        return rows().at(0);
    }
    void Join(const Ref<VIP_Room> &room)
    {
        room->JoinRoom();
        CustomRoomHelper::Instance->Confirm();
    }
    // Joins Omid's room, which he starts himself.
    QString WaitWithOmid()
    {
        auto wish = OwnRoomOn(OpenRoomList());
        wish.startRoomManually = true;
        const QString room = OpenRoomOfOmid(wish);
        CallAsOmid(room, "OnPlayerJoinData", { ToTree(ToJson(RoomOnlinePlayer{ .PlayerId = u"omid"_s })) });
        Join(FirstRoom());
        return room;
    }

    // Plays for longer than a single WaitUntil allows.
    bool PlayOnline(const std::function<bool()> &isMet)
    {
        int frame = 0;
        const auto isMetNow = [&] {
            if (++frame % 6 == 0)
                Act();
            return isMet();
        };
        for (int part = 0; part < 6; ++part) {
            if (WaitUntil(isMetNow))
                return true;
        }
        return false;
    }

    Ref<OnlineUIManager> lobby;
};

TEST_F(LobbyTest, TheLobbyOpensFromHomeAndLeadsBack)
{
    Enter();
    ASSERT_TRUE(lobby->OnlineGamePanel->ActiveInScene());
    EXPECT_TRUE(Kind(MapType::Zize)->ActiveInScene());
    EXPECT_FALSE(Kind(MapType::ClanWars)->coverEn.value().isEmpty());
    EXPECT_EQ(manager->gameMode, GameMode::Online);
    EXPECT_TRUE(WaitUntil([] {
        return !OnlineUIHelper::Instance->onlinePlayersInfoText->en.value().isEmpty();
    })) << "it shows how many players are online";

    OpenMaps(MapType::Duel);
    for (const auto &card : lobby->gameModes)
        EXPECT_EQ(card->ActiveInScene(), card->isTournamentMap ? TournamentManager::isTournamentRunning()
                                                               : card->info->mapType == MapType::Duel);
    CategoryManager::Instance->OnClickBack();
    EXPECT_TRUE(CategoryManager::Instance->categoryScroll->ActiveInScene());
    CategoryManager::Instance->OnClickBack();
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());

    manager->SetGameMode();
    Pass(2);
    EXPECT_FALSE(VexaNetworkRealTime::Connection) << "games against the computer stay offline";
    EXPECT_TRUE(ui->gameMode->ActiveInScene());
    EXPECT_FALSE(OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene());
}

TEST_F(LobbyTest, AfterSwitchingAccountsThePlayerHasTheNewId)
{
    QStringList names;
    for (int account = 0; account < 2; ++account) {
        Enter();
        OpenMaps(MapType::Zize);
        ASSERT_TRUE(VexaNetworkRealTime::IsConnected());
        names += VexaNetworkRealTime::Connection->PlayerId;
        EXPECT_EQ(names.back(), Mine().id);
        Server::Accounts::Remove(names.back());
        Preferences::Remove(u"client_id"_s);
        Preferences::Remove(u"jwt_token"_s);
    }
    EXPECT_NE(names.front(), names.back());
}

TEST_F(LobbyTest, AnAccountIsCreatedLaterIfTheStartTimedOut)
{
    Start();
    manager->Level = 20;
    const auto friends = FriendsManager::instance;
    const struct {
        const char *name;
        std::function<void()> go;
        std::function<bool()> isThere;
    } ways[] = {
        { "online", [] { OnlineUIManager::Instance->EnterLobby(); },
          [] { return OnlineUIManager::Instance->OnlineGamePanel->ActiveInScene(); } },
        { "friends", [=] { friends->Open(); },
          [=] { return friends->friendsController->phase == FetchedList::Empty; } },
        { "profile", [=, this] { ui->basePlayer->OnClickAvatar(); },
          [] { return ProfileHelper::Instance->phase == ProfileHelper::Shown; } },
    };
    for (const auto &[name, go, isThere] : ways) {
        SCOPED_TRACE(name);
        Preferences::Remove(u"jwt_token"_s);
        Preferences::Remove(u"client_id"_s);
        ui->basePlayer->playerId.clear();
        server.TakeRequested();
        go();
        EXPECT_TRUE(WaitUntil([] { return Social::HasAccount(); }));
        Settle();
        EXPECT_TRUE(WaitUntil(isThere));
        EXPECT_TRUE(server.TakeRequested().contains(u"setUserProfile"_s)) << "others know his name";
        ui->OpenPanel(ui->mainMenu);
        EXPECT_EQ(ui->basePlayer->playerId, PlayerData::OwnId()) << "his portrait opens his profile";
    }
}

TEST_F(LobbyTest, ABannedPlayerIsToldWhy)
{
    const struct {
        int status;
        QByteArray answer;
        QString said;
        bool isBanned;
    } cases[] = {
        { 200, R"({"data":"{\"is_online_active\":0}"})", u"Online play is closed for now!"_s, false },
        { 500, "down", u"Connection error!"_s, false },
        { 403, R"({"ban_type":"online","reason":"بد","reason_en":"Foul play"})", u"Foul play"_s, true },
    };
    Start();
    lobby = OnlineUIManager::Instance;
    for (const auto &each : cases) {
        SCOPED_TRACE(each.said.toStdString());
        server.RespondWith(u"get_online_data"_s, each.status, each.answer);
        lobby->EnterLobby();
        Settle();
        Step(2);
        EXPECT_EQ(OnlineWaitUIHelper::Instance->textEn.value(), each.said);
        EXPECT_FALSE(lobby->OnlineGamePanel->ActiveInScene());
        EXPECT_EQ(Preferences::Text(u"banned"_s) == u"true"_s, each.isBanned);
        Pass(3);
        EXPECT_FALSE(OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene());
    }
    TakeLog();
}

// The map's card says so, and again after a tap.
TEST_F(LobbyTest, AnUnavailableMapSaysSoAndCostsNothing)
{
    Enter();
    for (const auto &offered : { u"hokm_tutorial"_s, u"duel_tutorial"_s })
        Preferences::SetInt(offered, 1);
    const struct {
        QString map;
        int level, coins, tickets, blocked, duelVersion;
        Publisher store;
        QString onCard, said;
    } cases[] = {
        { u"Maldives"_s, 9, 5000, 500, 0, 1, Publisher::googlePlay, u"Opens at level 10"_s,
          u"This table opens at level 10"_s },
        { u"Maldives"_s, 8, 5000, 500, 0, 1, Publisher::myket, u"Opens at level 10"_s,
          u"This table opens at level 10"_s },
        { u"Thailand"_s, 1, 99, 500, 0, 1, Publisher::googlePlay, u"You need 100"_s, u"coins"_s },
        { u"Munich"_s, 6, 5000, 19, 0, 1, Publisher::googlePlay, u"You need 20"_s, u"tickets"_s },
        { u"Munich"_s, 6, 5000, 500, 481, 1, Publisher::googlePlay, u"You need 20"_s, u"tickets"_s },
        { u"Serai"_s, 30, 5000, 500, 0, 9, Publisher::googlePlay, u"Please update the game"_s,
          u"Please update the game!"_s },
        { u"Thailand"_s, 30, 5000, 500, 0, 1, Publisher::appStore, u"Play for 100"_s,
          u"Only in the version from Google Play"_s },
    };
    const auto said = [&] {
        return ui->notEnoughMoney->ActiveSelf()     ? u"coins"_s
               : ui->notEnoughTickets->ActiveSelf() ? u"tickets"_s
                                                    : ui->errorText->en.value();
    };
    for (const auto &each : cases) {
        SCOPED_TRACE((each.map + u": "_s + each.said).toStdString());
        VexaServices::Setting().publisher = each.store;
        AppData::Load(u"{\"clan_version\": %1}"_s.arg(each.duelVersion));
        manager->Level = each.level;
        manager->Coin = each.coins;
        manager->Ticket = each.tickets;
        manager->TicketBlock = each.blocked;
        const auto card = lobby->CardOf(each.map);
        if (!card->ActiveInScene()) {
            CategoryManager::Instance->ShowCategory(true);
            OpenMaps(card->info->mapType);
        }
        card->OnlineInit(card->info);
        Step(2);
        EXPECT_TRUE(std::ranges::any_of(card->FindAll<Caption>(), [&](const auto &text) {
            return text->ActiveInScene() && text->en.value() == each.onCard;
        }));
        card->OnClickStartMap();
        EXPECT_EQ(said(), each.said);
        Step(2);
        EXPECT_FALSE(VexaNetworkRealTime::InRoom());
        EXPECT_EQ(manager->Coin, each.coins);
        EXPECT_EQ(manager->Ticket, each.tickets);
        for (const auto &popup : { ui->notEnoughMoney, ui->notEnoughTickets })
            popup->SetActive(false);
    }
    manager->Coin = 99;
    manager->MapActivate();
    EXPECT_FALSE(lobby->CardOf(u"Thailand"_s)->affordable);
    manager->Coin = 100;
    manager->MapActivate();
    EXPECT_TRUE(lobby->CardOf(u"Thailand"_s)->affordable);
}

TEST_F(LobbyTest, MaintenanceIsAnnouncedAtHome)
{
    Preferences::SetInt(u"toturial"_s, 1); // no hint covers the buttons
    Start();
    lobby = OnlineUIManager::Instance;
    EXPECT_TRUE(lobby->online);
    manager->online_active = 0;
    lobby->GameInit();
    EXPECT_FALSE(lobby->online);
    for (const char *const way : { "Play online", "Duel" }) {
        ui->errorText->SetWords({});
        EXPECT_TRUE(Press(QLatin1StringView(way))) << way;
        EXPECT_TRUE(ui->errorText->en.value().contains(u"maintenance"_s)) << way;
    }
    EXPECT_FALSE(lobby->OnlineGamePanel->ActiveSelf());
}

TEST_F(LobbyTest, AMapOpensItsWaitingRoom)
{
    Enter();
    OpenMaps(MapType::Zize);
    const auto card = lobby->CardOf(u"Thailand"_s);
    card->StartGame();
    OnlineUIHelper::Instance->ShowConnectedUI(); // he tapped as soon as the connection was back
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    const auto waiting = OnlineWaitUIHelper::Instance;
    EXPECT_TRUE(WaitUntil([&] { return waiting->waitPlayers.at(0)->avatar.value(); }));
    Pass(1.5f);
    EXPECT_TRUE(waiting->waitPanel->ActiveInScene());
    EXPECT_EQ(waiting->roomNameEn.value(), card->info->name);

    const RoomMetaData room = *RoomDataUtil::GetCurrentRoomMetaData();
    const RoomPlayersData players = *RoomDataUtil::GetCurrentRoomPlayers();
    const QStringList others{ u"sara"_s, u"reza"_s, u"omid"_s };
    for (const QString &id : others)
        waiting->SetUIPlayer(room, players, { .PlayerId = id }, false, false, false);
    EXPECT_FALSE(waiting->canCancel) << "the game begins";
    for (const QString &id : others)
        waiting->ResetUIPlayer(room, players, id);
    EXPECT_TRUE(waiting->canCancel) << "they have left, so he can leave too";

    OnlineGameManager::Instance->CancelWaitForPlay();
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    Pass(2);
    EXPECT_FALSE(waiting->waitPanel->ActiveInScene());
    EXPECT_TRUE(lobby->OnlineGamePanel->ActiveInScene());
}

TEST_F(LobbyTest, IfACustomRoomFailsToOpenThePlayerStaysInTheLobby)
{
    Enter();
    OpenMaps(MapType::Zize);
    const auto map = lobby->CardOf(u"Thailand"_s);
    map->StartGame();
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    OnlineCoreManager::Instance->CreateVipRoom({ .roomType = RoomType::Vip, .gameMode = map->id });
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_TRUE(lobby->OnlineGamePanel->ActiveInScene());
    EXPECT_FALSE(OnlineWaitUIHelper::Instance->waitPanel->ActiveInScene());
    TakeLog();
}

TEST_F(LobbyTest, OnlyTheOpenCategoryShowsTheMapThatWasPlayed)
{
    Enter();
    manager->Level = 30;
    const auto categories = CategoryManager::Instance;
    const auto shown = [&] {
        Pass(2);
        return categories->scroll->LastActiveIndex();
    };
    OpenMaps(MapType::Duel);
    const int duel = shown();
    ASSERT_NE(duel, 1);
    categories->OnClickBack();

    OpenMaps(MapType::Zize);
    ASSERT_NE(shown(), 1);
    const int played = qobject_cast<OnlineGameMode *>(categories->scroll->children.at(1).OrNull())->index;
    categories->ShowCard(played);
    EXPECT_EQ(shown(), 1);
    categories->OnClickBack();
    categories->ShowCard(played);
    Step(2);
    OpenMaps(MapType::Duel);
    EXPECT_EQ(shown(), duel);
}

TEST_F(LobbyTest, ADuelCanBeStartedFromHome)
{
    Start();
    OwnPlayer::instance->Level = 30; // enough for every map
    OwnPlayer::instance->Ticket = 5000;
    SnapScrollManager::Instance->GotoDuelMap(u"Duel"_s);
    ASSERT_TRUE(WaitUntil([this] { return bool(Find(u"I know them"_s)); })) << "first the rules are offered";
    ASSERT_TRUE(Press(u"I know them"_s));
    ASSERT_TRUE(WaitUntil([this] { return bool(Find(u"Yes"_s)); }));
    Pass(2);
    const auto shown =
        CategoryManager::Instance->scroll->children.at(CategoryManager::Instance->scroll->LastActiveIndex());
    ASSERT_TRUE(Press(u"Yes"_s));
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    EXPECT_TRUE(OnlineEntry::Current().map->IsDuel());
    EXPECT_EQ(OnlineEntry::Current().map->id, qobject_cast<OnlineGameMode *>(shown.OrNull())->id);
}

TEST_F(LobbyTest, CancellingADuelNeedsNoConfirmation)
{
    Start();
    SnapScrollManager::Instance->GotoDuelMap(u"Duel"_s);
    ASSERT_TRUE(WaitUntil([] { return OnlineGameManager::Instance->IsOnlinePanelOpen(); }));
    Step(1);
    OnlineGameManager::Instance->CancelWaitForPlay();
    Settle();
    Pass(3);
    EXPECT_FALSE(Find(u"I know them"_s));
}

TEST_F(LobbyTest, PlayingAgainDoesntAskAboutTheLastGame)
{
    Enter();
    OpenMaps(MapType::Zize);
    const auto rating = RateUsHelper::Instance;
    rating->CheckRatingPanel();
    lobby->CardOf(u"Jordan"_s)->StartGame();
    Pass(6);
    EXPECT_FALSE(rating->rateUsPanel->ActiveSelf());
}

TEST_F(LobbyTest, ACustomRoomIsValidatedBeforeItOpens)
{
    Enter();
    OpenMaps(MapType::Zize);
    lobby->CardOf(u"FreeHokm"_s)->StartGame();
    EXPECT_TRUE(WaitUntil([&] { return lobby->VIP_LobbyPanel->ActiveInScene(); }));
    lobby->OpenCreateRoomPanel();
    Step(2);
    const auto form = CustomRoomHelper::Instance;
    const auto refused = [&](const QString &name, const QString &password) {
        form->customRoomNameToCreate->SetText(name);
        form->customPassword->SetText(password);
        form->CreatePreviewCustomRoom();
        return !form->customErrorTxt->en.value().isEmpty();
    };
    EXPECT_TRUE(refused(u"ab"_s, {}));
    EXPECT_TRUE(refused(u"Tea house"_s, u"123"_s));
    manager->Ticket = 5;
    EXPECT_TRUE(refused(u"Tea house"_s, {}));
    manager->Ticket = 100;
    ASSERT_TRUE(form->offersSarasNaras);
    form->isSarasNaras = true;
    EXPECT_FALSE(refused(u"Tea house"_s, u"۱۲۳۴"_s));
    EXPECT_EQ(form->roomPassword, u"1234"_s) << "Persian digits are converted";
    EXPECT_TRUE(lobby->previewPanel->ActiveInScene());
    EXPECT_EQ(form->roomReward, int(form->roomFee * 1.9));
    form->Confirm();
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    EXPECT_EQ(room->RoomName, u"Tea house"_s);
    EXPECT_EQ(room->RoomFee, form->roomFee);
    EXPECT_TRUE(room->HaveSarasAndNaras);
    EXPECT_NE(room->RoomPassword, u"1234"_s) << "everybody reads this";

    const auto waiting = OnlineWaitUIHelper::Instance;
    const auto isFull = [&] {
        Clock::Set(Clock::Now().addSecs(1)); // players arrive one by one
        return waiting->canStart.value();
    };
    ASSERT_TRUE(WaitUntil(isFull));
    Pass(2);
    EXPECT_FALSE(ui->table->ActiveSelf()) << "he decides when it starts";
    waiting->OnClickStartRoom();
    ASSERT_TRUE(WaitUntil([&] { return waiting->teamsKnown.value(); }));
    const auto partner =
        std::ranges::find(waiting->waitPlayers, 1, [](const auto &seat) { return seat->place.value(); });
    ASSERT_NE(partner, waiting->waitPlayers.end());
    ASSERT_TRUE(WaitUntil([this] { return ui->table->ActiveSelf(); }));
    EXPECT_EQ(HokmGameManger::Instance->seats.at(2).id, (*partner)->playerID) << "as the waiting room showed";
}

TEST_F(LobbyTest, JoiningARunningGameAnnouncesThatThePlayerWatches)
{
    const QString room = OpenRoomOfOmid(OwnRoomOn(OpenRoomList()));
    CallAsOmid(room, "OnPlayerJoinData", { ToTree(ToJson(RoomOnlinePlayer{ .PlayerId = u"omid"_s })) });
    const auto row = FirstRoom();
    const auto hasBegun = [&] {
        bool begun = false;
        rooms.Rooms.ForEach([&](const auto &each, int) {
            begun |= RoomDataUtil::GetRoomMetaData(*each.Properties)->RoomState == RoomState::Started;
        });
        return begun;
    };
    ASSERT_TRUE(PlayOnline(hasBegun));
    Join(row);
    ASSERT_TRUE(PlayOnline([&] { return ui->table->ActiveSelf(); }));
    EXPECT_EQ(ui->noticeText->en.value(), u"The game has begun without you. You can watch it"_s);
    EXPECT_EQ(manager->Ticket, 100);
}

// The list only shows that it is locked. The server checks the password.
TEST_F(LobbyTest, ALockedRoomNeedsItsPasswordAndPaysItsWinner)
{
    auto wish = OwnRoomOn(OpenRoomList());
    wish.password = u"1234"_s;
    wish.fee = 5000; // the game's form doesn't allow this
    EXPECT_EQ(OpenRoomOfOmid(wish), QString());
    wish.fee = 50;
    OpenRoomOfOmid(wish);
    Join(FirstRoom());
    ASSERT_TRUE(lobby->passwordPanel->ActiveInScene());

    lobby->CheckPassword(u"4321"_s);
    EXPECT_TRUE(WaitUntil([&] { return !lobby->passwordErrorTxt->en.value().isEmpty(); }));
    EXPECT_FALSE(VexaNetworkRealTime::InRoom());
    EXPECT_TRUE(lobby->passwordPanel->ActiveInScene()) << "he can type again";
    EXPECT_EQ(TakeLog().size(), 1);
    lobby->CheckPassword(u"۱۲۳۴"_s); // typed on a Persian keyboard
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    EXPECT_EQ(manager->Ticket, 100) << "he pays when the game starts";

    ASSERT_TRUE(PlayOnline([&] { return ui->table->ActiveSelf(); }));
    EXPECT_EQ(manager->Ticket, 50);
    ASSERT_TRUE(PlayOnline([&] { return ShowsResult(); }));
    EXPECT_EQ(manager->Ticket, ui->wonPanel->ActiveSelf() ? 50 + 95 : 50);
}

TEST_F(LobbyTest, TheRoomsFeeCountsAndNotTheInvitations)
{
    const auto map = OpenRoomList();
    const QString room = OpenRoomOfOmid(OwnRoomOn(map));
    OnlineGameManager::Instance->PlayWithFriends(
        { .map = map->id, .room_id = room, .win_condition = 2, .room_fee = 10, .players_count = 4 });
    const auto waiting = OnlineWaitUIHelper::Instance;
    ASSERT_TRUE(WaitUntil([&] { return waiting->inRoom.value(); }));
    EXPECT_EQ(waiting->fee, 50);
}

TEST_F(LobbyTest, ARemovedPlayerReadsWhyAndReturnsToTheLobby)
{
    const QString room = WaitWithOmid();
    const auto waiting = OnlineWaitUIHelper::Instance;
    ASSERT_TRUE(WaitUntil([&] { return waiting->waitPlayers.at(1)->avatar.value(); }));

    CallAsOmid(room, "OnPlayerRemoveFromWaitPanel", { ToTree(u"omid"_s), ToTree(Mine().id) });
    ASSERT_TRUE(WaitUntil([] { return !VexaNetworkRealTime::InRoom(); }));
    EXPECT_TRUE(waiting->waitPanel->ActiveInScene());
    EXPECT_EQ(waiting->textEn.value(), u"You were removed from this table"_s);
    Pass(3);
    EXPECT_FALSE(waiting->waitPanel->ActiveInScene());
    EXPECT_TRUE(lobby->OnlineGamePanel->ActiveInScene());
}

TEST_F(LobbyTest, WhenTheCreatorLeavesTheNextPlayerReplacesHim)
{
    const QString room = WaitWithOmid();
    const auto &seats = OnlineWaitUIHelper::Instance->waitPlayers;
    ASSERT_TRUE(WaitUntil([&] { return seats.at(1)->isCreator.value(); }));
    EXPECT_FALSE(seats.at(0)->isCreator);
    rooms.Rooms.TakeOut(room, u"omid"_s);
    EXPECT_TRUE(WaitUntil([&] { return seats.at(0)->isCreator.value(); }));
}

TEST_F(LobbyTest, IfAFriendsTableIsUnavailableThePlayerIsInTheLobby)
{
    Start();
    lobby = OnlineUIManager::Instance;
    const auto waiting = OnlineWaitUIHelper::Instance;
    const auto follow = [&](const QString &map, bool isFriends = true) {
        OnlineGameManager::Instance->PlayWithFriends({ .map = map, .isFriends = isFriends });
        EXPECT_TRUE(waiting->waitPanel->ActiveInScene()) << "he sees that he is joining";
        EXPECT_TRUE(WaitUntil([&] { return !waiting->waitPanel->ActiveInScene(); })) << map.toStdString();
        EXPECT_TRUE(lobby->OnlineGamePanel->ActiveInScene()) << map.toStdString();
        EXPECT_FALSE(VexaNetworkRealTime::InRoom()) << map.toStdString();
    };
    follow(u"Nowhere"_s);
    follow(u"PrivateDuel"_s);
    follow(u"HongKong"_s); // not open yet
    const auto map = lobby->CardOf(u"Thailand"_s)->info;
    map->VIP = true;
    follow(map->id);
    map->VIP = false;
    map->lvlNeed = manager->Level + 1;
    follow(map->id, false); // invitations in the chat don't unlock a map early
    manager->Coin = 0;
    follow(map->id);
}

TEST_F(LobbyTest, AnOutdatedGameDoesntReportAConnectionAfterADisconnect)
{
    Enter();
    OpenMaps(MapType::Zize);
    const auto waiting = OnlineWaitUIHelper::Instance;
    Pass(2);
    waiting->textEn = QString();
    OnlineCoreManager::Instance->realTimeVersion = 0; // the server requires a newer version
    rooms.IsSilent = true;
    rooms.AbortLink(Mine().id);
    ASSERT_TRUE(WaitUntil([] { return OnlineUIHelper::IsCutOff(); })) << "he is cut off";
    EXPECT_EQ(waiting->textEn.value(), QString());
}

// After his game, the player may be looking at a profile, where invitations reach him.
TEST_F(LobbyTest, AnInvitationWaitsForARunningGameButNotForAWaitingRoom)
{
    OpenThailand()->StartGame();
    ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); }));
    const auto follow = [](const QString &map) {
        OnlineGameManager::Instance->PlayWithFriends({ .map = map });
    };
    follow(u"Jordan"_s);
    ASSERT_TRUE(WaitUntil([] { return RoomDataUtil::GetCurrentRoomGameModeData() == u"Jordan"_s; }));

    ASSERT_TRUE(PlayOnline([] { return HokmGameManger::Instance->gameOn; }));
    follow(u"Thailand"_s);
    Step(3);
    EXPECT_TRUE(ui->table->ActiveSelf());
    EXPECT_EQ(OnlineUIHelper::Instance->errorText->en.value(), u"Finish your own game first"_s);
}

TEST_F(LobbyTest, MatchmakingSkipsFullAndLockedRooms)
{
    using namespace VNRPlexoConnection;
    const auto map = OpenThailand();
    OnlineGameModeData wish = OwnRoomOn(map);
    wish.roomType = RoomType::Normal;
    for (const bool isFull : { true, false }) {
        auto option = RoomOptionUtil::GenerateRoomOption(wish);
        option->MaxPlayer = isFull ? 1 : 4;
        option->Password = isFull ? QString() : u"1234"_s;
        rooms.Rooms.Handle(
            isFull ? u"omid"_s : u"reza"_s,
            RequestHandlers::HandleAction(OutgoingPacketActions::CreateRoom,
                                          CreateRoomRequestPacket{ u"FourPlayerStandardRoom"_s, *option }));
    }
    map->StartGame();
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkRealTime::InRoom(); })) << "he opens one of his own";
    EXPECT_EQ(TakeLog().size(), 2) << "each was tried once";
}

// Players who search at the same moment each open a room. Those who have invited friends stay in theirs.
TEST_F(LobbyTest, ALonelyPlayerMovesToARoomWithOthers)
{
    using namespace VNRPlexoConnection;
    const auto map = OpenThailand();
    const auto room = OnlineHokmRoomManager::Instance;
    const auto isAlone = [&] { return room->IsAlone(); };
    map->StartGame();
    ASSERT_TRUE(WaitUntil(isAlone));
    lobby->WaitingFriendList();
    EXPECT_FALSE(room->IsAlone());
    OnlineGameManager::Instance->CancelWaitForPlay();
    map->StartGame();
    ASSERT_TRUE(WaitUntil(isAlone));

    OnlineGameModeData wish = OwnRoomOn(map);
    wish.roomType = RoomType::Normal;
    const QString theirs = OpenRoomOfOmid(wish);
    rooms.Rooms.Handle(u"reza"_s, RequestHandlers::HandleAction(OutgoingPacketActions::JoinRoom,
                                                                JoinRoomRequestPacket{ theirs, {} }));
    const auto waiting = OnlineWaitUIHelper::Instance;
    bool isInSight = true;
    EXPECT_TRUE(WaitUntil([&] {
        isInSight = isInSight && waiting->inRoom && waiting->waitPlayers.at(0)->avatar;
        return RoomDataUtil::GetCurrentRoomPlayers() && VexaNetworkRealTime::CurrentRoom()->Id() == theirs;
    }));
    EXPECT_TRUE(isInSight);
    EXPECT_TRUE(WaitUntil([&] { return room->RoomOnlinePlayers.size() > 0; }));
}
