#include "MainSceneTest.h"

#include "ads/ScriptedNetwork.h"
#include "core/config/AppData.h"
#include "core/records/PurchasePayloads.h"
#include "core/store/StoredDate.h"
#include "events/daily/DailyRewardManager.h"
#include "localserver/Events.h"
#include "look/Caption.h"
#include "look/Countdown.h"
#include "platform/Clock.h"
#include "player/TimeManager.h"
#include "player/VerificationManager.h"
#include "shop/GiftManager.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/clothes/ClothesShop.h"
#include "shop/gift/GiftCard.h"
#include "shop/offers/DailyOffer.h"
#include "shop/offers/SpecialOffer.h"
#include "shop/stickers/StickerHelper.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"
#include "table/HokmGameManger.h"

#include <nlohmann/json.hpp>
#include <set>

using namespace Qt::StringLiterals;

class ShopTest : public MainSceneTest {
protected:
    void Begin(int level = 60)
    {
        Preferences::SetInt(u"level"_s, level);
        Start();
        shop = ShopManager::instance;
        manager->Coin = 1'000'000;
        manager->Ticket = 10'000;
    }
    void Yes()
    {
        PopupManager::instance->OnSubmit(true);
        Settle();
    }
    ClothingInfo &First(ShopItemType type)
    {
        return *shop->FindClothing(type, ClothesShop::Today(type).at(0));
    }

    Ref<ShopManager> shop;
};

TEST_F(ShopTest, AnInvalidEntryOfTheCatalogueIsOmitted)
{
    Begin();
    const PackInfo &coins = *shop->FindPack(u"coin_small");
    EXPECT_EQ(coins.price, 29000);
    EXPECT_EQ(coins.coin, 5000);
    AppData::Load(uR"({"shopping_center":{"shops":[{"name":"main","steps":[
        {"id":"coin_small","price":"many","rewards":[{"item":"coin","item_count":"1"}]}, 7, {"id":"new"},
        {"id":"coin_big","price":"5","rewards":[{"item":"coin","item_count":"6"}]}]}]}})"_s);
    shop->GetShopData();
    EXPECT_EQ(coins.price, 29000);
    EXPECT_EQ(shop->FindPack(u"coin_big")->coin, 6);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(ShopTest, TheDaysClothesStayUntilMidnight)
{
    Begin();
    const auto today = ClothesShop::Today(ShopItemType::Avatar);
    EXPECT_EQ(today.size(), 3u);
    ClothesShop::Init();
    EXPECT_EQ(ClothesShop::Today(ShopItemType::Avatar), today);
    TimeManager::TakeServerTime(StoredDate::ToText(Clock::Now().toUTC()));
    for (const bool isLeftOpen : { true, false }) {
        const auto before = ClothesShop::Today(ShopItemType::Avatar);
        Clock::Set(Clock::Now().addDays(2));
        isLeftOpen ? ShopPanel::instance->Open() : Start();
        EXPECT_NE(ClothesShop::Today(ShopItemType::Avatar), before);
    }
}

TEST_F(ShopTest, BoughtItemsAreWornAndOwned)
{
    Begin();
    ClothingInfo &avatar = First(ShopItemType::Avatar);
    avatar.vip = false;
    const int before = avatar.ticketFee ? manager->Ticket : manager->Coin;
    ClothesShop::Choose(ShopItemType::Avatar, avatar.id);
    EXPECT_FALSE(avatar.isBought);
    Yes();
    EXPECT_TRUE(avatar.selected);
    EXPECT_EQ(before - (avatar.ticketFee ? manager->Ticket : manager->Coin), avatar.price);
    EXPECT_TRUE(Mine().save.contains(u"\\\"AS\\\":%1"_s.arg(avatar.id)));
    const int id = avatar.id;
    Start();
    EXPECT_TRUE(ShopManager::instance->FindClothing(ShopItemType::Avatar, id)->isBought);
    EXPECT_FALSE(std::ranges::count(ClothesShop::Today(ShopItemType::Avatar), id));
}

TEST_F(ShopTest, ItemsEarnedWithAdsAreWorn)
{
    ScriptedNetwork::Open();
    Begin();
    Start();
    ASSERT_FALSE(ClothesShop::Earned(ShopItemType::Avatar).empty());
    ShopPanel::instance->ShowClothes(false);
    const int id = ClothesShop::Earned(ShopItemType::Avatar).front();
    const ClothingInfo &avatar = *ShopManager::instance->FindClothing(ShopItemType::Avatar, id);
    for (int film = 0; film < 3; ++film) {
        EXPECT_FALSE(avatar.isBought || ui->mainMenu->ActiveSelf());
        ClothesShop::Choose(ShopItemType::Avatar, id);
        const auto &told = ScriptedNetwork::adverts.back()->told;
        told.loaded();
        Step(2);
        told.shown();
        told.rewarded();
        told.closed();
        Step(2);
    }
    EXPECT_TRUE(avatar.selected);
    EXPECT_TRUE(ui->mainMenu->ActiveSelf());
    ScriptedNetwork::Close();
}

TEST_F(ShopTest, ABorderCostsItsPriceAndIncludesVip)
{
    Begin();
    const int tickets = manager->Ticket;
    const BorderInfo &border = shop->borderInfos.at(2); // 500 instead of 600
    const int left = border.itemCount;
    ShopPanel::instance->LookAtBorder(2);
    ClothesShop::ChoiceBorder(2, true);
    Yes();
    EXPECT_FALSE(ShopPanel::instance->borderPanel->ActiveSelf()); // it would still be for sale there
    EXPECT_EQ(tickets - manager->Ticket, 500);
    EXPECT_TRUE(border.buyed && border.selected);
    EXPECT_EQ(border.itemCount, left - 1);
    EXPECT_TRUE(VipManager::VIP());
    EXPECT_EQ(VipManager::creditTime, border.vipBonuce);

    shop->borderInfos.at(1).itemCount = 0;
    ClothesShop::ChoiceBorder(1, true);
    Yes();
    EXPECT_FALSE(shop->borderInfos.at(1).buyed);
}

TEST_F(ShopTest, TheExtrasOfABorderFollowIfTheServerWasDown)
{
    Clock::Set(QDateTime(QDate(2026, 5, 9), QTime(0, 0), Qt::UTC)); // a tournament is open
    Begin();
    server.RespondWith(u"gameData_counter"_s, 503);
    ClothesShop::ChoiceBorder(5, true);
    Yes();
    EXPECT_TRUE(shop->borderInfos.at(5).buyed);
    for (int start = 0; start < 2; ++start) {
        Start();
        Pass(1);
        Settle();
        const BorderInfo &border = ShopManager::instance->borderInfos.at(5);
        EXPECT_EQ(VipManager::creditTime, border.vipBonuce);
        EXPECT_EQ(VerificationManager::GetVerificationDurationInDays(), border.verificationTime);
        EXPECT_EQ(*Server::Database::One<int>("SELECT score FROM board_scores WHERE board = 'tournament'"),
                  border.tournamentPointAmount);
    }
    TakeLog();
}

TEST_F(ShopTest, AGiftCodeIsOpenedOnce)
{
    Begin();
    const int coins = manager->Coin;
    std::vector<GiftAnswer> answers;
    for (const QString &code : { u"nowroz"_s, u"NOWROZ"_s, u"no such code"_s, QString() })
        GiftManager::GetGiftFromPush(code, {}, [&](GiftAnswer answer) { answers.push_back(answer); });
    Settle();
    EXPECT_TRUE(WaitUntil([&] { return answers.size() == 4; }));
    EXPECT_EQ(std::ranges::count(answers, GiftAnswer::Given), 1);
    EXPECT_EQ(std::ranges::count(answers, GiftAnswer::Refused), 2);
    EXPECT_EQ(manager->Coin, coins + 2000);
}

TEST_F(ShopTest, AGiftCardIsCreatedOnceEvenIfTheAnswerWasLost)
{
    Begin();
    GiftCardPayloadData bought;
    bought.CoinValue = 5000;
    bought.VipValue = 5;
    const QString payload = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, bought);
    Server::Publish(Server::ItemPaid{ Mine().id, u"gift_card"_s, payload });
    server.Fail(u"giftCard"_s, Fault::Drop);
    GiftCard::Instance->GiveGiftCardFromShop(&bought);
    Settle();
    Step(3);
    GiftCard::Instance->Init(); // as at the next start
    EXPECT_TRUE(WaitUntil([] { return !GiftCard::Instance->lastCode.value().isEmpty(); }));
    const int coins = manager->Coin;
    GiftCard::Instance->GetGiftCardMyselft();
    EXPECT_TRUE(WaitUntil([] { return GiftCard::Instance->lastCode.value().isEmpty(); }));
    Settle();
    EXPECT_EQ(manager->Coin, coins + 5000);
    EXPECT_EQ(VipManager::creditTime, 5);
    TakeLog();
}

TEST_F(ShopTest, EveryGiftCardIsKeptUntilItsCodeIsUsed)
{
    Begin();
    GiftCardPayloadData bought;
    bought.CoinValue = 5000;
    const QString payload = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, bought);
    const auto card = GiftCard::Instance;
    const int coins = manager->Coin;
    for (int i = 0; i < 2; ++i) {
        Server::Publish(Server::ItemPaid{ Mine().id, u"gift_card"_s, payload });
        card->GiveGiftCardFromShop(&bought);
    }
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(WaitUntil([&] { return card->codePanel->ActiveSelf(); }));
        Panels::instance->ClosePopup(card->codePanel); // he closes it without noting the code
        Step(2);
    }
    card->Init(); // as at the next start
    for (int i = 1; i <= 2; ++i) {
        card->GetGiftCardMyselft();
        EXPECT_TRUE(WaitUntil([&] { return manager->Coin == coins + i * 5000; }));
    }
    EXPECT_EQ(card->lastCode.value(), QString());
    Settle();
}

TEST_F(ShopTest, AnUnwantedGiftCardStaysWithTheBuyer)
{
    Begin();
    const OtherPlayer sara(u"sara"_s);
    sara.Ask(u"action_block"_s, { { u"action"_s, u"block"_s }, { u"client_id"_s, Mine().id } });
    GiftCardPayloadData bought;
    bought.CoinValue = 5000;
    bought.ReceiverId = sara.id;
    Server::Publish(
        Server::ItemPaid{ Mine().id, u"gift_card"_s,
                          PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, bought) });
    GiftCard::Instance->GiveGiftCardFromShop(&bought);
    EXPECT_TRUE(WaitUntil([] { return !GiftCard::Instance->lastCode.value().isEmpty(); }));
    EXPECT_TRUE(GiftCard::Instance->codePanel->ActiveSelf());
    Settle();
}

// Even if a modified game requests something else.
TEST_F(ShopTest, AGiftCardContainsExactlyWhatWasPaidFor)
{
    Begin();
    const OtherPlayer sara(u"sara"_s);
    GiftCardPayloadData bought;
    bought.CoinValue = 5000;
    Server::Publish(Server::ItemPaid{
        sara.id, u"gift_card"_s, PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, bought) });
    const auto make = [&](const QString &things, const QString &forClan) {
        return sara.Ask(u"giftCard"_s, { { u"custom_gifts"_s, things }, { u"is_clan_gift"_s, forClan } });
    };
    EXPECT_EQ(make(uR"({"coin":5000})"_s, u"True"_s), u"not due"_s);
    EXPECT_EQ(make(uR"({"coin":5000,"vip":30})"_s, u"False"_s), u"not due"_s);
    const QString code = make(uR"({"coin":5000,"diamond":900,"vipm":365})"_s, u"False"_s);
    const QString opened = sara.Ask(u"gift"_s, { { u"gift_id"_s, code } });
    EXPECT_TRUE(opened.contains(u"5000"_s)) << qPrintable(opened);
    EXPECT_FALSE(opened.contains(u"900"_s) || opened.contains(u"365"_s)) << qPrintable(opened);
}

TEST_F(ShopTest, LargerGiftCardsAreCheaperPerItem)
{
    Begin();
    std::erase_if(shop->packs, [](const PackInfo &pack) { return pack.type == ItemType::Coin; });
    shop->packs.push_back({ .type = ItemType::Coin, .price = 10'000, .coin = 10'000 });
    shop->packs.push_back({ .type = ItemType::Coin, .price = 80'000, .coin = 100'000 });
    const struct {
        int amount, price, discount;
    } cases[] = {
        { 5'000, 5'000, 0 }, { 50'000, 50'000, 0 }, { 100'000, 80'000, 20 }, { 200'000, 160'000, 20 }
    };
    for (const auto &[amount, price, discount] : cases) {
        const auto fee = GiftCard::GetFeeAndDiscount(GiftCard::coin, amount);
        EXPECT_EQ(std::lround(fee.price * amount), price);
        EXPECT_EQ(fee.discount, discount);
    }
}

TEST_F(ShopTest, AnOfferDeliversTheChosenItems)
{
    Begin();
    const auto offer = SpecialOffer::instance;
    EXPECT_TRUE(offer->open);
    EXPECT_GT(offer->discount, 0);
    std::set<QString> times;
    for (int look = 0; look < 2; ++look) {
        offer->OpenSpecialOffer();
        times.insert(offer->time->Text());
        Panels::instance->ClosePopup(offer->panel);
        Clock::Set(Clock::Now().addSecs(3600));
    }
    EXPECT_EQ(times.size(), 2u) << "the countdown continues";
    VexaOfferPayloadData paid;
    paid.CoinAmount = 60'000;
    paid.AvatarIndex = 35;
    paid.BackCardIndex = paid.FrontCardIndex = paid.StickerPackIndex = paid.LegendaryBorderIndex = -1;
    const int coins = manager->Coin;
    shop->ShopGiveItems(u"vexaoffer2"_s, 99000, u"token"_s, ItemType::VexaOffer, &paid);
    EXPECT_EQ(manager->Coin, coins + 60'000);
    EXPECT_TRUE(shop->FindClothing(ShopItemType::Avatar, 35)->selected);
    EXPECT_FALSE(offer->open);
    Start();
    EXPECT_FALSE(SpecialOffer::instance->open); // it is only offered once
}

TEST_F(ShopTest, AnOfferWithStickersShowsThemAndIncludesNoPortrait)
{
    Begin();
    auto shopData = nlohmann::json::parse(AppData::Text("shop").toStdString());
    for (auto &each : shopData["items"])
        each["offer"] = each["id"] == "vexaoffer";
    shopData["items"][0]["data"].push_back({ { "item", "avatar" }, { "item_count", 35 } });
    AppData::Load(QString::fromStdString(nlohmann::json{ { "shop", shopData } }.dump()));
    auto &lady = StickerHelper::Instance->stickerPacks.emplace_back();
    lady.id = 12;
    lady.contentType = StickerContentType::URL;
    lady.baseUrl = u"bundles"_s;
    const auto offer = SpecialOffer::instance;
    offer->Init();
    offer->OpenSpecialOffer();
    EXPECT_TRUE(offer->stickers.value().at(0).startsWith(u"icons/"_s)); // until they are downloaded
    EXPECT_TRUE(WaitUntil([&] { return offer->stickers.value().at(0).startsWith(u"stickers/"_s); }));
    EXPECT_EQ(offer->stickers.value().size(), 3);
    offer->Buy();
    EXPECT_TRUE(offer->GetOfferPackFromPayload(nullptr)); // without a payload from the store
    EXPECT_TRUE(StickerHelper::Instance->Find(12)->bought);
    EXPECT_FALSE(shop->FindClothing(ShopItemType::Avatar, 35)->isBought);
}

TEST_F(ShopTest, ANewFaceComesWithOrWithoutACardBack)
{
    Begin();
    std::vector<int> faces;
    for (const bool withBack : { false, true }) {
        const QString id = withBack ? u"new_clothes"_s : u"new_face"_s;
        ShopPanel::instance->BuyPack(id);
        EXPECT_TRUE(shop->buyAvatar);
        EXPECT_EQ(bool(shop->buyBackCard), withBack);
        faces.push_back(shop->AvatarShopPackSelectIndex);
        shop->FindClothing(ShopItemType::Avatar, faces.back())->isBought = true; // the next pack has another
    }
    ASSERT_NE(faces[0], faces[1]);
    EXPECT_EQ(ShopPanel::PickNewAvatar(u"%1-%2"_s.arg(faces[0]).arg(faces[0] + 1)), -1); // excludes the end
    shop->ShopGiveItems(u"new_face"_s, 29000, u"paid late"_s, ItemType::OfferPack);
    EXPECT_TRUE(shop->FindClothing(ShopItemType::Avatar, faces[0])->selected);
}

TEST_F(ShopTest, TheDailyOfferEndsAndReturns)
{
    Preferences::SetInt(u"Tutorial_Step_2"_s, 1); // has seen the tutorial
    Begin();
    const QString first = DailyOffer::instance->Current()->id;
    const int left = DailyOffer::instance->SecondsLeft();
    Clock::Set(Clock::Now().addSecs(600));
    Start();
    ASSERT_TRUE(DailyOffer::instance->Current());
    EXPECT_EQ(DailyOffer::instance->Current()->id, first);
    EXPECT_NEAR(DailyOffer::instance->SecondsLeft(), left - 600, 5);
    const int avatar = DailyOffer::instance->Avatar();
    ASSERT_GE(avatar, 0);
    ShopManager::instance->Give(ShopItemType::Avatar, avatar);
    EXPECT_NE(DailyOffer::instance->Avatar(), avatar) << "he has it now";
    DailyRewardManager::instance->days.clear(); // the daily gift has been taken
    ui->OpenPanel(ui->mainMenu);
    Pass(4);
    EXPECT_TRUE(DailyOffer::instance->offerPanel->ActiveSelf());
    const auto pay = [&](const QString &offer) {
        ShopManager::instance->ShopGiveItems(offer, 39000, u"for "_s + offer, ItemType::DailyOfferPack);
    };
    pay(first == u"daily_luck"_s ? u"daily_tickets"_s : u"daily_luck"_s); // yesterday's pack
    EXPECT_TRUE(DailyOffer::instance->Current());
    pay(first);
    EXPECT_FALSE(DailyOffer::instance->Current());
    Start();
    EXPECT_FALSE(DailyOffer::instance->Current());
    Clock::Set(Clock::Now().addDays(1));
    Start();
    EXPECT_TRUE(DailyOffer::instance->Current());
}

TEST_F(ShopTest, OffersWithoutAPaymentMethodAreHidden)
{
    Preferences::SetInt(u"Tutorial_Step_2"_s, 1); // has seen the tutorial
    server.RespondWith(u"serverTime"_s, 503);     // all offers need it
    Begin();
    DailyRewardManager::instance->days.clear(); // the daily gift has been taken
    ui->OpenPanel(ui->mainMenu);
    Pass(4);
    EXPECT_FALSE(SpecialOffer::instance->open);
    EXPECT_FALSE(DailyOffer::instance->offerPanel->ActiveSelf());
    Pass(20); // until the server is asked again
    EXPECT_TRUE(WaitUntil([] { return SpecialOffer::instance->open.value(); }));
}

// Now and then after a game, and never over a question.
TEST_F(ShopTest, ThePlayerIsShownTodaysClothes)
{
    Begin(12);
    const auto table = HokmGameManger::Instance;
    for (table->playedNum = 1; table->playedNum < 15; ++table->playedNum) {
        ui->OpenPanel(ui->mainMenu);
        table->VisitShop();
        EXPECT_EQ(ShopPanel::instance->page->ActiveSelf(), table->playedNum == 5);
    }
    EXPECT_EQ(ShopPanel::instance->tab, 1);
    ui->OpenPanel(ui->mainMenu);
    DailyOffer::instance->offerPanel->SetActive(true);
    table->VisitShop();
    EXPECT_FALSE(ShopPanel::instance->page->ActiveSelf());
}

TEST_F(ShopTest, TooLowABalanceLeadsToTheShopAndBack)
{
    Begin();
    const auto panel = ShopPanel::instance;
    const auto toTheShop = [this] {
        const auto few = qobject_cast<LazyScreen *>(ui->notEnoughTickets.OrNull());
        ui->OpenPopup(ui->notEnoughTickets);
        QMetaObject::invokeMethod(&*few->Screen(), "answered", Q_ARG(bool, true));
        Step(3);
    };
    const auto page = GiftCard::Instance->page, popup = GiftManager::Instance->codePanel;
    ui->OpenPanel(page);
    ui->OpenPopup(popup);
    toTheShop();
    EXPECT_TRUE(panel->page->ActiveSelf());
    EXPECT_FALSE(popup->ActiveSelf());
    QMetaObject::invokeMethod(&*panel->page->Screen(), "backAsked");
    Step(3);
    EXPECT_TRUE(page->ActiveSelf());
    EXPECT_TRUE(popup->ActiveSelf());
    popup->SetActive(false);

    panel->tab = 1;
    panel->Open();
    panel->LookAtBorder(5);
    toTheShop();
    EXPECT_EQ(panel->tab, 0);
    EXPECT_FALSE(panel->borderPanel->ActiveSelf());
}
