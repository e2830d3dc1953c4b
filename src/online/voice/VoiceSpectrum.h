#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Bars that look like a voice beside a microphone.
class VoiceSpectrum : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, images)

public:
    using SceneObject::SceneObject;

protected:
    void Started() override;
};
