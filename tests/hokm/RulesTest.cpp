#include "GameTest.h"

#include "hokm/ai/ComputerHand.h"
#include "hokm/ai/HokmAi.h"
#include "hokm/deals/DealSource.h"
#include "hokm/deals/DuelDeal.h"
#include "hokm/deals/HakemDraw.h"
#include "hokm/deals/PreparedDeals.h"
#include "platform/Random.h"

#include <QFile>

#include <numeric>

// Cards are written as suit and rank: "d14" is the ace of Del.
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

    // A table in the middle of a hand, with Del as the trump suit.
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

    static std::vector<int> Shuffled()
    {
        std::vector<int> deck(DeckSize);
        std::iota(deck.begin(), deck.end(), 0);
        Random::Shuffle(deck);
        return deck;
    }

    static void Give(HokmTable &table, const std::vector<int> &deck);
    static void DealHand(HokmTable &table);
    static void DealDuel(HokmTable &table);
    static void PlayHand(HokmTable &table);
};

TEST_F(RulesTest, RanksDependOnTheKindOfHand)
{
    EXPECT_EQ(Card("p13").GetValue(KhalType::Saras), Ace);
    EXPECT_EQ(Card("p14").GetValue(KhalType::Saras), 2);
    EXPECT_EQ(Card("p2").GetValue(KhalType::Naras), Ace);
    EXPECT_EQ(Card("p13").GetValue(KhalType::ANaras), 2);
    EXPECT_EQ(Card("p14").GetValue(KhalType::ANaras), Ace);
    EXPECT_EQ(Card("p7").GetValue(KhalType::ASaras), 7);
    EXPECT_EQ(Name(CardAt(51)), "k14");

    HokmTable table = Playing("p14 p13");
    table.hokm = KhalType::Saras;
    table.BeginPlay();
    table.Play(0, Card("p13"));
    EXPECT_EQ(table.tableCards.back().value, Ace) << "it's the highest of this hand";
}

TEST_F(RulesTest, EachPlayIsJudged)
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

TEST_F(RulesTest, RedAndBlackAlternateInAHand)
{
    const std::pair<const char *, const char *> hands[] = {
        { "k5 g2 p9 p3 d14 d4", "d4 d14 p3 p9 k5 g2" }, // already sorted
        { "k5 g2 d4", "d4 g2 k5" },
        { "g2 p9 d4", "p9 d4 g2" },
        { "g2 p9 k5", "p9 k5 g2" },
        { "p9 k5 d4", "d4 p9 k5" },
        { "k5 d4", "d4 k5" },
        { "", "" },
    };
    for (const auto &[dealt, held] : hands)
        EXPECT_EQ(InHandOrder(Cards(dealt)), Cards(held)) << held;
}

TEST_F(RulesTest, AKotCountsMoreAgainstTheHakem)
{
    struct Case {
        int a, b, hakem, points;
        const char *team;
        int players = 4;
    } cases[] = {
        { 7, 3, 0, 1, "A" }, { 7, 0, 2, 2, "A" },    { 7, 0, 1, 3, "A" },    { 0, 7, 3, 2, "B" },
        { 0, 7, 0, 3, "B" }, { 0, 7, 0, 3, "B", 2 }, { 7, 0, 2, 3, "A", 2 }, { 0, 7, 2, 2, "B", 2 }
    };
    for (const Case &each : cases) {
        HokmTable table;
        table.SetPlayersCount(each.players);
        table.roundScoreA = each.a;
        table.roundScoreB = each.b;
        table.hakemNum = each.hakem;
        const HandScore score = table.ScoreHand();
        EXPECT_EQ(score.team, each.team);
        EXPECT_EQ(score.points, each.points);
        EXPECT_EQ(table.mainScoreA + table.mainScoreB, each.points);
    }
}

TEST_F(RulesTest, ComputerPlayersDecideAsExpected)
{
    struct Case {
        const char *why, *hand, *table, *chosen;
        int turn;          // cards on the table
        bool ours = false; // our team is winning the trick
        int tricks = 0;    // won by each team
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
        EXPECT_EQ(Name(HokmAi(table).ChooseCard()), each.chosen) << each.why;
    }
    EXPECT_EQ(HokmAi::ChooseHokm(Cards("d3 d4 k5 k6 p7")), KhalType::Khesht);
    EXPECT_EQ(HokmAi::ChooseHokm(Cards("d3 d4 p5 p6 k7")), KhalType::Pik);
}

void RulesTest::DealHand(HokmTable &table)
{
    int luck = 2;
    BiasedDeal deal({ .rndDef = 3, .rndAi = 3, .difficulty = 2 }, luck);
    for (int number = 0; number < 13; ++number) {
        if (number == 5)
            table.hokm = HokmAi::ChooseHokm(table.seats.at(table.hakemNum).cards);
        for (HokmSeat &seat : table.seats)
            seat.cards.push_back(CardAt(deal.Next(table, seat.index, number).index));
    }
}

void RulesTest::Give(HokmTable &table, const std::vector<int> &deck)
{
    const auto hands = HandsOf(deck, table, table.hakemNum);
    for (HokmSeat &seat : table.seats) {
        for (const int card : hands[seat.index])
            seat.cards.push_back(CardAt(card));
    }
}

void RulesTest::DealDuel(HokmTable &table)
{
    const std::vector<int> deck = Shuffled();
    Give(table, deck);
    table.hokm = HokmAi::ChooseHokm(table.seats.at(table.hakemNum).cards);
    table.isHokmed = true;
    DuelDeal deal(deck);
    for (const int seat : { 0, 2 }) {
        const auto &cards = table.seats[seat].cards;
        while (deal.NeedRemoveCards(table, seat) > 0)
            ASSERT_TRUE(deal.RemoveCard(table, seat, HokmAi::ChooseRemoveCard(cards, table.hokm).index));
    }
    while (!deal.Pair().empty()) {
        const PlayingCard first = CardAt(deal.Pair()[0]), second = CardAt(deal.Pair()[1]);
        const auto seen = deal.IsLastPair() ? std::optional(second) : std::nullopt;
        const bool wants = HokmAi::WantCard(first, seen, table.hokm);
        ASSERT_TRUE(deal.ChooseCard(table, deal.Chooser(table), (wants ? first : second).index));
    }
    EXPECT_EQ(deal.Chooser(table), -1);
}

void RulesTest::PlayHand(HokmTable &table)
{
    const int players = table.PlayersCount();
    table.ClearHand();
    players == 4 ? DealHand(table) : DealDuel(table);
    std::set<int> held;
    for (const HokmSeat &seat : table.seats) {
        ASSERT_EQ(seat.cards.size(), seat.active ? 13u : 0u);
        for (const PlayingCard &card : seat.cards)
            held.insert(card.index);
    }
    ASSERT_EQ(held.size(), 13u * players);
    table.BeginPlay();
    table.PassTurn(table.hakemNum);
    while (!table.HandIsOver()) {
        const int seat = table.activePlayer;
        const PlayKind kind = table.Play(seat, HokmAi(table).ChooseCard());
        ASSERT_GT(kind, PlayKind::Refused) << "seat " << seat;
        if (!table.PassTurn(table.NextPlayer()))
            continue;
        // The highest trump wins, otherwise the highest card of the led suit.
        const auto trick = std::vector(table.playedCards.end() - players, table.playedCards.end());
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

TEST_F(RulesTest, ComputerPlayersFinishAHundredGamesInTeamsAndAsADuel)
{
    for (const int players : { 4, 2 }) {
        int hands = 0, wonByA = 0;
        for (quint32 seed = 1; seed <= 100; ++seed) {
            Random::Seed(seed);
            HokmTable table;
            table.SetPlayersCount(players);
            for (table.hakemNum = players == 4 ? int(seed % 4) : 0; !table.GameIsOver(); ++hands) {
                ASSERT_NO_FATAL_FAILURE(PlayHand(table)) << players << " players, seed " << seed;
                table.ScoreHand();
            }
            wonByA += table.mainScoreA >= 7;
        }
        EXPECT_GT(hands, 700);
        EXPECT_GT(wonByA, 20) << players;
        EXPECT_LT(wonByA, 95) << players;
    }
}

TEST_F(RulesTest, InADuelPlayersCanOnlyTakeTheirOwnCards)
{
    std::vector<int> deck(DeckSize);
    std::iota(deck.begin(), deck.end(), 0);
    HokmTable table;
    table.SetPlayersCount(2);
    table.hakemNum = 2;
    Give(table, deck); // the hakem gets cards 0 to 4
    DuelDeal deal(deck);
    EXPECT_FALSE(deal.RemoveCard(table, 2, 0)) << "no trump yet";
    table.isHokmed = true;
    struct Step {
        const char *why;
        bool chooses;
        int seat, card;
        bool accepted;
    } steps[] = {
        { "first they give cards away", true, 2, 10, false },
        { "the other's card", false, 0, 3, false },
        { "the hakem's first", false, 2, 0, true },
        { "again", false, 2, 0, false },
        { "his second", false, 2, 1, true },
        { "his third", false, 2, 2, true },
        { "no more", false, 2, 3, false },
        { "the other's first", false, 0, 5, true },
        { "the hakem has to wait for him", true, 2, 10, false },
        { "his second", false, 0, 6, true },
        { "no more", false, 0, 7, false },
        { "not his turn", true, 0, 10, false },
        { "of the next pair", true, 2, 12, false },
        { "the unseen card", true, 2, 11, true },
        { "what is out", true, 0, 10, false },
        { "the other's turn", true, 0, 12, true },
        { "nobody sits there", true, 1, 14, false },
    };
    for (const Step &step : steps)
        EXPECT_EQ(step.chooses ? deal.ChooseCard(table, step.seat, step.card)
                               : deal.RemoveCard(table, step.seat, step.card),
                  step.accepted)
            << step.why;
    EXPECT_EQ(table.seats[2].cards, (std::vector{ CardAt(3), CardAt(4), CardAt(11) }));
}

// In a room, the deck is dealt in rows: one column per player, in order of arrival.
TEST_F(RulesTest, TheFirstAceMakesTheHakem)
{
    using Drawn = std::vector<DrawnCard>;
    EXPECT_EQ(DrawHakem({ 12 }, { 0, 1, 2, 3 }), (Drawn{ { 0, 12 } }));
    EXPECT_EQ(DrawHakem({ 1, 2, 3, 4, 5, 6, 25, 7 }, { 0, 2, 1, 3 }),
              (Drawn{ { 0, 1 }, { 2, 3 }, { 1, 2 }, { 3, 4 }, { 0, 5 }, { 2, 25 } }));
    EXPECT_EQ(DrawHakem({ 1, 2, 3, 51 }, { 0, 1 }).back(), (DrawnCard{ 1, 51 }));
    EXPECT_THROW(DrawHakem({ 1, 2, 3 }, { 0, 1 }), std::out_of_range);
}

TEST_F(RulesTest, ABiasedDealWeakensAnOpponentAndHelpsALuckyPlayer)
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
    EXPECT_EQ(luck, 0) << "it is used up";
}

TEST_F(RulesTest, MapsChoosePreparedDealsByTheirKind)
{
    const PreparedDeals deals("10\n3 3x");
    ASSERT_EQ(deals.Count(), 4);
    std::map<int, int> chosen;
    for (int i = 0; i < 700; ++i) {
        EXPECT_GE(deals.Choose({ 3, 2 }), 2);
        EXPECT_EQ(deals.Choose({ 1 }), 0);
        ++chosen[deals.Choose({ 7 }).value()]; // a map without allowed kinds gets any
    }
    EXPECT_EQ(chosen.size(), 3u);
    EXPECT_FALSE(chosen.contains(1));
    EXPECT_GT(chosen[2], 2 * chosen[0]) << "the kind is the weight, too";
    EXPECT_FALSE(PreparedDeals("").Choose({}).has_value());

    std::vector<int> cards(DeckSize);
    std::iota(cards.begin(), cards.end(), 0);
    std::set<std::vector<int>> exchanged;
    for (int i = 0; i < 500; ++i) {
        const std::vector<int> deck = PreparedDeals::ExchangeSuits(cards);
        exchanged.insert(deck);
        for (const int card : cards) {
            EXPECT_EQ(CardAt(deck[card]).value, CardAt(card).value);
            EXPECT_EQ(CardAt(deck[card]).khal, CardAt(deck[card / 13 * 13]).khal);
        }
    }
    EXPECT_EQ(exchanged.size(), 24u);
    EXPECT_EQ(HandsOf(cards, HokmTable(), 0).at(2),
              (std::vector<int>{ 10, 11, 12, 13, 14, 28, 29, 30, 31, 44, 45, 46, 47 }));
}

// Fails if the shuffle has changed, or computer players so much that the deals must be classified again.
TEST_F(RulesTest, TheKindOfAPreparedDealPredictsItsWinner)
{
    QFile file(":/assets/config/deals.txt");
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const PreparedDeals deals(file.readAll());
    EXPECT_GE(deals.Count(), 5000);
    Random::Seed(1);
    std::array<int, 4> wonByA{};
    constexpr int Hands = 200;
    for (const int kind : { 1, 2, 3 }) {
        for (int hand = 0; hand < Hands; ++hand) {
            HokmTable table;
            table.hakemNum = hand % 4;
            KnownDeal deal(HandsOf(PreparedDeals::Deck(deals.Choose({ kind }).value()), table, 0));
            PlayComputerHand(table, deal);
            wonByA[kind] += table.ScoreHand().team == "A";
        }
    }
    EXPECT_LT(wonByA[1], Hands / 4);
    EXPECT_NEAR(wonByA[2], Hands / 2, Hands / 5);
    EXPECT_GT(wonByA[3], Hands * 3 / 4);
}
