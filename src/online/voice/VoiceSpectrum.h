#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Decorative bars beside a microphone that look like a voice.
class VoiceSpectrum : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, images)

public:
    using SceneObject::SceneObject;

protected:
    void Started() override;
};
