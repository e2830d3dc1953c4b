#pragma once

#include "platform/SceneBinding.h"
#include "platform/ui/WholeWindow.h"

#include <QColor>

class QPainter;

// The background of every screen, up to the window's edges. It is drawn once and cached. A table has a cloth
// in its middle, and each city has its own ornament and colour.
class Felt : public WholeWindow {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, table, false)
    SCENE_VALUE(float, middle, 540) // of the cloth, in units of the stage
    // The game's own ornaments ("backgrounds/yazd") appear only on tables, dyed in `dye`; white leaves the
    // cloth green. Any other picture fills the window, tinted.
    SCENE_VALUE(QString, background, QString())
    SCENE_VALUE(QColor, dye, Qt::white)

public:
    explicit Felt(QQuickItem *parent = nullptr);

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QString Key(QSize pixels) const;
    QImage Draw(QSize pixels) const;
    void DrawGround(QPainter &painter, const QString &ornament) const;
    void DrawCloth(QPainter &painter, const QString &cloth) const;

    QString drawn;
    std::vector<QPropertyNotifier> changes;
};
