#pragma once

#include "RoomMaster.h"
#include "RoomStorage.h"

#include "net/connection/records/RoomReplies.h"

#include <functional>
#include <memory>

// All rooms of a server. The server itself is a member of each room, with the room's id as its own; it is the
// room's master and takes no seat. Uses the Clock.
class EdgeRooms {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using Send = std::function<void(const QString &playerId, const Packet &packet)>;

    explicit EdgeRooms(Send send);

    // Creates the master of a new room, which has its properties already; returns null if players manage the
    // room themselves. With `kept`, continues its stored game. Throws a RoomRefusal for an invalid room.
    std::function<std::unique_ptr<RoomMaster>(const QString &roomId, const QString &type,
                                              const StoredRoom *kept)>
        MakeMaster;

    // Whether a player may enter rooms at all. If unset, everybody may.
    std::function<bool(const QString &playerId)> MayPlay;

    RoomStorage *Storage = nullptr;
    // Restores a stored room, with its properties. All players start as disconnected. Returns false if its
    // game can't continue.
    bool Restore(const StoredRoom &kept);

    // Answers a request, or tells the player why it was refused.
    void Handle(const QString &playerId, const Packet &request);

    // The place of a disconnected player is kept for a while. In the same session he is back as soon as he
    // reconnects. A new session doesn't know of the room, so it has to join again.
    void OnDisconnected(const QString &playerId);
    Nullable<VNRPlexoConnection::RoomCacheResponsePacket> Return(const QString &playerId,
                                                                 bool isSameSession = true);

    // Removes the player from his room for good.
    void Kick(const QString &playerId) { LeaveOthers(playerId, {}); }

    // --- for the room's master
    using Properties = std::map<QString, QString>;
    const Properties &PropertiesOf(const QString &roomId) const { return *rooms.at(roomId).Properties; }
    std::map<QString, int> PeopleOf(const QString &roomId) const; // with the order in which they joined
    void SetProperties(const QString &roomId, const Properties &properties);
    void SetPlayerProperties(const QString &roomId, const QString &playerId, const Properties &properties);
    void SendData(const QString &roomId, const QString &playerId, const QByteArray &data);
    void TakeOut(const QString &roomId, const QString &playerId);
    void Hide(const QString &roomId) { rooms.at(roomId).IsVisible = false; }
    void Close(const QString &roomId) { rooms.at(roomId).IsOpen = false; }

    // Called regularly: updates the games, and ends places and rooms whose time has run out.
    void Update();

    bool IsEmpty() const { return rooms.empty(); }
    // Whether the server leads the game in this room. Other rooms contain only what players claim.
    bool Has(const QString &roomId) const
    {
        const auto room = rooms.find(roomId);
        return room != rooms.end() && room->second.Master;
    }
    // Calls the job with each room that has a master and players in it, and with their number. Empty rooms
    // are skipped: a player can leave any number of them behind.
    template <class Job>
    void ForEach(Job job) const
    {
        for (const auto &[id, room] : rooms) {
            if (room.Master && room.People() > 0)
                job(static_cast<const VNRPlexoConnection::RoomCacheResponsePacket &>(room), room.People());
        }
    }

private:
    struct Absence {
        qint64 until;
        bool isLost; // disconnected; otherwise he has left the game
    };
    struct Room : VNRPlexoConnection::RoomCacheResponsePacket {
        QString Password;
        int LastJoinOrder = 0;
        std::map<QString, Absence> Away; // disconnected players, and those who may return
        qint64 EndsAt = 0;               // while the room is empty
        std::unique_ptr<RoomMaster> Master;

        VNRPlexoConnection::PlayerInfo &Player(const QString &id) { return *Players->at(id); }
        int People() const { return PlayerCount - 1 - int(Away.size()); }
        bool IsFull() const;
        void Count();
    };

    template <class Request>
    static Request RequestIn(const Packet &packet);
    template <class Record>
    void SendToAll(const Room &room, const Packet &request, const Record &record, const QString &except = {});
    template <class Record>
    void Respond(const QString &playerId, const Packet &request, const Record &record);

    bool IsTooMuch(const QString &playerId, const Packet &request);
    bool IsTooMuch(const QString &playerId, const QString &roomId); // counts the request
    void Dispatch(const QString &playerId, const Packet &request);
    void CheckMayPlay(const QString &playerId) const;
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

    void FillRoom(Room &room, const VNRPlexoConnection::RoomOption &option);
    void LeaveOthers(const QString &playerId, const QString &roomId);
    void AnnounceLeft(const Room &room, const QString &playerId);
    void Enter(Room &room, const QString &playerId);
    void SetAway(Room &room, const QString &playerId, bool isLost);
    void SetHere(Room &room, const QString &playerId);
    void AnnounceState(const Room &room, const QString &playerId);
    void Remove(Room &room, const QString &playerId);
    void Save(const Room &room);
    template <class Condition>
    void End(Condition isOver);
    Room *RoomWith(const QString &playerId);
    Room &RoomFor(const QString &playerId, const QString &roomId);
    static void CheckHasNoMaster(const Room &room);
    static void CheckTalk(const Room &room, const Packet &request);

    Send send;
    std::map<QString, Room> rooms;
    std::map<QString, QString> places;               // each player's room
    std::map<std::pair<QString, QString>, int> said; // requests by player and room, in this second
    qint64 second = 0;
};
