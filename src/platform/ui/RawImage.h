#pragma once

#include "Sprite.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Shows an image from outside the game, such as a photo or a video's frames.
class RawImage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, fills, true) // crops the image to fill the item; otherwise all of it is visible
    SCENE_VALUE(float, radius, 0)  // of the corners, if `fills` is set

public:
    explicit RawImage(QQuickItem *parent = nullptr);

    void Show(const QImage &newPicture); // null to show nothing
    void Show(const Sprite &newSprite);
    bool IsEmpty() const { return picture.isNull() && !sprite; }

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QImage Framed(QSize size) const;

    QImage picture;
    Sprite sprite;
    bool isNew = false;
    QPropertyNotifier sharpness;
};
