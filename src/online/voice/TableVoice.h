#pragma once

#include "VoiceManager.h"
#include "net/services/voice/VexaNetworkVoiceSceneBehaviourCallbacks.h"

#include "core/util/DebugUtil.h"

// Voice chat among the players or the spectators of a table. It has its own channel on the voice server that
// the room names, and reconnects by itself.
class TableVoice : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT

public:
    QString roomId; // the channel's name

    void Connect(const QString &roomId, int voicePort, const QString &voiceIp,
                 VNRPlexoConnection::ConnectionProtocol voiceProtocol, VoiceType voiceType);

protected:
    TableVoice(VoiceType type, const char *title) : type(type), title(title) {}

    virtual void BeginAgain() = 0; // connects to the room's current voice server
    virtual void Enter() { Join(); }
    void Join(); // leaves another channel first
    void Forget();
    bool IsOurs() const { return VoiceManager::instance->voiceType == type; }
    static bool IsTalking(); // in any channel

    // Runs a callback's job, unless another type of voice chat is active. Exceptions are logged.
    template <class Job>
    void Handle(const char *handler, const Job &job)
    {
        try {
            if (IsOurs())
                job();
        } catch (const std::exception &failure) {
            DebugUtil::LogError(title, handler, QString::fromUtf8(failure.what()));
        }
    }

    void OnConnectFail(int errorCode, const QString &message) override;
    void OnDisconnected() override;
    void OnUnsubscribeReceived(const QString &unSubscribedChannel) override;
    void OnConnectionStatusChanged(ConnectionStatus status) override;
    virtual void HasLeft() = 0; // a channel

    bool isConnectedBefore = false;

private:
    void ConfigVoiceServer() const;
    Task Reconnect();

    const VoiceType type;
    const char *const title;
    QString ip;
    int port = 0;
    VNRPlexoConnection::ConnectionProtocol protocol{};
    bool isConnectionSetsBefore = false; // the connection has been good at least once
    TaskHandle reconnecting;
};
