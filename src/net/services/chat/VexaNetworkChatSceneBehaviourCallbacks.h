#pragma once

#include "ChatCallbacks.h"

#include "platform/SceneObject.h"

namespace VexaNetworkChatPlexo {

// An object that hears the chat client while it is enabled. Who overrides Enabled, Disabled or AppPaused
// calls these too.
class VexaNetworkChatSceneBehaviourCallbacks : public SceneObject,
                                               public IConnectionCallbacks,
                                               public IChatCallbacks {
    Q_OBJECT

public:
    using SceneObject::SceneObject;

protected:
    void Enabled() override;
    void Disabled() override;
    void AppPaused(bool paused) override;
};

}
