#pragma once

#include "kelvari/VoicePlayerState.h"

#include "net/connection/VNRConnection.h"

// The events of the voice client.

namespace VexaNetworkVoicePlexo {

class IConnectionCallbacks {
public:
    virtual void OnConnected() {} // also called after each reconnect
    virtual void OnConnectFail(int errorCode, const QString &message) {}
    virtual void OnDisconnected() {}
    virtual void OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState playerState) {}
};

class IVoiceCallbacks {
public:
    using Properties = std::map<QString, QString>;

    // --- the channel
    virtual void OnConnectionStatusChanged(ConnectionStatus status) {} // of the voice chat
    virtual void OnSubscribeReceived(const QString &subscribedChannel) {}
    virtual void OnUnsubscribeReceived(const QString &unSubscribedChannel) {}
    virtual void OnPlayerUnsubscribeReceived(const QString &playerId) {}
    virtual void OnSetOrUpdateProperties(const Properties &properties) {}
    virtual void OnMasterPlayerSwitched(const QString &newMasterPlayerId) {}
    virtual void OnDataReceived(const QString &senderId, const VNRPlexoConnection::SendOption &option,
                                VNRPlexoConnection::SendType type, const QByteArray &data)
    {
    }

    // --- players
    virtual void OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnPlayerLeftChannel(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnLocalPlayerStartedSpeaking() {}
    virtual void OnLocalPlayerStoppedSpeaking() {}
    virtual void OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &playerState) {}
    virtual void OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &playerState) {}
};

}
