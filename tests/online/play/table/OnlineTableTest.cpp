#include "table/TableTest.h"

#include "hokm/deals/DealSource.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "shell/main/GameManager.h"
#include "social/friends/FriendsManager.h"
#include "social/profile/ProfileHelper.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"
#include "table/GameResult.h"

#include <numeric>

using namespace Qt::StringLiterals;

TEST(SeatOrderTest, PartnersFaceEachOther)
{
    const std::vector<QString> four{ u"a"_s, u"b"_s, u"c"_s, u"d"_s };
    const struct {
        PlayerPositionType type;
        const char *own;
        const char *seats;
        bool isTeamA;
    } cases[] = {
        { PlayerPositionType::TypeOne, "a", "acbd", true },
        { PlayerPositionType::TypeOne, "c", "cbda", false },
        { PlayerPositionType::TypeTwo, "b", "bcda", false },
        { PlayerPositionType::TypeThree, "d", "dcab", true },
        { PlayerPositionType::None, "b", "bdac", true },
        { PlayerPositionType::TypeTwo, "watcher", "abcd", true },
    };
    for (const auto &[type, own, seats, isTeamA] : cases) {
        const SeatOrder order = SeatOrder::OfFour(type, four, QString::fromLatin1(own));
        EXPECT_EQ(order.seats[0] + order.seats[1] + order.seats[2] + order.seats[3],
                  QString::fromLatin1(seats));
        EXPECT_EQ(order.isTeamA, isTeamA) << own;
    }
    const SeatOrder duel = SeatOrder::OfTwo({ u"a"_s, u"b"_s }, u"b"_s);
    EXPECT_EQ(duel.GetLocalIndex(u"a"_s), 2);
    EXPECT_EQ(duel.GetLocalIndex(QString()), -1);
    EXPECT_FALSE(duel.isTeamA);
}

// A room that decides everything like the server's, and passes its steps to the table one by one.
class OnlineTableTest : public TableTest {
protected:
    void Enter(int players)
    {
        Open();
        Preferences::SetText(u"client_id"_s, u"p1"_s); // the second to join
        leader = OnlineHokmHelper::Instance;
        table = OnlineUIHelper::Instance;
        const auto map = std::make_shared<OnlineGameModeInfo>();
        map->id = u"shiraz"_s;
        map->pay = 100;
        map->playersCount = quint8(players);
        OnlineEntry::Current().map = map;
        for (int i = 0; i < players; ++i)
            people.push_back({ .PlayerId = u"p%1"_s.arg(i), .Name = u"Player %1"_s.arg(i) });
        meta.PlayerPositionType = PlayerPositionType::TypeTwo;
        meta.RoomCondition = 7;
        room.SetPlayersCount(players);
        Do(leader->InitStartGame(meta, people));
    }

    void Do(Task task, bool atOnce = false)
    {
        TaskHandle running;
        leader->StartTask(running, std::move(task));
        for (int frame = 0; running; ++frame) {
            ASSERT_LT(frame, atOnce ? 3 : 3600);
            Step();
        }
    }

    int OfRoom(const QString &id) const { return id.mid(1).toInt() * (people.size() == 2 ? 2 : 1); }
    QString IdOf(int seat) const { return people.at(people.size() == 2 ? seat / 2 : seat).PlayerId; }

    ShuffledCard Shuffle()
    {
        std::vector<int> deck(DeckSize);
        std::iota(deck.begin(), deck.end(), 0);
        Random::Shuffle(deck);
        return { .CardsIndex = std::vector<quint8>(deck.begin(), deck.end()) };
    }

    void Deal(const ShuffledCard &deck)
    {
        room.ClearHand();
        const auto hands = HandsOf({ deck.CardsIndex->begin(), deck.CardsIndex->end() }, room, room.hakemNum);
        for (HokmSeat &seat : room.seats) {
            for (const int card : hands[seat.index])
                seat.cards.push_back(CardAt(card));
        }
        room.hokm = HokmAi::ChooseHokm(room.seats[room.hakemNum].cards);
        room.isHokmed = true;
    }

    // The room's next card, with the player who follows.
    PlayCard PlayNext()
    {
        PlayCard play{ .PlayedAs = IdOf(room.activePlayer), .RoundIndex = 0 };
        play.CardIndex = quint8(HokmAi(room).ChooseCard().index);
        EXPECT_GT(room.Play(room.activePlayer, CardAt(play.CardIndex)), PlayKind::Refused);
        if (room.PassTurn(room.NextPlayer())) {
            const int winner = room.Winner();
            room.ClearTrick();
            room.PassTurn(winner);
        }
        play.NextPlayer = IdOf(room.activePlayer);
        return play;
    }

    void PlayHand(bool atOnce)
    {
        room.BeginPlay();
        room.PassTurn(room.hakemNum);
        while (!room.HandIsOver()) {
            const PlayCard play = PlayNext();
            Do(leader->PlayCardInGame(play, play.NextPlayer), atOnce);
            ASSERT_EQ(game->SumRound(), room.SumRound());
        }
    }

    Ref<OnlineHokmHelper> leader;
    Ref<OnlineUIHelper> table;
    std::vector<RoomOnlinePlayer> people;
    RoomMetaData meta;
    HokmTable room; // from the first player's point of view
};

TEST_F(OnlineTableTest, TheTableFollowsItsRoom)
{
    Enter(4);
    int handsOver = 0;
    leader->On(leader, &OnlineHokmHelper::StartedNewRound, [&] { ++handsOver; });
    EXPECT_EQ(leader->GetLocalIndex(u"p1"_s), 0);
    EXPECT_EQ(leader->GetLocalIndex(u"p0"_s), 3);
    EXPECT_TRUE(ui->table->ActiveInScene());

    const ShuffledCard draw = Shuffle();
    Do(leader->SetHakemInGame(true, {}, meta, people, draw));
    room.hakemNum = OfRoom(game->seats[game->hakemNum].id);
    for (int hand = 0; hand < 3; ++hand) {
        const bool catchesUp = hand == 2;
        table->ShowSyncingUI(catchesUp);
        if (hand > 0)
            leader->InitNewRound();
        const ShuffledCard deck = Shuffle();
        Deal(deck);
        Do(leader->SetHakemInGame(false, hand ? QString() : IdOf(room.hakemNum), meta, {}, {}), catchesUp);
        ASSERT_EQ(game->seats[game->hakemNum].id, IdOf(room.hakemNum));
        Do(leader->GiveHokmHand(deck), catchesUp);
        table->PlayHokmAnimation(room.hokm, false);
        Do(leader->GiveHand(deck, room.hokm), catchesUp);
        for (const HokmSeat &seat : game->seats)
            EXPECT_EQ(seat.cards.size(), 13u);
        ASSERT_NO_FATAL_FAILURE(PlayHand(catchesUp));
        room.ScoreHand();
        EXPECT_EQ(game->mainScoreA, room.mainScoreB) << "the player is in the room's second team";
        EXPECT_EQ(game->mainScoreB, room.mainScoreA);
    }
    EXPECT_EQ(handsOver, 3);
    table->ShowSyncingUI(false);

    RoomRoundData round{ .TeamARoundScore = 4, .TeamBRoundScore = 2, .HakemPlayerId = u"p2"_s };
    Do(leader->SetHakemAndScores(true, meta, round));
    EXPECT_EQ(game->mainScoreA, 2);
    EXPECT_EQ(game->hakemNum, 1);
}

TEST_F(OnlineTableTest, NothingCoversTheCardsWhenTheGameBegins)
{
    Enter(4);
    const auto friends = FriendsManager::instance;
    const Ref<LazyScreen> popups[] = { friends->picker, friends->settings, ProfileHelper::Instance->panel };
    for (const auto &popup : popups)
        popup->SetActive(true);
    Do(leader->InitStartGame(meta, people));
    for (const auto &popup : popups)
        EXPECT_FALSE(popup->ActiveSelf());
}

TEST_F(OnlineTableTest, AnAlarmSoundsWhenTimeRunsOut)
{
    Enter(4);
    const auto seatOf = [&](int seat) { return game->hokmUIHelper->players.at(seat)->basePlayer; };
    const auto &alarm = AudioManager::instance->timerAlarmAudioSource;
    seatOf(1)->UIWaitFunction(5);
    Step(240);
    EXPECT_FALSE(alarm.IsPlaying()) << "another player's time";
    seatOf(0)->UIWaitFunction(5);
    Step(120);
    EXPECT_FALSE(alarm.IsPlaying());
    Step(120);
    EXPECT_TRUE(alarm.IsPlaying());
    game->hokmUIHelper->ShowTurn(1);
    EXPECT_FALSE(alarm.IsPlaying()) << "he has played";

    seatOf(0)->UIWaitFunction(1);
    seatOf(2)->ShowLowConnectionUI(true);
    Step(30);
    EXPECT_TRUE(alarm.IsPlaying());
    ui->table->SetActive(false);
    Step(6);
    EXPECT_FALSE(alarm.IsPlaying()) << "he has left";
    game->ResetTable();
    EXPECT_FALSE(seatOf(2)->playerDC->ActiveSelf()) << "it belonged to the previous game";
}

// Even if its trump suit is already chosen. Before that, nobody could be asked for it.
TEST_F(OnlineTableTest, TheNextHandStartsWhenTheRoomAnnouncesIt)
{
    Enter(4);
    int handsOver = 0;
    leader->On(leader, &OnlineHokmHelper::StartedNewRound, [&] { ++handsOver; });
    auto &told = OnlineHokmRoomManager::Instance->CachedRoomRoundData;
    told = RoomRoundData{ .CurrentSymbol = u"Pik"_s };
    room.hakemNum = 1;
    const ShuffledCard deck = Shuffle();
    Deal(deck);
    Do(leader->SetHakemInGame(false, IdOf(room.hakemNum), meta, {}, {}));
    Do(leader->GiveHokmHand(deck));
    table->PlayHokmAnimation(room.hokm, false);
    Do(leader->GiveHand(deck, room.hokm));
    ASSERT_NO_FATAL_FAILURE(PlayHand(false));
    Pass(2);
    EXPECT_EQ(handsOver, 0);
    told->Round = 1;
    told->CurrentSymbol = u"Del"_s; // the next hakem chose before this table was ready
    Pass(1);
    EXPECT_EQ(handsOver, 1);
}

// After a reconnect during the choice, the table is rebuilt with the same cards.
TEST_F(OnlineTableTest, TwoPlayersChooseTheirHandsAndPlay)
{
    Enter(2);
    const ShuffledCard deck = Shuffle();
    room.hakemNum = 0;
    for (const bool catchesUp : { false, true }) {
        table->ShowSyncingUI(catchesUp);
        Deal(deck);
        DuelDeal duel({ deck.CardsIndex->begin(), deck.CardsIndex->end() });
        leader->InitNewRound();
        Do(leader->SetHakemInGame(false, u"p0"_s, meta, {}, {}), catchesUp);
        EXPECT_EQ(game->hakemNum, 2) << "the rival sits opposite";
        Do(leader->GiveHokmHand(deck), catchesUp);
        table->PlayHokmAnimation(room.hokm, false);
        Do(table->ShowRemoveCardUI(), catchesUp);
        EXPECT_EQ(game->needRemoveCards, 2);
        for (const int seat : { 0, 2 }) {
            while (duel.NeedRemoveCards(room, seat) > 0) {
                const int card = HokmAi::ChooseRemoveCard(room.seats[seat].cards, room.hokm).index;
                duel.RemoveCard(room, seat, card);
                Do(table->RemoveCard({ .PlayedAs = IdOf(seat), .CardIndex = quint8(card) }), catchesUp);
            }
        }
        EXPECT_EQ(game->needRemoveCards, 0);
        table->StartChoosingCard(deck, IdOf(duel.Chooser(room)));
        while (!duel.Pair().empty()) {
            const int seat = duel.Chooser(room), card = duel.Pair()[Random::Int(0, 2)];
            duel.ChooseCard(room, seat, card);
            Do(table->ChooseCard({ .PlayedAs = IdOf(seat), .CardIndex = quint8(card) }), catchesUp);
            table->Give2PlayersCard(deck, IdOf(std::max(0, duel.Chooser(room))));
        }
        EXPECT_EQ(game->seats[0].cards.size(), 13u);
        EXPECT_EQ(game->seats[2].cards.size(), 13u);
    }
    table->ShowSyncingUI(false);
    Do(leader->StartDuel());
    ASSERT_NO_FATAL_FAILURE(PlayHand(false));
    room.ScoreHand();
    EXPECT_EQ(game->mainScoreB, room.mainScoreA);
}

// Each player reads them in his own language. Their length is limited, whatever the sender's game sends.
TEST_F(OnlineTableTest, QuickMessagesAppearAtTheirSendersSeat)
{
    Enter(4);
    OnlineUIManager::Instance->chatMessageModels = { { .Id = 7, .texts = { u"Hello!"_s, u"سلام!"_s } },
                                                     { .Id = 9, .texts = { u"Sorry!"_s, u"ببخشید!"_s } } };
    const auto said = [&] {
        QStringList all;
        for (const auto &player : game->hokmUIHelper->players)
            player->basePlayer->reactionWords.Do([&](Caption &words) { all += words.fa; });
        return all.join(u'|');
    };
    const std::tuple<int, QString, float, QString> cases[] = {
        { 7, u"p0"_s, 0, u"|||سلام!"_s }, // p1 sits here, opposite p3
        { 9, u"p0"_s, 0.1f, u"|||سلام!"_s },
        { 9, u"p2"_s, 0, u"|ببخشید!||سلام!"_s },
        { 7, u"stranger"_s, 2, u"|ببخشید!||سلام!"_s },
        { 8, u"p3"_s, 0, u"|ببخشید!||سلام!"_s },
        { 9, u"p0"_s, 0, u"|ببخشید!||ببخشید!"_s },
    };
    for (const auto &[id, player, later, all] : cases) {
        Pass(later);
        table->ShowInGameMessage(id, player);
        EXPECT_EQ(said(), all) << id << " by " << player.toStdString();
    }
}

TEST_F(OnlineTableTest, ARoomIsPaidOnce)
{
    Enter(4);
    const auto manager = GameManager::instance;
    manager->Coin = 350;
    const int losses = manager->LoseCount;
    OnlineGameModeInfo map = *OnlineEntry::Current().map;
    EXPECT_TRUE(leader->PayPrice(map, u"room"_s, true));
    EXPECT_EQ(manager->Coin, 350) << "this only checks the balance";
    for (const auto &id : { u"room"_s, u"next"_s, u"room"_s, u"next"_s })
        EXPECT_TRUE(leader->PayPrice(map, id, false));
    EXPECT_EQ(manager->Coin, 150);
    map.pay = 200;
    EXPECT_FALSE(leader->PayPrice(map, u"other"_s, false));
    EXPECT_EQ(manager->Coin, 150);
    map.CoinFee = false;
    manager->Ticket = 250;
    manager->TicketBlock = 100;
    EXPECT_FALSE(leader->PayPrice(map, u"other"_s, false)) << "some are reserved for an auction";
    EXPECT_EQ(manager->LoseCount, losses);
}

TEST_F(OnlineTableTest, AWinBringsAndShowsTicketsAndExperience)
{
    Enter(4);
    const auto manager = GameManager::instance;
    const int tickets = manager->Ticket;
    OnlineEntry::Current().map->reward = 12;
    OnlineEntry::Current().map->expReward = 60;
    manager->SetGameWinCondition(7);
    const RoomRoundData round{ .TeamARoundScore = 3, .TeamBRoundScore = 7 };
    leader->StartTask(leader->EndGame(meta, round, { people }, {}, {}));
    Pass(1);
    ASSERT_TRUE(ui->wonPanel->ActiveInScene());
    const auto result = ui->wonPanel->Screen<GameResult>();
    EXPECT_TRUE(result->inTickets);
    EXPECT_EQ(result->coinWinGame->Text(), u"+12"_s);
    EXPECT_EQ(manager->Ticket, tickets + 12);
    manager->SkipPanel();
    Pass(10);
    EXPECT_EQ(int(ExpManager::instance->currentExp), 60);
}

TEST_F(OnlineTableTest, TheRoomDecidesIfAClanWarBringsCups)
{
    Enter(2);
    const auto manager = GameManager::instance;
    OnlineEntry::Current().map->mapType = MapType::ClanWars;
    manager->SetGameWinCondition(7);
    for (const bool counts : { false, true }) {
        people[1].CanClaimDuelCups = counts;
        manager->tableCup = 30;
        leader->StartTask(leader->EndGame(meta, { .TeamBRoundScore = 7 }, { people }, {}, {}));
        Pass(1);
        ASSERT_TRUE(ui->wonPanel->ActiveInScene());
        EXPECT_EQ(manager->tableCup, counts ? 30 : 0);
        manager->SkipPanel();
        Pass(3);
    }
}

TEST_F(OnlineTableTest, InvalidRoomDataIsIgnored)
{
    Enter(4);
    ShuffledCard broken = Shuffle();
    broken.CardsIndex->at(3) = broken.CardsIndex->at(4);
    Do(leader->GiveHokmHand(broken));
    EXPECT_TRUE(game->seats[0].cards.empty());
    const ShuffledCard deck = Shuffle();
    Do(leader->SetHakemInGame(true, u"p0"_s, meta, people, broken));
    EXPECT_EQ(game->seats[game->hakemNum].id, u"p0"_s);
    Do(leader->GiveHokmHand(deck));
    table->PlayHokmAnimation(KhalType::Pik, false);
    Do(leader->GiveHand(deck, KhalType::Pik));
    const int own = game->seats[3].cards[0].index, others = game->seats[1].cards[0].index;
    for (const PlayCard &play : { PlayCard{ .PlayedAs = u"p9"_s, .CardIndex = quint8(own) },
                                  PlayCard{ .PlayedAs = u"p1"_s, .CardIndex = quint8(own) },
                                  PlayCard{ .PlayedAs = u"p0"_s, .CardIndex = quint8(others) },
                                  PlayCard{ .PlayedAs = u"p0"_s, .CardIndex = 255 } })
        Do(leader->PlayCardInGame(play, u"p1"_s));
    EXPECT_TRUE(game->playedCards.empty());
    Do(leader->PlayCardInGame({ .PlayedAs = u"p0"_s, .CardIndex = quint8(own) }, u"p1"_s));
    EXPECT_EQ(game->playedCards.size(), 1u);
    EXPECT_FALSE(TakeLog().empty());
}
