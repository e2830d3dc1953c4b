#include "MainSceneTest.h"

#include "events/piggy/PiggyBankManager.h"
#include "platform/Clock.h"
#include "platform/services/OpenUrl.h"
#include "shop/ShopManager.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class PiggyBankTest : public MainSceneTest {
protected:
    void Begin(const QDateTime &now)
    {
        Clock::Set(now);
        Start();
        bank = PiggyBankManager::instance;
    }

    // A two-week period starts here.
    const QDateTime begin = QDateTime::fromSecsSinceEpoch(1480LL * 14 * 24 * 3600 + 3600, Qt::UTC);
    Ref<PiggyBankManager> bank;
};

TEST_F(PiggyBankTest, ItFillsUpAndOpensOnce)
{
    Preferences::SetInt(u"level"_s, 10);
    Begin(begin);
    ASSERT_TRUE(bank->open);
    bank->AddTicketToBank(33, 15);
    EXPECT_EQ(bank->CurrentPiggyBankTicket, 4);
    bank->AddTicketToBank(1310, 20);
    bank->OpenPiggyBankPanel();
    EXPECT_EQ(bank->tickets, 0);
    Pass(4);
    EXPECT_EQ(bank->tickets, 266); // counted up on screen
    EXPECT_TRUE(bank->marks.at(1)->current);
    EXPECT_EQ(bank->missing, 234);
    EXPECT_EQ(bank->CalculatePiggyTicket(2000, 20), 234) << "no more fits in";

    const int tickets = manager->Ticket;
    ShopManager::instance->ShopGiveItems(u"piggy_medium"_s, 39000, u"token"_s, ItemType::PiggyBank);
    EXPECT_EQ(manager->Ticket, tickets + 250);
    EXPECT_FALSE(bank->open);
    EXPECT_EQ(bank->CalculatePiggyTicket(100, 20), 0);
    Settle();
    Begin(begin.addDays(5));
    EXPECT_FALSE(bank->open);
    Begin(begin.addDays(12)); // between two banks
    EXPECT_FALSE(bank->open);
    Begin(begin.addDays(14));
    EXPECT_TRUE(bank->open);
}

TEST_F(PiggyBankTest, ABankBoughtBeforeTheServerTimeIsKnownStaysClosed)
{
    Preferences::SetInt(u"level"_s, 10);
    server.RespondWith(u"serverTime"_s, 503);
    Begin(begin);
    EXPECT_FALSE(bank->open);
    server.RespondWith(u"serverTime"_s, 503);
    ShopManager::instance->ShopGiveItems(u"piggy_medium"_s, 39000, u"token"_s, ItemType::PiggyBank);
    Settle();
    Pass(25); // until it is asked again
    Settle();
    Step(2);
    EXPECT_FALSE(bank->open);
    TakeLog();
}

TEST_F(PiggyBankTest, TheNextBankStartsEmpty)
{
    Preferences::SetInt(u"level"_s, 10);
    Begin(begin);
    bank->AddTicketToBank(10000, 20);
    EXPECT_EQ(bank->CurrentPiggyBankTicket, bank->MaxPiggyBankTicket());
    Begin(begin.addDays(11).addSecs(-3605)); // the last seconds of the bank
    bank->OpenPiggyBankPanel();
    Pass(7);
    EXPECT_FALSE(bank->open);
    EXPECT_TRUE(ui->mainMenu->ActiveSelf());
    Begin(begin.addDays(14));
    EXPECT_EQ(bank->CurrentPiggyBankTicket, 0);
    Preferences::SetInt(u"level"_s, 9);
    Begin(begin.addDays(15));
    EXPECT_FALSE(bank->open);
}

TEST_F(PiggyBankTest, ALatePaymentDoesntAffectTheNextBank)
{
    Preferences::SetInt(u"level"_s, 10);
    OpenUrl::opener = [](const QUrl &) { return false; };
    const auto choose = [this] {
        bank->AddTicketToBank(1310, 20);
        bank->OnClickBuyButton();
        Settle();
        Step(3);
    };
    const auto pay = [](const QString &token) {
        ShopManager::instance->ShopGiveItems(u"piggy_medium"_s, 39000, token, ItemType::PiggyBank);
    };
    Begin(begin);
    choose();
    Begin(begin.addDays(14));
    const int tickets = manager->Ticket;
    pay(u"the last"_s);
    EXPECT_EQ(manager->Ticket, tickets + 250);
    EXPECT_TRUE(bank->open);
    choose();
    pay(u"this"_s);
    EXPECT_FALSE(bank->open);
    OpenUrl::opener = nullptr;
}
