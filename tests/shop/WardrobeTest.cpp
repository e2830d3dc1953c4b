#include "MainSceneTest.h"

#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "online/room/DataUtil.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "player/CardBack.h"
#include "shop/MarketManager.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/UIPrestige.h"
#include "shop/payments/VexaPay.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

class WardrobeTest : public MainSceneTest {
protected:
    std::string Stored() const { return Preferences::Text(u"shop_info"_s).toStdString(); }
    std::string Avatar() const { return ui->basePlayer->avatarImage->Source().toStdString(); }

    // Starts with these stored clothes, and returns what is saved then.
    Json Keep(const char *stored)
    {
        PlayerData::Save(u"shop_info"_s, QString::fromUtf8(stored));
        Start();
        ShopManager::instance->SaveShopData();
        return Json::parse(Stored());
    }
};

TEST_F(WardrobeTest, ANewPlayerHasClothes)
{
    Start();
    EXPECT_EQ(Stored(), R"({"AS":43,"BS":3,"FS":0,"AB":[40,41,42,43],"LBB":[],"SPB":[],"CPB":[],"MB":[],)"
                        R"("BB":[3],"FC":[0]})");
    EXPECT_EQ(Avatar(), "avatars/43");
    EXPECT_EQ(CardBack::Source(), u"cardbacks/3"_s);
}

TEST_F(WardrobeTest, PurchasesAreNeverLost)
{
    const Json kept = Keep(R"({ "AS":12,"AB":[12,900,900],"BS":1,"BB":[1,77],"FC":[5],"LBS":2,"LBB":[2,50],)"
                           R"("SPB":[4],"MB":[9],"new":"x"})");
    EXPECT_EQ(Avatar(), "avatars/12");
    EXPECT_EQ(CardBack::Source(), u"cardbacks/1"_s);
    EXPECT_EQ(kept["AS"], 12);
    EXPECT_EQ(kept["AB"], (Json{ 12, 40, 41, 42, 43, 900 }));
    EXPECT_EQ(kept["BB"], (Json{ 1, 77 }));
    EXPECT_EQ(kept["FC"], (Json::array({ 5 })));
    EXPECT_EQ(kept["LBB"], (Json{ 2, 50 }));
    EXPECT_EQ(kept["SPB"], (Json::array({ 4 })));
    EXPECT_EQ(kept["MB"], (Json::array({ 9 })));
    EXPECT_EQ(kept["new"], "x");
}

TEST_F(WardrobeTest, AnAvatarOfALaterVersionStaysSelected)
{
    EXPECT_EQ(Keep(R"({"AS":900,"AB":[900]})")["AS"], 900);
    EXPECT_EQ(Avatar(), "icons/person");
}

TEST_F(WardrobeTest, ADamagedWardrobeIsReset)
{
    EXPECT_EQ(Keep("oh")["AS"], 43);
    EXPECT_EQ(Avatar(), "avatars/43");
    EXPECT_FALSE(TakeLog().isEmpty());
}

TEST_F(WardrobeTest, BordersComeFromTheServer)
{
    Start();
    const auto shop = ShopManager::instance;
    const BorderInfo &third = shop->borderInfos.at(2);
    EXPECT_EQ(third.price, 600);
    EXPECT_TRUE(third.canShow && third.hasVip && !third.hasVerification);
    EXPECT_EQ(third.buyType, BorderBuyType::Both);

    manager->GameData = Challenge::ReadAll(uR"([{"name":"border_info","steps":[{"name":"x"},{"name":"77"},
            {"name":"2","price":"5","win_conditions":[{"item":"enable","item_count":"2"}]}]}])"_s);
    shop->LoadBorderInfos();
    EXPECT_EQ(third.price, 5);
    EXPECT_FALSE(third.canShow);
    EXPECT_EQ(TakeLog(),
              (QStringList{ u"Can Parse Border Index [x]"_s, u"borderInfo With Id [77] NotFound!"_s }));
}

TEST_F(WardrobeTest, TheLastFiveTicketsAreStored)
{
    Start();
    for (int count = 10; count <= 60; count += 10)
        ShopManager::SaveLastTicketGet(count);
    std::string counts;
    for (const auto &grant : ShopManager::Buyed_items())
        counts += grant[0].toStdString() + ' ';
    EXPECT_EQ(counts, "20 30 40 50 60 ");
}

TEST_F(WardrobeTest, InIranPlayersPayThroughTheGateway)
{
    MarketConfig &android = VexaPay::Settings().androidMarketConfig;
    const MarketConfig own = android;
    android = { MarketType::GooglePlay, { MarketType::GooglePlay } };
    EXPECT_EQ(PayUtil::PriceText(25000, 0.99f), u"..."_s);
    VexaPay::UseMarketsOf(false);
    EXPECT_TRUE(PayUtil::IsForeignStore());
    VexaPay::UseMarketsOf(true);
    EXPECT_FALSE(PayUtil::IsForeignStore());
    EXPECT_EQ(android.supportedMarkets, std::vector{ MarketType::ZarinPal });
    EXPECT_EQ(PayUtil::PriceText(25000, 0.99f), u"25,000"_s);
    android = own;
    EXPECT_EQ(TakeLog().size(), 2); // the missing payment methods, and the change of market
}

TEST_F(WardrobeTest, ALegendaryBorderReplacesTheLevels)
{
    PlayerData::Save(u"bought_border"_s, 2);
    Start();
    EXPECT_EQ(ui->basePlayer->borderImage->Source(), u"borders/legendary2"_s);
    ui->SetNormalBorder(true);
    EXPECT_TRUE(ui->basePlayer->borderImage->Source().startsWith(u"borders/level"_s));
    EXPECT_EQ(Json::parse(Stored()).count("LBS"), 0u);
}

TEST_F(WardrobeTest, OthersAtTheTableSeeBoughtItems)
{
    Start();
    ShopManager::instance->Give(ShopItemType::Avatar, 12);
    ShopManager::instance->SelectRewardedBorder(2);
    const auto look = PlayerLook::Of(DataUtil::GetCurrentOnlinePlayer(0));
    ui->basePlayer->PlayerSetup(look);
    EXPECT_EQ(Avatar(), "avatars/12");
    EXPECT_EQ(ui->basePlayer->borderImage->Source(), u"borders/legendary2"_s);
}

TEST_F(WardrobeTest, APriceShowsItsDiscount)
{
    const auto box = Add<UIPrestige>();
    const auto shown = [&](int price, int discount) {
        box->Init({ .coinPrice = price, .coinDiscount = discount }, false);
        const QString reduced = u"%1 % of %2: "_s.arg(box->discount.value()).arg(box->realPrice.value());
        return ((box->discount > 0 ? reduced : QString()) + box->currentPrice.value()).toStdString();
    };
    EXPECT_EQ(shown(15000, 12000), "20 % of 15,000: 12,000");
    EXPECT_EQ(shown(1000, 999), "1,000");
    EXPECT_EQ(shown(1000, 1000), "1,000");
    EXPECT_EQ(shown(1000, 0), "1,000");
}

TEST_F(WardrobeTest, GiftCardsAreSoldIfTheServerAllowsIt)
{
    Start();
    for (const auto &[markets, sold] :
         { std::pair("cafebazaar-vexaPay", true), std::pair("VexaPay-x", false), std::pair("", false) }) {
        AppData::Load(u"{\"giftcard_market\":\"%1\"}"_s.arg(QLatin1StringView(markets)));
        EXPECT_EQ(MarketManager::IsGiftCardAvailable(), sold) << markets;
    }
}
