#pragma once

#include "VoiceCallbacks.h"

#include "platform/SceneObject.h"

namespace VexaNetworkVoicePlexo {

// An object that hears the voice client while it is enabled. Who overrides Enabled, Disabled or AppPaused
// calls these too.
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
