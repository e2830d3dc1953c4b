#pragma once

#include "platform/SceneBinding.h"
#include "platform/ui/WholeWindow.h"

#include <QColor>

class QPainter;

// The ground behind every screen, to the window's edges: one picture that is drawn once, so that a frame only
// copies it. A table has a cloth in its middle; each city has an ornament and a colour of its own.
class Felt : public WholeWindow {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, table, false)
    SCENE_VALUE(float, middle, 540) // of the cloth, on the stage
    // One of the game's own ("backgrounds/yazd") lies on tables alone, dyed in the colour: white leaves it
    // green. Any other picture fills the window, tinted.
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
