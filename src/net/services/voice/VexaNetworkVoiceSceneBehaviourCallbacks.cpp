#include "VexaNetworkVoiceSceneBehaviourCallbacks.h"

#include "VexaNetworkVoice.h"

namespace VexaNetworkVoicePlexo {

void VexaNetworkVoiceSceneBehaviourCallbacks::Enabled()
{
    VexaNetworkVoice::Callbacks.AddCallbackTarget(this);
}

void VexaNetworkVoiceSceneBehaviourCallbacks::Disabled()
{
    VexaNetworkVoice::Callbacks.RemoveCallbackTarget(this);
}

void VexaNetworkVoiceSceneBehaviourCallbacks::AppPaused(bool paused)
{
    if (VexaNetworkVoice::Connection)
        VexaNetworkVoice::Connection->SetIsPlexoAppPaused(paused);
}

}

#include "moc_VexaNetworkVoiceSceneBehaviourCallbacks.cpp"
