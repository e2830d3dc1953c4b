#pragma once

#include "OnlineTest.h"

#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "net/connection/RequestHandlers.h"
#include "online/room/OnlineEventManager.h"
#include "platform/Clock.h"
#include "platform/records/CompressedText.h"

// Ali opens rooms and plays at the same server, without a game of his own.
class BesideAli : public OnlineTest {
protected:
    using OutgoingPacketActions = VNRPlexoConnection::OutgoingPacketActions;
    using RpcActions = VNRPlexoConnection::RpcActions;
    using RoomOption = VNRPlexoConnection::RoomOption;

    template <class Request>
    void Ask(const QString &player, OutgoingPacketActions action, const Request &request)
    {
        rooms.Rooms.Handle(player, VNRPlexoConnection::RequestHandlers::HandleAction(action, request));
    }

    void Call(const QString &player, const char *name, std::vector<WireTree> parameters,
              RpcActions who = RpcActions::MasterClient)
    {
        Ask(player, OutgoingPacketActions::RoomRpc,
            VNRPlexoConnection::RpcRequestPacket{ .Action = who,
                                                  .RoomId = roomId,
                                                  .FunctionName = QString::fromLatin1(name),
                                                  .FullMethodName =
                                                      QString::fromLatin1(OnlineEventManager::FullName),
                                                  .FunctionParameters = std::move(parameters) });
    }

    template <class Record>
    Record InRoom(const char *key) const
    {
        return FromJson<Record>(Decompress(rooms.Rooms.PropertiesOf(roomId).at(QString::fromLatin1(key))));
    }

    void Introduce(const QString &player)
    {
        Call(player, "OnPlayerJoinData",
             { ToTree(ToJson(RoomOnlinePlayer{ .PlayerId = player, .Name = player })) });
    }

    void OpenRoom(const RoomOption &option)
    {
        Ask(ali.id, OutgoingPacketActions::CreateRoom,
            VNRPlexoConnection::CreateRoomRequestPacket{ "FourPlayerStandardRoom", option });
        rooms.Rooms.ForEach([this](const auto &each, int) { roomId = each.Id; });
        Introduce(ali.id);
    }

    // Ali plays with three computer players, for an entry fee of 100.
    void OpenGame(int pointsToWin = 1)
    {
        using namespace Qt::StringLiterals;
        RoomMetaData room;
        room.RoomType = RoomType::Normal;
        room.RoomFee = 100;
        room.HaveVisitor = room.HaveAi = true;
        room.VisitorPlayersCount = 5;
        room.PlayersCount = 4;
        room.RoomCondition = pointsToWin;
        room.LastPredictRound = 1;
        room.PredictionFactor = 1;
        room.PredictAmount = 5;
        room.BotSpawnMinTimeInMs = room.BotSpawnMaxTimeInMs = 10;
        const EdgeRooms::Properties properties{ { u"room_meta_data"_s, Compress(ToJson(room)) },
                                                { u"game_mode"_s, u"Thailand"_s },
                                                { u"category_type"_s, u"1"_s },
                                                { u"category_sub_type"_s, u"1"_s } };
        OpenRoom({ .MaxPlayer = 10, .PlayersTtl = 60, .EmptyRoomTtl = 60, .Properties = properties });
        PassInRoom([this] { return InRoom<RoomMetaData>("room_meta_data").RoomState == RoomState::Started; });
    }

    // Removes Ali, and waits until his room is gone.
    void CloseRoom()
    {
        rooms.Rooms.Kick(ali.id);
        PassInRoom([this] { return !rooms.Rooms.Has(roomId); });
    }

    void PassInRoom(const std::function<bool()> &holds)
    {
        for (int i = 0; i < 5000 && !holds(); ++i) {
            Clock::Set(Clock::Now().addMSecs(100));
            rooms.Rooms.Update();
        }
        ASSERT_TRUE(holds());
    }

    OtherPlayer ali{ QStringLiteral("ali") };
    QString roomId;
};
