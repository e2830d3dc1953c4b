#include "GameTest.h"

#include "core/text/Fa.h"
#include "look/Language.h"
#include "look/Say.h"

class SayTest : public GameTest {
protected:
    ~SayTest() override { Language::SetFarsi(true); }
};

TEST_F(SayTest, FollowsTheLanguage)
{
    const auto say = Add<Say>();
    say->en = "First to 7";
    say->fa = "تا 7 دست";
    EXPECT_EQ(say->Text(), "تا ۷ دست");
    Language::SetFarsi(false);
    EXPECT_EQ(say->Text(), "First to 7");
}

TEST_F(SayTest, ShowsWhatTheGameGivesIt)
{
    const auto say = Add<Say>();
    const QString shaped = Fa::faConvert("سلام");
    say->SetText(shaped);
    Language::SetFarsi(false);
    EXPECT_EQ(say->Text(), shaped);
    EXPECT_EQ(say->SizeOf(shaped), say->SizeOf("سلام"));
}
