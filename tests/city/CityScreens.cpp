#include "Screens.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "city/map/CityTileController.h"
#include "city/music/CityMusicsController.h"
#include "city/souvenirs/SouvenirManager.h"
#include "platform/Scenes.h"
#include "platform/records/Record.h"
#include "player/GameManager.h"
#include "stage/Later.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

int IdOf(const QString &name)
{
    const auto &all = SouvenirManager::instance->souvenirsData;
    const auto found = std::ranges::find(all, u"souvenirs/"_s + name, &AssetBundlePack::Souvenir::sprite);
    return found == all.end() ? 0 : found->id;
}

struct Laid {
    QStringView name;
    int x, y, size;
    bool mirrored = false;
};

CityMapResponse Garden(const QString &name, const std::vector<Laid> &laid)
{
    CityMapData map;
    for (const Laid &each : laid)
        map.TilesData.emplace_back(CityTileData{
            CityTileGeoData{ each.x, each.y, each.mirrored, float(each.size) }, IdOf(each.name.toString()) });
    CityMapResponse garden;
    garden.ClientData.id = u"7"_s;
    garden.ClientData.name = u"نسیم"_s;
    garden.ClientData.avatarIndex = 3;
    garden.ClientData.level = 18;
    garden.City = CityData{ .Id = 5,
                            .Name = name,
                            .MetaDataStr = ToDocument(CityMetaData()),
                            .MapDataStr = ToDocument(map),
                            .CreatedAt = QDateTime::currentDateTime() };
    garden.City->RecentVisitors = { garden.ClientData, garden.ClientData, garden.ClientData };
    garden.City->RecentVisitors[0].avatarIndex = 16;
    garden.City->RecentVisitors[1].avatarIndex = 1;
    garden.CityIds = { 5, 6 };
    garden.TotalLikesCount = 1284;
    garden.TotalViewsCount = 9310;
    for (const QStringView kept :
         { QStringView(u"cat"), QStringView(u"cypress"), QStringView(u"cypress"), QStringView(u"balloon"),
           QStringView(u"carpet"), QStringView(u"tar"), QStringView(u"lantern") }) {
        SouvenirClientData copy;
        copy.ItemId = IdOf(kept.toString());
        garden.Souvenirs.push_back(copy);
    }
    return garden;
}

const std::vector<Laid> Arman{
    { u"windtower", -4, -4, 2 }, { u"cypress", -2, -4, 1 },    { u"cypress", -4, -2, 1 },
    { u"cypress", -1, -4, 1 },   { u"cypress", -4, -1, 1 },    { u"orange", 0, -4, 1 },
    { u"orange", -4, 0, 1 },     { u"bridge", 1, -4, 2 },      { u"pavilion", -2, -2, 3 },
    { u"lantern", 3, -4, 1 },    { u"camel", 1, -1, 1 },       { u"teahouse", -4, 1, 2 },
    { u"roses", 1, 0, 1 },       { u"roses", 0, 1, 1 },        { u"samovar", -2, 3, 1 },
    { u"fountain", 2, 0, 2 },    { u"vase", -1, 2, 1 },        { u"lantern", 0, 2, 1 },
    { u"roses", -3, 3, 1 },      { u"pomegranates", 0, 3, 1 }, { u"peacock", 2, 2, 2 },
    { u"tower", -6, -7, 3 },     { u"balloon", 5, -6, 2 },     { u"cat", -7, 4, 2 }
};

void Open(bool visitor)
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    CityManager::instance->OpenCity(Garden(u"Arman-garden"_s, Arman), visitor);
    TestProgram::Step(60);
}

}

SCREEN(City)
{
    Open(false);
    CityManager::instance->grid.GetOccupier({ 2, 2 })->Release(true);
    TestProgram::Step(30);
}
SCREEN(CityVisit)
{
    Open(true);
}
SCREEN(CitySouvenir)
{
    Open(true);
    CityManager::instance->grid.GetOccupier({ 2, 2 })->Release(true);
    TestProgram::Step(30);
}
SCREEN(CityMusicShop)
{
    Open(false);
    const auto tunes = CityMusicsController::instance;
    CityManager::instance->selectedMusicID = 1;
    MusicManager::instance->BuyMusicByID(1);
    tunes->panel->SetActive(true);
    tunes->ShowCategories();
    tunes->SelectMusicCategory(0);
    TestProgram::Step(30);
}
SCREEN(CityGiftSheet)
{
    Open(true);
    CityUIManager::instance->donatePanel->SetActive(true);
    TestProgram::Step(30);
}
SCREEN(CityNamePopup)
{
    Open(false);
    CityUIManager::instance->renamePanel->SetActive(true);
    TestProgram::Step(30);
}
SCREEN(CityLocked)
{
    Open(false);
    CityManager::instance->shown.CityIds = { 5 };
    CityUIManager::instance->OnClickNextCity();
    TestProgram::Step(30);
}
