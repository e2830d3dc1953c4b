#pragma once

#include "TableVoice.h"
#include "hokm/rooms/RoomOnlinePlayer.h"

// The spectators of a table talk to each other, and the players don't hear them. Everybody listens; who has
// VIP may speak.
class VisitorVoiceManager : public TableVoice {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, microphone, false) // it can be opened
    SCENE_VALUE(bool, microphoneOn, false)
    SCENE_VALUE(bool, speaks, false)                  // the player himself
    SCENE_VALUE(QStringList, speaking, QStringList()) // the ids of all who do

public:
    static inline Ref<VisitorVoiceManager> Instance;
    VisitorVoiceManager() : TableVoice(VoiceType::visitor, " Visitor Voice") {}

    std::vector<RoomOnlinePlayer> voiceMembers; // the room's spectators

    void Init(); // does nothing while it is on, or on its way
    void Dispose();
    void AddVisitorListToVoiceList(const std::vector<RoomOnlinePlayer> &list);
    static bool CheckHavePermission();
    static void CheckVoicePermission(const std::function<void()> &onDone);
    Q_INVOKABLE void EnableDisableLocalVoice(bool forceMute);

signals:
    void MembersChanged(); // who can be heard, too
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
