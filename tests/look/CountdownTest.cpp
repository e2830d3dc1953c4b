#include "GameTest.h"

#include "look/Countdown.h"

class CountdownTest : public GameTest {};

TEST_F(CountdownTest, SignalsItsEndOnce)
{
    const auto countdown = Add<Countdown>();
    int over = 0;
    countdown->On(countdown, &Countdown::Over, [&] { ++over; });
    countdown->Start(61);
    EXPECT_EQ(countdown->Text(), "01m:01");
    Pass(2.5);
    EXPECT_EQ(countdown->Text(), "00m:59");
    EXPECT_EQ(over, 0);
    Pass(60);
    EXPECT_EQ(countdown->Text(), "00m:00");
    EXPECT_EQ(over, 1);
}
