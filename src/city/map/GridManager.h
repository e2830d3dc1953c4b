#pragma once

#include <QPoint>
#include <QSize>

#include <optional>
#include <vector>

class CityTileController;

// The cells of a city, and the souvenirs on them. In world coordinates, the island's centre is 0, 0, y points
// up, and a cell is one unit wide. Columns run down to the right, rows down to the left.
class GridManager {
public:
    static constexpr float Steep = 0.56f; // a cell's height, relative to its width

    GridManager() = default;
    explicit GridManager(QSize size) : gridSize(size) {}

    QSize Size() const { return gridSize; }
    std::vector<QPoint> Cells() const; // column by column

    bool IsWithinBounds(QPoint cell) const;
    bool IsFootprintWithinBounds(QPoint anchor, int size) const;
    bool CanOccupy(QPoint anchor, int size, const CityTileController *ignore = nullptr) const;
    bool CanOccupyFromCentre(QPoint centre, int size, const CityTileController *ignore = nullptr) const;
    bool IsCellOccupied(QPoint cell) const { return GetOccupier(cell); }
    CityTileController *GetOccupier(QPoint cell) const;

    void UpdateOccupation(CityTileController &tile); // moves it to its current anchor and size
    void ClearOccupation(const CityTileController &tile);
    void ClearOccupations() { occupiedCells.clear(); }
    std::vector<CityTileController *> GetAllTiles() const; // each only once
    std::optional<QPoint> FindFreePlace() const;           // nearest to the centre

    static QPointF WorldOf(QPoint anchor, int size = 1); // the centre of a footprint
    // Returns the footprint with the nearest centre.
    static QPoint AnchorAt(QPointF world, int size = 1);

private:
    size_t IndexOf(QPoint cell) const;
    static std::vector<QPoint> Footprint(QPoint anchor, int size);

    QSize gridSize{ 16, 16 };
    std::vector<CityTileController *> occupiedCells; // by cell; empty if none is occupied
};
