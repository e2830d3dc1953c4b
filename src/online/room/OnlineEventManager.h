#pragma once

#include "hokm/rooms/RoomTypes.h"
#include "net/services/rooms/VexaNetworkRealTimeSceneBehaviourCallbacks.h"

enum class OnlinePipeAction : int;

// Receives the callbacks of the rooms client and queues them as events, which are handled one after another.
// Only messages and reactions of other players are shown at once.
class OnlineEventManager : public VexaNetworkRealTimePlexo::VexaNetworkRealTimeSceneBehaviourCallbacks {
    Q_OBJECT
    QML_ELEMENT

    using PlayerState = VNRPlexoConnection::PlayerState;
    using Rooms = std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo>;

public:
    static constexpr char FullName[] = "OnlineSystem.Cores.OnlineEventManager";

    void OnConnected() override;
    void OnConnectFail(int errorCode, const QString &message) override;
    void OnDisconnected() override;
    void OnLocalClientStateChanged(PlayerState playerState) override;
    void OnCreatedRoom() override;
    void OnCreateRoomFailed(int errorCode, const QString &message) override;
    void OnJoinedRoom() override;
    void OnJoinRoomFailed(int errorCode, const QString &message) override;
    void OnLeftRoom(bool becomeInactive) override;
    void OnPlayerLeftRoom(const Player &leftPlayer, bool becomeInactive) override;
    void OnRoomPropertiesUpdate(const Properties &propertiesThatChanged) override;
    void OnPlayerPropertiesUpdate(const Player &targetPlayer,
                                  const Properties &propertiesThatChanged) override;
    void OnPlayerStateChanged(const Player &targetPlayer, PlayerState playerState) override;
    void OnRoomSendDataReceived(const Player &senderPlayer, const QByteArray &rawData,
                                const VNRPlexoConnection::SendOption &sendOption,
                                VNRPlexoConnection::SendType sendType) override;
    void OnRoomListReceived(const Rooms &roomList) override;

    void VexaNetworkRPC() override;

private:
    // --- called by other players' clients
    void OnEmojiReaction(int emojiIndex, const QString &senderId);
    void OnTextReaction(int textIndex, const QString &senderId);
    void OnInGameMessage(int id, const QString &senderId);
    void OnPlayerReactionReceived(ReactionType reaction, const QString &senderId);
    void OnPlayerCommentReceived(int commentIndex, const QString &senderId);
};
