#include "MainSceneTest.h"
#include "WindowTest.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "city/comments/CityCommentController.h"
#include "city/map/CityCameraController.h"
#include "city/map/CityGround.h"
#include "city/map/CityTileController.h"
#include "city/music/CityMusicsController.h"
#include "city/music/MusicPlayerHelper.h"
#include "city/souvenirs/SouvenirManager.h"
#include "localserver/Database.h"
#include "localserver/api/Neighbours.h"
#include "localserver/api/Souvenirs.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "net/services/notifications/ServerNotificationPlugin.h"
#include "platform/records/Record.h"
#include "platform/ui/Clips.h"
#include "server/api/CityOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

#include <QSignalSpy>

#include <span>

using namespace Qt::StringLiterals;

namespace {

constexpr int Cypress = 3, Fountain = 2;

class CityTest : public MainSceneTest {
protected:
    ~CityTest() override { NotificationPlugin::GetInstance = nullptr; }
    void OpenOwn()
    {
        Start();
        city = CityManager::instance;
        ui = CityUIManager::instance;
        city->OnClickOpenMyCityInMainMenu();
        ASSERT_TRUE(WaitUntil([&] { return city->isCityPanelOpen; }));
        Step(2);
    }
    CityTileController &Lay(int souvenir)
    {
        city->CreatePlayerSouvenirs({ souvenir, 1, u"souvenirs/cypress"_s });
        return *CityGround::instance->Tiles().back();
    }
    int InBag(int souvenir) const
    {
        for (const CitySouvenirData &stack : city->GetUpdatedCitySouvenirsList()) {
            if (stack.id == souvenir)
                return stack.count;
        }
        return 0;
    }

    Ref<CityManager> city;
    Ref<CityUIManager> ui;
};

}

TEST_F(CityTest, PlacedSouvenirsAreThereWhenTheCityIsOpenedAgain)
{
    OpenOwn();
    EXPECT_TRUE(ui->cityName.value().endsWith(u"_City"_s));
    const int cypresses = InBag(Cypress);
    ASSERT_GT(cypresses, 1);
    CityTileController &tile = Lay(Cypress);
    EXPECT_EQ(InBag(Cypress), cypresses - 1);
    tile.ApplyPlacement({ -8, 7 }, 1);
    tile.FlipX();
    city->CloseCity();
    ASSERT_TRUE(WaitUntil([&] { return !city->isCityPanelOpen; }));
    EXPECT_FALSE(city->IsCurrentMapEdited());

    city->OnClickOpenMyCityInMainMenu();
    ASSERT_TRUE(WaitUntil([&] { return city->isCityPanelOpen; }));
    const auto map = city->GetMapData();
    ASSERT_EQ(map.TilesData.size(), 1u);
    EXPECT_EQ(*map.TilesData[0], (CityTileData{ CityTileGeoData{ -8, 7, true, 1 }, Cypress }));
    EXPECT_EQ(InBag(Cypress), cypresses - 1);
}

TEST_F(CityTest, KillingTheGameWhileEditingLosesNothing)
{
    OpenOwn();
    Lay(Cypress);
    const int id = city->shown.City->Id;
    Load<UIManager>(u"MainGame"_s); // the next start of the game
    Step(3);
    city = CityManager::instance;
    city->OnClickOpenMyCityInMainMenu();
    ASSERT_TRUE(WaitUntil([&] { return city->isCityPanelOpen; }));
    EXPECT_EQ(city->shown.City->Id, id);
    EXPECT_EQ(city->GetMapData().TilesData.size(), 1u);
}

TEST_F(CityTest, ThePlayerCanLeaveHisCityEvenIfTheServerRefusesIt)
{
    OpenOwn();
    city->shown.Souvenirs.emplace_back().ItemId = 56; // placed on another device meanwhile
    Lay(56);
    server.RespondWith(u"update_souvenir_city"_s, 500);
    city->CloseCity();
    Settle();
    Step(2);
    EXPECT_TRUE(city->isCityPanelOpen) << "he can try again";
    city->CloseCity();
    EXPECT_TRUE(WaitUntil([&] { return !city->isCityPanelOpen; }));
    EXPECT_FALSE(Preferences::Has(u"city_draft"_s));
    TakeLog();
}

TEST_F(CityTest, ASouvenirThatDoesntFitReturnsToItsPlace)
{
    OpenOwn();
    CityTileController &first = Lay(Cypress), &second = Lay(Fountain);
    ASSERT_NE(first.gridPosition, second.gridPosition);
    const auto carry = [&](CityTileController &tile, QPoint to) {
        tile.Press(tile.world);
        tile.Release(true); // selects it
        tile.Press(tile.world);
        tile.Drag(GridManager::WorldOf(to, tile.scaleMultiplier));
        Step();
        tile.Release(false);
    };
    const QPoint before = second.gridPosition;
    carry(second, first.gridPosition);
    EXPECT_EQ(second.gridPosition, before);
    EXPECT_EQ(second.world, GridManager::WorldOf(before));
    carry(second, { 9, 0 });
    EXPECT_EQ(second.gridPosition, before);
    carry(second, { 5, -3 });
    EXPECT_EQ(second.gridPosition, QPoint(5, -3));
    EXPECT_FALSE(ui->currentSelectedTile);
    EXPECT_EQ(city->grid.GetOccupier({ 5, -3 }), &second);
    EXPECT_EQ(city->grid.GetOccupier(before), nullptr);

    second.Remove();
    EXPECT_EQ(city->grid.GetAllTiles().size(), 1u);

    city->grid = GridManager({ 1, 1 });
    Lay(Fountain);
    const int cypresses = InBag(Cypress);
    ASSERT_GT(cypresses, 0);
    city->CreatePlayerSouvenirs({ Cypress, 1, u"souvenirs/cypress"_s });
    EXPECT_EQ(InBag(Cypress), cypresses);
    EXPECT_TRUE(Panels::instance->errorPanel->ActiveSelf()) << "it says why";
    TakeLog();
}

TEST_F(CityTest, ASelectedSouvenirStaysVisible)
{
    TestWindow window;
    OpenOwn();
    CityTileController &tile = Lay(Cypress);
    Pass(1); // until the view has moved there
    const QPoint middle = tile.mapToScene(tile.boundingRect().center()).toPoint();
    const auto seen = [&] {
        Pass(1);
        return window.grabWindow().pixelColor(middle);
    };
    seen(); // at rest, it is drawn as part of the ground
    tile.Release(true);
    const QColor chosen = seen();
    ui->CloseOptionsPanel();
    tile.Remove();
    EXPECT_NE(chosen, seen());
}

TEST_F(CityTest, TheViewIsCloseToFewSouvenirsUntilThePlayerChoosesOne)
{
    TestWindow window;
    OpenOwn();
    const auto view = CityCameraController::instance;
    const auto widthOfCell = [&] { return view->InItem({ 1, 0 }).x() - view->InItem({ 0, 0 }).x(); };
    const auto isVisible = [&](const CityTileController &tile) {
        return QRectF(0, 170, 720, 810).contains(view->InItem(tile.world)); // the controls cover the rest
    };
    city->shown.Souvenirs.clear();
    for (int i = 0; i < 5; ++i)
        city->shown.Souvenirs.emplace_back().ItemId = Cypress;
    Pass(1);
    EXPECT_GE(view->InItem({ -8, 0 }).x(), 0) << "the whole island, while it is empty";

    CityTileController &first = Lay(Cypress);
    Pass(0.35f);
    EXPECT_GT(widthOfCell(), 100);
    EXPECT_TRUE(isVisible(first));
    first.ApplyPlacement({ -8, 7 }, 1);
    CityTileController &second = Lay(Cypress);
    Pass(0.35f);
    EXPECT_TRUE(isVisible(first));
    EXPECT_TRUE(isVisible(second));

    view->SetSize(CityCameraController::minZoom);
    const QPointF chosen = view->Target();
    EXPECT_TRUE(isVisible(Lay(Cypress)));
    EXPECT_EQ(view->Target(), chosen);
    CityTileController &outside = Lay(Cypress);
    EXPECT_FALSE(isVisible(outside));
    Pass(0.35f);
    EXPECT_TRUE(isVisible(outside));
    EXPECT_EQ(view->Size(), CityCameraController::minZoom);
    window.resize(1366, 768);
    Pass(0.1f);
    EXPECT_EQ(view->Size(), CityCameraController::minZoom);

    window.resize(720, 1280);
    view->SetSize(CityCameraController::maxZoom);
    city->ClearCurrentMap();
    Lay(Cypress);
    Pass(0.35f);
    EXPECT_GT(widthOfCell(), 100) << "the first one of a new city";

    city->OpenCity(city->shown, true); // without the changes: an empty island again
    Pass(1);
    EXPECT_GE(view->InItem({ -8, 0 }).x(), 0);
}

TEST_F(CityTest, ListsKeepTheirOrderUnderTheFinger)
{
    OpenOwn();
    constexpr int Vase = 4;
    city->shown.Souvenirs.clear();
    for (const int item : { Fountain, Cypress, Cypress, Vase, Fountain, Cypress, Vase })
        city->shown.Souvenirs.emplace_back().ItemId = item;
    const auto bag = [&] {
        std::vector<int> items;
        for (const CitySouvenirData &stack : city->GetUpdatedCitySouvenirsList())
            items.push_back(stack.id);
        return items;
    };
    ASSERT_EQ(bag(), (std::vector{ Cypress, Fountain, Vase }));
    Lay(Cypress);
    EXPECT_EQ(bag(), (std::vector{ Cypress, Fountain, Vase })) << "two of each";
    Lay(Cypress);
    city->RestoreSouvenir({ .id = Cypress });
    EXPECT_EQ(bag(), (std::vector{ Fountain, Vase, Cypress })) << "what comes back is the last of them";

    const auto shop = CityMusicsController::instance;
    shop->OnClickOpenMusicShop();
    Settle();
    Step(2);
    shop->OnClickSortMusics(); // by how often they were played
    const auto tunes = [&] {
        Step(2);
        std::vector<int> ids;
        for (int i = 0; shop->list->list->LiveCell(i); ++i)
            ids.push_back(dynamic_cast<CityMusicsCellViewRow &>(*shop->list->list->LiveCell(i)).tune);
        return ids;
    };
    const std::vector<int> before = tunes();
    ASSERT_GT(before.size(), 1u);
    const Music *last = MusicUtil::GetMusicByID(before.back());
    shop->OnclickPlayPreview(last->id);
    EXPECT_TRUE(WaitUntil([&] { return last->listenCount > 0; }));
    EXPECT_EQ(tunes(), before);
}

TEST_F(CityTest, TwoFingersZoomAndOneMovesTheMap)
{
    TestWindow window;
    OpenOwn();
    Lay(Cypress);
    Pass(1); // until the clouds have opened
    const auto view = CityCameraController::instance;
    view->SetSize(10);
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    using Fingers = std::map<int, QPoint>;
    const auto touch = [&](auto how, const Fingers &fingers) {
        {
            auto all = QTest::touchEvent(&window, screen.get());
            for (const auto &[finger, at] : fingers)
                (all.*how)(finger, at, &window);
        }
        QSignalSpy drawn(&window, &QQuickWindow::frameSwapped); // moves are handled once per frame
        window.update();
        EXPECT_TRUE(drawn.wait(60000));
        Step();
    };
    using Sequence = QTest::QTouchEventSequence;
    const QPointF before = view->Target();
    touch(&Sequence::press, { { 0, { 300, 500 } } });
    for (int x = 320; x <= 360; x += 20)
        touch(&Sequence::move, { { 0, { x, 500 } } });
    EXPECT_LT(view->Target().x(), before.x()) << "the city follows the finger";

    const float far = view->Size();
    {
        QTest::touchEvent(&window, screen.get()).move(0, { 360, 500 }).press(1, { 460, 500 });
    }
    touch(&Sequence::move, { { 0, { 310, 500 } }, { 1, { 510, 500 } } });
    EXPECT_FLOAT_EQ(view->Size(), far - 3) << "3 units per 100 pixels";
    touch(&Sequence::move, { { 0, { 370, 500 } }, { 1, { 450, 500 } } });
    EXPECT_GT(view->Size(), far);
    {
        QTest::touchEvent(&window, screen.get()).release(0, { 370, 500 }).move(1, { 450, 500 });
    }
    const QPointF pinched = view->Target();
    touch(&Sequence::move, { { 1, { 600, 300 } } });
    touch(&Sequence::release, { { 1, { 600, 300 } } });
    EXPECT_EQ(view->Target(), pinched) << "lifting the last finger doesn't move the city";
    EXPECT_FALSE(ui->currentSelectedTile);
}

TEST_F(CityTest, ADoubleTapByFingerShowsAVisitorTheSouvenir)
{
    TestWindow window;
    OpenOwn();
    CityTileController &tile = Lay(Cypress);
    tile.ApplyPlacement({ -8, 7 }, 1); // beside the popup
    CityCameraController::instance->SetSize(CityCameraController::maxZoom);
    ui->visiting = true;
    Pass(1); // until the clouds have opened
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const QPoint place = tile.mapToScene(tile.boundingRect().center()).toPoint();
    for (int tap = 0; tap < 2; ++tap) {
        QTest::touchEvent(&window, screen.get()).press(0, place);
        QTest::touchEvent(&window, screen.get()).release(0, place);
        Step();
        EXPECT_TRUE(ui->souvenirPanel->ActiveSelf());
    }
}

TEST_F(CityTest, TheServerStoresOnlyOwnedSouvenirsThatFit)
{
    OpenOwn();
    const auto said = [&](std::vector<CityTileData> tiles) {
        CityMapData map;
        map.TilesData.assign(tiles.begin(), tiles.end());
        const auto ended = Wait([&](const auto &onDone, const auto &onError) {
            Social::UpdateSouvenirCity(city->shown.City->Id, QString(), QString(), ToDocument(map), onDone,
                                       onError);
        });
        return ended.how == "done" ? u"kept"_s : ended.respond.data;
    };
    const auto at = [](int x, int y, float size, int item) {
        return CityTileData{ CityTileGeoData{ x, y, false, size }, item };
    };
    EXPECT_EQ(said({ at(0, 0, 1, Cypress), at(1, 0, 2, Fountain) }), u"kept"_s);
    EXPECT_EQ(said({ at(0, 0, 1, 56) }), u"not yours"_s);
    EXPECT_EQ(said({ at(0, 0, 1, Fountain), at(1, 0, 1, Fountain) }), u"not yours"_s);
    EXPECT_EQ(said({ at(0, 0, 3, Fountain) }), u"too large"_s);
    EXPECT_EQ(said({ at(8, 0, 1, Cypress) }), u"no room there"_s);
    EXPECT_EQ(said({ at(0, 0, 1, Cypress), at(-1, -1, 2, Fountain) }), u"no room there"_s);
    const OtherPlayer sara(u"sara"_s);
    EXPECT_EQ(sara.Ask(u"update_souvenir_city"_s,
                       { { u"city_id"_s, QString::number(city->shown.City->Id) }, { u"name"_s, u"mine"_s } }),
              u"not your city"_s);
    // Cities that would make the games of her visitors fail.
    const auto made =
        sara.Ask(u"create_souvenir_city"_s, { { u"name"_s, u"trap"_s }, { u"background_id"_s, u"0"_s } });
    const QString trap = QString::number(FromDocument<CityCreateResponse>(made).CityId);
    for (
        const auto &[what, text] :
        { std::pair(
              u"map_data"_s,
              uR"({"tiles":[{"geo":{"x":0,"y":0,"flip_x":"no","scale_multiplier":1},"souvenir_id":3}]})"_s),
          std::pair(
              u"map_data"_s,
              uR"({"tiles":[{"geo":{"x":0.5,"y":0,"flip_x":false,"scale_multiplier":1},"souvenir_id":3}]})"_s),
          std::pair(u"meta_data"_s,
                    uR"({"background_id":0,"music_id":4294967297,"comments_enabled":true})"_s) })
        EXPECT_EQ(sara.Ask(u"update_souvenir_city"_s, { { u"city_id"_s, trap }, { what, text } }),
                  u"no such map"_s);
    const QString endless = uR"({"tiles":[],"x":"%1"})"_s.arg(QString(200'000, u'x'));
    EXPECT_EQ(sara.Ask(u"update_souvenir_city"_s, { { u"city_id"_s, trap }, { u"map_data"_s, endless } }),
              u"too long"_s);
    EXPECT_EQ(
        sara.Ask(u"set_music_statistics"_s, { { u"action"_s, u"purchase"_s }, { u"music_id"_s, u"99"_s } }),
        u"unknown action"_s);
}

TEST_F(CityTest, AStrollVisitsTheCitiesOfOtherPlayers)
{
    OpenOwn();
    for (const QString &name : { u"sara"_s, u"omid"_s }) {
        const OtherPlayer other(name);
        const auto made =
            other.Ask(u"create_souvenir_city"_s, { { u"name"_s, name }, { u"background_id"_s, u"0"_s } });
        const int id = FromDocument<CityCreateResponse>(made).CityId;
        CityMapData map;
        map.TilesData.emplace_back(CityTileData{ CityTileGeoData{ 0, 0, false, 1 }, Cypress });
        EXPECT_EQ(other.Ask(u"update_souvenir_city"_s,
                            { { u"city_id"_s, QString::number(id) }, { u"map_data"_s, ToDocument(map) } }),
                  QString());
    }
    city->OnClickOpenRandomCity();
    ASSERT_TRUE(WaitUntil([&] { return city->isVisitor && city->isCityPanelOpen; }));
    EXPECT_TRUE(ui->strolling);
    EXPECT_FALSE(ui->hasPrevious);
    ui->OnClickNextCity();
    ui->Leave(); // while travelling there
    Settle();
    Pass(1);
    EXPECT_FALSE(city->panel->ActiveSelf());
    city->OnClickOpenRandomCity();
    ASSERT_TRUE(WaitUntil([&] { return city->isCityPanelOpen; }));
    const QString first = ui->cityName;
    ui->OnClickLikeButton();
    EXPECT_TRUE(WaitUntil([&] { return ui->liked.value(); }));
    EXPECT_EQ(ui->likes.value(), u"1"_s);
    ui->OnClickLikeButton();
    EXPECT_TRUE(WaitUntil([&] { return !ui->liked; }));
    EXPECT_EQ(ui->likes.value(), u"0"_s);

    manager->TicketDonate = 30;
    ui->OnClickDonateItem(20);
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(WaitUntil([&] { return manager->TicketDonate == 10; }));
    ui->OnClickNextCity();
    EXPECT_TRUE(WaitUntil([&] { return ui->cityName.value() != first; }));
    EXPECT_TRUE(ui->hasPrevious);
    EXPECT_EQ(ui->views.value(), u"2"_s);
    EXPECT_TRUE(WaitUntil([&] { return !ui->travelling; }));
    const OtherPlayer gone(u"ali"_s); // deletes his account during the stroll
    city->randomCityIDs.insert(city->randomCityIDs.begin() + 1, { gone.id, 99 });
    ++city->currentRandomCityIndex;
    gone.Ask(u"delete_account"_s);
    for (int way = 0; way < 2; ++way) {
        ui->OnClickPreviousCity();
        EXPECT_TRUE(WaitUntil([&] { return !ui->travelling; }));
    }
    EXPECT_EQ(ui->cityName.value(), first);
    ui->OnClickNextCity();
    EXPECT_TRUE(WaitUntil([&] { return !ui->travelling; }));
    VexaServices::Setting().useHttpRetry = false;
    server.RespondWith(u"random_souvenir_city"_s, 500);
    city->OnClickOpenRandomCity(); // another stroll, which fails to start
    Settle();
    Step(2);
    ui->OnClickNextCity(); // the last city leads back home
    EXPECT_TRUE(WaitUntil([&] { return !city->isCityPanelOpen; }));
    EXPECT_FALSE(city->isRandomCity);
}

TEST_F(CityTest, TheFirstPlayerFindsCitiesToVisit)
{
    OpenOwn();
    Server::InviteNeighbours();
    Server::InviteNeighbours(); // the server was restarted
    Lay(Cypress);
    city->CloseCity();
    ASSERT_TRUE(WaitUntil([&] { return !city->isCityPanelOpen; }));

    const OtherPlayer sara(u"sara"_s);
    const auto stroll = FromDocument<RandomSouvenirCityResponse>(sara.Ask(u"random_souvenir_city"_s)).Cities;
    ASSERT_EQ(stroll.size(), 5u);
    EXPECT_EQ(stroll.front().OwnerID, Mine().id) << "cities of players come first";
    for (const RandomSouvenirCity &stop : std::span(stroll).subspan(1)) {
        const QString told = sara.Ask(u"get_souvenir_city"_s, { { u"client_id"_s, stop.OwnerID } });
        const auto visited = FromDocument<CityMapResponse>(told);
        EXPECT_EQ(visited.City->RecentVisitors.size(), 4u); // the other three owners and Sara
        city->OpenCity(visited, true);
        EXPECT_TRUE(city->isCityPanelOpen);
        EXPECT_EQ(CityGround::instance->Tiles().size(), visited.City->GetMapData()->TilesData.size());
        CityUIManager::instance->OnClickOpenComments();
        Settle();
        Step(2);
        EXPECT_EQ(CityCommentController::instance->Listed().size(), 1u);
    }
}

TEST_F(CityTest, AnotherCityCostsTickets)
{
    VexaServices::Setting().useHttpRetry = false;
    OpenOwn();
    manager->Ticket = 250;
    EXPECT_TRUE(ui->hasNext);
    ui->OnClickNextCity();
    EXPECT_EQ(ui->lockedCity, 2);
    EXPECT_FALSE(ui->lockWaits);
    ui->OnClickNextCity();
    EXPECT_TRUE(ui->lockWaits);
    ui->OnClickPreviousCity();
    server.Fail(u"create_souvenir_city"_s, Fault::Drop); // created, but the response is lost
    ui->OnClickUnlockCity();
    PopupManager::instance->OnSubmit(true);
    Settle();
    Step(2);
    EXPECT_EQ(manager->Ticket, 250);
    ui->OnClickUnlockCity();
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(WaitUntil([&] { return city->shown.CityIds.size() == 2; }));
    EXPECT_EQ(manager->Ticket, 50);
    EXPECT_EQ(ui->lockedCity, 0);
    EXPECT_EQ(city->shown.City->Id, city->shown.CityIds.at(1));

    manager->Ticket = 1000;
    server.RespondWith(u"get_souvenir_city"_s, 500); // paid for, but it can't be loaded
    ui->OnClickNextCity();
    ui->OnClickUnlockCity();
    PopupManager::instance->OnSubmit(true);
    EXPECT_TRUE(WaitUntil([&] { return ui->lockedCity == 0; }));
    EXPECT_EQ(manager->Ticket, 500);
    ui->OnClickNextCity();
    EXPECT_TRUE(WaitUntil([&] { return city->shown.City->Id == city->shown.CityIds.at(2); }));
    EXPECT_EQ(manager->Ticket, 500);
    TakeLog();
}

TEST_F(CityTest, ACitysMusicPlaysUntilThePlayerLeaves)
{
    Preferences::SetText(u"all_music"_s, u"[1,"_s); // only the marks of new music get lost
    OpenOwn();
    TakeLog();
    CityMusicsController::instance->OnClickSelectMusic(3);
    Settle();
    EXPECT_EQ(city->selectedMusicID, -1) << "it isn't his";
    MusicManager::instance->BuyMusicByID(2);
    Settle(); // until the server knows about it
    CityMusicsController::instance->OnClickSelectMusic(2);
    EXPECT_TRUE(
        WaitUntil([&] { return city->selectedMusicID == 2 && !MusicPlayerHelper::instance->isLoading; }));
    EXPECT_EQ(city->shown.City->GetMetaData()->MusicID, 2);
    EXPECT_TRUE(Sounds::TakePlayed().contains(u"music/caravan.ogg"_s));
    city->CloseCity();
    EXPECT_TRUE(WaitUntil([&] { return !city->isCityPanelOpen; }));
    EXPECT_EQ(Sounds::TakePlayed().last(), AudioManager::defaultMainMusic);
}

TEST_F(CityTest, ATuneIsPaidForOnceEvenIfTheServerIsDown)
{
    OpenOwn();
    manager->Coin = 5000;
    const auto shop = CityMusicsController::instance;
    shop->OnClickOpenMusicShop();
    Settle();
    Step(2);
    server.RespondWith(u"update_souvenir_city"_s, 503);
    shop->OnClickBuyMusic(1);
    PopupManager::instance->OnSubmit(true);
    Settle();
    Step(2);
    EXPECT_EQ(manager->Coin, 3500);
    const auto rows = shop->list->FindAll<CityMusicsCellViewRow>();
    const auto row = std::ranges::find_if(rows, [](const auto &each) { return each->tune == 1; });
    ASSERT_TRUE(row != rows.end());
    EXPECT_TRUE((*row)->owned) << "otherwise he buys it again";
    TakeLog();
}

TEST_F(CityTest, ABoughtSouvenirIsPaidForAndAppearsInTheInventory)
{
    OpenOwn();
    manager->Coin = 1000;
    const int before = InBag(Cypress);
    const auto shop = SouvenirManager::instance;
    ui->OnClickGetSouvenirs();
    EXPECT_TRUE(WaitUntil([&] { return shop->list->phase == FetchedList::Filled; }));
    Step(2);
    shop->OpenSouvenirBuyPanel(Cypress);
    shop->OnClickBuyAndSendSouvenir();
    EXPECT_TRUE(WaitUntil([&] { return InBag(Cypress) == before + 1; }));
    EXPECT_EQ(manager->Coin, 200);
    shop->OpenSouvenirBuyPanel(Cypress);
    shop->OnClickBuyAndSendSouvenir(); // can't afford another one
    Settle();
    EXPECT_EQ(InBag(Cypress), before + 1);
    shop->CloseShop();
    EXPECT_TRUE(city->panel->ActiveSelf());
    Panels::instance->OpenPanel(Panels::instance->mainMenu); // as after a game that he was called to
    shop->OpenShop({}, {});
    shop->CloseShop();
    EXPECT_FALSE(city->panel->ActiveSelf()) << "he had left it";
    EXPECT_EQ(Server::Souvenirs::CountOf(Mine().id, Cypress), before + 1);

    const OtherPlayer sara(u"sara"_s);
    const auto give = [&](const char *anonymous) {
        return sara.Ask(u"send_souvenir"_s, { { u"client_id"_s, Mine().id },
                                              { u"item_id"_s, u"3"_s },
                                              { u"price"_s, u"800"_s },
                                              { u"price_type"_s, u"4"_s },
                                              { u"anonymous"_s, QString::fromLatin1(anonymous) } });
    };
    EXPECT_EQ(give("1"), QString());
    EXPECT_EQ(give("0"), QString());
    const QString page =
        sara.Ask(u"get_client_souvenirs"_s, { { u"client_id"_s, Mine().id }, { u"page"_s, u"0"_s } });
    const auto received = FromDocument<ClientSouvenirsResponse>(page);
    EXPECT_EQ(received.SouvenirsData.size(), 4u);
    EXPECT_TRUE(received.SouvenirsData.at(1).IsAnonymous);
    EXPECT_EQ(page.count(sara.id), 1) << "the anonymous gift doesn't name her";
    EXPECT_EQ(
        Server::Database::All<QString>("SELECT link FROM letters WHERE type = 'souvenir_gift' ORDER BY id"),
        (std::vector{ u""_s, sara.id }));
}

TEST_F(CityTest, AGiftAppearsInTheInventoryOfAnOpenCity)
{
    NotificationPlugin::GetInstance = [] { return std::make_shared<ServerNotificationPlugin>(); };
    OpenOwn();
    Lay(Cypress);
    const int before = InBag(Cypress);
    ui->OnClickNextCity(); // in the next city, which isn't his yet, everything placed in this one is hidden
    EXPECT_EQ(OtherPlayer(u"sara"_s).Ask(u"send_souvenir"_s, { { u"client_id"_s, Mine().id },
                                                               { u"item_id"_s, u"3"_s },
                                                               { u"price"_s, u"800"_s },
                                                               { u"price_type"_s, u"4"_s },
                                                               { u"anonymous"_s, u"1"_s } }),
              QString());
    EXPECT_TRUE(WaitUntil([&] { return InBag(Cypress) == before + 1; }));
}

TEST_F(CityTest, ASouvenirIsPaidForOnceIfTheAnswerIsLost)
{
    OpenOwn();
    manager->Coin = 1600;
    const int before = InBag(Cypress);
    const auto shop = SouvenirManager::instance;
    ui->OnClickGetSouvenirs();
    EXPECT_TRUE(WaitUntil([&] { return shop->list->phase == FetchedList::Filled; }));
    Step(2);
    VexaServices::Setting().useHttpRetry = false;
    server.Fail(u"send_souvenir"_s, Fault::Drop);
    shop->OpenSouvenirBuyPanel(Cypress);
    shop->OnClickBuyAndSendSouvenir();
    Settle();
    Step(2);
    EXPECT_FALSE(shop->buyPanel->ActiveSelf());
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(manager->Coin, 800);
        EXPECT_EQ(Server::Souvenirs::CountOf(Mine().id, Cypress), before + 1);
        shop->Init();
        Settle();
    }
    server.RespondWith(u"send_souvenir"_s, 409); // sold out: the coins are returned
    shop->OpenSouvenirBuyPanel(Cypress);
    shop->OnClickBuyAndSendSouvenir();
    Settle();
    Step(2);
    EXPECT_EQ(manager->Coin, 800);
    TakeLog();

    Server::Database::Run("WITH RECURSIVE sold(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM sold WHERE i < ?)"
                          " INSERT INTO souvenirs (owner, item, price) SELECT ?, ?, 800 FROM sold",
                          Server::Souvenirs::Editions(Cypress), OtherPlayer(u"sara"_s).id, Cypress);
    EXPECT_GT(shop->selectedSouvenir->remaining, 0);
    shop->OnClickBuyAndSendSouvenir();
    Settle();
    Step(2);
    EXPECT_EQ(Panels::instance->errorText->en.value(), u"Sold out"_s);
    EXPECT_LE(shop->selectedSouvenir->remaining, 0);
    EXPECT_EQ(manager->Coin, 800);
}
