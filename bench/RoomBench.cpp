#include "localserver/Database.h"
#include "localserver/rooms/HokmRoom.h"
#include "localserver/rooms/KeptRooms.h"
#include "net/connection/RequestHandlers.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "platform/Clock.h"

#include <QFile>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

RoomMetaData UsualRoom()
{
    RoomMetaData room;
    room.PlayersCount = 4;
    room.RoomCondition = 7;
    return room;
}

// A whole hand, without any pause.
void PlayHandOfComputers(benchmark::State &state)
{
    RoomMetaData room = UsualRoom();
    std::vector<RoomOnlinePlayer> players;
    for (int i = 1; i <= 4; ++i)
        players.push_back({ .PlayerId = u"bot_"_s + QString::number(i), .FirstJoinOrder = quint8(i) });
    for (auto _ : state) {
        RoomGame::Prepare(room, players);
        RoomGame game(room);
        while (game.CurrentPhase() < RoomGame::Phase::HandOver)
            game.ActFor(game.Awaited().at(0), {});
    }
}

double Megabytes()
{
    QFile file(u"/proc/self/statm"_s);
    return file.open(QFile::ReadOnly) ? file.readAll().split(' ').at(1).toDouble() * 4096 / 1e6 : 0;
}

// One second of two hundred tables with four people each, who all play at their slowest. What they are told
// is written as it travels, and kept for the next server. The time per iteration, in seconds, is the share of
// a core that a server needs.
void TwoHundredRooms(benchmark::State &state)
{
    const double before = Megabytes();
    size_t told = 0;
    EdgeRooms rooms([&](const QString &, const VexaNetworkOutgoingPacket &packet) {
        told += size_t(ToMessagePack(packet).size());
    });
    HokmRoom::ServeIn(rooms);
    const QTemporaryDir folder;
    Server::Database::Open(folder.filePath(u"server.sqlite"_s));
    const KeptRooms kept(rooms);
    const auto ask = [&](const QString &player, OutgoingPacketActions action, const auto &request) {
        rooms.Handle(player, RequestHandlers::HandleAction(action, request));
    };
    const EdgeRooms::Properties properties{ { u"room_meta_data"_s, Compress(ToJson(UsualRoom())) },
                                            { u"max_play_time"_s, u"500"_s } };
    for (int i = 0; i < 200; ++i) {
        QString room;
        for (int seat = 0; seat < 4; ++seat) {
            const QString player = QString::number(10 * i + seat);
            if (seat == 0) {
                const RoomOption option{ .MaxPlayer = 4, .Properties = properties };
                ask(player, CreateRoom, CreateRoomRequestPacket{ u"FourPlayerStandardRoom"_s, option });
                rooms.ForEach([&](const auto &each, int) {
                    if (each.Players->contains(player))
                        room = each.Id;
                });
            } else {
                ask(player, JoinRoom, JoinRoomRequestPacket{ room, {} });
            }
            ask(player, RoomRpc,
                RpcRequestPacket{ .Action = RpcActions::MasterClient,
                                  .RoomId = room,
                                  .FunctionName = u"OnPlayerJoinData"_s,
                                  .FunctionParameters = std::vector{ ToTree(
                                      ToJson(RoomOnlinePlayer{ .PlayerId = player, .Name = player })) } });
        }
    }
    const auto pass = [&](int seconds) {
        for (int tick = 0; tick < 20 * seconds; ++tick) {
            Clock::Set(Clock::Now().addMSecs(50));
            rooms.Sweep();
        }
    };
    pass(30); // until all play
    told = 0;
    for (auto _ : state)
        pass(1);
    state.counters["KB/s"] = double(told) / 1000 / double(state.iterations());
    state.counters["MB"] = Megabytes() - before;
    Server::Database::Close();
}

// What the game of a player reads whenever his room tells of a card, with so many spectators.
void HearOfACard(benchmark::State &state)
{
    RoomPlayersData people;
    for (int i = 0; i < 4 + state.range(0); ++i)
        people.OnlinePlayers.push_back({ .PlayerId = QString::number(10'000'000 + i),
                                         .Name = u"Spectator "_s + QString::number(i),
                                         .PlayerType = OnlinePlayerType::Visitor });
    const std::map<QString, QString> properties{
        { u"room_meta_data"_s, Compress(ToJson(UsualRoom())) },
        { u"room_round_data"_s, Compress(ToJson(RoomRoundData{ .CurrentSymbol = u"Pik"_s })) },
        { u"room_players_data"_s, Compress(ToJson(people)) },
        { u"room_players_prediction_data"_s, Compress(ToJson(RoomPlayerPredictionData())) },
        { u"room_players_donation_data"_s, Compress(ToJson(RoomPlayerDonationData())) },
        { u"room_lock_hand_data"_s, Compress(ToJson(RoomLockHand())) },
    };
    for (auto _ : state)
        benchmark::DoNotOptimize(RoomRecords(properties));
}

BENCHMARK(HearOfACard)->Arg(0)->Arg(20)->Unit(benchmark::kMicrosecond);
BENCHMARK(PlayHandOfComputers)->Unit(benchmark::kMillisecond);
BENCHMARK(TwoHundredRooms)->Unit(benchmark::kSecond)->Iterations(60);

}
