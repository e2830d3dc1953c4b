#pragma once

#include "TableVoice.h"
#include "hokm/rooms/RoomOnlinePlayer.h"

// Voice chat among the spectators of a table; the players don't hear them. Everybody can listen, but only
// VIPs can speak.
class VisitorVoiceManager : public TableVoice {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, microphone, false) // can be switched on
    SCENE_VALUE(bool, microphoneOn, false)
    SCENE_VALUE(bool, speaks, false)                  // the local player
    SCENE_VALUE(QStringList, speaking, QStringList()) // ids of everybody who speaks

public:
    static inline Ref<VisitorVoiceManager> Instance;
    VisitorVoiceManager() : TableVoice(VoiceType::visitor, " Visitor Voice") {}

    std::vector<RoomOnlinePlayer> voiceMembers; // the room's spectators

    void Init(); // does nothing if connected or connecting
    void Dispose();
    void AddVisitorListToVoiceList(const std::vector<RoomOnlinePlayer> &list);
    static bool CheckHavePermission();
    static void CheckVoicePermission(const std::function<void()> &onDone);
    Q_INVOKABLE void EnableDisableLocalVoice(bool forceMute);

signals:
    void MembersChanged(); // or who of them can be heard
    void SpeakingChanged(const QString &playerId, bool speaks);

protected:
    void Created() override;
    void BeginAgain() override { Init(); }
    void HasLeft() override;

    void OnConnected() override;
    void OnConnectFail(int errorCode, const QString &message) override;
    void OnDisconnected() override;
    void OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState playerState) override;
    void OnSubscribeReceived(const QString &subscribedChannel) override;
    void OnPlayerUnsubscribeReceived(const QString &playerId) override;
    void OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &playerState) override;
    void OnLocalPlayerStartedSpeaking() override;
    void OnLocalPlayerStoppedSpeaking() override;
    void OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &playerState) override;
    void OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &playerState) override;

private:
    static QString Channel();
    void ConnectToVoice();
    void SetSpeaking(const QString &playerId, bool speaks);
    void CloseMicrophone();

    bool isConnecting = false;
};
