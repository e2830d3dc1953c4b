#include "GridManager.h"

#include "CityTileController.h"

#include <algorithm>
#include <cmath>

std::vector<QPoint> GridManager::Footprint(QPoint anchor, int size)
{
    std::vector<QPoint> cells;
    for (int column = 0; column < size; ++column) {
        for (int row = 0; row < size; ++row)
            cells.push_back(anchor + QPoint(column, row));
    }
    return cells;
}

std::vector<QPoint> GridManager::Cells() const
{
    const QPoint first(-(gridSize.width() / 2), -(gridSize.height() / 2));
    std::vector<QPoint> cells;
    for (int column = first.x(); column < gridSize.width() / 2; ++column) {
        for (int row = first.y(); row < gridSize.height() / 2; ++row)
            cells.emplace_back(column, row);
    }
    return cells;
}

bool GridManager::IsWithinBounds(QPoint cell) const
{
    const int columns = gridSize.width() / 2, rows = gridSize.height() / 2;
    return cell.x() >= -columns && cell.x() < columns && cell.y() >= -rows && cell.y() < rows;
}

// A square is inside if two opposite corners are.
bool GridManager::IsFootprintWithinBounds(QPoint anchor, int size) const
{
    return size <= 0 || (size <= std::max(gridSize.width(), gridSize.height()) && IsWithinBounds(anchor) &&
                         IsWithinBounds(anchor + QPoint(size - 1, size - 1)));
}

bool GridManager::CanOccupy(QPoint anchor, int size, const CityTileController *ignore) const
{
    return IsFootprintWithinBounds(anchor, size) &&
           std::ranges::all_of(Footprint(anchor, size), [&](QPoint cell) {
               const CityTileController *there = GetOccupier(cell);
               return !there || there == ignore;
           });
}

bool GridManager::CanOccupyFromCentre(QPoint centre, int size, const CityTileController *ignore) const
{
    const int half = (size - 1) / 2;
    return CanOccupy(centre - QPoint(half, half), size, ignore);
}

size_t GridManager::IndexOf(QPoint cell) const
{
    return size_t((cell.x() + gridSize.width() / 2) * gridSize.height() + cell.y() + gridSize.height() / 2);
}

CityTileController *GridManager::GetOccupier(QPoint cell) const
{
    return occupiedCells.empty() || !IsWithinBounds(cell) ? nullptr : occupiedCells.at(IndexOf(cell));
}

void GridManager::UpdateOccupation(CityTileController &tile)
{
    ClearOccupation(tile);
    occupiedCells.resize(size_t(gridSize.width()) * size_t(gridSize.height()));
    for (const QPoint cell : Footprint(tile.gridPosition, tile.scaleMultiplier)) {
        if (IsWithinBounds(cell))
            occupiedCells.at(IndexOf(cell)) = &tile;
    }
}

void GridManager::ClearOccupation(const CityTileController &tile)
{
    for (CityTileController *&each : occupiedCells) {
        if (each == &tile)
            each = nullptr;
    }
}

std::vector<CityTileController *> GridManager::GetAllTiles() const
{
    std::vector<CityTileController *> tiles;
    for (CityTileController *each : occupiedCells) {
        if (each && std::ranges::find(tiles, each) == tiles.end())
            tiles.push_back(each);
    }
    return tiles;
}

std::optional<QPoint> GridManager::FindFreePlace() const
{
    std::vector<QPoint> cells = Cells();
    std::erase_if(cells, [this](QPoint cell) { return IsCellOccupied(cell); });
    const auto nearest =
        std::ranges::min_element(cells, {}, [](QPoint cell) { return QPoint::dotProduct(cell, cell); });
    return nearest == cells.end() ? std::nullopt : std::optional(*nearest);
}

QPointF GridManager::WorldOf(QPoint anchor, int size)
{
    const QPointF middle = QPointF(anchor) + QPointF(size, size) / 2;
    return { (middle.x() - middle.y()) / 2, -(middle.x() + middle.y()) / 2 * Steep };
}

QPoint GridManager::AnchorAt(QPointF world, int size)
{
    const qreal across = world.x(), down = -world.y() / Steep, half = size / 2.0;
    // Halfway between two cells, this returns the later one. The addend makes up for rounding errors.
    const auto nearest = [](qreal value) { return int(std::floor(value + 0.5 + 1e-6)); };
    return { nearest(down + across - half), nearest(down - across - half) };
}
