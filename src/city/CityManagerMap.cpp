// The souvenirs in a city, and in its owner's bag.

#include "CityManager.h"
#include "CityUIManager.h"
#include "core/util/EnumerableUtil.h"
#include "map/CityCameraController.h"
#include "map/CityTileController.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/SouvenirlUtil.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

using namespace Qt::StringLiterals;

namespace {

QString Text(QPoint cell)
{
    return u"(%1, %2)"_s.arg(cell.x()).arg(cell.y());
}

SouvenirClientData CopyOf(int souvenirId)
{
    SouvenirClientData copy;
    copy.ItemId = souvenirId;
    return copy;
}

}

int CityManager::GetSouvenirMaxScaleMultiplier(int souvenirId) const
{
    const int editions = SouvenirlUtil::GetSouvenirById(souvenirId).maxCap;
    const auto range = std::ranges::find_if(cityScaleRanges, [=](const std::pair<int, int> &each) {
        return each.first <= editions && editions <= each.second;
    });
    return range == cityScaleRanges.end() ? 1 : int(range - cityScaleRanges.begin()) + 1;
}

// Sorts the copies themselves, so that next time, stacks of the same size are still in the same order.
std::vector<CitySouvenirData> CityManager::GetUpdatedCitySouvenirsList()
{
    std::map<int, int> counts;
    for (const SouvenirClientData &copy : shown.Souvenirs)
        ++counts[copy.ItemId];
    shown.Souvenirs = EnumerableUtil::SortedDown(
        shown.Souvenirs, [&](const SouvenirClientData &copy) { return counts.at(copy.ItemId); });
    std::vector<CitySouvenirData> stacks;
    for (const SouvenirClientData &copy : shown.Souvenirs) {
        if (!EnumerableUtil::First(stacks, &CitySouvenirData::id, copy.ItemId))
            stacks.push_back(
                { copy.ItemId, counts.at(copy.ItemId), SouvenirlUtil::GetSouvenirSpriteById(copy.ItemId) });
    }
    return stacks;
}

int CityManager::GetValidatedScaleMultiplier(const CityTileData &tile) const
{
    const int most = std::max(1, GetSouvenirMaxScaleMultiplier(tile.SouvenirId));
    return int(std::clamp(std::nearbyint(tile.GeoData->ScaleMultiplier), 1.0f, float(most)));
}

bool CityManager::TryValidateMap(const Nullable<CityMapData> &map, QString &error) const
{
    error.clear();
    const int city = shown.City ? shown.City->Id : 0;
    std::set<std::pair<int, int>> claimed;
    const size_t count = map ? map->TilesData.size() : 0;
    for (size_t i = 0; i < count && error.isEmpty(); ++i) {
        const Nullable<CityTileData> &tile = map->TilesData.at(i);
        if (!tile) {
            error = u"Invalid city %1 map tile at index %2: tile data is null."_s.arg(city).arg(i);
            break;
        }
        const QString named = u"Invalid city %1 souvenir %2"_s.arg(city).arg(tile->SouvenirId);
        if (!tile->GeoData) {
            error = named + u": geo data is null."_s;
            break;
        }
        const QPoint anchor = tile->GeoData->Anchor();
        const float scale = tile->GeoData->ScaleMultiplier;
        if (!std::isfinite(scale)) {
            error = named + u" at (%1,%2): scale is not finite."_s.arg(anchor.x()).arg(anchor.y());
            break;
        }
        const int size = GetValidatedScaleMultiplier(*tile);
        if (!qFuzzyCompare(scale, float(size)))
            qWarning("City %d souvenir %d at %s has scale %g; loading with supported scale %d.", city,
                     tile->SouvenirId, qPrintable(Text(anchor)), double(scale), size);
        const QString at = named + u" at %1 with scale %2: "_s.arg(Text(anchor)).arg(size);
        if (!grid.IsFootprintWithinBounds(anchor, size)) {
            error = at + u"footprint is outside the grid."_s;
            break;
        }
        for (int cell = 0; cell < size * size && error.isEmpty(); ++cell) {
            const QPoint covered = anchor + QPoint(cell / size, cell % size);
            if (!claimed.emplace(covered.x(), covered.y()).second)
                error = at + u"cell %1 overlaps another souvenir."_s.arg(Text(covered));
        }
    }
    return error.isEmpty();
}

bool CityManager::TryLoadMapTiles(const Nullable<CityMapData> &map, QString &error)
{
    const bool valid = TryValidateMap(map, error);
    ClearMapTiles();
    if (!valid || !map)
        return valid;
    try {
        for (const auto &tile : map->TilesData)
            SpawnItem(*tile);
    } catch (const std::exception &failure) {
        ClearMapTiles();
        error = u"Failed to rebuild city %1: %2"_s.arg(shown.City->Id).arg(QString::fromUtf8(failure.what()));
    }
    return error.isEmpty();
}

void CityManager::SpawnItem(const CityTileData &tile)
{
    const auto souvenir = SouvenirlUtil::GetSouvenirById(tile.SouvenirId);
    const auto laid = Create<CityTileController>(CityGround::instance);
    laid->Setup({ souvenir.id, 0, souvenir.sprite });
    const QPoint anchor = tile.GeoData->Anchor();
    const int size = GetValidatedScaleMultiplier(tile);
    if (!laid->RestorePlacement(anchor, size, tile.GeoData->IsFlipX))
        throw std::runtime_error(u"Cannot occupy anchor %1 with scale %2 for souvenir %3."_s.arg(Text(anchor))
                                     .arg(size)
                                     .arg(tile.SouvenirId)
                                     .toStdString());
}

void CityManager::ClearMapTiles()
{
    currentDraggedItem = nullptr;
    CityGround::instance->bare = false;
    grid.ClearOccupations();
    for (const auto &tile : CityGround::instance->Tiles())
        Destroy(tile);
    CityGround::instance->Redraw();
}

CityMapData CityManager::GetMapData() const
{
    CityMapData map;
    for (const CityTileController *tile : grid.GetAllTiles())
        map.TilesData.emplace_back(tile->GetTileData());
    return map;
}

void CityManager::MarkEdited()
{
    isCurrentMapEdited = true;
    KeepDraft();
}

void CityManager::ClearCurrentMap()
{
    for (const CityTileController *tile : grid.GetAllTiles())
        shown.Souvenirs.push_back(CopyOf(tile->GetCitySouvenirData().id));
    ClearMapTiles();
    CityCameraController::instance->ResetCameraPosition();
    MarkEdited();
    CityUIManager::instance->LoadLocalPlayerSouvenirs();
}

void CityManager::CreatePlayerSouvenirs(const CitySouvenirData &data)
{
    const auto copy = std::ranges::find(shown.Souvenirs, data.id, &SouvenirClientData::ItemId);
    if (copy == shown.Souvenirs.end()) {
        qWarning("Cannot place souvenir %d: it is no longer available in the city inventory.", data.id);
        return;
    }
    const auto tile = Create<CityTileController>(CityGround::instance);
    tile->Setup(data);
    if (!tile->PlaceInFirstAvailableCell()) {
        Destroy(tile);
        return CityUIManager::instance->ShowNotificationPopupUI(
            { u"There's no room left in this city"_s, u"این شهر دیگر جا ندارد"_s });
    }
    shown.Souvenirs.erase(copy);
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
    tile->PlayCreateAnimation();
    CityCameraController::instance->ShowPlaced(*tile);
    MarkEdited();
    CityUIManager::instance->LoadLocalPlayerSouvenirs();
}

void CityManager::RestoreSouvenir(const CitySouvenirData &data)
{
    shown.Souvenirs.push_back(CopyOf(data.id));
    CityGround::instance->Redraw();
    CityUIManager::instance->LoadLocalPlayerSouvenirs();
}

// Compares all souvenirs that the player has, wherever they are, because his latest changes aren't saved yet.
Task CityManager::FetchPresents()
{
    const int city = isCityPanelOpen && !isVisitor ? shown.City->Id : 0;
    if (!city)
        co_return;
    const auto saved = co_await GetCityByID(shown.ClientData.id, city);
    if (!saved || !saved->City || !isCityPanelOpen || isVisitor || shown.City->Id != city)
        co_return;
    std::map<int, int> missing;
    for (const SouvenirClientData &copy : saved->Souvenirs)
        ++missing[copy.ItemId];
    if (const auto map = saved->City->GetMapData()) {
        for (const auto &tile : map->TilesData)
            ++missing[tile->SouvenirId];
    }
    for (const SouvenirClientData &copy : shown.Souvenirs)
        --missing[copy.ItemId];
    for (const CityTileController *tile : grid.GetAllTiles()) // including hidden ones
        --missing[tile->GetCitySouvenirData().id];
    for (const auto &[souvenir, count] : missing) {
        for (int i = 0; i < count; ++i)
            RestoreSouvenir({ .id = souvenir });
    }
}
