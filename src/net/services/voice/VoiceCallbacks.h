#pragma once

#include "kelvari/VoicePlayerState.h"

#include "net/connection/VNRConnection.h"

// What the voice client tells.

namespace VexaNetworkVoicePlexo {

class IConnectionCallbacks {
public:
    virtual void OnConnected() {} // after each handshake, and so after each lost link too
    virtual void OnConnectFail(int errorCode, const QString &message) {}
    virtual void OnDisconnected() {}
    virtual void OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState playerState) {}
};

class IVoiceCallbacks {
public:
    using Properties = std::map<QString, QString>;

    // --- the channel
    virtual void OnConnectionStatusChanged(ConnectionStatus status) {} // of the talk in it
    virtual void OnSubscribeReceived(const QString &subscribedChannel) {}
    virtual void OnUnsubscribeReceived(const QString &unSubscribedChannel) {}
    virtual void OnPlayerUnsubscribeReceived(const QString &playerId) {}
    virtual void OnSetOrUpdateProperties(const Properties &properties) {}
    virtual void OnMasterPlayerSwitched(const QString &newMasterPlayerId) {}
    virtual void OnDataReceived(const QString &senderId, const VNRPlexoConnection::SendOption &option,
                                VNRPlexoConnection::SendType type, const QByteArray &data)
    {
    }

    // --- who can be heard
    virtual void OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnPlayerLeftChannel(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnLocalPlayerStartedSpeaking() {}
    virtual void OnLocalPlayerStoppedSpeaking() {}
    virtual void OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &playerState) {}
};

}
