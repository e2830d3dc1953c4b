#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QPoint>

#include <optional>

class Picture;

// While a souvenir is dragged, marks all free cells, and those below it: blue if it fits there, red if it
// doesn't.
class DragPreviewSpritesHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr QColor validTint{ 0, 153, 255 }, invalidTint{ 255, 0, 0 };
    using SceneObject::SceneObject;

protected:
    void LateUpdate() override;

private:
    void Begin();
    void End();
    void Mark(QPoint anchor, int size, bool fits);

    std::vector<Ref<Picture>> pool;
    std::optional<QPoint> lastAnchor;
    double lastSound = 0;
};
