#pragma once

#include "Sprite.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Shows pixels that were made elsewhere: a photo, or a film as its pictures come.
class RawImage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, fills, true) // its frame, and loses what stands out; else all of it is shown
    SCENE_VALUE(float, radius, 0)  // of the corners, when it fills the frame

public:
    explicit RawImage(QQuickItem *parent = nullptr);

    void Show(const QImage &newPicture); // or none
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
