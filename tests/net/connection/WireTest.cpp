#include "net/connection/FrameReader.h"
#include "net/connection/PacketUtil.h"
#include "net/connection/RequestHandlers.h"
#include "net/connection/VexaNetworkException.h"
#include "net/connection/Xxtea.h"
#include "net/connection/records/ChatRecords.h"
#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"

#include <gtest/gtest.h>

using namespace VNRPlexoConnection;

namespace {

template <class Record>
std::string Hex(const Record &record)
{
    return ToMessagePack(record).toHex(' ').toUpper().toStdString();
}

template <class Record>
Nullable<Record> Read(const char *hex)
{
    return PacketsConverterUtil::Read<Record>(QByteArray::fromHex(hex));
}

TextList Texts(std::vector<QString> texts)
{
    return texts;
}

const TextMap NoProperties = std::map<QString, QString>();

}

TEST(WireTest, RecordsHaveTheBytesThatServersExpect)
{
    const RemoteConfigPacket config{ .PingInterval = 5000, .PlayerId = "p", .TimeoutLimit = 4294967295 };
    const VoicePublishDataRequest voice{ SendOption{ .ReceiverType = ReceiverType::MasterClient },
                                         QByteArray("\0\1\2", 3) };
    const std::pair<std::string, const char *> cases[] = {
        { Hex(VexaNetworkOutgoingPacket()), "85 A1 30 00 A1 31 00 A1 32 C0 A1 33 C0 A1 34 C0" },
        { Hex(VexaNetworkOutgoingPacket{ .Payload = ToMessagePack(MirrorPacket{ "1700000000000" }) }),
          "85 A1 30 00 A1 31 00 A1 32 C0 A1 33 C0 A1 34 C4 11 "
          "81 A1 30 AD 31 37 30 30 30 30 30 30 30 30 30 30 30" },
        { Hex(VexaNetworkOutgoingPacket{ .Action = OutgoingPacketActions::JoinRoomError }),
          "85 A1 30 D1 FE D0 A1 31 00 A1 32 C0 A1 33 C0 A1 34 C0" },
        { Hex(ConnectPacket{ .AppToken = "t", .AppVersion = 7 }), "83 A1 30 A1 74 A1 31 07 A1 32 C0" },
        { Hex(config), "89 A1 30 CD 13 88 A1 31 00 A1 32 A1 70 A1 33 C0 A1 34 C0 A2 31 30 CE FF FF FF FF "
                       "A2 31 31 00 A2 31 32 00 A2 31 33 00" },
        { Hex(ErrorPacket{ .Code = 5 }), "82 A1 30 05 A1 31 C0" },
        { Hex(SendOption{ .ReceiverType = ReceiverType::All }), "82 A1 30 01 A1 31 C0" },
        { Hex(PlayerInfo{ "p1", false, true, NoProperties, 2 }),
          "85 A1 30 A2 70 31 A1 31 C2 A1 32 C3 A1 33 80 A1 34 02" },
        { Hex(RoomOption{ .MaxPlayer = 200 }), "85 A1 30 CC C8 A1 31 00 A1 32 00 A1 33 C0 A1 34 C0" },
        { Hex(RoomInfo{ { .Id = "r", .MaxPlayer = 100 }, NoProperties }),
          "8B A1 30 A1 72 A1 31 C0 A1 32 00 A1 33 64 A1 34 00 A1 35 00 A1 36 C2 A1 37 C2 A1 38 C2 A1 39 C0 "
          "A2 31 30 80" },
        { Hex(JoinRoomResponsePacket()),
          "8D A1 30 C0 A1 31 C0 A1 32 00 A1 33 00 A1 34 00 A1 35 00 A1 36 C2 A1 37 C2 A1 38 C2 A1 39 C0 "
          "A2 31 30 C0 A2 31 31 C0 A2 31 32 C0" },
        { Hex(CreateRoomRequestPacket{ .Type = "t" }), "82 A1 30 A1 74 A1 31 C0" },
        { Hex(LeaveRoomRequestPacket{ "r", true }), "82 A1 30 A1 72 A1 31 C3" },
        { Hex(RoomDataRequestPacket{ .Action = RoomActions::SetPassword, .RoomId = "r", .Password = "w" }),
          "89 A1 30 02 A1 31 A1 72 A1 32 A1 77 A1 33 C2 A1 34 C2 A1 35 00 A1 36 00 A1 37 C0 A1 38 C0" },
        { Hex(RpcRequestPacket{ .Action = RpcActions::MasterClient,
                                .RoomId = "r",
                                .FunctionName = "f",
                                .FunctionParameters = std::vector<WireTree>() }),
          "86 A1 30 02 A1 31 A1 72 A1 32 A1 66 A1 33 C0 A1 34 C0 A1 35 90" },
        { Hex(RoomSendDataRequestPacket{ "r", SendOption(), "" }),
          "83 A1 30 A1 72 A1 31 82 A1 30 00 A1 31 C0 A1 32 C4 00" },
        { Hex(RoomPropertiesRequestPacket{ .RoomId = "r", .KeysToRemove = Texts({ "k" }) }),
          "84 A1 30 A1 72 A1 31 C0 A1 32 91 A1 6B A1 33 C2" },
        { Hex(CounterResponsePacket{ .RoomType = "a", .RoomsCount = 3, .RoomPlayersCount = 300 }),
          "84 A1 30 A1 61 A1 31 03 A1 32 CD 01 2C A1 33 C0" },
        { Hex(ChannelMessage{
              .ChannelName = "lobby", .Message = "hi", .Properties = NoProperties, .Ttl = 1440 }),
          "88 A1 30 C0 A1 31 A5 6C 6F 62 62 79 A1 32 C0 A1 33 A2 68 69 A1 34 80 A1 35 CD 05 A0 A1 36 C0 "
          "A1 37 C0" },
        { Hex(PrivateMessage{ .ReceiverId = "p2", .Message = "hi", .Ttl = 60 }),
          "88 A1 30 C0 A1 31 C0 A1 32 A2 70 32 A1 33 A2 68 69 A1 34 C0 A1 35 3C A1 36 C0 A1 37 C0" },
        { Hex(ChatSubscribeRequest{ Texts({ "a", "b" }), 20 }), "82 A1 30 92 A1 61 A1 62 A1 31 14" },
        { Hex(ChatUnSubscribeRequest{ Texts({ "a" }) }), "81 A1 30 91 A1 61" },
        { Hex(PrivateMessageReceiverRequest()), "90" },
        { Hex(VoiceSubscribeRequest{ "r1" }), "81 A1 30 A2 72 31" },
        { Hex(VoiceUnSubscribeRequest()), "90" },
        { Hex(VoiceSetOrUpdatePropertiesRequest{ std::map<QString, QString>{ { "k", "v" } } }),
          "81 A1 30 81 A1 6B A1 76" },
        { Hex(voice), "82 A1 30 82 A1 30 02 A1 31 C0 A1 31 C4 03 00 01 02" },
        { Hex(VoiceChannelCacheResponsePacket{ "r1", "p1", Texts({ "p1", "p2" }), NoProperties }),
          "84 A1 30 A2 72 31 A1 31 A2 70 31 A1 32 92 A2 70 31 A2 70 32 A1 33 80" },
    };
    for (const auto &[bytes, expected] : cases)
        EXPECT_EQ(bytes, expected);
}

TEST(WireTest, ReadsRecordsOfServers)
{
    const auto count = Read<CountSubscribersResponse>("83 A1 30 A1 78 A1 31 01 A1 32 CD 01 2C");
    EXPECT_EQ(count->ChannelName, "x");
    EXPECT_EQ(count->SubscribersCount, 300);

    const auto voice = Read<VoicePublishDataResponse>(
        "84 A1 30 A2 72 31 A1 31 A2 70 32 A1 32 82 A1 30 00 A1 31 91 A2 70 31 A1 33 C4 02 FF 09");
    EXPECT_EQ(voice->SenderId, "p2");
    EXPECT_EQ(voice->SendOption->TargetPlayers->at(0), "p1");
    EXPECT_EQ(voice->Data, "\xFF\x09");

    // Has only the keys 4, 0 and 9.
    const auto packet = Read<VexaNetworkOutgoingPacket>("83 A1 34 C4 00 A1 30 CD 03 E7 A1 39 81 05 C0");
    EXPECT_EQ(int(packet->Action), 999);
    EXPECT_TRUE(packet->ServerTime.isNull());
    EXPECT_FALSE(packet->Payload.isNull());

    // JoinRoomResponsePacket has its players where RoomInfo has its properties.
    JoinRoomResponsePacket room;
    room.Players = std::map<QString, Nullable<PlayerInfo>>{ { "p1", PlayerInfo{ .Id = "p1" } } };
    EXPECT_EQ((*Read<RoomCacheResponsePacket>(ToMessagePack(room).toHex())->Players)["p1"]->Id, "p1");
    EXPECT_FALSE(Read<RoomInfo>(ToMessagePack(room).toHex()));

    const auto live = FromJson<std::vector<LiveRoomInfo>>(
        uR"([{"id":"r","MAXPLAYER":4,"Properties":{"fee":"100"},"more":1}])");
    EXPECT_EQ(live.at(0).MaxPlayer, 4);
    EXPECT_EQ(live.at(0).Properties->at("fee"), "100");
}

TEST(WireTest, InvalidDataIsReadAsNull)
{
    for (const char *hex : { "", "C0", "90", "81 A1 30 A1 30", "81 A1 30", "C1" })
        EXPECT_FALSE(Read<VexaNetworkOutgoingPacket>(hex)) << hex;
    EXPECT_FALSE(PacketsConverterUtil::Read<VexaNetworkOutgoingPacket>(QByteArray(100000, '\x91')));
    EXPECT_FALSE(Read<RemoteConfigPacket>("81 A2 31 30 FF"));
    EXPECT_FALSE(Read<ChannelMessage>("81 A1 35 C0"));
}

TEST(WireTest, RequestsCarryTheRecordOfTheirAction)
{
    using enum OutgoingPacketActions;
    EXPECT_EQ(RequestHandlers::HandleAction(JoinRoom, JoinRoomRequestPacket{ .RoomId = "r" }).Payload,
              ToMessagePack(JoinRoomRequestPacket{ .RoomId = "r" }));
    EXPECT_THROW(RequestHandlers::HandleAction(JoinRoom, CreateRoomRequestPacket()), std::invalid_argument);
    EXPECT_THROW(RequestHandlers::HandleAction(VoiceMasterClientSwitched, VoiceSubscribeRequest()),
                 std::invalid_argument);
}

TEST(WireTest, NewRoomsGetTheirOptionsFilledIn)
{
    const auto sent = [](RoomOption option) {
        const auto packet = RequestHandlers::HandleAction(OutgoingPacketActions::CreateRoom,
                                                          CreateRoomRequestPacket{ "t", option });
        return Hex(*PacketsConverterUtil::PayloadOf<CreateRoomRequestPacket>(packet)->RoomOption);
    };
    EXPECT_EQ(sent({ .MaxPlayer = 4, .Password = "" }), "85 A1 30 04 A1 31 FF A1 32 FF A1 33 80 A1 34 C0");
    EXPECT_EQ(sent({ .PlayersTtl = 100, .EmptyRoomTtl = 1, .Password = "w" }),
              "85 A1 30 00 A1 31 64 A1 32 01 A1 33 80 A1 34 A1 77");
}

TEST(FrameReaderTest, ReadsMessagesFromPiecesOfAnySize)
{
    const QByteArray first("0123456789");
    EXPECT_EQ(FrameReader::Frame(first), QByteArray::fromHex("0A00000000000000") + first);
    const QByteArray stream = FrameReader::Frame(first) + FrameReader::Frame("") + FrameReader::Frame("last");
    for (qsizetype size = 1; size <= stream.size(); ++size) {
        FrameReader reader;
        std::vector<QByteArray> messages;
        for (qsizetype at = 0; at < stream.size(); at += size)
            reader.Read(stream.mid(at, size),
                        [&](const QByteArray &message) { messages.push_back(message); });
        EXPECT_EQ(messages, (std::vector<QByteArray>{ first, "", "last" })) << size;
    }
}

TEST(FrameReaderTest, RefusesImpossibleLengths)
{
    for (const char *length : { "FFFFFFFFFFFFFFFF", "0100000200000000", "0000000000000080" }) {
        FrameReader reader;
        EXPECT_THROW(reader.Read(QByteArray::fromHex(length), [](const QByteArray &) {}), std::length_error);
    }
}

TEST(PacketUtilTest, EveryCipherRestoresThePayload)
{
    const std::tuple<EncryptionType, qsizetype, qsizetype> cases[] = {
        { EncryptionType::None, 5, 13 },   { EncryptionType::None, 0, 8 },
        { EncryptionType::Xxtea, 5, 20 },  { EncryptionType::Xxtea, 4, 16 },
        { EncryptionType::Xxtea, 0, 8 },   { EncryptionType::Xxtea, 1000, 1012 },
        { EncryptionType::Aes256, 5, 40 }, { EncryptionType::Aes256, 16, 56 },
    };
    for (const auto &[type, size, packetSize] : cases) {
        PacketUtil sender;
        sender.EncryptionType = type;
        const QByteArray payload(size, 'x');
        const QByteArray packet = sender.CreatePacket(payload);
        EXPECT_EQ(packet.size(), packetSize);
        EXPECT_EQ(packet[1], char(type));
        PacketUtil receiver;
        EXPECT_EQ(receiver.ReadPacket(packet), payload);
        EXPECT_EQ(receiver.EncryptionType, type) << "the reply uses the same encryption";
    }
}

TEST(PacketUtilTest, ABadPacketChangesNothing)
{
    const std::pair<const char *, const char *> cases[] = {
        { "00010000000000", "READ_PACKET ERR : the packet is cut off" },
        { "000300000000000001", "READ_PACKET ERR : unknown cipher 3" },
        { "000100000000000001", "READ_PACKET ERR : the payload is cut off" },
    };
    PacketUtil receiver;
    for (const auto &[packet, error] : cases) {
        try {
            receiver.ReadPacket(QByteArray::fromHex(packet));
            ADD_FAILURE() << packet;
        } catch (const VexaNetworkException &failure) {
            EXPECT_STREQ(failure.what(), error);
        }
        EXPECT_EQ(receiver.EncryptionType, EncryptionType::Xxtea);
    }
    EXPECT_TRUE(receiver.ReadPacket(QByteArray::fromHex("0002000000000000 0102030405060708")).isNull());
}

TEST(XxteaTest, MatchesKnownResults)
{
    std::array<quint32, 2> words{};
    Xxtea::Encrypt(std::span(words), {});
    EXPECT_EQ(words, (std::array<quint32, 2>{ 0x053704ab, 0x575d8c80 }));
    Xxtea::Decrypt(std::span(words), {});
    EXPECT_EQ(words, (std::array<quint32, 2>{}));
}
