#include "GameTest.h"

#include "platform/services/NativeBridge.h"
#include "platform/services/Store.h"
#include "shop/payments/MarketProviderBehaviour.h"
#include "shop/payments/VexaPay.h"
#include "shop/payments/VexaPayUtil.h"

using namespace Qt::StringLiterals;
using enum VexaPurchaseErrorType;

// The payment library with simulated stores, without the shop.
class MarketsTest : public GameTest {
protected:
    MarketsTest()
    {
        ProductSettings::Current() = { .logType = PaymentLog::None,
                                       .productsData = {
                                           { .id = u"coins_1"_s,
                                             .overrideSkus = { { MarketType::Myket, u"m-coins"_s } } } } };
        VexaPay::OnFailedEvent.Add(Add<SceneObject>(), [this](const VexaPurchaseError &error) {
            told += u"%1 %2"_s.arg(NameOf(error.marketType), NameOf(error.Type));
        });
        VexaPay::OnPurchaseSucceededEvent.Add(Add<SceneObject>(), [this](const VexaPurchase &purchase) {
            told += u"%1 %2 %3"_s.arg(NameOf(purchase.marketType), purchase.ProductId, purchase.OrderId);
        });
    }
    ~MarketsTest() override
    {
        VexaPay::Settings() = settings;
        ProductSettings::Current() = products;
        for (const auto &plugin : { u"PackageManager"_s, u"BazaarIAB"_s, u"MyketIAB"_s })
            NativeBridge::Add(plugin, nullptr);
        Store::opener = nullptr;
    }

    void Sell(const std::vector<MarketType> &markets)
    {
        VexaPay::Settings().androidMarketConfig = { markets.front(), markets };
        VexaPay::Settings().iosMarketConfig = {};
        auto &services = VexaPay::Settings().androidMarketServiceSettings;
        services.clear();
        for (const MarketType market : markets)
            services.push_back({ .marketType = market, .appKey = NameOf(market) });
        VexaPay::Configure();
    }

    // Simulates a store's app with its plug-in, and records the calls to it.
    void Install(const QString &plugin, const QString &package)
    {
        installed += package;
        NativeBridge::Add(u"PackageManager"_s, [this](const QString &, const QStringList &values) {
            return installed.contains(values.value(0)) ? values.value(0) : QString();
        });
        NativeBridge::Add(plugin, [this](const QString &operation, const QStringList &values) {
            asked += operation + u' ' + values.join(u' ');
            return QString();
        });
    }

    bool Buy(MarketType market, int cost = 5000)
    {
        return VexaPay::PurchaseProduct({ market, u"Coins_1"_s, cost, {}, { { market, u"paid for"_s } } });
    }

    const VexaPaySettings settings = VexaPay::Settings();
    const ProductSettings products = ProductSettings::Current();
    QStringList told, asked, installed;
};

TEST_F(MarketsTest, IfOneStoreFailsTheNextIsUsed)
{
    using enum MarketType;
    Sell({ CafeBazaar, Myket, ZarinPal });
    Install(u"MyketIAB"_s, u"ir.mservices.market"_s);
    EXPECT_TRUE(Buy(CafeBazaar, 999));                               // too low for the gateway
    EXPECT_EQ(told, QStringList{ u"Myket MarketNotInitialized"_s }); // reported once for all stores
    EXPECT_FALSE(VexaPay::FailOverSession);

    told.clear();
    NativeBridge::Tell(u"MyketIAB"_s, u"billingSupportedEvent"_s);
    asked.clear();
    EXPECT_TRUE(Buy(CafeBazaar));
    EXPECT_EQ(asked, QStringList{ u"purchaseProduct m-coins paid for"_s });
    EXPECT_EQ(told, QStringList());
}

TEST_F(MarketsTest, APurchaseThatCantStartReturnsFalse)
{
    Sell({ MarketType::ZarinPal });
    EXPECT_FALSE(Buy(MarketType::ZarinPal, 999));
    EXPECT_FALSE(Buy(MarketType::SibApp));
    EXPECT_EQ(told, QStringList());
}

TEST_F(MarketsTest, AnIranianStoreConsumesADeliveredPurchase)
{
    Install(u"BazaarIAB"_s, u"com.farsitel.bazaar"_s);
    Sell({ MarketType::CafeBazaar });
    EXPECT_EQ(asked, QStringList{ u"init CafeBazaar"_s });
    EXPECT_FALSE(VexaPay::CheckLastPurchases());
    NativeBridge::Tell(u"BazaarIAB"_s, u"billingSupportedEvent"_s);
    asked.clear();

    const QString purchase = uR"({"orderId":"AbC-12","productId":"coins_1","purchaseTime":1685392200001})"_s;
    EXPECT_TRUE(Buy(MarketType::CafeBazaar));
    NativeBridge::Tell(u"BazaarIAB"_s, u"purchaseSucceededEvent"_s, purchase);
    const QString coins = u"CafeBazaar coins_1 abc-12"_s;
    EXPECT_EQ(told, QStringList{ coins });
    EXPECT_EQ(asked, QStringList{ u"purchaseProduct coins_1 paid for"_s }); // not consumed yet
    Step(2);
    NativeBridge::Tell(u"BazaarIAB"_s, u"consumePurchaseSucceededEvent"_s, purchase);
    EXPECT_EQ(told, QStringList{ coins });

    // Reports purchases that weren't consumed, but not old or refunded ones.
    EXPECT_TRUE(VexaPay::CheckLastPurchases());
    NativeBridge::Tell(
        u"BazaarIAB"_s, u"queryPurchasesSucceededEvent"_s,
        u"[%1,%1,{\"productId\":\"old\",\"purchaseTime\":1685392200000},"
        "{\"productId\":\"back\",\"purchaseTime\":1785392200000,\"purchaseState\":2}]"_s.arg(purchase));
    Step(2);
    EXPECT_EQ(told, (QStringList{ coins, coins, coins }));
    EXPECT_EQ(asked, (QStringList{ u"purchaseProduct coins_1 paid for"_s, u"consumeProduct coins_1"_s,
                                   u"queryPurchases "_s, u"consumeProducts coins_1 coins_1"_s }));
    told.clear();
    NativeBridge::Tell(u"BazaarIAB"_s, u"queryPurchasesSucceededEvent"_s, u"[]"_s);
    NativeBridge::Tell(u"BazaarIAB"_s, u"purchaseFailedEvent"_s, u"cancelled"_s);
    EXPECT_EQ(told, (QStringList{ u"CafeBazaar QueryPurchasesEmpty"_s, u"CafeBazaar PurchaseFailed"_s }));
}

// A minimal version of what Google Play and the App Store do.
class ScriptedStore : public Store {
public:
    void Connect(const Listener &newListener, const std::vector<Definition> &) override
    {
        listener = newListener;
    }
    void Purchase(const Product &product) override
    {
        listener.purchasePending({ { product, product }, u"t1"_s });
    }
    void FetchPurchases() override {}
    void Confirm(const Order &order) override { confirmed += order.transactionId; }

    Listener listener;
    QStringList confirmed;
};

TEST_F(MarketsTest, AnAppStoreHasPricesAndRepeatsUnconfirmedOrders)
{
    const auto store = std::make_shared<ScriptedStore>();
    Store::opener = [store](const QString &name) { return name == u"GooglePlay" ? store : nullptr; };
    Sell({ MarketType::GooglePlay });
    Step(2);
    EXPECT_FALSE(VexaPay::CanPurchaseProduct(MarketType::GooglePlay));
    store->listener.productsFetched(
        { { { u"coins_1"_s, u"coins_1"_s }, u"Coins"_s, {}, u"$0.12"_s, 0.125, u"USD"_s } });
    EXPECT_TRUE(VexaPay::CanPurchaseProduct(MarketType::GooglePlay));
    EXPECT_EQ(VexaPay::GetProductDataWithId(u"coins_1"_s)->price, 0.12f);

    EXPECT_TRUE(Buy(MarketType::GooglePlay));
    EXPECT_EQ(told, (QStringList{ u"GooglePlay coins_1 coins_1"_s, u"GooglePlay coins_1 coins_1"_s }));
    EXPECT_EQ(store->confirmed, QStringList());
    Step(2);
    EXPECT_EQ(store->confirmed, QStringList{ u"t1"_s });

    told.clear();
    store->listener.disconnected(u"gone"_s);
    EXPECT_FALSE(VexaPay::CanPurchaseProduct(MarketType::GooglePlay));
    EXPECT_EQ(told, QStringList{ u"GooglePlay MarketNotInitialized"_s });
}

TEST_F(MarketsTest, PersianPricesAreNumbers)
{
    EXPECT_EQ(VexaPayUtil::NormalizePersianDigits(u"۱۲٬۰۰۰ تومان"_s), u"12000"_s);
    EXPECT_EQ(VexaPayUtil::NormalizePersianDigits(u"12000"_s), QString());
    EXPECT_EQ(VexaPayUtil::NormalizePersianDigits({}), u"0"_s);
    VexaPayUtil::UpdateSkusDetails({ StoreSkuInfo{ u"سکه"_s, u"۱۲٬۰۰۰ تومان"_s, {}, u"coins_1"_s } });
    EXPECT_EQ(VexaPay::GetProductDataWithId(u"coins_1"_s)->price, 12000);
}
