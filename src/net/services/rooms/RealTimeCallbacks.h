#pragma once

#include "net/connection/VNRConnection.h"
#include "platform/Shared.h"

// The events of the rooms client.

namespace VexaNetworkRealTimePlexo {

class RealTimePlayer;
class RealTimeRoomInfo;

class IConnectionCallbacks {
public:
    virtual void OnConnected() {} // also called after each reconnect
    virtual void OnConnectFail(int errorCode, const QString &message) {}
    virtual void OnDisconnected() {}
    virtual void OnLocalClientStateChanged(VNRPlexoConnection::PlayerState playerState) {}
};

class IMatchmakingCallbacks {
public:
    virtual void OnCreatedRoom() {}
    virtual void OnCreateRoomFailed(int errorCode, const QString &message) {}
    virtual void OnJoinedRoom() {}
    virtual void OnJoinRoomFailed(int errorCode, const QString &message) {}
    virtual void OnLeftRoom(bool becomeInactive) {}
};

class IRoomCallbacks {
public:
    using Properties = std::map<QString, QString>;
    using Player = Shared<RealTimePlayer>;

    virtual void OnPlayerEnteredRoom(const Player &enteredPlayer) {}
    virtual void OnPlayerLeftRoom(const Player &leftPlayer, bool becomeInactive) {}
    virtual void OnRoomPropertiesUpdate(const Properties &propertiesThatChanged) {}
    virtual void OnPlayerPropertiesUpdate(const Player &targetPlayer, const Properties &propertiesThatChanged)
    {
    }
    virtual void OnMasterClientSwitched(const Player &newMasterClient) {}
    virtual void OnPlayerStateChanged(const Player &targetPlayer, VNRPlexoConnection::PlayerState playerState)
    {
    }
    virtual void OnRoomSendDataReceived(const Player &senderPlayer, const QByteArray &rawData,
                                        const VNRPlexoConnection::SendOption &sendOption,
                                        VNRPlexoConnection::SendType sendType)
    {
    }
};

class IDataCallbacks {
public:
    virtual void OnRoomListReceived(const std::vector<RealTimeRoomInfo> &roomList) {}
    virtual void OnCounterDataReceived(int rooms, int players, const QString &extraData) {}
};

}
