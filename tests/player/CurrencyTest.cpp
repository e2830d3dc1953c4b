#include "MainSceneTest.h"

#include "core/config/AppData.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "platform/Scenes.h"
#include "player/CoinMove.h"

using namespace Qt::StringLiterals;

class CurrencyTest : public MainSceneTest {
protected:
    CurrencyTest() { Start(); }

    int Kept(const char *key) { return Preferences::Int(QLatin1StringView(key)); }
    int done = 0;
    GameManager::Action onDone = [this] { ++done; };
};

TEST_F(CurrencyTest, ANewPlayerEarnsAndSpends)
{
    EXPECT_EQ(manager->Coin, 5000);
    EXPECT_EQ(manager->Ticket, 500);
    EXPECT_EQ(manager->Level, 1);
    EXPECT_EQ(manager->Lucky, 20);

    manager->IncreaseCoin(250, u"Spin"_s, false, false, true, false, onDone);
    EXPECT_EQ(manager->Coin, 5250); // added at once, counted up on screen
    EXPECT_EQ(done, 0);
    Pass(5);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(ui->coin->Text(), u"5,250"_s);
    EXPECT_EQ(Kept("last_coin_get"), 250);
    EXPECT_EQ(Preferences::Text(u"coin_resource"_s), u"Spin"_s);

    manager->DecreaseCoin(5000, u"tehran"_s);
    EXPECT_EQ(ui->coin->Text(), u"250"_s);
    EXPECT_EQ(Kept("last_coin_pay"), 5000);
    EXPECT_EQ(Preferences::Text(u"coin_resource"_s), u"tehran"_s);
    manager->DecreaseCoin(INT_MAX, u"tehran"_s);
    EXPECT_EQ(manager->Coin, 0);

    // Only what a subscription adds: nothing without one, and then no delay either.
    manager->IncreaseCoin(100, u"offline"_s, true, true, true, false, onDone);
    EXPECT_EQ(manager->Coin, 0);
    EXPECT_EQ(done, 2);
    Preferences::SetInt(u"VIP"_s, 1);
    manager->IncreaseCoin(100, u"offline"_s, true, false, true, false);
    EXPECT_EQ(manager->Coin, 150);

    manager->Lucky = 0;
    manager->DecreaseLucky();
    EXPECT_EQ(manager->Lucky, 0);
}

TEST_F(CurrencyTest, BalancesAreCapped)
{
    const struct {
        Stored<int> GameManager::*balance;
        std::function<void(int)> earn;
        int cap, largest;
    } cases[] = {
        { &GameManager::Coin,
          [&](int value) { manager->IncreaseCoin(value, u"Shop"_s, false, false, true, false); }, 50'000'000,
          INT_MAX },
        { &GameManager::Ticket, [&](int value) { manager->IncreaseTicket(float(value), u"Shop"_s, true); },
          1'000'000, 500'000 },
        { &GameManager::Ticket, [&](int value) { manager->IncreaseTicketSilence(float(value), u"Shop"_s); },
          1'000'000, 500'000 },
        { &GameManager::TicketDonate, [&](int value) { manager->IncreaseTicketDonate(value, u"Shop"_s); },
          500'000, 100'000 },
        { &GameManager::CoinDonate, [&](int value) { manager->IncreaseCoinDonate(value, u"Shop"_s); },
          1'000'000, 100'000 },
    };
    for (const auto &[balance, earn, cap, largest] : cases) {
        SCOPED_TRACE(cap);
        GameManager &owner = *manager;
        owner.*balance = cap - 100;
        if (largest < INT_MAX) {
            earn(largest + 1);
            EXPECT_EQ(owner.*balance, cap - 100);
            EXPECT_TRUE(ui->errorText->en.value().startsWith(u"That's too many "_s));
        }
        earn(100);
        EXPECT_EQ(owner.*balance, cap);
        earn(largest);
        EXPECT_EQ(owner.*balance, cap);
    }
    AppData::Load(u"{\"max_total_coin\":\"7000\",\"max_total_ticket\":\"abc\"}"_s);
    manager->Coin = 6990;
    manager->IncreaseCoin(100, u"Shop"_s, false, false, true, false);
    EXPECT_EQ(manager->Coin, 7000);
    EXPECT_EQ(manager->MaxTotalTicket(), 1'000'000);
}

TEST_F(CurrencyTest, AnimatedTicketsAreCountedOnce)
{
    manager->IncreaseTicketSilence(5, u"online"_s);
    manager->IncreaseTicket(5, u"online"_s, false, onDone);
    Pass(5);
    EXPECT_EQ(manager->Ticket, 505);
    EXPECT_EQ(ui->ticket->Text(), u"505"_s);
    EXPECT_EQ(done, 1);
}

// Otherwise he would wait for minutes for his other rewards.
TEST_F(CurrencyTest, AGameWithoutTicketsAddsNone)
{
    manager->Ticket = 20'000;
    manager->IncreaseTicket(0, u"online"_s, false, onDone);
    Pass(5);
    EXPECT_EQ(done, 1);
}

TEST_F(CurrencyTest, APriceIsPaidFromTheAvailableBalance)
{
    const struct {
        int tickets, blocked, price;
        bool can;
    } cases[] = { { 15, 6, 10, false }, { 16, 6, 10, true },  { 10, 0, 10, true },
                  { 9, 0, 10, false },  { 50, -1, 1, false }, { 0, 0, 0, true } };
    for (const auto &[tickets, blocked, price, can] : cases) {
        SCOPED_TRACE(tickets);
        manager->Ticket = tickets;
        Preferences::SetInt(u"ticket_blocked"_s, blocked);
        EXPECT_EQ(manager->CheckCanPayTicketPrice(price, false), can);
    }
    EXPECT_TRUE(manager->CheckCanPayCoinPrice(5000, true));
    EXPECT_FALSE(ui->notEnoughMoney->ActiveSelf());
    EXPECT_FALSE(manager->CheckCanPayCoinPrice(5001, true));
    EXPECT_TRUE(ui->notEnoughMoney->ActiveSelf());
    EXPECT_EQ(ui->errorText->en.value(), u"You don't have enough coins"_s);
    EXPECT_FALSE(manager->CheckCanPayDonateCoinPrice(1));
    EXPECT_TRUE(manager->CheckCanPayDonateTicketPrice(0));
}

TEST_F(CurrencyTest, CupsCountFromALevelOn)
{
    manager->Level = 4;
    manager->IncreaseCup(10);
    EXPECT_EQ(manager->ScoreOnline, 0);
    manager->Level = 5;
    Preferences::SetInt(u"VIP"_s, 1);
    manager->IncreaseCup(10);
    EXPECT_EQ(manager->ScoreOnline, 15);
}

TEST_F(CurrencyTest, CoinsFlyOnlyWhenAGamePaysSome)
{
    manager->tableFee = 100;
    for (const int reward : { 0, 120 }) {
        done = 0;
        manager->tableReward = reward;
        manager->GetUiCup(u"offline"_s, u"offline"_s, 0, 0, false, true, false, false, onDone);
        size_t flying = 0;
        for (int frame = 0; frame < 1200 && !done; ++frame) {
            Step();
            flying = std::max(flying, Scenes::Stage().FindAll<CoinMove>().size());
        }
        EXPECT_EQ(done, 1);
        EXPECT_EQ(flying > 0, reward > 0) << reward;
    }
}

TEST_F(CurrencyTest, TheNextGameDoesntChangeTheLastReward)
{
    manager->tableExp = 40;
    manager->OweExp(manager->tableExp);
    manager->IncreaseCoin(20, u"offline"_s, false, false, true, true);
    manager->GetUiCup(u"offline"_s, u"offline"_s, 0, 0, false, true, false, false, onDone);
    Step();
    manager->tableExp = 90; // from the next table
    Pass(20);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(Kept("currentexp"), 40);
}
