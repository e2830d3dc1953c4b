#pragma once

#include "RealTimeCallbacks.h"
#include "RpcUtil.h"

#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {

// An object that hears the rooms client while it is enabled. Who overrides Enabled, Disabled or AppPaused
// calls these too.
class VexaNetworkRealTimeSceneBehaviourCallbacks : public SceneObject,
                                                   public IConnectionCallbacks,
                                                   public IMatchmakingCallbacks,
                                                   public IRoomCallbacks,
                                                   public IDataCallbacks,
                                                   public IRemoteCalls {
    Q_OBJECT

protected:
    void Enabled() override;
    void Disabled() override;
    void AppPaused(bool paused) override;
};

}
