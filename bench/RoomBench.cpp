#include "localserver/Database.h"
#include "localserver/rooms/HokmRoom.h"
#include "localserver/rooms/StoredRooms.h"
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

// A complete hand without any pauses.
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

// One second of so many tables with four players, who all take their maximum time, and so many spectators.
// Includes writing the packets, and storing the rooms. The time per iteration, in seconds, is the share of a
// processor core that a server needs.
void Tables(benchmark::State &state)
{
    const auto tables = int(state.range(0)), spectators = int(state.range(1));
    const double before = Megabytes();
    size_t told = 0;
    EdgeRooms rooms([&](const QString &, const VexaNetworkOutgoingPacket &packet) {
        told += size_t(ToMessagePack(packet).size());
    });
    HokmRoom::ServeIn(rooms);
    const QTemporaryDir folder;
    Server::Database::Open(folder.filePath(u"server.sqlite"_s));
    const StoredRooms kept(rooms);
    const auto ask = [&](const QString &player, OutgoingPacketActions action, const auto &request) {
        rooms.Handle(player, RequestHandlers::HandleAction(action, request));
    };
    RoomMetaData usual = UsualRoom();
    usual.HaveVisitor = spectators > 0;
    usual.VisitorPlayersCount = spectators;
    const EdgeRooms::Properties properties{ { u"room_meta_data"_s, Compress(ToJson(usual)) },
                                            { u"max_play_time"_s, u"500"_s } };
    const auto introduce = [&](const QString &player, const QString &room) {
        ask(player, RoomRpc,
            RpcRequestPacket{ .Action = RpcActions::MasterClient,
                              .RoomId = room,
                              .FunctionName = u"OnPlayerJoinData"_s,
                              .FunctionParameters = std::vector{
                                  ToTree(ToJson(RoomOnlinePlayer{ .PlayerId = player, .Name = player })) } });
    };
    QString room;
    for (int i = 0; i < tables; ++i) {
        for (int seat = 0; seat < 4; ++seat) {
            const QString player = QString::number(10 * i + seat);
            if (seat == 0) {
                const RoomOption option{ .MaxPlayer = quint8(5 + spectators), .Properties = properties };
                ask(player, CreateRoom, CreateRoomRequestPacket{ u"FourPlayerStandardRoom"_s, option });
                rooms.ForEach([&](const auto &each, int) {
                    if (each.Players->contains(player))
                        room = each.Id;
                });
            } else {
                ask(player, JoinRoom, JoinRoomRequestPacket{ room, {} });
            }
            introduce(player, room);
        }
    }
    const auto pass = [&](int seconds) {
        for (int tick = 0; tick < 20 * seconds; ++tick) {
            Clock::Set(Clock::Now().addMSecs(50));
            rooms.Update();
        }
    };
    pass(30); // until all games are running
    for (int i = 0; i < spectators; ++i) {
        const QString player = u"watcher"_s + QString::number(i);
        ask(player, JoinRoom, JoinRoomRequestPacket{ room, {} });
        introduce(player, room);
    }
    told = 0;
    for (auto _ : state)
        pass(1);
    state.counters["KB/s"] = double(told) / 1000 / double(state.iterations());
    state.counters["MB"] = Megabytes() - before;
    Server::Database::Close();
}

// The data that a player's game parses for each played card, with so many spectators.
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
BENCHMARK(Tables)->Args({ 200, 0 })->Unit(benchmark::kSecond)->Iterations(60);
BENCHMARK(Tables)->Args({ 1, 0 })->Args({ 1, 20 })->Unit(benchmark::kMillisecond)->Iterations(60);
}
