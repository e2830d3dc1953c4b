#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QPoint>

class CityTileController;
class QPainter;

// Draws the island and all resting souvenirs as one picture, so that moving and zooming costs the same for
// any number of them. The souvenirs are its children; those that move or glow draw themselves above it.
class CityGround : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr float Cell = 112; // width of a cell here, which is its size at the largest zoom
    static inline Ref<CityGround> instance;

    QProperty<bool> bare{ false }; // hides the souvenirs

    explicit CityGround(QQuickItem *parent = nullptr);

    std::vector<Ref<CityTileController>> Tiles() const;
    void Redraw() { update(); }                   // in the next frame
    void MarkCells(std::vector<QPoint> newCells); // drawn below the souvenirs
    // Draws an image that already has the right size, on whole pixels. Anything else is many times slower.
    static void Put(QPainter &painter, QPointF corner, const QImage &image);

protected:
    void Created() override { instance = this; }
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QImage Draw(const QRectF &area) const;

    std::vector<QPoint> marked;
    QPropertyNotifier changes[2];
};
