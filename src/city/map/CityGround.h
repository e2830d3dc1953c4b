#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QPoint>

class CityTileController;
class QPainter;

// The island with all souvenirs that rest on it, as one picture: however many there are, moving and enlarging
// it costs the same. Its children are the souvenirs; those that move or glow draw themselves over it.
class CityGround : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr float Cell = 112; // so wide is one in here, which is as near as a player can come
    static inline Ref<CityGround> instance;

    QProperty<bool> bare{ false }; // its souvenirs are hidden

    explicit CityGround(QQuickItem *parent = nullptr);

    std::vector<Ref<CityTileController>> Tiles() const;
    void Redraw() { update(); }                   // with the next frame
    void MarkCells(std::vector<QPoint> newCells); // below the souvenirs
    // An image that has its size already, on whole pixels: anything else takes many times as long.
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
