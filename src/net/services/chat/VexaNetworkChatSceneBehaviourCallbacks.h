#pragma once

#include "ChatCallbacks.h"

#include "platform/SceneObject.h"

namespace VexaNetworkChatPlexo {

// An object that gets the chat client's events while it is enabled. Overrides of Enabled, Disabled and
// AppPaused must call these.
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
