#include "table/HandEnd.h"
#include "look/Caption.h"
#include "table/TableTest.h"

using namespace Qt::StringLiterals;

class HandEndTest : public TableTest {};

TEST_F(HandEndTest, ShowsTheWinnerOfAHand)
{
    Open();
    StartGame();
    game->leader->Stop();
    const auto view = game->hokmUIHelper;
    const struct {
        int ours, theirs;
        HandScore score;
        QString words;
        bool cheered;
    } hands[] = {
        { 7, 4, { u"A"_s, 1, Kot::None }, u"You won the hand!"_s, false },
        { 2, 7, { u"B"_s, 1, Kot::None }, u"They won the hand"_s, false },
        { 7, 0, { u"A"_s, 2, Kot::Kot }, u"Kot!"_s, true },
        { 0, 7, { u"B"_s, 3, Kot::HakemKot }, u"They made a kot"_s, false },
    };
    for (const auto &[ours, theirs, score, words, cheered] : hands) {
        SCOPED_TRACE(words.toStdString());
        game->roundScoreA = ours;
        game->roundScoreB = theirs;
        view->ShowWonTricks();
        game->StartTask(game->TakeHand(score));
        Pass(1);
        const auto moment = cheered ? view->kotMoment : view->handMoment;
        ASSERT_TRUE(moment->ActiveInScene());
        EXPECT_NE(view->kotMoment->ActiveSelf(), view->handMoment->ActiveSelf());
        EXPECT_EQ(moment->words->en.value(), words);
        Pass(3);
        EXPECT_FALSE(moment->ActiveSelf());
    }
}
