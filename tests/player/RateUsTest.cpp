#include "MainSceneTest.h"

#include "look/InputField.h"
#include "platform/Clock.h"
#include "player/rating/RateUsHelper.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

class RateUsTest : public MainSceneTest {};

TEST_F(RateUsTest, AsksEveryFiveDaysUntilTheStarsAreGiven)
{
    Start();
    const auto rating = RateUsHelper::Instance;
    const auto isAsked = [&] {
        rating->CheckRatingPanel();
        rating->ShowRatingPanel(false);
        const bool shown = rating->rateUsPanel->ActiveSelf();
        if (shown)
            rating->OnClickSkip();
        return shown;
    };
    EXPECT_TRUE(isAsked());
    Clock::Set(Clock::Now().addDays(4));
    EXPECT_FALSE(isAsked());
    Clock::Set(Clock::Now().addDays(2));
    EXPECT_TRUE(isAsked());

    rating->OpenRatingPanel();
    rating->stars = 3;
    rating->OnClickConfirmBtn();
    rating->messageInputField->SetText(u"short"_s);
    server.TakeAsked();
    rating->OnClickGetHelpBtn();
    Settle();
    EXPECT_EQ(server.TakeAsked(), QStringList());
    rating->OpenRatingPanel();
    rating->OnClickConfirmBtn();
    EXPECT_EQ(rating->RateStatus, 1);
    Clock::Set(Clock::Now().addDays(9));
    EXPECT_FALSE(isAsked());
}
