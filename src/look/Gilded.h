#pragma once

#include "platform/SceneBinding.h"

#include <QQuickPaintedItem>

// Golden letters with a dark edge, as in the game's name: for its great moments. A long text becomes smaller.
class Gilded : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, text, "")

public:
    explicit Gilded(QQuickItem *parent = nullptr);

    void paint(QPainter *painter) override;

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    void Sharpen();

    QPropertyNotifier changes[2];
};
