#include "RequestHandlers.h"

#include "records/ChatRecords.h"
#include "records/ConnectionRecords.h"

#include <typeindex>

namespace VNRPlexoConnection {

namespace {

const std::map<OutgoingPacketActions, std::type_index> &RecordsOfActions()
{
    using enum OutgoingPacketActions;
    static const std::map<OutgoingPacketActions, std::type_index> records{
        { Mirror, typeid(MirrorPacket) },
        { ConnectWithRemoteConfig, typeid(ConnectPacket) },
        { RoomData, typeid(RoomDataRequestPacket) },
        { RoomRpc, typeid(RpcRequestPacket) },
        { CreateRoom, typeid(CreateRoomRequestPacket) },
        { JoinOrCreateRoom, typeid(JoinOrCreateRoomRequestPacket) },
        { JoinRoom, typeid(JoinRoomRequestPacket) },
        { FindRooms, typeid(FindRoomsRequestPacket) },
        { LeaveRoom, typeid(LeaveRoomRequestPacket) },
        { Counter, typeid(CounterRequestPacket) },
        { RoomSendData, typeid(RoomSendDataRequestPacket) },
        { RoomPropertiesUpdate, typeid(RoomPropertiesRequestPacket) },
        { RoomPlayerPropertiesUpdate, typeid(RoomPlayerPropertiesRequestPacket) },
        { RoomPropertiesRemove, typeid(RoomPropertiesRequestPacket) },
        { RoomPlayerPropertiesRemove, typeid(RoomPlayerPropertiesRequestPacket) },
        { SubscribeTextChannel, typeid(ChatSubscribeRequest) },
        { UnSubscribeTextChannel, typeid(ChatUnSubscribeRequest) },
        { PublishMessage, typeid(ChannelMessage) },
        { SendPrivateMessage, typeid(PrivateMessage) },
        { RemoveChannelMessage, typeid(RemoveChannelMessageRequest) },
        { RemovePrivateMessage, typeid(RemovePrivateMessageRequest) },
        { PrivateMessageReceivers, typeid(PrivateMessageReceiverRequest) },
        { PrivateMessageHistory, typeid(PrivateMessageHistoryRequest) },
        { UpdateChannelMessage, typeid(UpdateChannelMessageRequest) },
        { UpdatePrivateMessage, typeid(UpdatePrivateMessageRequest) },
        { CountChannelSubscribers, typeid(CountSubscribersRequest) },
        { SubscribeVoiceChannel, typeid(VoiceSubscribeRequest) },
        { UnSubscribeVoiceChannel, typeid(VoiceUnSubscribeRequest) },
        { VoiceSetOrUpdateProperties, typeid(VoiceSetOrUpdatePropertiesRequest) },
        { VoicePublishData, typeid(VoicePublishDataRequest) },
    };
    return records;
}

}

void RequestHandlers::CheckAction(OutgoingPacketActions action, const std::type_info &record)
{
    const auto found = RecordsOfActions().find(action);
    if (found == RecordsOfActions().end())
        throw std::invalid_argument(NameOf(action).toStdString() + " isn't a request");
    if (found->second != record)
        throw std::invalid_argument(NameOf(action).toStdString() + " carries another record");
}

void RequestHandlers::Normalise(Nullable<RoomOption> &option)
{
    if (!option)
        return;
    if (option->Password.isEmpty())
        option->Password = QString();
    if (!option->Properties)
        option->Properties = std::map<QString, QString>();
    if (option->PlayersTtl == 0)
        option->PlayersTtl = -1;
    if (option->EmptyRoomTtl == 0)
        option->EmptyRoomTtl = -1;
}

}
