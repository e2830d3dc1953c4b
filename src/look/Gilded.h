#pragma once

#include "platform/SceneBinding.h"

#include <QQuickPaintedItem>

// Golden letters with a dark edge, like the game's name, for special moments. A long text is drawn smaller.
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
