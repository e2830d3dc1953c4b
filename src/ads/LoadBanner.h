#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

class Picture;
class RawImage;

// A picture from the internet. A tap opens its link.
class LoadBanner : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, img)
    SCENE_OPTIONAL(RawImage, photo) // used instead of `img` if the picture must fill a frame
    SCENE_VALUE(QString, url, "")
    SCENE_VALUE(QString, link, "")

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE virtual void GetImage();
    Q_INVOKABLE void GotoLink();

private:
    static Task Fetch(Ref<LoadBanner> banner, QString address);
};
