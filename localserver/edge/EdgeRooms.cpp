#include "EdgeRooms.h"

#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Clock.h"
#include "platform/Guarded.h"

#include <QUuid>

#include <limits>

using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

constexpr size_t MaxRooms = 2000, MaxListed = 50;
constexpr qsizetype MaxListLength = 1 << 20; // bytes: clients with much more unread data are disconnected
constexpr qsizetype MaxTalkLength = 4 << 10; // bytes that a player in a game may send to the others at once
constexpr int MaxRequestsPerSecond = 20;     // of one player
constexpr qsizetype MaxPropertiesLength = 64 << 10; // set by players, for a room or for one of them
constexpr qint64 Never = std::numeric_limits<qint64>::max();

// A negative number means no limit.
qint64 After(int seconds)
{
    return seconds < 0 ? Never : Clock::Deadline(seconds);
}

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

// Applies a player's changes, within the limit: they are kept as long as the room exists.
void ChangeWithin(TextMap &properties, const TextMap &added, const TextList &removed = {})
{
    TextMap changed = properties;
    Change(changed, added, removed);
    qsizetype length = 0;
    for (const auto &[key, value] : *changed)
        length += key.size() + value.size();
    if (length > MaxPropertiesLength)
        throw RoomRefusal{ RoomRefusal::Failed, "These are too many properties" };
    properties = std::move(changed);
}

// Whether the room's properties match the wanted ones. Those that it lacks are ignored unless `isRequired`.
bool Fits(const EdgeRooms::Properties &has, const TextMap &wanted, bool isRequired)
{
    return !wanted || std::ranges::all_of(*wanted, [&](const auto &property) {
        const auto found = has.find(property.first);
        return found == has.end() ? !isRequired : found->second == property.second;
    });
}

template <class Request>
bool Fits(const RoomCacheResponsePacket &room, const Request &request)
{
    return room.Type == request.RoomType &&
           Fits(*room.Properties, request.Properties, request.IsRequiredProperties);
}

OutgoingPacketActions ErrorOf(OutgoingPacketActions request)
{
    switch (request) {
    case CreateRoom:
        return CreateRoomError;
    case JoinRoom:
    case JoinOrCreateRoom:
        return JoinRoomError;
    default:
        return RoomDataError;
    }
}

// Thrown to tell a client that it isn't in any room.
struct NotInRoom {};
}

EdgeRooms::EdgeRooms(Send send) : send(std::move(send)) {}

template <class Request>
Request EdgeRooms::RequestIn(const Packet &packet)
{
    const auto request = PacketsConverterUtil::PayloadOf<Request>(packet);
    if (!request)
        throw RoomRefusal{ RoomRefusal::Failed, "The request can't be read" };
    return *request;
}

template <class Record>
void EdgeRooms::Respond(const QString &playerId, const Packet &request, const Record &record)
{
    send(playerId,
         { .Action = request.Action, .SendType = request.SendType, .Payload = ToMessagePack(record) });
}

template <class Record>
void EdgeRooms::SendToAll(const Room &room, const Packet &request, const Record &record,
                          const QString &except)
{
    const Packet notice{ .Action = request.Action,
                         .SendType = request.SendType,
                         .Payload = ToMessagePack(record) };
    for (const auto &[id, player] : *room.Players) {
        if (id != except && id != room.Id && !player->IsInactive)
            send(id, notice);
    }
}

void EdgeRooms::Handle(const QString &playerId, const Packet &request)
{
    const auto refuse = [&](OutgoingPacketActions action, const RoomRefusal &refusal) {
        send(playerId, { .Action = action,
                         .SendType = SendType::Reliable,
                         .Payload = ToMessagePack(ErrorPacket{ refusal.code, refusal.text }) });
    };
    try {
        Dispatch(playerId, request);
    } catch (const RoomRefusal &refusal) {
        refuse(ErrorOf(request.Action), refusal);
    } catch (const NotInRoom &) {
        refuse(request.Action == LeaveRoom ? LeaveRoomError : RoomUpdateError,
               { RoomRefusal::NoSuchRoom, "You are in no room" });
    }
}

void EdgeRooms::Dispatch(const QString &playerId, const Packet &request)
{
    if (IsTooMuch(playerId, request))
        return;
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

void EdgeRooms::CheckMayPlay(const QString &playerId) const
{
    if (MayPlay && !MayPlay(playerId))
        throw RoomRefusal{ RoomRefusal::Failed, "This player can't play here" };
}

void EdgeRooms::Create(const QString &playerId, const Packet &request, const QString &id, const QString &type,
                       const Nullable<RoomOption> &option)
{
    CheckMayPlay(playerId);
    if (rooms.size() >= MaxRooms) // one player can create and leave any number of rooms
        End([](const Room &room) { return room.PlayerCount == 1; });
    if (rooms.size() >= MaxRooms || places.contains(id) || id == playerId)
        throw RoomRefusal{ RoomRefusal::Failed, "There can't be another room" };
    Room &room = rooms[id];
    room.Id = room.MasterClientId = id;
    room.Type = type;
    try {
        FillRoom(room, option ? *option : RoomOption{ .MaxPlayer = 4, .PlayersTtl = -1, .EmptyRoomTtl = -1 });
    } catch (...) {
        rooms.erase(id);
        throw;
    }
    if (Storage && room.Master)
        Storage->SaveProperties(id, *room.Properties);
    LeaveOthers(playerId, id);
    Enter(room, playerId);
    Respond<CreateRoomResponsePacket>(playerId, { .Action = CreateRoom, .SendType = request.SendType }, room);
}

void EdgeRooms::FillRoom(Room &room, const RoomOption &option)
{
    if (option.MaxPlayer == 0)
        throw RoomRefusal{ RoomRefusal::NoSuchRoom, "A room needs players" };
    room.MaxPlayer = option.MaxPlayer;
    room.PlayersTtl = option.PlayersTtl;
    room.EmptyRoomTtl = option.EmptyRoomTtl;
    room.IsOpen = room.IsVisible = true;
    room.Password = option.Password;
    room.IsPrivate = !option.Password.isEmpty();
    room.Properties = Properties();
    ChangeWithin(room.Properties, option.Properties);
    room.Players = std::map<QString, Nullable<PlayerInfo>>{
        { room.Id, PlayerInfo{ .Id = room.Id, .IsMasterClient = true, .Properties = Properties() } }
    };
    if (MakeMaster)
        room.Master = MakeMaster(room.Id, room.Type, nullptr);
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
    CheckMayPlay(playerId);
    const auto found = rooms.find(id);
    if (found == rooms.end() || playerId == id)
        throw RoomRefusal{ RoomRefusal::Over, "There is no such room" };
    Room &room = found->second;
    if (!room.Players->contains(playerId)) { // otherwise his place was kept for him
        if (room.IsPrivate && room.Password != password)
            throw RoomRefusal{ RoomRefusal::WrongPassword, "The password is wrong" };
        if (!room.IsOpen)
            throw RoomRefusal{ RoomRefusal::Over, "The room is closed" };
        if (room.IsFull())
            throw RoomRefusal{ RoomRefusal::Full, "The room is full" };
        if (room.Master && IsTooMuch(playerId, id))
            return;
    }
    if (room.Master)
        room.Master->Admit(playerId, password);
    LeaveOthers(playerId, id);
    Enter(room, playerId);
    JoinRoomResponsePacket joined{ room, room.Player(playerId) };
    SendToAll(room, { .Action = JoinRoom, .SendType = request.SendType }, joined);
}

// A client can be in one room only. By entering another, it gives up its place in the last one.
void EdgeRooms::LeaveOthers(const QString &playerId, const QString &roomId)
{
    if (Room *other = RoomWith(playerId); other && other->Id != roomId) {
        AnnounceLeft(*other, playerId);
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
    SetHere(room, playerId);
}

void EdgeRooms::SetHere(Room &room, const QString &playerId)
{
    room.Player(playerId).IsInactive = false;
    room.Away.erase(playerId);
    room.Count();
    Save(room);
    if (room.Master)
        room.Master->Entered(playerId, room.Player(playerId).JoinOrder);
}

void EdgeRooms::SetAway(Room &room, const QString &playerId, bool isLost)
{
    room.Player(playerId).IsInactive = true;
    room.Away.insert_or_assign(playerId, Absence{ After(room.PlayersTtl), isLost });
    room.Count();
    Save(room);
    if (room.Master)
        isLost ? room.Master->Lost(playerId) : room.Master->Left(playerId);
}

void EdgeRooms::Room::Count()
{
    PlayerCount = int(Players->size());
    if (People() > 0)
        EndsAt = Never;
    else if (PlayerCount == 1 && EmptyRoomTtl < 0)
        EndsAt = 0; // nobody can come back to it
    else if (EndsAt == Never || EndsAt == 0)
        EndsAt = After(EmptyRoomTtl);
}

// A player who has left a running game can return to his place, unless somebody else has taken it.
bool EdgeRooms::Room::IsFull() const
{
    const auto hasLeft = [this](const auto &away) { return Master && !away.second.isLost; };
    return PlayerCount - 1 - std::ranges::count_if(Away, hasLeft) >= MaxPlayer;
}

// The other players' games handle one event per frame, so too many would delay their table. Searching for
// rooms is limited too. Leaving is always possible.
bool EdgeRooms::IsTooMuch(const QString &playerId, const Packet &request)
{
    const Room *room = RoomWith(playerId);
    if (room ? !room->Master || request.Action == LeaveRoom : request.Action != FindRooms)
        return false;
    return IsTooMuch(playerId, room ? QString(room->Id) : QString());
}

bool EdgeRooms::IsTooMuch(const QString &playerId, const QString &roomId)
{
    const qint64 now = Clock::Milliseconds() / 1000;
    if (std::exchange(second, now) != now)
        said.clear();
    return ++said[{ playerId, roomId }] > MaxRequestsPerSecond;
}

void EdgeRooms::Find(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<FindRoomsRequestPacket>(request);
    std::vector<const Room *> fitting;
    for (const auto &[id, room] : rooms) {
        if (room.IsVisible && room.IsOpen && Fits(room, wanted) && (!room.Master || room.Master->IsListed()))
            fitting.push_back(&room);
    }
    std::ranges::partition(fitting,
                           [](const Room *room) { return room->Master && room->Master->NeedsPlayers(); });
    if (fitting.size() > MaxListed)
        fitting.resize(MaxListed);
    std::vector<Nullable<RoomInfo>> found;
    qsizetype left = MaxListLength;
    for (const Room *room : fitting) {
        const RoomInfo info{ *room, room->Properties };
        const qsizetype size = ToMessagePack(info).size();
        if (size > left)
            continue;
        left -= size;
        found.push_back(info);
    }
    Respond(playerId, request, FindRoomsResponsePacket{ found });
}

void EdgeRooms::Count(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<CounterRequestPacket>(request);
    CounterResponsePacket counts{ .RoomType = wanted.RoomType, .ExtraData = wanted.ExtraData };
    for (const auto &[id, room] : rooms) {
        if (!Fits(room, wanted))
            continue;
        ++counts.RoomsCount;
        counts.RoomPlayersCount += room.PlayerCount - 1; // without the server itself
    }
    Respond(playerId, request, counts);
}

void EdgeRooms::Leave(const QString &playerId, const Packet &request)
{
    const auto wanted = RequestIn<LeaveRoomRequestPacket>(request);
    Room &room = RoomFor(playerId, wanted.RoomId);
    if (wanted.BecomeInactive && room.Away.contains(playerId)) // the others have been told already
        return;
    SendToAll(room, request, LeaveRoomResponsePacket{ room.Player(playerId), wanted.BecomeInactive });
    if (wanted.BecomeInactive)
        SetAway(room, playerId, false);
    else
        Remove(room, playerId);
}

void EdgeRooms::Remove(Room &room, const QString &playerId)
{
    places.erase(playerId);
    room.Players->erase(playerId);
    room.Away.erase(playerId);
    room.Count();
    Save(room);
    if (room.Master)
        room.Master->Left(playerId);
}

void EdgeRooms::Save(const Room &room)
{
    if (!Storage || !room.Master)
        return;
    StoredRoom kept{ room.Id, room, {}, room.Master->Lock() };
    kept.room.Properties = {};
    for (const auto &[playerId, absence] : room.Away) {
        if (!absence.isLost)
            kept.gone.push_back(playerId);
    }
    Storage->Save(kept);
}

bool EdgeRooms::Restore(const StoredRoom &kept)
{
    const QString id = kept.id;
    Room &room = rooms[id];
    static_cast<RoomCacheResponsePacket &>(room) = kept.room;
    room.Password = QUuid::createUuid().toString(); // not stored: only players with a place can return
    try {
        room.Master = MakeMaster(id, room.Type, &kept);
    } catch (const RoomRefusal &) {
    }
    if (!room.Master) {
        rooms.erase(id);
        return false;
    }
    for (const auto &[playerId, joinOrder] : PeopleOf(id)) {
        places[playerId] = id;
        room.LastJoinOrder = std::max(room.LastJoinOrder, joinOrder);
        SetAway(room, playerId, std::ranges::find(kept.gone, playerId) == kept.gone.end());
    }
    return true;
}

std::map<QString, int> EdgeRooms::PeopleOf(const QString &roomId) const
{
    std::map<QString, int> people;
    for (const auto &[id, player] : *rooms.at(roomId).Players) {
        if (id != roomId)
            people.emplace(id, player->JoinOrder);
    }
    return people;
}

void EdgeRooms::AnnounceLeft(const Room &room, const QString &playerId)
{
    SendToAll(room, { .Action = LeaveRoom, .SendType = SendType::Reliable },
              LeaveRoomResponsePacket{ room.Players->at(playerId) }, playerId);
}

void EdgeRooms::Call(const QString &playerId, const Packet &request)
{
    const auto call = RequestIn<RpcRequestPacket>(request);
    const Room &room = RoomFor(playerId, call.RoomId);
    const bool isForAll =
        call.Action == RpcActions::AllViaServer || call.Action == RpcActions::AllBufferedViaServer;
    if (call.Action != RpcActions::MasterClient) {
        CheckTalk(room, request);
        if (!room.Master || room.Master->MayCallOthers(playerId, call))
            SendToAll(room, request, call, isForAll ? QString() : playerId);
    } else if (room.Master) {
        room.Master->Called(playerId, call);
    }
}

void EdgeRooms::SendData(const QString &playerId, const Packet &request)
{
    const auto data = RequestIn<RoomSendDataRequestPacket>(request);
    const Room &room = RoomFor(playerId, data.RoomId);
    CheckTalk(room, request);
    const SendOption option = data.SendOption ? *data.SendOption : SendOption();
    const RoomSendDataResponsePacket notice{ room.Id, playerId, option, data.RawData };
    if (option.TargetPlayers && !option.TargetPlayers->empty()) {
        for (const QString &target : *option.TargetPlayers) {
            if (target != room.Id && room.Players->contains(target))
                Respond(target, request, notice);
        }
    } else if (option.ReceiverType != ReceiverType::MasterClient) {
        SendToAll(room, request, notice, option.ReceiverType == ReceiverType::All ? QString() : playerId);
    }
}

void EdgeRooms::ChangeSetting(const QString &playerId, const Packet &request)
{
    RoomDataResponsePacket notice{ RequestIn<RoomDataRequestPacket>(request), playerId };
    Room &room = RoomFor(playerId, notice.RoomId);
    CheckHasNoMaster(room);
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
    default: // the room server always stays the master
        throw RoomRefusal{ RoomRefusal::Failed, "This can't be changed" };
    }
    SendToAll(room, request, notice);
}

void EdgeRooms::ChangeRoomProperties(const QString &playerId, const Packet &request)
{
    const auto change = RequestIn<RoomPropertiesRequestPacket>(request);
    Room &room = RoomFor(playerId, change.RoomId);
    CheckHasNoMaster(room);
    ChangeWithin(room.Properties, change.RoomProperties, change.KeysToRemove);
    SendToAll(room, request,
              RoomPropertiesResponsePacket{ room.Id, playerId, change.RoomProperties, change.KeysToRemove,
                                            change.NotifyPlayers });
}

void EdgeRooms::ChangePlayerProperties(const QString &playerId, const Packet &request)
{
    const auto change = RequestIn<RoomPlayerPropertiesRequestPacket>(request);
    Room &room = RoomFor(playerId, change.RoomId);
    CheckTalk(room, request);
    ChangeWithin(room.Player(playerId).Properties, change.PlayerProperties, change.KeysToRemove);
    SendToAll(room, request,
              RoomPlayerPropertiesResponsePacket{ room.Id, playerId, change.PlayerProperties,
                                                  change.KeysToRemove, change.NotifyPlayers });
}

// In a game, only the server changes the room's properties.
void EdgeRooms::CheckHasNoMaster(const Room &room)
{
    if (room.Master)
        throw RoomRefusal{ RoomRefusal::Failed, "Only the server changes this room" };
}

// Players in a game only exchange short messages: longer ones would slow down the others.
void EdgeRooms::CheckTalk(const Room &room, const Packet &request)
{
    if (room.Master && request.Payload.size() > MaxTalkLength)
        throw RoomRefusal{ RoomRefusal::Failed, "That is too long" };
}

void EdgeRooms::SetProperties(const QString &roomId, const Properties &properties)
{
    Room &room = rooms.at(roomId);
    Change(room.Properties, properties, {});
    if (Storage)
        Storage->SaveProperties(roomId, properties);
    SendToAll(room, { .Action = RoomPropertiesUpdate, .SendType = SendType::Reliable },
              RoomPropertiesResponsePacket{
                  .RoomId = roomId, .PlayerId = roomId, .RoomProperties = properties, .NotifyPlayer = true });
}

void EdgeRooms::SetPlayerProperties(const QString &roomId, const QString &playerId,
                                    const Properties &properties)
{
    Room &room = rooms.at(roomId);
    Change(room.Player(playerId).Properties, properties, {});
    Respond(
        playerId, { .Action = RoomPlayerPropertiesUpdate, .SendType = SendType::Reliable },
        RoomPlayerPropertiesResponsePacket{
            .RoomId = roomId, .PlayerId = playerId, .PlayerProperties = properties, .NotifyPlayer = true });
}

void EdgeRooms::SendData(const QString &roomId, const QString &playerId, const QByteArray &data)
{
    const SendOption option{ .TargetPlayers = std::vector{ playerId } };
    Respond(playerId, { .Action = RoomSendData, .SendType = SendType::Reliable },
            RoomSendDataResponsePacket{ roomId, roomId, option, data });
}

void EdgeRooms::TakeOut(const QString &roomId, const QString &playerId)
{
    Room &room = rooms.at(roomId);
    if (!room.Players->contains(playerId))
        return;
    SendToAll(room, { .Action = LeaveRoom, .SendType = SendType::Reliable },
              LeaveRoomResponsePacket{ room.Player(playerId) });
    Remove(room, playerId);
}

void EdgeRooms::OnDisconnected(const QString &playerId)
{
    Room *room = RoomWith(playerId);
    if (!room || room->Away.contains(playerId))
        return;
    SetAway(*room, playerId, true);
    AnnounceState(*room, playerId);
}

Nullable<RoomCacheResponsePacket> EdgeRooms::Return(const QString &playerId, bool isSameSession)
{
    Room *room = RoomWith(playerId);
    if (!room)
        return {};
    const auto away = room->Away.find(playerId);
    if (away != room->Away.end() && !away->second.isLost)
        return {};
    if (!isSameSession) {
        SetAway(*room, playerId, false);
        return {};
    }
    SetHere(*room, playerId);
    AnnounceState(*room, playerId);
    return RoomCacheResponsePacket(*room);
}

void EdgeRooms::AnnounceState(const Room &room, const QString &playerId)
{
    RoomDataResponsePacket notice;
    notice.Action = RoomActions::PlayerStateChanged;
    notice.RoomId = room.Id;
    notice.PlayerStateChanged = room.Players->at(playerId);
    notice.PlayerId = playerId;
    SendToAll(room, { .Action = RoomData, .SendType = SendType::Reliable }, notice, playerId);
}

void EdgeRooms::Update()
{
    const qint64 now = Clock::Monotonic();
    for (auto &[id, room] : rooms) {
        const auto away = room.Away;
        for (const auto &[playerId, absence] : away) {
            if (absence.until > now)
                continue;
            AnnounceLeft(room, playerId);
            Remove(room, playerId);
        }
        try {
            if (room.Master && room.People() > 0) // a room's time stops while it is empty
                room.Master->Pass();
        } catch (const std::exception &problem) { // other rooms aren't affected
            qWarning("room %s is closed after an error: %s", qPrintable(id), problem.what());
            room.EndsAt = 0;
        }
    }
    End([now](const Room &room) { return room.EndsAt <= now; });
}

// Removes places by their room, not by their players: the server's entry has the room's id, which could also
// be the id of a player elsewhere.
template <class Condition>
void EdgeRooms::End(Condition isOver)
{
    std::erase_if(rooms, [&](const auto &room) {
        if (!isOver(room.second))
            return false;
        if (room.second.Master)
            Guarded("Ending an abandoned room", [&] { room.second.Master->Abandoned(); });
        std::erase_if(places, [&](const auto &place) { return place.second == room.first; });
        if (Storage)
            Storage->Drop(room.first);
        return true;
    });
}

EdgeRooms::Room *EdgeRooms::RoomWith(const QString &playerId)
{
    const auto place = places.find(playerId);
    return place == places.end() ? nullptr : &rooms.at(place->second);
}

EdgeRooms::Room &EdgeRooms::RoomFor(const QString &playerId, const QString &roomId)
{
    Room *room = RoomWith(playerId);
    if (!room)
        throw NotInRoom();
    if (room->Id != roomId) // it may be a late message to a room that he has just left
        throw RoomRefusal{ RoomRefusal::NoSuchRoom, "You are in another room" };
    return *room;
}
