#include "Sentence.h"
#include "ServerTest.h"

#include "localserver/Events.h"
#include "localserver/voice/VoiceRights.h"
#include "localserver/voice/Voices.h"
#include "net/connection/Connection.h"
#include "net/connection/SessionFixture.h"
#include "net/services/voice/KelvariVoiceRecorder.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "net/services/voice/VexaNetworkVoiceSceneBehaviourCallbacks.h"
#include "net/services/voice/kelvari/CommsClient.h"
#include "net/services/voice/kelvari/KelvariComms.h"
#include "net/services/voice/kelvari/VoicePlayback.h"
#include "platform/services/AudioUtil.h"
#include "platform/services/Microphone.h"
#include "platform/services/SoundMixer.h"

using namespace Qt::StringLiterals;
using namespace VNRPlexoConnection;
using enum OutgoingPacketActions;

namespace {

const Server::Listener<Server::VoiceChannelEntered> entered([](Server::VoiceChannelEntered &asked) {
    asked.allowed |= asked.channel.startsWith(u"open"_s);
});
const Server::Listener<Server::VoicePropertyChanged> changed([](Server::VoicePropertyChanged &asked) {
    asked.allowed |= asked.channel.startsWith(u"open"_s) && asked.key != u"forbidden"_s;
});

const QByteArray Mark = "\7"; // ignored by receivers

// Records the client's events.
class Hearer : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
public:
    QStringList heard;
    int marks = 0;
    QString Take() { return std::exchange(heard, {}).join(u", "_s); }

protected:
    void OnConnected() override { heard += u"connected"_s; }
    void OnConnectFail(int, const QString &) override { heard += u"refused"_s; }
    void OnDisconnected() override { heard += u"disconnected"_s; }
    void OnSubscribeReceived(const QString &channel) override { heard += u"in "_s + channel; }
    void OnUnsubscribeReceived(const QString &channel) override { heard += u"out of "_s + channel; }
    void OnPlayerUnsubscribeReceived(const QString &player) override { heard += player + u" left"_s; }
    void OnSetOrUpdateProperties(const Properties &now) override { heard += ToJson(now); }
    void OnMasterPlayerSwitched(const QString &player) override { heard += player + u" is master"_s; }
    void OnDataReceived(const QString &, const SendOption &, SendType, const QByteArray &data) override
    {
        marks += data == Mark;
    }
    void OnPlayerJoinedChannel(const QString &player, const VoicePlayer &) override
    {
        heard += player + u" can be heard"_s;
    }
    void OnPlayerStartedSpeaking(const QString &player, const VoicePlayer &) override
    {
        heard += player + u" speaks"_s;
    }
    void OnPlayerStoppedSpeaking(const QString &player, const VoicePlayer &) override
    {
        heard += player + u" is silent"_s;
    }
};

struct Talk {
    const Ref<KelvariComms> talk = SceneObject::Create<KelvariComms>(&Scenes::Stage());
};

// Another player in the same voice chat, with his own session.
class Friend : public Talk, public CommsClient {
public:
    Friend(const QString &id, const QString &channel)
        : CommsClient(*talk),
          player(ConnectionProtocol::Enet, Voices::server->PortOf(ConnectionProtocol::Enet), id),
          channel(channel)
    {
        talk->LocalPlayerName = id;
        talk->OnPlayerJoined = talk->OnPlayerLeft = talk->OnPlayerStartedSpeaking =
            talk->OnPlayerStoppedSpeaking = [](const VoicePlayer &) {};
    }
    ~Friend() override { SceneObject::Destroy(talk); }

    void Connect() override { Connected(); }
    // Advances his game by a frame.
    void Step()
    {
        if (!player.IsConnected())
            return;
        if (!std::exchange(hasAsked, true))
            player.session->SendOp(SubscribeVoiceChannel, VoiceSubscribeRequest{ channel },
                                   SendType::Reliable);
        for (const auto &packet : std::exchange(player.packets, {})) {
            if (packet.Action == SubscribeVoiceChannel) {
                master = PacketsConverterUtil::PayloadOf<VoiceSubscribeResponse>(packet)->MasterClientId;
                Connect();
            } else if (packet.Action == VoicePublishData) {
                const auto sent = PacketsConverterUtil::PayloadOf<VoicePublishDataResponse>(packet);
                marks += sent->Data == Mark;
                if (const auto id =
                        NetworkReceivedPacket(sent->Data.mid(1), sent->SenderId, sent->SenderId == master))
                    ReceiveHandshakeP2P(*id, sent->SenderId);
            }
        }
        Update(1.f / 60);
    }
    void Send(quint8 flag, const QByteArray &packet, const SendOption &to)
    {
        player.session->SendOp(VoicePublishData, VoicePublishDataRequest{ to, char(flag) + packet },
                               SendType::Reliable);
    }

    SessionPlayer player;
    int marks = 0;

protected:
    void SendReliable(const QByteArray &packet) override
    {
        Send(0, packet, { .ReceiverType = ReceiverType::MasterClient });
    }
    void SendUnreliable(const QByteArray &packet) override { SendReliable(packet); }
    void SendUnreliableP2P(Destinations &destinations, const QByteArray &packet) override
    {
        std::vector<QString> known;
        std::erase_if(destinations, [&](quint16 id) {
            if (const QString *name = PeerOf(id))
                known.push_back(*name);
            return PeerOf(id) != nullptr;
        });
        Send(255, packet, { .TargetPlayers = known });
        CommsClient::SendUnreliableP2P(destinations, packet);
    }
    void OnServerAssignedSessionId(quint32 session, quint16 id) override
    {
        CommsClient::OnServerAssignedSessionId(session, id);
        Send(255, WriteHandshakeP2P(session, id), {});
    }

private:
    const QString channel;
    QString master;
    bool hasAsked = false;
};
}

// A player who receives packets directly from the test.
class Guest : public Talk, public CommsClient {
public:
    Guest() : CommsClient(*talk)
    {
        talk->OnPlayerJoined = talk->OnPlayerLeft =
            talk->OnPlayerStoppedSpeaking = [](const VoicePlayer &) {};
        talk->OnPlayerStartedSpeaking = [this](const VoicePlayer &player) { spoke += player->Name; };
        Connected();
    }
    ~Guest() override { SceneObject::Destroy(talk); }
    void Connect() override {}

    // Returns who starts to speak because of it.
    QString Hears(const CommsPacket &packet, const QString &sender)
    {
        if (const auto id = NetworkReceivedPacket(packet.Write(), sender, sender == u"host"_s))
            ReceiveHandshakeP2P(*id, sender);
        return std::exchange(spoke, {}).join(u' ');
    }

protected:
    void SendReliable(const QByteArray &) override {}
    void SendUnreliable(const QByteArray &) override {}

private:
    QStringList spoke;
};

class VoiceTest : public ServerTest {
protected:
    VoiceTest()
    {
        ServiceSettings &settings = VexaNetworkVoice::Settings();
        settings.useLoadBalancer = true;
        settings.loadBalancerAddress = server.Address();
        settings.protocol = ConnectionProtocol::Enet;
        settings.logType = LogType::None;
        Microphone::Script({}, 0);
        Waits::Retry = std::chrono::milliseconds(20);
    }
    ~VoiceTest() override
    {
        friends.clear();
        VexaNetworkVoice::Disconnect();
        VexaNetworkVoice::Settings() = usualSettings;
        Sounds::listener = nullptr;
        Microphone::Script({}, 0);
    }

    bool Await(const std::function<bool()> &isMet)
    {
        return WaitUntil([&] {
            for (const auto &each : friends)
                each->Step();
            return isMet();
        });
    }
    void Join(const QString &channel)
    {
        VexaNetworkVoice::Connect(u"ali"_s, {}, {});
        ASSERT_TRUE(Await([] { return VexaNetworkVoice::IsConnected(); }));
        EXPECT_TRUE(VexaNetworkVoice::Subscribe(channel));
        ASSERT_TRUE(Await([] { return VexaNetworkVoice::IsSubscribed(); }));
    }
    Friend &Meet(const QString &id)
    {
        friends.push_back(std::make_unique<Friend>(id, VexaNetworkVoice::ChannelName));
        EXPECT_TRUE(Await([&] { return VexaNetworkVoice::Subscriber(id) && friends.back()->IsWelcome(); }));
        return *friends.back();
    }

    // Waits until everything sent has arrived, with the game's clock stopped.
    void LetArrive(Friend &other)
    {
        const int here = hearer->marks, there = other.marks;
        GameTime::SetScale(0);
        other.Send(7, {}, { .ReceiverType = ReceiverType::MasterClient });
        EXPECT_TRUE(Await([&] { return hearer->marks > here; }));
        int polls = 0;
        EXPECT_TRUE(Await([&] {
            if (polls++ % 1000 == 0) // a busy machine can lose it
                VexaNetworkVoice::PublishData(Mark, SendOption{ .ReceiverType = ReceiverType::All },
                                              SendType::Reliable);
            return hearer->marks > here + 1 && other.marks > there;
        }));
        GameTime::SetScale(1);
    }

    const ServiceSettings usualSettings = VexaNetworkVoice::Settings();
    Ref<Hearer> hearer = Add<Hearer>();
    std::vector<std::unique_ptr<Friend>> friends;
};

TEST_F(VoiceTest, TwoPlayersHearEachOther)
{
    constexpr int Rate = SoundFile::Rate;
    const auto mine = Sentence(Rate, 120), his = Sentence(VoiceSettings::Rate, 190);
    Preferences::SetInt(u"microphone"_s, 1);
    Microphone::Script(mine, Rate);
    Join(u"open table"_s);
    VexaNetworkVoice::SetIsMuted(true);
    Friend &sara = Meet(u"sara"_s);
    Step(5);
    EXPECT_FALSE(Microphone::IsOpen());

    SoundMixer ear;
    Sounds::listener = &ear;
    VexaNetworkVoice::SetIsMuted(false);
    VoiceEncoder encoder;
    std::vector<float> heardHere, heardThere;
    sara.talk->RemoteVoiceVolume = 0; // both games share one loudspeaker
    sara.talk->FindAll<VoicePlayback>().at(0)->Stream->SetOnHeard([&](std::span<const float> samples) {
        heardThere.resize(heardHere.size()); // silence until her first sample
        heardThere.insert(heardThere.end(), samples.begin(), samples.end());
    });
    size_t said = 0;
    const auto frame = size_t(VoiceSettings::Rate / 50);
    for (int step = 0; step < 60 * 5 / 2; ++step) {
        LetArrive(sara);
        Step();
        sara.Step();
        while (said + frame <= his.size() && said < size_t(step) * VoiceSettings::Rate / 60) {
            sara.SendVoice(quint16(said / frame), false, encoder.Encode(std::span(his).subspan(said, frame)),
                           {});
            said += frame;
        }
        std::vector<qint16> samples(Rate / 60 * 2);
        ear.Mix(samples);
        for (size_t i = 0; i < samples.size(); i += 2)
            heardHere.push_back(float(samples[i]) / 32768);
    }
    const auto expected = RateConverter(VoiceSettings::Rate, Rate).Next(his);
    EXPECT_GT(Likeness(expected, heardHere), 0.6);
    const Comparison there = Compare(mine, heardThere);
    EXPECT_GT(there.likeness, 0.6);
    EXPECT_LT(there.samplesLate, Rate / 10);
    EXPECT_LT(Likeness(mine, heardHere), 0.5); // he doesn't hear himself
    EXPECT_TRUE(hearer->Take().contains(u"sara speaks"_s));
    EXPECT_GT(VexaNetworkAudioRecorder::GetPlayerRecordedVoice(u"sara"_s).get().size(), 5000);
    EXPECT_TRUE(
        VexaNetworkAudioRecorder::GetPlayerRecordedVoice(u"sara"_s).get().isEmpty()); // it was removed
    EXPECT_TRUE(VexaNetworkAudioRecorder::GetPlayerRecordedVoice(u"reza"_s).get().isNull());
}

TEST_F(VoiceTest, AllMembersKnowTheChannel)
{
    EXPECT_THROW(VexaNetworkVoice::Subscribe(u"open"_s), VexaNetworkException);
    Join(u"open 1"_s);
    EXPECT_TRUE(VexaNetworkVoice::IsMasterPlayer());
    EXPECT_THROW(VexaNetworkVoice::Subscribe(u"open"_s), VexaNetworkException);
    Friend &sara = Meet(u"sara"_s);
    EXPECT_EQ(hearer->Take(), u"connected, in open 1, sara can be heard"_s);

    VexaNetworkVoice::SetOrUpdateProperties(
        VexaNetworkVoice::Values{ { u"forbidden"_s, u"1"_s }, { u"sara"_s, u"2"_s } });
    ASSERT_TRUE(Await([] { return !VexaNetworkVoice::Properties.empty(); }));
    EXPECT_EQ(hearer->Take(), uR"({"sara":"2"})"_s);

    sara.player.session->Dispose();
    Voices::server->Kick(u"sara"_s);
    ASSERT_TRUE(Await([] { return !VexaNetworkVoice::Subscriber(u"sara"_s); }));
    EXPECT_EQ(hearer->Take(), u"sara left"_s);

    VexaNetworkVoice::Unsubscribe();
    ASSERT_TRUE(Await([] { return !VexaNetworkVoice::IsSubscribed(); }));
    VexaNetworkVoice::Disconnect();
    EXPECT_EQ(hearer->Take(), u"out of open 1, disconnected"_s);
    EXPECT_EQ(VexaNetworkVoice::RemoteVoiceVolume(), -1);
    EXPECT_TRUE(VexaNetworkVoice::Disconnect());
    EXPECT_EQ(hearer->Take(), QString());
}

TEST_F(VoiceTest, AVoiceChatSurvivesTheLossOfItsMasterAndOfAConnection)
{
    Join(u"open 2"_s);
    Meet(u"sara"_s);
    Meet(u"reza"_s);
    hearer->Take();
    Voices::server->AbortLink(u"ali"_s); // the master client
    ASSERT_TRUE(Await([] { return !VexaNetworkVoice::IsSubscribed(); }));
    ASSERT_TRUE(Await([] {
        return VexaNetworkVoice::IsSubscribed() && VexaNetworkVoice::Subscriber(u"sara"_s) &&
               VexaNetworkVoice::Subscriber(u"reza"_s);
    }));
    EXPECT_EQ(VexaNetworkVoice::ChannelSubscribers.size(), 3u);
    EXPECT_TRUE(hearer->Take().startsWith(u"out of open 2, connected, "_s));
}

TEST_F(VoiceTest, UnauthorisedPlayersCantJoin)
{
    VexaNetworkVoice::Connect(u"ali"_s, {}, {});
    ASSERT_TRUE(Await([] { return VexaNetworkVoice::IsConnected(); }));
    VexaNetworkVoice::Subscribe(u"closed"_s);
    VexaNetworkVoice::Subscribe(u"open"_s);
    ASSERT_TRUE(Await([] { return VexaNetworkVoice::IsSubscribed(); }));
    EXPECT_EQ(hearer->Take(), u"connected, in open"_s);
}

TEST_F(VoiceTest, PlayersCantSpeakForOthers)
{
    Guest ali;
    auto voice = [number = quint16(0)](quint16 id, quint32 session = 7) mutable {
        return CommsPacket{ .type = CommsPacket::Voice,
                            .session = session,
                            .id = id,
                            .number = ++number,
                            .content = VoiceEncoder().Encode(Sentence(VoiceSettings::Rate, 140, 0.02f)) };
    };
    const auto joined = [](quint16 id, const QString &name) {
        return CommsPacket{ .type = CommsPacket::Joined, .session = 7, .clients = { { id, name } } };
    };
    ali.Hears({ .type = CommsPacket::Welcome, .session = 7, .id = 1, .clients = { { 2, u"sara"_s } } },
              u"host"_s);
    ali.Hears(joined(3, u"reza"_s), u"host"_s);
    ali.Hears(joined(4, u"nobody"_s), u"reza"_s);
    EXPECT_FALSE(ali.talk->Find(u"nobody"_s));

    EXPECT_EQ(ali.Hears(voice(2), u"reza"_s), QString());
    EXPECT_EQ(ali.Hears(voice(2, 8), u"sara"_s), QString()); // from an old session
    EXPECT_EQ(ali.Hears(voice(2), u"host"_s), u"sara"_s);    // who can't reach him directly yet
    ali.Hears({ .type = CommsPacket::Handshake, .session = 7, .id = 3 }, u"reza"_s);
    EXPECT_EQ(ali.Hears(voice(3), u"host"_s), QString());
    EXPECT_EQ(ali.Hears(voice(3), u"reza"_s), u"reza"_s);
}

TEST_F(VoiceTest, AMutedPlayerStillHearsOthers)
{
    Join(u"open 3"_s);
    Friend &sara = Meet(u"sara"_s);
    auto speak = [&, number = quint16(0)]() mutable {
        const auto frame = VoiceEncoder().Encode(Sentence(VoiceSettings::Rate, 140, 0.02f));
        sara.SendVoice(++number, false, frame, {});
        LetArrive(sara);
        return VexaNetworkVoice::Subscriber(u"sara"_s)->IsSpeaking;
    };
    const auto allow = [&](const QString &rights) {
        VexaNetworkVoice::SetOrUpdateProperties(VexaNetworkVoice::Values{ { u"sara"_s, rights } });
        ASSERT_TRUE(Await([&] { return VexaNetworkVoice::Properties[u"sara"_s] == rights; }));
    };
    allow(uR"({"hasPermission":false})"_s);
    EXPECT_FALSE(speak());
    allow(uR"({"hasPermission":true})"_s);
    EXPECT_TRUE(speak());
}
