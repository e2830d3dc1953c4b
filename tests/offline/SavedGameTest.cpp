#include "table/TableTest.h"

#include "offline/OfflineHokmUISyncingManager.h"
#include "offline/OfflineRoomManager.h"
#include "offline/OfflineUIHelper.h"
#include "platform/ui/BackKey.h"
#include "shell/main/GameManager.h"

using namespace Qt::StringLiterals;

// A game that the player left, or that was killed.
class SavedGameTest : public TableTest {
protected:
    struct Cut {
        OfflineRoomMetaData header;
        OfflineRoomRoundData round;
        QString table;
    };

    // Everything that affects how the game continues.
    QString Table() const
    {
        const auto cards = [](const std::vector<PlayingCard> &list) {
            QString text;
            for (const PlayingCard &card : list)
                text += u" %1/%2"_s.arg(card.index).arg(card.playerIndex);
            return text;
        };
        const auto suits = [](const std::set<KhalType> &list) {
            QString text;
            for (const KhalType suit : list)
                text += NameOf(suit).at(0);
            return text;
        };
        QString text = u"%1 %2:%3 %4:%5 hakem %6 turn %7 of %8, any %9\n"_s.arg(NameOf(game->hokm))
                           .arg(game->mainScoreA)
                           .arg(game->mainScoreB)
                           .arg(game->roundScoreA)
                           .arg(game->roundScoreB)
                           .arg(game->hakemNum)
                           .arg(game->turnNum)
                           .arg(game->activePlayer)
                           .arg(game->breakHokm);
        text += cards(game->tableCards) + u" |"_s + cards(game->tableHokmCards) + u" |"_s +
                cards(game->tableSkipCards) + u" |"_s + cards(game->playedCards);
        for (const HokmSeat &seat : game->seats) {
            text += u"\n%1 %2 %3 %4%5%6 %7/%8/%9:"_s.arg(seat.index)
                        .arg(seat.name, seat.teamName)
                        .arg(seat.isBot)
                        .arg(seat.isMyTurn)
                        .arg(seat.needHokm)
                        .arg(suits(seat.friendSkipKhal), suits(seat.friendBreakKhal),
                             suits(seat.opponentBreakKhal));
            auto held = seat.cards;
            if (seat.index == 0)
                std::ranges::sort(held, {}, &PlayingCard::index); // his own may still be being sorted
            for (const PlayingCard &card : held)
                text += u" %1"_s.arg(card.index);
        }
        return text;
    }

    // The saved game before each card of a hand.
    std::vector<Cut> PlayHand()
    {
        std::vector<Cut> cuts;
        PlayUntil([&] {
            const bool waits = game->gameOn && game->seats.at(game->activePlayer).isMyTurn;
            if (waits && game->playedCards.size() == cuts.size())
                cuts.push_back({ OfflineRoomManager::GetRoomMetaData().value(),
                                 OfflineRoomManager::GetRoomRoundData().value(), Table() });
            return !game->gameOn;
        });
        return cuts;
    }

    void Leave(const Cut &cut)
    {
        game->EndGame(false);
        OfflineRoomManager::SetRoomMetaData(cut.header);
        OfflineRoomManager::SetRoomRoundData(cut.round);
        OfflineRoomManager::SetRejoinGameMode(3);
    }

    void ComeBack()
    {
        ASSERT_TRUE(Press("Play"));
        ASSERT_TRUE(Press("Continue"));
        for (int frames = 0; !OfflineHokmUISyncingManager::Instance->IsSynced(); ++frames) {
            ASSERT_LT(frames, 90) << "within a moment";
            Step();
        }
    }
};

TEST_F(SavedGameTest, AGameCanBeResumedAtEveryPlay)
{
    Open();
    StartGame();
    const std::vector<Cut> cuts = PlayHand();
    ASSERT_GE(cuts.size(), 28u);
    const int coins = GameManager::instance->Coin, losses = GameManager::instance->LoseCount;
    for (size_t i = 0; i < cuts.size(); ++i) {
        Leave(cuts[i]);
        if (i % 12 == 5)
            Open(); // after a restart
        ComeBack();
        EXPECT_EQ(Table().toStdString(), cuts[i].table.toStdString()) << i << " cards were played";
    }
    EXPECT_EQ(GameManager::instance->Coin, coins) << "the entry fee isn't paid again";
    EXPECT_EQ(GameManager::instance->LoseCount, losses);
    ASSERT_TRUE(PlayUntil([&] { return ShowsResult(); })) << "the game can be finished";
    EXPECT_EQ(OfflineRoomManager::RejoinGameMode(), 0);
}

TEST_F(SavedGameTest, AFinishedHandIsScoredAfterARestart)
{
    Open();
    StartGame();
    ASSERT_TRUE(PlayUntil([&] {
        const int tricks = game->TeamWinner() == u"A"_s ? game->roundScoreA : game->roundScoreB;
        return tricks == 6 && int(game->playedCards.size()) == 4 * game->SumRound() + 4;
    }));
    Open(); // restarted with the last card on the table
    ComeBack();
    BackKey::Press();
    Step();
    EXPECT_TRUE(OfflineUIHelper::Instance->leaveWarningTitleCanRejoin->ActiveInScene());
    Pass(6);
    EXPECT_GT(game->mainScoreA + game->mainScoreB, 0);
}

TEST_F(SavedGameTest, InvalidSavesAreDropped)
{
    Open();
    StartGame();
    ASSERT_TRUE(PlayUntil([&] { return game->playedCards.size() == 9; }));
    const auto header = OfflineRoomManager::GetRoomMetaData().value();
    const auto round = OfflineRoomManager::GetRoomRoundData().value();
    game->EndGame(false);

    using Change = void (*)(OfflineRoomMetaData &, OfflineRoomRoundData &);
    const std::pair<const char *, Change> cases[] = {
        { "a map that is gone", [](auto &head, auto &) { head.RoomName = u"atlantis"_s; } },
        { "another kind of game", [](auto &head, auto &) { head.RoomType = MapType::Duel; } },
        { "a player that isn't there", [](auto &head, auto &) { head.PlayerIndexes.at(1) = 99; } },
        { "too few players", [](auto &head, auto &) { head.PlayerIndexes.pop_back(); } },
        { "a card twice",
          [](auto &, auto &hand) {
              hand.ShuffledCards[0].CardsIndexes[0] = hand.ShuffledCards[1].CardsIndexes[0];
          } },
        { "a seat too few", [](auto &, auto &hand) { hand.ShuffledCards.pop_back(); } },
        { "uneven hands",
          [](auto &, auto &hand) {
              std::swap(hand.ShuffledCards[0].CardsIndexes, hand.ShuffledCards[1].RndAis);
          } },
        { "a fifth seat's hakem", [](auto &, auto &hand) { hand.HakemPlayerIndex = 4; } },
        { "no trumps", [](auto &, auto &hand) { hand.KhalType = KhalType::WaitingForHokm; } },
        { "a game that is over", [](auto &, auto &hand) { hand.TeamBSetScore = 2; } },
    };
    for (const auto &[name, change] : cases) {
        auto head = header;
        auto hand = round;
        change(head, hand);
        OfflineRoomManager::SetRoomMetaData(head);
        OfflineRoomManager::SetRoomRoundData(hand);
        OfflineRoomManager::SetRejoinGameMode(3);
        ASSERT_TRUE(Press(u"Play"_s));
        EXPECT_FALSE(Find(u"Continue"_s)) << name;
        EXPECT_FALSE(OfflineRoomManager::GetRoomRoundData()) << name;
        ui->OpenPanel(ui->mainMenu);
    }

    // Such a card is only noticed when it is played.
    for (const int card : { -1, 52, round.PlayCards[0].CardIndex }) {
        auto hand = round;
        hand.PlayCards[5].CardIndex = card;
        OfflineRoomManager::SetRoomMetaData(header);
        OfflineRoomManager::SetRoomRoundData(hand);
        OfflineRoomManager::SetRejoinGameMode(3);
        ASSERT_NO_FATAL_FAILURE(ComeBack());
        EXPECT_TRUE(ui->mainMenu->ActiveInScene()) << card;
        EXPECT_EQ(OfflineRoomManager::RejoinGameMode(), 0);
        EXPECT_EQ(TakeLog().size(), 1);
    }
}
