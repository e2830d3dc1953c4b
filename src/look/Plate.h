#pragma once

#include "platform/SceneBinding.h"

#include <QColor>
#include <QQuickItem>

// A rounded shape with smooth edges, drawn once as one picture: panels, buttons, pills. A background, so no
// scene object.
class Plate : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QColor, color, Qt::white)
    SCENE_VALUE(QColor, lower, QColor()) // where a gradient ends; `sideways` it is the right end
    SCENE_VALUE(bool, sideways, false)
    SCENE_VALUE(float, radius, 32)
    SCENE_VALUE(float, lowerRadius, -1) // of the lower corners, when they differ
    SCENE_VALUE(QColor, edge, QColor())
    SCENE_VALUE(float, edgeWidth, 0)
    SCENE_VALUE(float, shadow, 0) // how far it stands above what is below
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
