#include "MainSceneTest.h"

#include "core/records/PurchasePayloads.h"
#include "localserver/api/Payments.h"
#include "look/Caption.h"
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

// Payments through the gateway, with a simulated browser in which the player pays, refuses or leaves.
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

    // Presses a button on the gateway's page.
    void Choose(const QString &choice)
    {
        bool done = false;
        QUrl url = page;
        url.setQuery(u"choice="_s + choice);
        Web::Send({ .method = "POST", .url = url },
                  [&](const WebResponse &answer) { done = answer.status == 200; });
        EXPECT_TRUE(WaitUntil([&] { return done; }));
    }

    // Returns from the browser, and waits until the game has verified the payment.
    void ComeBack()
    {
        AppEvents::SetPlayerHere(true);
        EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
        Settle();
    }

    // Restarts the game with its saved data.
    int CoinsAfterNextStart()
    {
        SceneObject::Destroy(VexaPay::providers.at(MarketType::ZarinPal)->ParentObject());
        AppEvents::SetPlayerHere(true);
        Start();
        for (int question = 0; question < 4; ++question) { // each request follows from the one before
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

TEST_F(GatewayTest, APaidItemIsDeliveredAtOnceAndOnce)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    ComeBack();
    EXPECT_EQ(manager->Coin, before + Bought);
    EXPECT_EQ(State(), Payment::Delivered);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

TEST_F(GatewayTest, WithoutABrowserThePurchaseFailsAtOnce)
{
    Start();
    OpenUrl::opener = [](const QUrl &) { return false; };
    server.TakeRequested();
    ShopManager::instance->BuyItem(u"coin_small"_s, ItemType::Coin);
    Settle();
    EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
    EXPECT_FALSE(server.TakeRequested().contains(u"paymentVerify"_s));
}

TEST_F(GatewayTest, ItemsOfLaterVersionsArentSold)
{
    Start();
    ShopManager::instance->BuyItem(u"new"_s, ItemType::NewbieOffer, 0, 29000);
    Settle();
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    EXPECT_EQ(ui->errorText->en.value(), u"Product not available"_s);
    TakeLog();
}

TEST_F(GatewayTest, ACancelledPaymentCostsAndDeliversNothing)
{
    Start();
    for (const auto &choice : { u"refuse"_s, QString() }) {
        Buy();
        if (!choice.isEmpty())
            Choose(choice);
        ComeBack();
        EXPECT_EQ(manager->Coin, before);
    }
    Choose(u"pay"_s); // pays later on the page that he had left open
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

// The browser and the game are open at the same time.
TEST_F(GatewayTest, AfterReturningEarlyTheItemFollowsThePayment)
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

TEST_F(GatewayTest, AnUnconfirmedPaymentIsDeliveredWithoutARestart)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    server.RespondWith(u"paymentVerify"_s, 503);
    ComeBack();
    EXPECT_EQ(manager->Coin, before);
    Pass(30);
    EXPECT_TRUE(WaitUntil([this] { return manager->Coin == before + Bought; }));
    EXPECT_TRUE(WaitUntil([this] { return State() == Payment::Delivered; })); // once they are saved on disk
    TakeLog();
}

TEST_F(GatewayTest, NothingIsDeliveredWhileTheDiskIsFull)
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

TEST_F(GatewayTest, AfterAKillTheItemIsDeliveredAtTheNextStart)
{
    Start();
    Buy();
    Choose(u"pay"_s);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
    EXPECT_EQ(CoinsAfterNextStart(), Bought);
}

// The server has handled the request, but its response was lost.
TEST_F(GatewayTest, ALostAnswerNeitherLosesNorRepeatsADelivery)
{
    Start();
    for (const auto &operation : { u"paymentVerify"_s, u"buy"_s }) {
        SCOPED_TRACE(operation.toStdString());
        Buy();
        Choose(u"pay"_s);
        server.Fail(operation, Fault::Drop);
        ComeBack();
        EXPECT_EQ(CoinsAfterNextStart(), Bought);
        EXPECT_EQ(CoinsAfterNextStart(), Bought);
        EXPECT_EQ(State(), Payment::Delivered);
    }
    TakeLog();
}

TEST_F(GatewayTest, APaymentBelongsToOnePlayerAndOneItem)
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

// The server checks the game's statements about a payment.
TEST_F(GatewayTest, TheSumMustMatchThePrice)
{
    Start();
    GiftCardPayloadData card;
    card.CoinValue = 5000; // costs 29,000 tomans
    const QString cheap = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, card);
    card.VipValue = 30;
    const QString dear = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, card);
    const struct {
        QString item, payload, said;
        int amount = 29000;
    } cases[] = {
        { u"coin_small"_s, {}, {} },
        { u"coin_big"_s, {}, u"invalid_payment"_s },
        { u"coin_small"_s, {}, u"invalid_payment"_s, 28000 }, // the gateway reports another amount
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

// A card that was bought on a profile reaches that player, whatever happens to the game.
TEST_F(GatewayTest, AGiftCardIsDeliveredEvenIfTheGameWasKilled)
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

// The server grants the VIP days, so he gets them even if the game is killed before requesting them.
TEST_F(GatewayTest, VipSurvivesAKillAfterThePayment)
{
    Start();
    for (const Fault fault : { Fault::None, Fault::Drop }) {
        Buy(u"vip_plus_30"_s);
        Choose(u"pay"_s);
        if (fault == Fault::None)
            server.RespondWith(u"vip_action"_s, 500); // the request wasn't handled
        else
            server.Fail(u"vip_action"_s, fault);
        ComeBack();
        CoinsAfterNextStart();
        CoinsAfterNextStart();
        EXPECT_EQ(Server::Subscription::Of(Mine().id, u"vip"_s).Days(), fault == Fault::None ? 30 : 60);
        EXPECT_TRUE(VipManager::VIP());
        EXPECT_EQ(State(), Payment::Delivered);
    }
    TakeLog();
}
