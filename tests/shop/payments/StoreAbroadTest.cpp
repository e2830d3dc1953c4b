#include "MainSceneTest.h"

#include "platform/Clock.h"
#include "platform/services/Store.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/payments/ProductSettings.h"
#include "shop/payments/VexaPay.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <QTimeZone>

using namespace Qt::StringLiterals;

namespace {

// Sells everything for 2 euros, and takes some time to open.
class SlowStore : public Store {
public:
    void Connect(const Listener &newListener, const std::vector<Definition> &newWares) override
    {
        listener = newListener;
        wares = newWares;
    }
    void Open()
    {
        std::vector<Product> products;
        for (const Definition &ware : wares)
            products.push_back({ ware, ware.id, {}, u"2 €"_s, 2, u"EUR"_s });
        listener.productsFetched(products);
    }
    void Purchase(const Product &product) override { bought = product; }
    void FetchPurchases() override {}
    void Confirm(const Order &) override {}

    Listener listener;
    std::vector<Definition> wares;
    Definition bought;
};

}

// A build for a phone's app store, used outside Iran.
class StoreAbroadTest : public MainSceneTest {
protected:
    StoreAbroadTest()
    {
        Clock::Set(QDateTime({ 2026, 3, 21 }, { 12, 0 }, QTimeZone("Europe/Berlin")));
        VexaPay::Settings().androidMarketConfig = { MarketType::GooglePlay, { MarketType::GooglePlay } };
        VexaPay::Settings().androidMarketServiceSettings = { { .marketType = MarketType::GooglePlay } };
        Store::opener = [this](const QString &) { return store; };
        Start();
    }
    ~StoreAbroadTest() override
    {
        VexaPay::Settings() = settings;
        ProductSettings::Current() = products;
        PayUtil::isoCurrency.clear();
        Store::opener = nullptr;
    }

    const VexaPaySettings settings = VexaPay::Settings();
    const ProductSettings products = ProductSettings::Current();
    const std::shared_ptr<SlowStore> store = std::make_shared<SlowStore>();
};

TEST_F(StoreAbroadTest, PricesComeFromTheStoreOnceItIsConnected)
{
    const auto shop = ShopManager::instance;
    const auto price = [&] {
        const PackInfo &pack = *shop->FindPack(u"coin_small");
        return PayUtil::PriceWords(pack.price, pack.usdPrice).en.trimmed();
    };
    EXPECT_EQ(price(), "...");
    ShopPanel::instance->BuyPack(u"coin_small"_s);
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());

    store->Open();
    EXPECT_EQ(price(), "2 EUR");
    EXPECT_EQ(VipManager::Offers().back().usdPrice, 2);
    EXPECT_EQ(PayUtil::FullPriceText(29000, 2), u"5"_s);
    EXPECT_EQ(PayUtil::FullPriceText(29000, 4.99f, 1.2f), u"5.99"_s);
    const int coins = manager->Coin;
    ShopPanel::instance->BuyPack(u"coin_small"_s);
    Settle();
    Step(3);
    EXPECT_EQ(store->bought.id, "coin_small");
    EXPECT_TRUE(LoadingPanelHelper::instance->ActiveSelf());
    store->listener.purchasePending({ { store->bought }, u"order 1"_s });
    EXPECT_EQ(manager->Coin, coins + 5000);
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    TakeLog();
}
