#pragma once

#include "Sprite.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QColor>
#include <QRectF>

class QSGImageNode;

// Shows a sprite. It is cached as one texture, so moving it is cheap.
class Picture : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString source READ Source WRITE SetSource NOTIFY SpriteChanged)

public:
    enum Filling { Horizontal, Vertical, Radial };
    Q_ENUM(Filling)

    SCENE_VALUE(QColor, tint, Qt::white)          // multiplies the picture's colours
    SCENE_VALUE(float, fill, 1)                   // the visible share, from 0 to 1
    SCENE_VALUE(Filling, filling, Horizontal)     // from the left, from the bottom, or clockwise from the top
    SCENE_VALUE(QRectF, part, QRectF(0, 0, 1, 1)) // the visible part of the picture
    SCENE_VALUE(bool, keepShape, true)            // otherwise it is stretched

public:
    explicit Picture(QQuickItem *parent = nullptr);

    const Sprite &GetSprite() const { return sprite; }
    void SetSprite(const Sprite &value);
    QString Source() const { return sprite.Name(); }
    void SetSource(const QString &source) { SetSprite(source); }

signals:
    void SpriteChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    struct Drawing {
        Sprite sprite;
        QSize size;
        QColor tint;
        float sector = 1;
        bool keepShape = true;
        bool operator==(const Drawing &) const = default;

        QImage Image() const;
    };

    QSize PixelSize() const;
    void Place(QSGImageNode &node) const;

    Sprite sprite;
    Drawing drawn;
    QPropertyNotifier changes[6];
};
