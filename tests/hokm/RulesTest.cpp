#include "GameTest.h"

#include "hokm/deals/DealSource.h"
#include "hokm/minds/HokmMind.h"
#include "platform/Random.h"

#include <numeric>

// Cards are written as a suit and a rank: "d14" is the ace of Del.
class RulesTest : public GameTest {
protected:
    static PlayingCard Card(const std::string &text)
    {
        const int value = std::stoi(text.substr(1));
        const int suit = int(std::string("dpgk").find(text[0]));
        return CardAt(suit * 13 + value - 2);
    }

    static std::vector<PlayingCard> Cards(const QString &text)
    {
        std::vector<PlayingCard> cards;
        for (const QString &each : text.split(' ', Qt::SkipEmptyParts))
            cards.push_back(Card(each.toStdString()));
        return cards;
    }

    static std::string Name(const PlayingCard &card)
    {
        return "dpgk"[card.index / 13] + std::to_string(card.value);
    }

    // A table in the middle of a hand, with Del as trumps.
    static HokmTable Playing(const QString &hand, int seat = 0)
    {
        HokmTable table;
        table.gameOn = true;
        table.hokm = KhalType::Del;
        table.seats.at(seat).cards = Cards(hand);
        table.seats.at(seat).isMyTurn = true;
        table.activePlayer = seat;
        return table;
    }

    static void PlayGame(HokmTable &table, int &hands);
    static void PlayHand(HokmTable &table);
};

TEST_F(RulesTest, TheOrderOfRanksFollowsTheKindOfHand)
{
    EXPECT_EQ(ValueIn(KhalType::Saras, King), Ace);
    EXPECT_EQ(ValueIn(KhalType::Saras, Ace), 2);
    EXPECT_EQ(ValueIn(KhalType::Naras, 2), Ace);
    EXPECT_EQ(ValueIn(KhalType::ANaras, King), 2);
    EXPECT_EQ(ValueIn(KhalType::ANaras, Ace), Ace);
    EXPECT_EQ(ValueIn(KhalType::ASaras, 7), 7);
    EXPECT_EQ(Name(CardAt(51)), "k14");
}

TEST_F(RulesTest, PlaysAreJudged)
{
    struct Case {
        const char *hand, *table, *played;
        PlayKind kind;
    } cases[] = {
        { "p5 d3", "", "p5", PlayKind::Lead },
        { "p5 d3", "p9", "p5", PlayKind::Follow },
        { "p5 d3", "p9", "d3", PlayKind::Refused },
        { "g5 d3", "p9", "d3", PlayKind::Trump },
        { "g5 d3", "p9 d7", "d3", PlayKind::UnderTrump },
        { "g5 d3", "p9 d7", "g5", PlayKind::Discard },
        { "d9 d3", "d5", "d9", PlayKind::Follow },
        { "g5", "p9", "g6", PlayKind::Ignored },
    };
    for (const Case &each : cases) {
        HokmTable table = Playing(each.hand);
        for (PlayingCard card : Cards(each.table)) {
            card.playerIndex = 3;
            if (!table.khalOfTable)
                table.khalOfTable = card;
            (card.khal == table.khalOfTable->khal ? table.tableCards : table.tableHokmCards).push_back(card);
        }
        table.breakHokm = table.CanIPlay(table.seats[0]);
        const size_t held = table.seats[0].cards.size();
        const PlayKind kind = table.Play(0, Card(each.played));
        EXPECT_EQ(kind, each.kind) << each.hand << " on " << each.table;
        EXPECT_EQ(table.seats[0].cards.size(), kind <= PlayKind::Refused ? held : held - 1);
        EXPECT_EQ(table.playedCards.size(), kind <= PlayKind::Refused ? 0u : 1u);
    }
}

TEST_F(RulesTest, AKotCountsMoreWhenTheHakemLosesIt)
{
    struct Case {
        int a, b, hakem, points;
        const char *team;
    } cases[] = { { 7, 3, 0, 1, "A" },
                  { 7, 0, 2, 2, "A" },
                  { 7, 0, 1, 3, "A" },
                  { 0, 7, 3, 2, "B" },
                  { 0, 7, 0, 3, "B" } };
    for (const Case &each : cases) {
        HokmTable table;
        table.roundScoreA = each.a;
        table.roundScoreB = each.b;
        table.hakemNum = each.hakem;
        const HandScore score = table.ScoreHand();
        EXPECT_EQ(score.team, each.team);
        EXPECT_EQ(score.points, each.points);
        EXPECT_EQ(table.mainScoreA + table.mainScoreB, each.points);
    }
}

TEST_F(RulesTest, ComputerPlayersDecideByTheirLists)
{
    struct Case {
        const char *why, *hand, *table, *chosen;
        int turn;          // cards on the table
        bool ours = false; // our team has the trick
        int tricks = 0;    // of each team
        const char *played = "";
    } cases[] = {
        { "only trumps, late", "d3 d9 d13", "", "d13", 0, false, 3 },
        { "a king whose ace is gone", "p13 g4 d2", "", "p13", 0, false, 0, "p14" },
        { "a king whose ace is out", "p13 g4 d2", "", "g4", 0 },
        { "the suit was trumped", "p5 p14", "p9 d3", "p5", 2 },
        { "last, the partner has it", "p5 p14", "p9", "p5", 3, true },
        { "last, cheapest that wins", "p5 p11 p14", "p9", "p11", 3 },
        { "can't win", "p5 p8", "p9", "p5", 1 },
        { "third, must win", "p5 p14", "p12", "p14", 2 },
        { "third, the partner's queen is enough", "p5 p14", "p12", "p5", 2, true },
        { "keeps the king back", "p5 p7 p13", "p9", "p7", 1 },
        { "no suit, no trump", "g5 k9", "p9", "g5", 1 },
        { "over the trump", "g5 d4 d9 d13", "p9 d6", "d9", 1 },
        { "can't go over", "g5 d4", "p9 d6", "g5", 1 },
        { "a low card early is left to the partner", "g5 d4", "p6", "g5", 1 },
        { "late it is trumped", "g5 d4 d8", "p6", "d8", 1, false, 3 },
        { "last, the partner has it, no suit", "g5 d4", "p9", "g5", 3, true },
        { "otherwise the lowest trump", "g5 d4 d8", "p9", "d4", 1 },
    };
    for (const Case &each : cases) {
        HokmTable table = Playing(each.hand);
        for (PlayingCard card : Cards(each.table)) {
            card.playerIndex = each.ours ? 2 : 1;
            if (!table.khalOfTable)
                table.khalOfTable = card;
            (card.khal == table.khalOfTable->khal ? table.tableCards : table.tableHokmCards).push_back(card);
        }
        table.playedCards = Cards(each.played);
        table.turnNum = each.turn;
        table.roundScoreA = table.roundScoreB = each.tricks;
        EXPECT_EQ(Name(HokmMind(table).ChooseCard()), each.chosen) << each.why;
    }
    EXPECT_EQ(HokmMind::ChooseHokm(Cards("d3 d4 k5 k6 p7")), KhalType::Khesht);
    EXPECT_EQ(HokmMind::ChooseHokm(Cards("d3 d4 p5 p6 k7")), KhalType::Pik);
}

void RulesTest::PlayHand(HokmTable &table)
{
    int luck = 2;
    BiasedDeal deal({ .rndDef = 3, .rndAi = 3, .difficulty = 2 }, luck);
    table.ClearHand();
    for (int number = 0; number < 13; ++number) {
        if (number == 5)
            table.hokm = HokmMind::ChooseHokm(table.seats.at(table.hakemNum).cards);
        for (HokmSeat &seat : table.seats)
            seat.cards.push_back(CardAt(deal.Next(table, seat.index, number).index));
    }
    table.BeginPlay();
    table.PassTurn(table.hakemNum);
    while (!table.HandIsOver()) {
        const int seat = table.activePlayer;
        const PlayKind kind = table.Play(seat, HokmMind(table).ChooseCard());
        ASSERT_GT(kind, PlayKind::Refused) << "seat " << seat;
        if (!table.PassTurn(table.NextPlayer()))
            continue;
        // The highest trump, else the highest of the led suit.
        const auto trick = std::vector(table.playedCards.end() - 4, table.playedCards.end());
        const auto rank = [&](const PlayingCard &card) {
            return card.value + 100 * (card.khal == trick[0].khal) + 1000 * table.IsTrump(card);
        };
        const int best = std::ranges::max(trick, {}, rank).playerIndex;
        ASSERT_EQ(table.Winner(), best);
        table.ClearTrick();
        table.PassTurn(best);
    }
    ASSERT_EQ(std::max(table.roundScoreA, table.roundScoreB), 7);
}

void RulesTest::PlayGame(HokmTable &table, int &hands)
{
    for (; !table.GameIsOver(); ++hands) {
        ASSERT_NO_FATAL_FAILURE(PlayHand(table));
        table.ScoreHand();
    }
}

TEST_F(RulesTest, FourComputerPlayersFinishAHundredGames)
{
    int hands = 0, wonByA = 0;
    for (quint32 seed = 1; seed <= 100; ++seed) {
        Random::Seed(seed);
        HokmTable table;
        table.hakemNum = int(seed % 4);
        ASSERT_NO_FATAL_FAILURE(PlayGame(table, hands)) << "seed " << seed;
        wonByA += table.mainScoreA >= 7;
    }
    EXPECT_GT(hands, 700);
    EXPECT_GT(wonByA, 20);
    EXPECT_LT(wonByA, 95);
}

TEST_F(RulesTest, ABiasedDealKeepsStrongCardsFromAnOpponentAndFindsThemForTheLucky)
{
    const HokmTable table;
    int luck = 2, lucky = 0;
    for (int deal = 0; deal < 100; ++deal) {
        BiasedDeal source({ .rndDef = 1, .rndAi = 2, .difficulty = 3, .isLucky = deal < 1 }, luck);
        std::set<int> dealt;
        for (int number = 0; number < 13; ++number) {
            for (const HokmSeat &seat : table.seats) {
                const PlayingCard card = CardAt(source.Next(table, seat.index, number).index);
                dealt.insert(card.index);
                if (seat.index == 1 && number < 5)
                    EXPECT_TRUE(card.value <= Ten || card.value == Queen) << Name(card);
                lucky += deal < 1 && number == 0 && seat.index % 2 == 0 && card.value >= Jack;
            }
        }
        EXPECT_EQ(dealt.size(), 52u);
    }
    EXPECT_EQ(lucky, 2);
    EXPECT_EQ(luck, 0) << "no more while the scene lives";
}

TEST_F(RulesTest, PreparedDealsMustHoldEveryCardOnce)
{
    std::vector<int> cards(52);
    std::iota(cards.begin(), cards.end(), 0);
    QStringList texts;
    for (const int card : cards)
        texts.append(QString::number(card));
    const QString whole = texts.join(',');
    const auto deals = PreparedDeals::Read(
        QString(
            R"([{"chance":1,"cardsIndex":[%1]},{"chance":3,"cardsIndex":[%1]},{"cardsIndex":[1,2]},{"chance":0,"cardsIndex":[%1]}])")
            .arg(whole)
            .toUtf8());
    EXPECT_EQ(deals.size(), 3u);
    EXPECT_EQ(TakeLog().size(), 1);
    for (int i = 0; i < 50; ++i) {
        EXPECT_EQ(PreparedDeals::Choose(deals, { 3 })->chance, 3);
        EXPECT_NE(PreparedDeals::Choose(deals, { 7 })->chance, 0) << "a map that allows none gets any";
    }
    EXPECT_FALSE(PreparedDeals::Choose({}, {}));
    EXPECT_EQ(deals.at(0).BySeat().at(2),
              (std::vector<int>{ 10, 11, 12, 13, 14, 28, 29, 30, 31, 44, 45, 46, 47 }));
}
