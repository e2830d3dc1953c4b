#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Arranges its scene objects below each other, in columns, or with `across` in one row, and resizes itself to
// fit. Hidden ones take no space.
class Rows : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, columns, 1)
    SCENE_VALUE(bool, evenly, false) // distributes them evenly, and centres the last row
    SCENE_VALUE(bool, steady, false) // each keeps the place where it was first shown, also while it is hidden
    SCENE_VALUE(QString, memory, "") // if `steady`: the preference that keeps the places for the next start
    SCENE_VALUE(bool, across, false)
    SCENE_VALUE(bool, mirrored, false) // from right to left
    SCENE_VALUE(float, spacing, 12)
    SCENE_VALUE(float, rowSpacing, -1) // -1: the same as `spacing`
    SCENE_VALUE(float, margin, 0)      // before the first and after the last object
    SCENE_VALUE(float, side, 0)        // beside the columns
    SCENE_VALUE(bool, centred, true)   // objects in their cells; otherwise at the upper left

public:
    explicit Rows(QQuickItem *parent = nullptr);

    void Arrange(); // called automatically if something has changed in a frame

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void LateUpdate() override;

private:
    std::vector<qreal> State() const;
    std::vector<SceneObject *> Shown();

    std::vector<qreal> settled;
    std::vector<size_t> places; // if `steady`: the indexes of its objects, in the order of their places
};
