#include "hokm/deals/DuelDeal.h"
#include "look/Label.h"
#include "platform/Random.h"
#include "table/Dealer.h"
#include "table/TableTest.h"

#include <numeric>

// Receives the player's wishes, and decides later.
class Room : public HokmHelper {
public:
    Ref<CardHelper> asked;
    void PlayCard(const Ref<CardHelper> &playedCard) override
    {
        asked = playedCard;
        asked->freeze = true;
    }
    void Stop() override {}
};

// Tests the table with decisions made elsewhere, here in a duel, which the offline game doesn't have.
class DuelTest : public TableTest {
protected:
    void Deal()
    {
        std::vector<int> deck(DeckSize);
        std::iota(deck.begin(), deck.end(), 0);
        Random::Shuffle(deck);
        const auto hands = std::make_shared<KnownDeal>(HandsOf(deck, *game, game->hakemNum));
        Dealer::Instance->StartTask(Dealer::Instance->GiveFirstCards(hands, game->hakemNum));
        Pass(3);
        game->ChooseHokm(KhalType::Pik);
        game->ChooseHokm(KhalType::Khesht);
        EXPECT_EQ(game->hokm, KhalType::Khesht) << "the room decides";
        Choose(DuelDeal(deck));
        game->BeginPlay();
    }

    void Choose(DuelDeal deal)
    {
        for (const int seat : { 0, 2 }) {
            while (deal.NeedRemoveCards(*game, seat) > 0) {
                const int card = HokmAi::ChooseRemoveCard(game->seats[seat].cards, game->hokm).index;
                deal.RemoveCard(*game, seat, card);
                game->ReturnToDeck(game->Card(card));
            }
        }
        while (!deal.Pair().empty()) {
            const int seat = deal.Chooser(*game), card = deal.Pair()[0];
            deal.ChooseCard(*game, seat, card);
            game->hokmUIHelper->GiveCard(seat, game->Card(card), false);
        }
    }

    void PlayTrick()
    {
        do {
            const int seat = game->activePlayer;
            ASSERT_GT(game->PutCard(seat, HokmAi(*game).ChooseCard().index), PlayKind::Refused);
            EXPECT_EQ(game->hokmUIHelper->players[seat]->hand->Cards().size(),
                      game->seats[seat].cards.size());
        } while (!game->ChangeTurn(game->NextPlayer()));
        EXPECT_EQ(game->hokmUIHelper->TrickCards().size(), 2u);
        const int winner = game->Holder();
        game->StartTask(game->TakeTrick());
        Pass(2);
        game->ChangeTurn(winner);
    }
};

TEST_F(DuelTest, TwoPlayersPlayAHandOnTheSameTable)
{
    Open();
    game->SetPlayersCount(2);
    game->InitRound();
    Deal();
    game->ChangeTurn(0);
    Pass(1);
    const auto room = SceneObject::Create<Room>(game);
    game->leader = room;
    const auto card = game->hokmUIHelper->players[0]->hand->Cards().back();
    Touch(card);
    Touch(card);
    Pass(1);
    ASSERT_EQ(room->asked, card);
    EXPECT_TRUE(card->FindAncestor<Player>()) << "until the room has decided";
    EXPECT_EQ(game->PutCard(0, card->index), PlayKind::Lead);
    game->ChangeTurn(game->NextPlayer());
    Pass(2);
    EXPECT_FALSE(card->IsMoving()) << "it has arrived on the table";
    while (!game->HandIsOver())
        ASSERT_NO_FATAL_FAILURE(PlayTrick());
    const HandScore score = game->ScoreHand();
    game->StartTask(game->TakeHand(score));
    Pass(4);
    const auto &shown =
        score.team == "A" ? game->hokmUIHelper->mainScoreATxt : game->hokmUIHelper->mainScoreBTxt;
    EXPECT_EQ(shown->Text(), QString::number(score.points));

    game->EndGame(false);
    StartGame();
    EXPECT_EQ(game->seats[1].cards.size(), 13u) << "the next game is for four again";
}
