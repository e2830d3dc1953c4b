#include "Start.h"
#include "TestProgram.h"
#include "city/CityManager.h"
#include "city/map/CityCameraController.h"
#include "events/leaderboards/LeaderBoard.h"
#include "look/FetchedList.h"
#include "platform/GameWindow.h"
#include "platform/Scenes.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Particles.h"
#include "platform/ui/Picture.h"
#include "shell/main/UIManager.h"
#include "social/friends/Friend.h"
#include "social/profile/ProfileHelper.h"
#include "stage/LazyScreen.h"

#include <QPainter>

#include <benchmark/benchmark.h>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

Sprite CardFace()
{
    QImage image(280, 400, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setBrush(Qt::white);
    painter.drawRoundedRect(image.rect().adjusted(2, 2, -2, -2), 24, 24);
    return Sprite::FromImage(u"bench/card"_s, image);
}

// A window that also destroys its scene.
class Screen : public GameWindow {
public:
    explicit Screen(QSize size = { 720, 1280 })
    {
        resize(size);
        show();
        QCoreApplication::processEvents();
    }
    ~Screen() override { Scenes::Close(); }
};

// Draws as the window does after a change.
void Draw(GameWindow &window)
{
    TestProgram::Step();
    QEvent request(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(&window, &request);
}

// The time from an empty window to the first frame of the home screen, and the memory that the game uses
// then.
void ShowHome(benchmark::State &state)
{
    Screen window;
    for (auto _ : state) {
        Scenes::Load(u"MainGame"_s);
        Draw(window);
    }
    state.counters["MB"] = PrivateMegabytes();
}

// The first frame of a screen that was hidden by others.
void ReturnToScreen(benchmark::State &state)
{
    Screen window;
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    UIManager &ui = *UIManager::instance;
    const Ref<SceneObject> screens[] = { ui.mainMenu, ui.gameMode, ui.table };
    const auto show = [&](size_t screen) {
        ui.OpenPanel(screens[screen]);
        Draw(window);
    };
    for (size_t screen : { 0, 1, 2 })
        show(screen);
    for (auto _ : state) {
        state.PauseTiming();
        for (size_t other : { 1, 2 })
            show((state.range(0) + other) % 3);
        state.ResumeTiming();
        show(state.range(0));
    }
}

// A frame while scrolling a leaderboard with a thousand rows, by so many tenths of a row.
void ScrollBoard(benchmark::State &state)
{
    Screen window;
    Preferences::SetInt(u"level"_s, 50);
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    const auto boards = LeaderBoard::instance;
    boards->StartLeaderboard();
    board shown{ .Items = std::vector<BoardItem>(1000), .reward_list = std::vector<int>(1000, 100) };
    for (int place = 0; place < 1000; ++place)
        shown.Items[place] = {
            100'000 - place,
            u"{\"client_id\":\"%1\",\"name\":\"Player_%1\",\"avatar\":%2,\"boarder\":%1}"_s.arg(place).arg(
                place % 20)
        };
    boards->Show(u"daily"_s, shown);
    float place = 0;
    for (auto _ : state) {
        place = std::fmod(place + float(state.range(0)) / 10, 900.0f);
        boards->boardItemsParent->list->SetVerticalPosition(1 - place / 997);
        Draw(window);
    }
}

// The time from the server's answer to the first frame of the complete profile.
void ShowProfile(benchmark::State &state)
{
    Screen window;
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    client_data player;
    player.id = u"1"_s;
    player.name = u"Nasim"_s;
    player.chamberCups = { 1, 2, 3, 4, 5 };
    player.achievementIndexes = { 0, 2, 1, 1, 3, 3 };
    player.ShopInfoRawData =
        u"{\"AS\":3,\"AB\":[43,1,2,3,4,5,6,7,8],\"BB\":[3,1],\"FC\":[0],\"LBB\":[1,2,4]}"_s;
    player.friends = ToTree(std::vector<Friend>(100, { .client_name = u"Omid"_s, .client_id = u"2"_s }));
    const auto profile = ProfileHelper::Instance;
    for (auto _ : state) {
        profile->ShowLoading({});
        Draw(window);
        const auto begin = std::chrono::steady_clock::now();
        profile->ShowProfile(true, player.id, {});
        profile->Init(player, false, false);
        Draw(window);
        state.SetIterationTime(
            std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
    }
}

void DrawMovingCards(benchmark::State &state)
{
    Screen window({ int(state.range(0)), int(state.range(0)) * 16 / 9 });
    const auto table = SceneObject::Create<Picture>(&Scenes::Stage());
    table->setSize({ 720, 1280 });
    table->keepShape = false;
    QImage cloth(8, 8, QImage::Format_RGB32);
    cloth.fill(Qt::darkGreen);
    table->SetSprite(Sprite::FromImage(u"bench/cloth"_s, cloth));
    std::vector<Ref<Picture>> cards;
    for (int i = 0; i < 13; ++i) {
        cards.push_back(SceneObject::Create<Picture>(&Scenes::Stage()));
        cards.back()->setSize({ 140, 200 });
        cards.back()->SetSprite(CardFace());
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < 13; ++i) {
            cards[i]->SetPosition(
                { float((frame * 3 + i * 50) % 600 - 300), float((frame * 5 + i * 90) % 1000 - 500) });
            cards[i]->SetAngle(float(state.range(1)) * (frame + i * 7));
        }
        Draw(window);
    }
}

void DrawParticles(benchmark::State &state)
{
    Screen window;
    const auto sparks = SceneObject::Create<Particles>(&Scenes::Stage());
    sparks->source = CardFace().Name();
    sparks->rate = 100;
    sparks->Play();
    TestProgram::Step(60);
    for (auto _ : state)
        Draw(window);
}

// A city with two hundred souvenirs.
CityMapResponse LargeCity()
{
    CityMapData map;
    for (int i = 0; i < 200; ++i)
        map.TilesData.emplace_back(CityTileData{ CityTileGeoData{ i / 16 - 8, i % 16 - 8 }, 1 + i % 60 });
    CityMapResponse city;
    city.City = CityData{
        .Id = 1, .Name = u"Large"_s, .MetaDataStr = ToDocument(CityMetaData()), .MapDataStr = ToDocument(map)
    };
    city.CityIds = { 1 };
    return city;
}

void OpenCity(benchmark::State &state)
{
    Screen window;
    Scenes::Load(u"MainGame"_s);
    Draw(window);
    const auto city = LargeCity();
    for (auto _ : state) {
        CityManager::instance->OpenCity(city, false);
        Draw(window);
    }
}

// Zooming, or moving a souvenir that was just picked up.
void MoveCity(benchmark::State &state)
{
    Screen window;
    Scenes::Load(u"MainGame"_s);
    Draw(window);
    CityManager::instance->OpenCity(LargeCity(), false);
    for (int i = 0; i < 60; ++i)
        Draw(window);
    int frame = 0;
    for (auto _ : state) {
        CityCameraController::instance->SetSize(8 + 4 * std::sin(float(++frame) / 30));
        if (state.range(0))
            CityGround::instance->Redraw();
        Draw(window);
    }
}

BENCHMARK(OpenCity)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(MoveCity)->ArgName("changed")->DenseRange(0, 1)->Unit(benchmark::kMillisecond);
BENCHMARK(ShowHome)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(ReturnToScreen)->ArgName("screen")->DenseRange(0, 2)->Unit(benchmark::kMillisecond);
BENCHMARK(ScrollBoard)->ArgName("tenths")->Arg(1)->Arg(10)->Arg(60)->Unit(benchmark::kMillisecond);
BENCHMARK(ShowProfile)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
BENCHMARK(DrawMovingCards)
    ->ArgNames({ "width", "turning" })
    ->Args({ 720, 0 })
    ->Args({ 720, 1 })
    ->Args({ 450, 1 })
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(DrawParticles)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}
