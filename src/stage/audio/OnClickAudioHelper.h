#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

// Gives its parent button a sound: Button { OnClickAudioHelper { clip: "snap" } }
class OnClickAudioHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, clip, "")

protected:
    void Started() override;

private:
    SoundSource source{ "effects" };
};
