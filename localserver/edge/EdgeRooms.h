#pragma once

#include "RoomKeeper.h"
#include "RoomMaster.h"

#include "net/connection/records/RoomReplies.h"

#include <functional>
#include <memory>

// The rooms of one server. In each of them sits the room server, whose id is the room's own; it is the master
// of the room and takes no seat. Times go by the Clock.
class EdgeRooms {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;
    using Tell = std::function<void(const QString &playerId, const Packet &packet)>;

    explicit EdgeRooms(Tell tell);

    // Makes the master of a room, which has its properties already; null for one that nobody rules. Its game
    // goes on if it was kept. Throws a RoomRefusal for a room that can't be.
    std::function<std::unique_ptr<RoomMaster>(const QString &roomId, const QString &type,
                                              const KeptRoom *kept)>
        MakeMaster;

    // Whether a player may be in rooms at all. Without it everybody may.
    std::function<bool(const QString &playerId)> MayPlay;

    RoomKeeper *Keeper = nullptr;
    // A room that was kept, with its properties. Everybody in it has lost his link. False when its game can't
    // go on.
    bool GoOn(const KeptRoom &kept);

    // Answers a request, or tells the player why not.
    void Handle(const QString &playerId, const Packet &request);

    // A player who has lost the link keeps the place for a while, and finds it again when coming back: in the
    // same session at once, in a new one by joining the room again, because that one doesn't know of it.
    void LoseLink(const QString &playerId);
    Nullable<VNRPlexoConnection::RoomCacheResponsePacket> Return(const QString &playerId,
                                                                 bool isSameSession = true);

    // For good.
    void PutOut(const QString &playerId) { LeaveOthers(playerId, {}); }

    // What the room server does.
    using Properties = std::map<QString, QString>;
    const Properties &PropertiesOf(const QString &roomId) const { return *rooms.at(roomId).Properties; }
    std::map<QString, int> PeopleOf(const QString &roomId) const; // with the order in which they came
    void SetProperties(const QString &roomId, const Properties &properties);
    void SetPlayerProperties(const QString &roomId, const QString &playerId, const Properties &properties);
    void SendData(const QString &roomId, const QString &playerId, const QByteArray &data);
    void TakeOut(const QString &roomId, const QString &playerId);
    void Hide(const QString &roomId) { rooms.at(roomId).IsVisible = false; }
    void Close(const QString &roomId) { rooms.at(roomId).IsOpen = false; }

    // Lets the rooms' time pass, and ends the places and rooms that nobody has come back to.
    void Sweep();

    bool IsEmpty() const { return rooms.empty(); }
    // Whether the server leads a game there. What stands in any other room is its players' word alone.
    bool Has(const QString &roomId) const
    {
        const auto room = rooms.find(roomId);
        return room != rooms.end() && room->second.Master;
    }
    // Calls the job with each of these rooms where somebody is, and the number of people. One player can
    // leave any number of rooms behind, called as he likes.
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
        bool isLost; // the link; otherwise he has left
    };
    struct Room : VNRPlexoConnection::RoomCacheResponsePacket {
        QString Password;
        int LastJoinOrder = 0;
        std::map<QString, Absence> Away; // whose places are kept
        qint64 EndsAt = 0;               // while nobody is there
        std::unique_ptr<RoomMaster> Master;

        VNRPlexoConnection::PlayerInfo &Player(const QString &id) { return *Players->at(id); }
        int People() const { return PlayerCount - 1 - int(Away.size()); }
        bool IsFull() const;
        void Count();
    };

    template <class Request>
    static Request RequestIn(const Packet &packet);
    template <class Record>
    void TellAll(const Room &room, const Packet &request, const Record &record, const QString &except = {});
    template <class Record>
    void Answer(const QString &playerId, const Packet &request, const Record &record);

    bool IsTooMuch(const QString &playerId, const Packet &request);
    bool IsTooMuch(const QString &playerId, const QString &roomId); // counts it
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
    void TellLeft(const Room &room, const QString &playerId);
    void Enter(Room &room, const QString &playerId);
    void SetAway(Room &room, const QString &playerId, bool isLost);
    void SetHere(Room &room, const QString &playerId);
    void TellState(const Room &room, const QString &playerId);
    void Remove(Room &room, const QString &playerId);
    void Keep(const Room &room);
    template <class Condition>
    void End(Condition isOver);
    Room *RoomWith(const QString &playerId);
    Room &RoomFor(const QString &playerId, const QString &roomId);
    static void CheckIsUnruled(const Room &room);
    static void CheckTalk(const Room &room, const Packet &request);

    Tell tell;
    std::map<QString, Room> rooms;
    std::map<QString, QString> places;               // the room of each player
    std::map<std::pair<QString, QString>, int> said; // by each player in each room, in this second
    qint64 second = 0;
};
