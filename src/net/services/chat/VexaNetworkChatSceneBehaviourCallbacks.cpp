#include "VexaNetworkChatSceneBehaviourCallbacks.h"

#include "VexaNetworkChat.h"

namespace VexaNetworkChatPlexo {

void VexaNetworkChatSceneBehaviourCallbacks::Enabled()
{
    VexaNetworkChat::Callbacks.AddCallbackTarget(this);
}

void VexaNetworkChatSceneBehaviourCallbacks::Disabled()
{
    VexaNetworkChat::Callbacks.RemoveCallbackTarget(this);
}

void VexaNetworkChatSceneBehaviourCallbacks::AppPaused(bool paused)
{
    if (VexaNetworkChat::Connection)
        VexaNetworkChat::Connection->SetIsPlexoAppPaused(paused);
}

}

#include "moc_VexaNetworkChatSceneBehaviourCallbacks.cpp"
