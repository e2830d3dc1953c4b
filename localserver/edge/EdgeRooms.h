#pragma once

#include "net/connection/records/RoomReplies.h"

#include <QDeadlineTimer>

#include <functional>

// The rooms of one server. In each of them sits the room server, whose id is the room's own; it is the master
// of the room and takes no seat.
class EdgeRooms {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using Tell = std::function<void(const QString &playerId, const Packet &packet)>;

    explicit EdgeRooms(Tell tell);

    // The room server's ear: a call that was sent to it.
    std::function<void(const QString &roomId, const QString &playerId,
                       const VNRPlexoConnection::RpcRequestPacket &)>
        OnCall;

    // Answers a request, or tells the player why not.
    void Handle(const QString &playerId, const Packet &request);

    // A player who has lost the link keeps the place for a while, and finds it again when coming back.
    void LoseLink(const QString &playerId);
    Nullable<VNRPlexoConnection::RoomCacheResponsePacket> Return(const QString &playerId);

    // For good.
    void PutOut(const QString &playerId) { LeaveOthers(playerId, {}); }

    // What the room server does.
    void SetProperties(const QString &roomId, const std::map<QString, QString> &properties);

    // Ends the places and rooms that nobody has come back to.
    void Sweep();

private:
    struct Room : VNRPlexoConnection::RoomCacheResponsePacket {
        QString Password;
        int LastJoinOrder = 0;
        std::map<QString, QDeadlineTimer> Away; // until when their places are kept
        QDeadlineTimer Empty{ QDeadlineTimer::Forever };

        VNRPlexoConnection::PlayerInfo &Player(const QString &id) { return *Players->at(id); }
        void Count();
    };
    struct Refusal {
        VNRPlexoConnection::OutgoingPacketActions action;
        const char *reason;
    };

    template <class Request>
    static Request RequestIn(const Packet &packet);
    template <class Record>
    void TellAll(const Room &room, const Packet &request, const Record &record, const QString &except = {});
    template <class Record>
    void Answer(const QString &playerId, const Packet &request, const Record &record);

    void Dispatch(const QString &playerId, const Packet &request);
    void Create(const QString &playerId, const Packet &request, const QString &id, const QString &type,
                const Nullable<VNRPlexoConnection::RoomOption> &option);
    void JoinOrCreate(const QString &playerId, const Packet &request);
    void Join(const QString &playerId, const Packet &request, const QString &id, const QString &password);
    void Find(const QString &playerId, const Packet &request);
    void Count(const QString &playerId, const Packet &request);
    void Leave(const QString &playerId, const Packet &request);
    void Call(const QString &playerId, const Packet &request);
    void SendData(const QString &playerId, const Packet &request);
    void ChangeSetting(const QString &playerId, const Packet &request);
    void ChangeRoomProperties(const QString &playerId, const Packet &request);
    void ChangePlayerProperties(const QString &playerId, const Packet &request);

    void LeaveOthers(const QString &playerId, const QString &roomId);
    void TellLeft(const Room &room, const QString &playerId);
    void Enter(Room &room, const QString &playerId);
    void SetAway(Room &room, const QString &playerId, bool isAway);
    void TellState(const Room &room, const QString &playerId);
    void Remove(Room &room, const QString &playerId);
    Room *RoomWith(const QString &playerId);
    Room &RoomFor(const QString &playerId);

    Tell tell;
    std::map<QString, Room> rooms;
    std::map<QString, QString> places; // the room of each player
};
