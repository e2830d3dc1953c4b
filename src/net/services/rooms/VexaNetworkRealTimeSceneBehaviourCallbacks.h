#pragma once

#include "RealTimeCallbacks.h"
#include "RpcUtil.h"

#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {

// An object that gets the rooms client's events while it is enabled. Overrides of Enabled, Disabled and
// AppPaused must call these.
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
