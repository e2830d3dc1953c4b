#include "TestProgram.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "net/connection/TrustedRoots.h"
#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/Scenes.h"

#include <benchmark/benchmark.h>

#define MSGPACK_NO_BOOST
#include <msgpack.hpp>

using namespace VNRPlexoConnection;

namespace {

VexaNetworkOutgoingPacket SmallPacket()
{
    return { .Action = OutgoingPacketActions::RoomRpc,
             .ClientToken = "0f3f2c9a5d0e4be29f3f2c9a5d0e4be2",
             .ServerTime = "1700000000000",
             .Payload = QByteArray(200, 'x') };
}

void WriteEnvelope(benchmark::State &state)
{
    const VexaNetworkOutgoingPacket packet = SmallPacket();
    for (auto _ : state)
        benchmark::DoNotOptimize(ToMessagePack(packet));
}

void ReadEnvelope(benchmark::State &state)
{
    const QByteArray message = ToMessagePack(SmallPacket());
    for (auto _ : state)
        benchmark::DoNotOptimize(PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(message));
}

// The same with the bare library, for comparison.
void WriteBareMap(benchmark::State &state)
{
    const VexaNetworkOutgoingPacket packet = SmallPacket();
    for (auto _ : state) {
        msgpack::sbuffer buffer;
        msgpack::packer packer(buffer);
        packer.pack_map(5).pack("0").pack(int(packet.Action)).pack("1").pack(int(packet.SendType));
        packer.pack("2")
            .pack(packet.ClientToken.toStdString())
            .pack("3")
            .pack(packet.ServerTime.toStdString());
        packer.pack("4").pack_bin(quint32(packet.Payload.size()));
        packer.pack_bin_body(packet.Payload.data(), quint32(packet.Payload.size()));
        benchmark::DoNotOptimize(QByteArray(buffer.data(), qsizetype(buffer.size())));
    }
}

void ReadBareMap(benchmark::State &state)
{
    const QByteArray message = ToMessagePack(SmallPacket());
    for (auto _ : state)
        benchmark::DoNotOptimize(msgpack::unpack(message.data(), size_t(message.size())));
}

// A server and its clients in a running game.
class Clients {
public:
    Clients(ConnectionProtocol protocol, int count) : port(server.Listen(protocol))
    {
        TrustRoot(server.Certificate.Root);
        Scenes::Stage();
        for (int i = 0; i < count; ++i) {
            sessions.push_back(
                VNRConnection::Create("token", 1, "127.0.0.1", port, true, protocol, LogType::None));
            VNRConnection *session = sessions.back().get();
            session->OnPlayerStateChanged = [session](PlayerState state, const auto &, const auto &) {
                session->SetIsReady(state == PlayerState::Connected);
            };
            session->OnPacketReceived = [this](const VexaNetworkOutgoingPacket &) { ++answers; };
            session->Init();
        }
        AwaitAnswers(count);
    }

    ~Clients() { Scenes::Close(); }

    void Call(int timesEach)
    {
        for (int i = 0; i < timesEach; ++i) {
            for (const auto &session : sessions)
                session->SendOp(OutgoingPacketActions::Counter, CounterRequestPacket(), SendType::Reliable);
        }
        AwaitAnswers(timesEach * int(sessions.size()));
    }

private:
    void AwaitAnswers(int count)
    {
        while (answers < count) {
            QCoreApplication::processEvents();
            TestProgram::Step();
        }
        answers = 0;
    }

    EdgeRoomServer server;
    quint16 port;
    std::vector<std::shared_ptr<VNRConnection>> sessions;
    int answers = 0;
};

// The round trip of 100 parallel calls.
void CallServer(benchmark::State &state)
{
    Clients clients(ConnectionProtocol(state.range(0)), 1);
    for (auto _ : state)
        clients.Call(100);
    state.SetItemsProcessed(state.iterations() * 100);
}

void CallServerFromHundredSessions(benchmark::State &state)
{
    Clients clients(ConnectionProtocol::WebSocket, 100);
    for (auto _ : state)
        clients.Call(1);
    state.SetItemsProcessed(state.iterations() * 100);
}

BENCHMARK(WriteEnvelope);
BENCHMARK(WriteBareMap);
BENCHMARK(ReadEnvelope);
BENCHMARK(ReadBareMap);
BENCHMARK(CallServer)->DenseRange(1, 6)->UseRealTime();
BENCHMARK(CallServerFromHundredSessions)->UseRealTime();

}
