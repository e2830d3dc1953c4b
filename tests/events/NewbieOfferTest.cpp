#include "MainSceneTest.h"

#include "core/store/StoredDate.h"
#include "events/NewbieOfferManager.h"
#include "localserver/Events.h"
#include "platform/Clock.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"

using namespace Qt::StringLiterals;

class NewbieOfferTest : public MainSceneTest {
protected:
    void Begin(int level, int daysAgo)
    {
        Start();
        Preferences::SetInt(u"level"_s, level);
        const QDateTime registered = Clock::Now().toUTC().addDays(-daysAgo);
        Preferences::SetText(u"register_date"_s, StoredDate::ToText(registered));
        Load<UIManager>(u"MainGame"_s);
        manager = GameManager::instance;
        Step(3);
        Settle();
        offer = NewbieOfferManager::instance;
    }

    Ref<NewbieOfferManager> offer;
};

TEST_F(NewbieOfferTest, APackIsSoldOnceAtAReducedPrice)
{
    Begin(5, 2);
    EXPECT_TRUE(offer->open);
    EXPECT_EQ(ShopManager::GetPrice(u"newbie_medium"_s), 49000);
    offer->OnClickWelcomeOfferBtn();
    EXPECT_EQ(offer->cards.at(1)->discount, 76); // 49,000 instead of 198,000
    const int coins = manager->Coin;
    Server::Publish(Server::ItemPaid{ Mine().id, u"newbie_medium"_s, {} });
    ShopManager::instance->ShopGiveItems(u"newbie_medium"_s, 49000, u"token"_s, ItemType::NewbieOffer);
    EXPECT_GE(manager->Coin, coins + 30000);
    EXPECT_TRUE(ShopManager::instance->FindClothing(ShopItemType::Avatar, 19)->selected);
    EXPECT_FALSE(offer->open);
    Settle();
    EXPECT_TRUE(VipManager::VIP());
    Start();
    Settle();
    EXPECT_FALSE(NewbieOfferManager::instance->open);
}

TEST_F(NewbieOfferTest, OnlyNewcomersSeeIt)
{
    Begin(4, 2);
    EXPECT_FALSE(offer->open);
    Begin(5, 15);
    EXPECT_FALSE(offer->open);
}
