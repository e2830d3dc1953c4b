#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;
class RawImage;

// Shows a picture of the feed in full screen.
class ImageHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(RawImage, image) // set when its screen is created
    SCENE_VALUE(bool, loading, false)

public:
    static inline Ref<ImageHelper> instance;
    using SceneObject::SceneObject;

    void LoadImage(const QString &url);
    Q_INVOKABLE void Close();

protected:
    void Created() override { instance = this; }

private:
    Task Load(QString url);

    TaskHandle running;
};
