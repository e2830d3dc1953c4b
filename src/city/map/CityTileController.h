#pragma once

#include "CityTileHelper.h"
#include "city/CityRecords.h"

struct TouchEvent;

// A souvenir on the grid: where it lies, how large, and what a touch does with it.
class CityTileController : public CityTileHelper {
    Q_OBJECT

public:
    using CityTileHelper::CityTileHelper;

    QPoint gridPosition;     // its lowest column and row
    int scaleMultiplier = 1; // cells along a side
    int maxScaleMultiplier = 1;

    void Setup(const CitySouvenirData &data);
    const CitySouvenirData &GetCitySouvenirData() const { return souvenir; }
    CityTileData GetTileData() const;

    bool PlaceInFirstAvailableCell();
    void ApplyPlacement(QPoint anchor, int size);
    bool RestorePlacement(QPoint anchor, int requested, bool mirrored); // of a stored map

    // --- what its owner can do with it
    void FlipX();
    bool CanChangeScale() const;
    void ChangeScale(); // to the next size, and from the largest to one cell
    void Remove();      // back into the bag

    // A finger on it, in the world; `taps` when it has hardly moved.
    void Press(QPointF finger);
    void Drag(QPointF finger);
    void Release(bool taps);

private:
    bool IsSelected() const;
    int NextSize() const;
    void Drop();

    CitySouvenirData souvenir;
    QPointF lastValidWorldPos;
    QPointF offset; // from the finger
};
