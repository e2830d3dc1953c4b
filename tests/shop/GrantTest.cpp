#include "MainSceneTest.h"

#include "core/records/PurchasePayloads.h"
#include "localserver/Events.h"
#include "shop/GamePrice.h"
#include "shop/GiftUtil.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

class GrantTest : public MainSceneTest {
protected:
    int DaysOfVip()
    {
        Settle();
        return Server::Subscription::Of(Mine().id, u"vip"_s).Days();
    }
    // Simulates a payment that the server has verified.
    void Pay(const QString &item) { Server::Publish(Server::ItemPaid{ Mine().id, item, {} }); }
};

TEST_F(GrantTest, AllPartsOfARewardAreGivenAndShown)
{
    Start();
    const int coins = manager->Coin, lucky = manager->Lucky;
    const auto reward = GiftUtil::ReadReward({ { "lucky", 5 },
                                               { "coin", "500" },
                                               { "ticket", 0 },
                                               { "avatar", 12 },
                                               { "border", 2 },
                                               { "new", 1 } });
    GiftUtil::GrantAndShow(reward, { .resource = u"giftReward"_s });
    EXPECT_EQ(manager->Coin, coins + 500);
    EXPECT_EQ(manager->Lucky, lucky + 5);
    EXPECT_TRUE(ShopManager::instance->FindClothing(ShopItemType::Avatar, 12)->selected);
    EXPECT_EQ(int(ShopManager::instance->BorderShopPackSelectIndex), 2);
    EXPECT_TRUE(GiftPanelUIHelper::instance->giftPanelObj->ActiveSelf());
    EXPECT_TRUE(GiftUtil::Grant(GiftRewardType::border, 77, {}).empty()); // there is no such border
}

TEST_F(GrantTest, TheNextStepAfterAGiftAlsoFollowsTheGoldenWheel)
{
    Start();
    const int coins = manager->Coin;
    int followed = 0;
    GiftUtil::GrantAndShow({ { u"coin"_s, u"100"_s }, { u"gold_spin"_s, u"1"_s } }, {},
                           GiftUtil::Congratulations(), [&] { ++followed; });
    EXPECT_EQ(manager->Coin, coins + 100);
    EXPECT_EQ(followed, 1);
    EXPECT_FALSE(GiftPanelUIHelper::instance->IsShowing());
}

TEST_F(GrantTest, UnknownRewardsAreKeptForALaterVersion)
{
    Start();
    GiftUtil::Grant({ { u"avatar"_s, u"900"_s }, { u"sticker_pack"_s, u"4"_s } }, {});
    StickerPurchasePayloadData paid;
    paid.PackId = 905;
    ShopManager::instance->ShopGiveItems(u"sticker_rare"_s, 29000, u"token"_s, ItemType::Sticker, &paid);
    ShopManager::instance->SaveShopData();
    const auto stored = nlohmann::json::parse(Preferences::Text(u"shop_info"_s).toStdString());
    EXPECT_EQ(stored["AB"].back(), 900);
    EXPECT_EQ(stored["SPB"], nlohmann::json::array({ 4, 905 }));
}

TEST_F(GrantTest, RewardsFromTheServerAreRequestedUntilItAnswers)
{
    Start();
    const auto asked = [&] {
        Settle();
        const auto all = server.TakeRequested();
        return all.count(u"apply_souvenor"_s) + 10 * all.count(u"action_create_diamond"_s);
    };
    asked();
    server.RespondWith(u"apply_souvenor"_s, 503);
    GiftUtil::Grant({ { u"souvenir"_s, u"3_anonymous"_s }, { u"diamond"_s, u"5"_s } },
                    { .giver = u"a friend; of mine"_s });
    EXPECT_GE(asked(), 11u);
    Start(); // not asked again after a restart
    EXPECT_EQ(asked(), 11u);
    Start();
    EXPECT_EQ(asked(), 10u);
    TakeLog();
}

TEST_F(GrantTest, ARepeatedPurchaseIsDeliveredOnce)
{
    Start();
    const int coins = manager->Coin;
    server.TakeRequested();
    for (int told = 0; told < 2; ++told) {
        ShopManager::instance->ShopGiveItems(u"coin_small"_s, 29000, u"token"_s, ItemType::Coin);
        Step(2);
        Settle();
        EXPECT_TRUE(server.TakeRequested().contains(u"buy"_s)); // in case the first report was lost
    }
    EXPECT_EQ(manager->Coin, coins + 5000);
    EXPECT_EQ(int(ShopManager::instance->PurchaseCount), 1);
}

TEST_F(GrantTest, APaymentForAnUnknownItemIsRecorded)
{
    Start();
    server.TakeRequested();
    ShopManager::instance->ShopGiveItems(u"no such pack"_s, 1000, u"token"_s, ItemType::Coin);
    Step(2);
    Settle();
    EXPECT_TRUE(server.TakeRequested().contains(u"buy"_s));
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(GrantTest, VipRequiresAClaim)
{
    Start();
    VipManager::ActivateVip(30, VipType::Plus, true, false);
    EXPECT_EQ(DaysOfVip(), 0);
    EXPECT_FALSE(VipManager::VIP());

    Pay(u"vip_plus_30"_s);
    ShopPanel::instance->LookAtVip(true);
    ShopManager::instance->ShopGiveItems(u"vip_plus_30"_s, 90000, u"token"_s, ItemType::VIP);
    EXPECT_FALSE(ShopPanel::instance->vipPanel->ActiveSelf()); // otherwise he could pay again
    EXPECT_EQ(DaysOfVip(), 30);
    EXPECT_TRUE(VipManager::VIP());
    VipManager::ActivateVip(30, VipType::Plus, true, false); // a second request gives nothing
    EXPECT_EQ(DaysOfVip(), 30);
    TakeLog();
}

TEST_F(GrantTest, EachGoldenSpinGivesItsDaysOfVip)
{
    Start();
    for (const int days : { 7, 14, 21 }) {
        Pay(u"gold_spin"_s);
        VipManager::ActivateVip(7, VipType::Plus, true, true);
        EXPECT_EQ(DaysOfVip(), days);
    }
}

TEST_F(GrantTest, APriceIsConfirmedAndPaidOnce)
{
    Start();
    int bought = 0;
    const auto ask = [&](const GamePrice &price, bool answer) {
        price.AskToPay({ u"?"_s, u"؟"_s }, u"Thing"_s, [&] { ++bought; });
        PopupManager::instance->OnSubmit(answer);
    };
    manager->Coin = 100;
    manager->Ticket = 50;
    ask({ 60, false }, false);
    EXPECT_EQ(manager->Coin, 100);
    ask({ 60, false }, true);
    EXPECT_EQ(manager->Coin, 40);
    ask({ 60, false }, true); // too few
    manager->TicketBlock = 20;
    ask({ 40, true }, true); // some are reserved for an auction
    EXPECT_EQ(bought, 1);
    ask({ 30, true }, true);
    EXPECT_EQ(manager->Ticket, 20);
    EXPECT_EQ(bought, 2);
}
