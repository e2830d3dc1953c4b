#include "fuzz/RandomInput.h"
#include "net/connection/records/ChatRecords.h"
#include "net/connection/records/ConnectionRecords.h"

// Feeds random input to everything that a session reads from a server.

using namespace VNRPlexoConnection;

namespace {

template <class... Records>
void TryEach(const QByteArray &message)
{
    (TryMessagePack<Records>(message), ...);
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
    return 0;
}
