#pragma once

#include "VoiceManager.h"
#include "net/services/voice/VexaNetworkVoiceSceneBehaviourCallbacks.h"

#include "core/util/DebugUtil.h"

// The talk of those who play at a table, or of those who watch them: over the voice server that the room
// names, in a channel of its own. It comes back by itself when its host is lost.
class TableVoice : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT

public:
    QString roomId; // the channel's name

    void Connect(const QString &roomId, int voicePort, const QString &voiceIp,
                 VNRPlexoConnection::ConnectionProtocol voiceProtocol, VoiceType voiceType);

protected:
    TableVoice(VoiceType type, const char *title) : type(type), title(title) {}

    virtual void BeginAgain() = 0; // where the table's talk is now
    virtual void Enter() { Join(); }
    void Join(); // as soon as the player has left another channel
    void Forget();
    bool IsOurs() const { return VoiceManager::instance->voiceType == type; }
    static bool IsTalking(); // in some channel

    // What a handler does, unless another kind of talk is on.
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
    bool isConnectionSetsBefore = false; // the talk has been good since then
    TaskHandle reconnecting;
};
