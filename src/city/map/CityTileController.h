#pragma once

#include "CityTileHelper.h"
#include "city/CityRecords.h"

struct TouchEvent;

// A souvenir on the grid, with its place and size, and how it reacts to touches.
class CityTileController : public CityTileHelper {
    Q_OBJECT

public:
    using CityTileHelper::CityTileHelper;

    QPoint gridPosition;     // its lowest column and row
    int scaleMultiplier = 1; // in cells
    int maxScaleMultiplier = 1;

    void Setup(const CitySouvenirData &data);
    const CitySouvenirData &GetCitySouvenirData() const { return souvenir; }
    CityTileData GetTileData() const;

    bool PlaceInFirstAvailableCell();
    void ApplyPlacement(QPoint anchor, int size);
    bool RestorePlacement(QPoint anchor, int requested, bool mirrored); // from a stored map

    // --- for the owner
    void FlipX();
    bool CanChangeScale() const;
    void ChangeScale(); // to the next size; the largest is followed by one cell
    void Remove();      // back to the bag

    // Touches, in world coordinates. `taps` is true if the finger has hardly moved.
    void Press(QPointF finger);
    void Drag(QPointF finger);
    void Release(bool taps);

private:
    bool IsSelected() const;
    int NextSize() const;
    void Drop();

    CitySouvenirData souvenir;
    QPointF lastValidWorldPos;
    QPointF offset; // from the finger to the souvenir
};
