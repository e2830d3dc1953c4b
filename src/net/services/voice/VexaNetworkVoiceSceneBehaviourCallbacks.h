#pragma once

#include "VoiceCallbacks.h"

#include "platform/SceneObject.h"

namespace VexaNetworkVoicePlexo {

// An object that gets the voice client's events while it is enabled. Overrides of Enabled, Disabled and
// AppPaused must call these.
class VexaNetworkVoiceSceneBehaviourCallbacks : public SceneObject,
                                                public IConnectionCallbacks,
                                                public IVoiceCallbacks {
    Q_OBJECT

public:
    using SceneObject::SceneObject;

protected:
    void Enabled() override;
    void Disabled() override;
    void AppPaused(bool paused) override;
};

}
