#include "EdgeRooms.h"

#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"

#include <QUuid>

using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

using Properties = std::map<QString, QString>;

constexpr int UsualTtl = 60000; // milliseconds, where the room's creator gave none

QDeadlineTimer After(int ttl)
{
    return QDeadlineTimer(ttl < 0 ? UsualTtl : ttl);
}

// Sets the given properties and removes the given keys.
void Change(TextMap &properties, const TextMap &added, const TextList &removed)
{
    if (added) {
        for (const auto &[key, value] : *added)
            properties->insert_or_assign(key, value);
    }
    if (removed) {
        for (const QString &key : *removed)
            properties->erase(key);
    }
}

// All of the wanted properties, or any of them. Nothing wanted fits every room.
bool Fits(const Properties &has, const TextMap &wanted, bool needsAll)
{
    if (!wanted || wanted->empty())
        return true;
    const auto isThere = [&](const auto &property) {
        const auto found = has.find(property.first);
        return found != has.end() && found->second == property.second;
    };
    return needsAll ? std::all_of(wanted->begin(), wanted->end(), isThere)
                    : std::any_of(wanted->begin(), wanted->end(), isThere);
}

template <class Request>
bool Fits(const RoomCacheResponsePacket &room, const Request &request)
{
    return room.Type == request.RoomType &&
           Fits(*room.Properties, request.Properties, request.IsRequiredProperties);
}

}

EdgeRooms::EdgeRooms(Tell tell) : tell(std::move(tell)) {}

template <class Request>
Request EdgeRooms::RequestIn(const Packet &packet)
{
    const auto request = PacketsConverterUtil::PayloadOf<Request>(packet);
    if (!request)
        throw Refusal{ RoomDataError, "The request can't be read" };
    return *request;
}

template <class Record>
void EdgeRooms::Answer(const QString &playerId, const Packet &request, const Record &record)
{
    tell(playerId,
         { .Action = request.Action, .SendType = request.SendType, .Payload = ToMessagePack(record) });
}

template <class Record>
void EdgeRooms::TellAll(const Room &room, const Packet &request, const Record &record, const QString &except)
{
    const Packet notice{ .Action = request.Action,
                         .SendType = request.SendType,
                         .Payload = ToMessagePack(record) };
    for (const auto &[id, player] : *room.Players) {
        if (id != except && id != room.Id && !player->IsInactive)
            tell(id, notice);
    }
}

void EdgeRooms::Handle(const QString &playerId, const Packet &request)
{
    try {
        Dispatch(playerId, request);
    } catch (const Refusal &refusal) {
        tell(playerId, { .Action = refusal.action,
                         .SendType = SendType::Reliable,
                         .Payload = ToMessagePack(ErrorPacket{ int(request.Action), refusal.reason }) });
    }
}

void EdgeRooms::Dispatch(const QString &playerId, const Packet &request)
{
    switch (request.Action) {
    case CreateRoom: {
        const auto wanted = RequestIn<CreateRoomRequestPacket>(request);
        return Create(playerId, request, QUuid::createUuid().toString(QUuid::Id128), wanted.Type,
                      wanted.RoomOption);
    }
    case JoinOrCreateRoom:
        return JoinOrCreate(playerId, request);
    case JoinRoom: {
        const auto wanted = RequestIn<JoinRoomRequestPacket>(request);
        return Join(playerId, request, wanted.RoomId, wanted.RoomPassword);
    }
    case FindRooms:
        return Find(playerId, request);
    case Counter:
        return Count(playerId, request);
    case LeaveRoom:
        return Leave(playerId, request);
    case RoomRpc:
        return Call(playerId, request);
    case RoomSendData:
        return SendData(playerId, request);
    case RoomData:
        return ChangeSetting(playerId, request);
    case RoomPropertiesUpdate:
    case RoomPropertiesRemove:
        return ChangeRoomProperties(playerId, request);
    case RoomPlayerPropertiesUpdate:
    case RoomPlayerPropertiesRemove:
        return ChangePlayerProperties(playerId, request);
    default:
        return;
    }
}

void EdgeRooms::Create(const QString &playerId, const Packet &request, const QString &id, const QString &type,
                       const Nullable<RoomOption> &option)
{
    LeaveOthers(playerId, id);
    const RoomOption wanted =
        option ? *option : RoomOption{ .MaxPlayer = 4, .PlayersTtl = -1, .EmptyRoomTtl = -1 };
    Room &room = rooms[id];
    room.Id = room.MasterClientId = id;
    room.Type = type;
    room.MaxPlayer = wanted.MaxPlayer;
    room.PlayersTtl = wanted.PlayersTtl;
    room.EmptyRoomTtl = wanted.EmptyRoomTtl;
    room.IsOpen = room.IsVisible = true;
    room.Password = wanted.Password;
    room.IsPrivate = !wanted.Password.isEmpty();
    room.Properties = wanted.Properties ? *wanted.Properties : Properties();
    room.Players = std::map<QString, Nullable<PlayerInfo>>{
        { id, PlayerInfo{ .Id = id, .IsMasterClient = true, .Properties = Properties() } }
    };
    Enter(room, playerId);
    Answer<CreateRoomResponsePacket>(playerId, { .Action = CreateRoom, .SendType = request.SendType }, room);
}

void EdgeRooms::JoinOrCreate(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<JoinOrCreateRoomRequestPacket>(request);
    const QString password = wanted.RoomOption ? wanted.RoomOption->Password : QString();
    if (rooms.contains(wanted.RoomId))
        return Join(playerId, request, wanted.RoomId, password);
    const QString id = wanted.RoomId.isEmpty() ? QUuid::createUuid().toString(QUuid::Id128) : wanted.RoomId;
    Create(playerId, request, id, wanted.RoomType, wanted.RoomOption);
}

void EdgeRooms::Join(const QString &playerId, const Packet &request, const QString &id,
                     const QString &password)
{
    const auto found = rooms.find(id);
    if (found == rooms.end() || playerId == id)
        throw Refusal{ JoinRoomError, "There is no such room" };
    Room &room = found->second;
    if (!room.Players->contains(playerId)) { // or the place is still kept
        if (room.IsPrivate && room.Password != password)
            throw Refusal{ JoinRoomError, "The password is wrong" };
        if (!room.IsOpen)
            throw Refusal{ JoinRoomError, "The room is closed" };
        if (room.PlayerCount >= room.MaxPlayer)
            throw Refusal{ JoinRoomError, "The room is full" };
    }
    LeaveOthers(playerId, id);
    Enter(room, playerId);
    JoinRoomResponsePacket joined{ room, room.Player(playerId) };
    TellAll(room, { .Action = JoinRoom, .SendType = request.SendType }, joined);
}

// A client is in one room at most. Where it goes elsewhere, it has forgotten the place that was kept for it.
void EdgeRooms::LeaveOthers(const QString &playerId, const QString &roomId)
{
    if (Room *other = RoomWith(playerId); other && other->Id != roomId) {
        TellLeft(*other, playerId);
        Remove(*other, playerId);
    }
}

void EdgeRooms::Enter(Room &room, const QString &playerId)
{
    places[playerId] = room.Id;
    if (!room.Players->contains(playerId)) {
        room.Players->emplace(
            playerId,
            PlayerInfo{ .Id = playerId, .Properties = Properties(), .JoinOrder = ++room.LastJoinOrder });
    }
    SetAway(room, playerId, false);
}

void EdgeRooms::SetAway(Room &room, const QString &playerId, bool isAway)
{
    room.Player(playerId).IsInactive = isAway;
    if (isAway)
        room.Away[playerId] = After(room.PlayersTtl);
    else
        room.Away.erase(playerId);
    room.Count();
}

void EdgeRooms::Room::Count()
{
    PlayerCount = int(Players->size()) - 1;
    if (PlayerCount > int(Away.size()))
        Empty = QDeadlineTimer(QDeadlineTimer::Forever);
    else if (Empty.isForever())
        Empty = After(EmptyRoomTtl);
}

void EdgeRooms::Find(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<FindRoomsRequestPacket>(request);
    std::vector<Nullable<RoomInfo>> found;
    for (const auto &[id, room] : rooms) {
        if (room.IsVisible && room.IsOpen && Fits(room, wanted))
            found.push_back(RoomInfo{ room, room.Properties });
    }
    Answer(playerId, request, FindRoomsResponsePacket{ found });
}

void EdgeRooms::Count(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<CounterRequestPacket>(request);
    CounterResponsePacket counts{ .RoomType = wanted.RoomType, .ExtraData = wanted.ExtraData };
    for (const auto &[id, room] : rooms) {
        if (!Fits(room, wanted))
            continue;
        ++counts.RoomsCount;
        counts.RoomPlayersCount += room.PlayerCount;
    }
    Answer(playerId, request, counts);
}

void EdgeRooms::Leave(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<LeaveRoomRequestPacket>(request);
    Room *room = RoomWith(playerId);
    if (!room)
        throw Refusal{ LeaveRoomError, "You are in no room" };
    TellAll(*room, request, LeaveRoomResponsePacket{ room->Player(playerId), wanted.BecomeInactive });
    if (wanted.BecomeInactive)
        SetAway(*room, playerId, true);
    else
        Remove(*room, playerId);
}

void EdgeRooms::Remove(Room &room, const QString &playerId)
{
    places.erase(playerId);
    room.Players->erase(playerId);
    room.Away.erase(playerId);
    room.Count();
}

void EdgeRooms::TellLeft(const Room &room, const QString &playerId)
{
    TellAll(room, { .Action = LeaveRoom, .SendType = SendType::Reliable },
            LeaveRoomResponsePacket{ room.Players->at(playerId) }, playerId);
}

void EdgeRooms::Call(const QString &playerId, const Packet &request)
{
    const auto call = RequestIn<RpcRequestPacket>(request);
    const Room &room = RoomFor(playerId);
    const bool isForAll =
        call.Action == RpcActions::AllViaServer || call.Action == RpcActions::AllBufferedViaServer;
    if (call.Action != RpcActions::MasterClient)
        TellAll(room, request, call, isForAll ? QString() : playerId);
    else if (OnCall)
        OnCall(room.Id, playerId, call);
}

void EdgeRooms::SendData(const QString &playerId, const Packet &request)
{
    const auto data = RequestIn<RoomSendDataRequestPacket>(request);
    const Room &room = RoomFor(playerId);
    const SendOption option = data.SendOption ? *data.SendOption : SendOption();
    const RoomSendDataResponsePacket notice{ room.Id, playerId, option, data.RawData };
    if (option.TargetPlayers && !option.TargetPlayers->empty()) {
        for (const QString &target : *option.TargetPlayers) {
            if (room.Players->contains(target))
                Answer(target, request, notice);
        }
    } else if (option.ReceiverType != ReceiverType::MasterClient) {
        TellAll(room, request, notice, option.ReceiverType == ReceiverType::All ? QString() : playerId);
    }
}

void EdgeRooms::ChangeSetting(const QString &playerId, const Packet &request)
{
    RoomDataResponsePacket notice{ RequestIn<RoomDataRequestPacket>(request), playerId };
    Room &room = RoomFor(playerId);
    switch (notice.Action) {
    case RoomActions::SetPassword:
        room.Password = std::exchange(notice.Password, QString());
        room.IsPrivate = !room.Password.isEmpty();
        break;
    case RoomActions::SetIsOpen:
        room.IsOpen = notice.IsOpen;
        break;
    case RoomActions::SetIsVisible:
        room.IsVisible = notice.IsVisible;
        break;
    case RoomActions::SetTtl:
        room.EmptyRoomTtl = notice.EmptyTtl;
        break;
    case RoomActions::SetPlayersTtl:
        room.PlayersTtl = notice.PlayersTtl;
        break;
    default: // the master is always the room server
        throw Refusal{ RoomDataError, "This can't be changed" };
    }
    notice.RoomId = room.Id;
    TellAll(room, request, notice);
}

void EdgeRooms::ChangeRoomProperties(const QString &playerId, const Packet &request)
{
    const auto change = RequestIn<RoomPropertiesRequestPacket>(request);
    Room &room = RoomFor(playerId);
    Change(room.Properties, change.RoomProperties, change.KeysToRemove);
    TellAll(room, request,
            RoomPropertiesResponsePacket{ room.Id, playerId, change.RoomProperties, change.KeysToRemove,
                                          change.NotifyPlayers });
}

void EdgeRooms::ChangePlayerProperties(const QString &playerId, const Packet &request)
{
    const auto change = RequestIn<RoomPlayerPropertiesRequestPacket>(request);
    Room &room = RoomFor(playerId);
    Change(room.Player(playerId).Properties, change.PlayerProperties, change.KeysToRemove);
    TellAll(room, request,
            RoomPlayerPropertiesResponsePacket{ room.Id, playerId, change.PlayerProperties,
                                                change.KeysToRemove, change.NotifyPlayers });
}

void EdgeRooms::SetProperties(const QString &roomId, const std::map<QString, QString> &properties)
{
    Room &room = rooms.at(roomId);
    Change(room.Properties, properties, {});
    TellAll(room, { .Action = RoomPropertiesUpdate, .SendType = SendType::Reliable },
            RoomPropertiesResponsePacket{
                .RoomId = roomId, .PlayerId = roomId, .RoomProperties = properties, .NotifyPlayer = true });
}

void EdgeRooms::LoseLink(const QString &playerId)
{
    if (Room *room = RoomWith(playerId)) {
        SetAway(*room, playerId, true);
        TellState(*room, playerId);
    }
}

Nullable<RoomCacheResponsePacket> EdgeRooms::Return(const QString &playerId)
{
    Room *room = RoomWith(playerId);
    if (!room)
        return {};
    SetAway(*room, playerId, false);
    TellState(*room, playerId);
    return RoomCacheResponsePacket(*room);
}

void EdgeRooms::TellState(const Room &room, const QString &playerId)
{
    RoomDataResponsePacket notice;
    notice.Action = RoomActions::PlayerStateChanged;
    notice.RoomId = room.Id;
    notice.PlayerStateChanged = room.Players->at(playerId);
    notice.PlayerId = playerId;
    TellAll(room, { .Action = RoomData, .SendType = SendType::Reliable }, notice, playerId);
}

void EdgeRooms::Sweep()
{
    for (auto &[id, room] : rooms) {
        const auto away = room.Away;
        for (const auto &[playerId, deadline] : away) {
            if (!deadline.hasExpired())
                continue;
            TellLeft(room, playerId);
            Remove(room, playerId);
        }
    }
    std::erase_if(rooms, [this](const auto &room) {
        if (!room.second.Empty.hasExpired())
            return false;
        for (const auto &[playerId, player] : *room.second.Players)
            places.erase(playerId);
        return true;
    });
}

EdgeRooms::Room *EdgeRooms::RoomWith(const QString &playerId)
{
    const auto place = places.find(playerId);
    return place == places.end() ? nullptr : &rooms.at(place->second);
}

EdgeRooms::Room &EdgeRooms::RoomFor(const QString &playerId)
{
    Room *room = RoomWith(playerId);
    if (!room)
        throw Refusal{ RoomUpdateError, "You are in no room" };
    return *room;
}
