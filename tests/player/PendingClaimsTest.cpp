#include "MainSceneTest.h"

using namespace Qt::StringLiterals;

class PendingClaimsTest : public MainSceneTest {};

TEST_F(PendingClaimsTest, DamagedClaimsAreRefusedAndDontDisturbTheStart)
{
    const char *lists[] = { "owed_avatars",
                            "owed_challenge_steps",
                            "owed_diamonds",
                            "owed_donations",
                            "owed_gift_souvenirs",
                            "owed_presents",
                            "owed_profile_visitor",
                            "owed_souvenirs",
                            "owed_verification",
                            "owed_tournament_points",
                            "owed_vip",
                            "sold_borders" };
    Start();
    const int tickets = manager->Ticket;
    ChangeMine([](Server::Account &mine) { mine.phone = u"09120000000"_s; }); // or some wait for it
    for (const char *list : lists)
        Preferences::SetText(QString::fromLatin1(list), u"x; ;y 1"_s);
    Start();
    for (const char *list : lists)
        EXPECT_EQ(Preferences::Text(QString::fromLatin1(list)), QString()) << list;
    EXPECT_EQ(manager->Ticket, tickets);
    EXPECT_EQ(TakeLog().filter(u"The start of"_s), QStringList());
}
