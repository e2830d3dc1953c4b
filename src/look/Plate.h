#pragma once

#include "platform/SceneBinding.h"

#include <QColor>
#include <QQuickItem>

// A rounded shape with smooth edges for panels and buttons. Drawn once and cached. It is a background, so it
// isn't a scene object.
class Plate : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QColor, color, Qt::white)
    SCENE_VALUE(QColor, lower, QColor()) // the gradient's end: below, or on the right if `sideways`
    SCENE_VALUE(bool, sideways, false)
    SCENE_VALUE(float, radius, 32)
    SCENE_VALUE(float, lowerRadius, -1) // for the lower corners, if they differ
    SCENE_VALUE(QColor, edge, QColor())
    SCENE_VALUE(float, edgeWidth, 0)
    SCENE_VALUE(float, shadow, 0) // the height above the background
    SCENE_VALUE(bool, gloss, false)

public:
    explicit Plate(QQuickItem *parent = nullptr);

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QString Key(qreal ratio) const;
    QImage Draw(qreal ratio) const;
    QMarginsF Margins() const;

    std::vector<QPropertyNotifier> changes;
    QString drawn;
};
