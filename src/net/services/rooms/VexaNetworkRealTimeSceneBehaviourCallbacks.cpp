#include "VexaNetworkRealTimeSceneBehaviourCallbacks.h"

#include "VexaNetworkRealTime.h"

namespace VexaNetworkRealTimePlexo {

void VexaNetworkRealTimeSceneBehaviourCallbacks::Enabled()
{
    VexaNetworkRealTime::Callbacks.AddCallbackTarget(this);
}

void VexaNetworkRealTimeSceneBehaviourCallbacks::Disabled()
{
    VexaNetworkRealTime::Callbacks.RemoveCallbackTarget(this);
}

void VexaNetworkRealTimeSceneBehaviourCallbacks::AppPaused(bool paused)
{
    if (VexaNetworkRealTime::Connection)
        VexaNetworkRealTime::Connection->SetIsPlexoAppPaused(paused);
}

}

#include "moc_VexaNetworkRealTimeSceneBehaviourCallbacks.cpp"
