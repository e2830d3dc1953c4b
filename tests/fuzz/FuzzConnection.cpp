#include "fuzz/RandomInput.h"
#include "net/connection/FrameReader.h"
#include "net/connection/KcpPeer.h"
#include "net/connection/PacketUtil.h"
#include "net/connection/VexaNetworkException.h"
#include "net/connection/records/ChatRecords.h"
#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/RoomRequests.h"

// Feeds random input to everything that a session reads from a server, and that the room server reads from a
// session.

using namespace VNRPlexoConnection;

namespace {

template <class... Records>
void TryEach(const QByteArray &message)
{
    (TryMessagePack<Records>(message), ...);
}

void TryStream(const QByteArray &stream)
{
    try {
        FrameReader().Read(stream, [](const QByteArray &) {});
    } catch (const std::length_error &) {
    }
}

void TryPacket(const QByteArray &packet)
{
    try {
        PacketUtil().ReadPacket(packet);
    } catch (const VexaNetworkException &) {
    }
}

// Several datagrams of one conversation that both sides have already opened.
void TryDatagrams(const QByteArray &input)
{
    const auto ignore = [](const QByteArray &) {};
    KcpPeer peer(0, { .Output = ignore, .OnConnected = [] {}, .OnMessage = ignore, .OnDisconnected = [] {} });
    peer.Input(QByteArray::fromHex("020000000001"));
    try {
        for (const QByteArray &datagram : input.split('\n'))
            peer.Input(QByteArray::fromHex("0100000000") + datagram);
    } catch (const std::length_error &) {
    }
}

}

extern "C" int LLVMFuzzerTestOneInput(const char *data, size_t size)
{
    const QByteArray input(data, size);
    TryEach<VexaNetworkOutgoingPacket, RemoteConfigPacket, MirrorPacket, ErrorPacket, JoinRoomResponsePacket,
            FindRoomsResponsePacket, LeaveRoomResponsePacket, CounterResponsePacket,
            RoomSendDataResponsePacket, RoomPropertiesResponsePacket, RoomPlayerPropertiesResponsePacket,
            RoomDataResponsePacket, RpcResponsePacket, SubscribeResponse, PrivateMessageHistoryResponse,
            VoicePublishDataResponse>(input);
    TryEach<CreateRoomRequestPacket, JoinOrCreateRoomRequestPacket, JoinRoomRequestPacket,
            FindRoomsRequestPacket, CounterRequestPacket, LeaveRoomRequestPacket, RoomSendDataRequestPacket,
            RoomPropertiesRequestPacket, RoomPlayerPropertiesRequestPacket, RoomDataRequestPacket,
            RpcRequestPacket>(input);
    TryStream(input);
    TryPacket(input);
    TryDatagrams(input);
    return 0;
}
