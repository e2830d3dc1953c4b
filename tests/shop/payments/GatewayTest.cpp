#include "MainSceneTest.h"

#include "core/records/PurchasePayloads.h"
#include "localserver/api/Payments.h"
#include "look/Say.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/services/AppEvents.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Web.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftCard.h"
#include "shop/payments/MarketProviderBehaviour.h"
#include "shop/payments/VexaPay.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Server::Payment;

// A purchase through the gateway, with a browser in which the player pays, refuses or goes away.
class GatewayTest : public MainSceneTest {
protected:
    GatewayTest()
    {
        OpenUrl::opener = [this](const QUrl &url) {
            page = url;
            return true;
        };
    }
    ~GatewayTest() override
    {
        OpenUrl::opener = nullptr;
        AppEvents::SetPlayerHere(true);
    }

    void Buy(const QString &product = u"coin_small"_s)
    {
        page.clear();
        before = manager->Coin;
        ShopManager::instance->BuyItem(product, ShopManager::GetBoughtItemType(product));
        ASSERT_TRUE(WaitUntil([&] { return !page.isEmpty(); }));
        EXPECT_TRUE(LoadingPanelHelper::instance->ActiveSelf());
    }

    // Presses a button of the gateway's page.
    void Choose(const QString &choice)
    {
        bool done = false;
        QUrl url = page;
        url.setQuery(u"choice="_s + choice);
        Web::Send({ .method = "POST", .url = url },
                  [&](const WebAnswer &answer) { done = answer.status == 200; });
        EXPECT_TRUE(WaitUntil([&] { return done; }));
    }

    // Back from the browser, until the game knows what has come of it.
    void ComeBack()
    {
        AppEvents::SetPlayerHere(true);
        EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
        Settle();
    }

    // A further run of the game, with what it has kept.
    int CoinsAfterNextStart()
    {
        SceneObject::Destroy(VexaPay::providers.at(MarketType::ZarinPal)->ParentObject());
        AppEvents::SetPlayerHere(true);
        Start();
        for (int question = 0; question < 4; ++question) { // each follows from the one before
            Settle();
            Step(3);
        }
        return manager->Coin - before;
    }

    Payment::State State() const
    {
        return Payment::State(Payment::With(page.path().section(u'/', -1))->state);
    }

    static constexpr int Bought = 5000;
    QUrl page;
    int before = 0;
};

TEST_F(GatewayTest, WhatIsPaidIsThePlayersAtOnceAndOnce)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    ComeBack();
    EXPECT_EQ(manager->Coin, before + Bought);
    EXPECT_EQ(State(), Payment::Delivered);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

TEST_F(GatewayTest, WithoutABrowserThePurchaseEndsAtOnce)
{
    Start();
    OpenUrl::opener = [](const QUrl &) { return false; };
    server.TakeAsked();
    ShopManager::instance->BuyItem(u"coin_small"_s, ItemType::Coin);
    Settle();
    EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
    EXPECT_FALSE(server.TakeAsked().contains(u"paymentVerify"_s));
}

TEST_F(GatewayTest, WhatOnlyALaterVersionSellsSaysSo)
{
    Start();
    ShopManager::instance->BuyItem(u"new"_s, ItemType::NewbieOffer, 0, 29000);
    Settle();
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    EXPECT_EQ(ui->errorText->en.value(), u"Product not available"_s);
    TakeLog();
}

TEST_F(GatewayTest, WhoeverRefusesOrGoesAwayPaysNothingAndHasNothing)
{
    Start();
    for (const auto &choice : { u"refuse"_s, QString() }) {
        Buy();
        if (!choice.isEmpty())
            Choose(choice);
        ComeBack();
        EXPECT_EQ(manager->Coin, before);
    }
    Choose(u"pay"_s); // he has left the page open, and changes his mind
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

// The browser stands beside the game.
TEST_F(GatewayTest, WhoeverComesBackTooEarlyHasHisGoodsOnceHeHasPaid)
{
    Start();
    Buy();
    ComeBack();
    AppEvents::SetPlayerHere(false);
    Choose(u"pay"_s);
    EXPECT_EQ(manager->Coin, before);
    AppEvents::SetPlayerHere(true);
    EXPECT_TRUE(WaitUntil([this] { return manager->Coin == before + Bought; }));
    Settle();
    EXPECT_EQ(State(), Payment::Delivered);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

TEST_F(GatewayTest, APaymentThatTheServerCantConfirmYetComesWithoutANewStart)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    server.Say(u"paymentVerify"_s, 503);
    ComeBack();
    EXPECT_EQ(manager->Coin, before);
    Pass(30);
    EXPECT_TRUE(WaitUntil([this] { return manager->Coin == before + Bought; }));
    EXPECT_TRUE(WaitUntil([this] { return State() == Payment::Delivered; })); // once they are on the disk
    TakeLog();
}

TEST_F(GatewayTest, WhatFindsNoRoomOnTheDiskIsntDeliveredYet)
{
    const QString full = folder.filePath(u"full"_s);
    Preferences::Open(full + u"/preferences.sqlite"_s);
    Start();
    Buy();
    Choose(u"pay"_s);
    ComeBack();
    EXPECT_EQ(manager->Coin, before + Bought);
    EXPECT_EQ(State(), Payment::Verified);
    QDir().mkpath(full);
    Pass(2);
    Settle();
    EXPECT_EQ(State(), Payment::Delivered);
    TakeLog();
}

TEST_F(GatewayTest, AGameThatIsKilledBeforeItsGoodsGivesThemNextTime)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

// The server has done what it was asked, and the game never heard of it.
TEST_F(GatewayTest, ALostAnswerCostsNothingAndGivesNothingTwice)
{
    Start();
    for (const auto &operation : { u"paymentVerify"_s, u"buy"_s }) {
        SCOPED_TRACE(operation.toStdString());
        Buy();
        Choose(u"pay"_s);
        server.Lose(operation, Trouble::Drop);
        ComeBack();
        EXPECT_EQ(CoinsAfterNextStart(), Bought);
        EXPECT_EQ(CoinsAfterNextStart(), Bought);
        EXPECT_EQ(State(), Payment::Delivered);
    }
    TakeLog();
}

TEST_F(GatewayTest, APaymentIsForOnePlayerAndOneThing)
{
    Start();
    Buy();
    const QString authority = page.path().section(u'/', -1);
    Choose(u"pay"_s);
    const OtherPlayer sara(u"sara"_s);
    EXPECT_EQ(sara.Ask(u"paymentVerify"_s, { { u"key"_s, authority } }), u"payment not find"_s);
    EXPECT_EQ(sara.Ask(u"get_uncompleted_purchases"_s), u"payment not find"_s);
    EXPECT_EQ(
        sara.Ask(u"payment_create"_s,
                 { { u"authority"_s, authority }, { u"sku"_s, u"coin_big"_s }, { u"amount"_s, u"29000"_s } }),
        u"invalid_payment"_s);
    ComeBack();
    EXPECT_EQ(manager->Coin, before + Bought);
}

// What the game says of a payment has to be true.
TEST_F(GatewayTest, ASumBuysOnlyWhatItCosts)
{
    Start();
    GiftCardPayloadData card;
    card.CoinValue = 5000; // 29000 Toman
    const QString cheap = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, card);
    card.VipValue = 30;
    const QString dear = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, card);
    const struct {
        QString item, payload, said;
        int amount = 29000;
    } cases[] = {
        { u"coin_small"_s, {}, {} },
        { u"coin_big"_s, {}, u"invalid_payment"_s },
        { u"coin_small"_s, {}, u"invalid_payment"_s, 28000 }, // the gateway knows of another sum
        { u"no such pack"_s, {}, u"invalid_payment"_s },
        { u"phrases_brave"_s, {}, {} },
        { u"gift_card"_s, cheap, {} },
        { u"gift_card"_s, dear, u"invalid_payment"_s },
        { u"gift_card"_s, u"no payload"_s, u"invalid_payment"_s },
        { u"coin_small"_s, QString(5000, u'x'), u"invalid_payment"_s },
    };
    const OtherPlayer sara(u"sara"_s);
    int number = 0;
    for (const auto &[item, payload, said, amount] : cases) {
        SCOPED_TRACE(item.toStdString());
        const QString token = u"A%1"_s.arg(++number);
        Server::Database::Run("INSERT INTO payments (token, amount, state) VALUES (?, 29000, 0)", token);
        EXPECT_EQ(sara.Ask(u"payment_create"_s, { { u"authority"_s, token },
                                                  { u"sku"_s, item },
                                                  { u"payload"_s, payload },
                                                  { u"amount"_s, QString::number(amount) } }),
                  said);
    }
}

// Bought from a profile: whatever happens to the game, the code goes to that player.
TEST_F(GatewayTest, AGiftCardReachesItsPlayerThoughTheGameWasKilled)
{
    Start();
    const OtherPlayer sara(u"sara"_s);
    const auto card = GiftCard::Instance;
    card->OpenFor(sara.id, {}, {});
    card->SetCount(GiftCard::coin, 50'000);
    card->Buy();
    ASSERT_TRUE(WaitUntil([&] { return !page.isEmpty(); }));
    Choose(u"pay"_s);
    CoinsAfterNextStart();
    const auto sent = [&] {
        return Server::Database::All<QString>("SELECT gift FROM letters WHERE player = ?", sara.id);
    };
    ASSERT_TRUE(WaitUntil([&] { return !sent().empty(); }));
    EXPECT_TRUE(sara.Ask(u"gift"_s, { { u"gift_id"_s, sent().front() } }).contains(u"50000"_s));
    CoinsAfterNextStart();
    EXPECT_EQ(sent().size(), 1u);
    EXPECT_EQ(GiftCard::Instance->lastCode.value(), QString());
}

// Days of VIP are the server's to give: they are his, too, when the game is killed before it could ask for
// them.
TEST_F(GatewayTest, DaysOfVipOutliveTheGameThatHasPaidForThem)
{
    Start();
    for (const Trouble trouble : { Trouble::None, Trouble::Drop }) {
        Buy(u"vip_plus_30"_s);
        Choose(u"pay"_s);
        if (trouble == Trouble::None)
            server.Say(u"vip_action"_s, 500); // it never got there
        else
            server.Lose(u"vip_action"_s, trouble);
        ComeBack();
        CoinsAfterNextStart();
        CoinsAfterNextStart();
        EXPECT_EQ(Server::Subscription::Of(Mine().id, u"vip"_s).Days(), trouble == Trouble::None ? 30 : 60);
        EXPECT_TRUE(VipManager::VIP());
        EXPECT_EQ(State(), Payment::Delivered);
    }
    TakeLog();
}
