#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Places the scene objects in it one below the other, in columns, or with `across` in one row, and takes
// their size. Hidden ones take no room.
class Rows : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, columns, 1)
    SCENE_VALUE(bool, evenly, false) // no half empty last row, and what it has in its middle
    SCENE_VALUE(bool, across, false)
    SCENE_VALUE(bool, mirrored, false) // from right to left
    SCENE_VALUE(float, spacing, 12)
    SCENE_VALUE(float, rowSpacing, -1) // when it differs
    SCENE_VALUE(float, margin, 0)      // before the first and after the last, the way they follow each other
    SCENE_VALUE(float, side, 0)        // free beside the columns
    SCENE_VALUE(bool, centred, true)   // objects in their column and row, or at its upper left

public:
    explicit Rows(QQuickItem *parent = nullptr);

    void Arrange(); // happens by itself with each frame in which something has changed

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void LateUpdate() override;

private:
    std::vector<qreal> State() const;

    std::vector<qreal> settled;
};
