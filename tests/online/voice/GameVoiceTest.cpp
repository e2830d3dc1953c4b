#include "OnlineTest.h"

#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Times.h"
#include "localserver/api/Bans.h"
#include "localserver/voice/VoiceRights.h"
#include "localserver/voice/Voices.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "net/services/voice/kelvari/KelvariComms.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/visitors/VisitorVoiceMemberUIHelper.h"
#include "online/voice/GameVoice.h"
#include "online/voice/VisitorVoiceManager.h"
#include "platform/Clock.h"
#include "platform/services/Microphone.h"
#include "shop/VipManager.h"
#include "stage/audio/AudioManager.h"
#include "table/HokmGameManger.h"

using namespace Qt::StringLiterals;
using VexaNetworkVoicePlexo::IVoiceCallbacks;

namespace {

const Server::Listener<Server::VoiceChannelEntered> entered([](Server::VoiceChannelEntered &asked) {
    asked.allowed |= asked.channel == u"open elsewhere"_s;
});

}

// A table with voice chat. The others are computer players, whose voice events come from the test.
class GameVoiceTest : public OnlineTest {
protected:
    void SitDown()
    {
        VexaNetworkVoice::Settings().logType = VNRPlexoConnection::LogType::None;
        Start();
        const auto core = OnlineCoreManager::Instance;
        core->ConnectToServer(u"HOKM_SERVER_ADDRESS"_s, false, true);
        ASSERT_TRUE(WaitUntil([] { return VexaNetworkRealTime::IsConnected(); }));
        OnlineEntry::Current().map = std::make_shared<OnlineGameModeInfo>(OnlineGameModeInfo{
            .id = u"Thailand"_s, .mapType = MapType::Zize, .condiotion = 7, .playersCount = 4 });
        core->FindNormalRandomRoom({ .roomType = RoomType::Normal,
                                     .gameMode = u"Thailand"_s,
                                     .condition = 7,
                                     .playersCount = 4,
                                     .categoryType = MapType::Zize,
                                     .havePlayerVoice = true });
        ASSERT_TRUE(WaitUntil([] { return VexaNetworkVoice::IsSubscribed(); }));
        Step(2);
        voice = GameVoice::Instance;
    }
    ~GameVoiceTest() override { VexaNetworkVoice::Disconnect(); }

    template <class... Arguments>
    static void Tell(void (IVoiceCallbacks::*what)(Arguments...), const QString &id)
    {
        VexaNetworkVoice::Callbacks.Raise(what, id, std::make_shared<VoicePlayerState>(id));
    }

    Ref<GameVoice> voice;
};

TEST_F(GameVoiceTest, TheMicrophoneNeedsVipAndMutesTheGameWhileOpen)
{
    SitDown();
    const auto own = voice->seats.at(0);
    EXPECT_EQ(VexaNetworkVoice::ChannelName, OnlineHokmHelper::RoomId());
    EXPECT_TRUE(own->microphone->ActiveSelf());
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());
    own->EnableDisableLocalVoice(false);
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());

    VipManager::ActivateVip(30, VipType::Normal, false, false);
    const float music = Sounds::GroupVolume(u"music"_s), effects = Sounds::GroupVolume(u"effects"_s);
    own->EnableDisableLocalVoice(false);
    EXPECT_FALSE(VexaNetworkVoice::IsMuted());
    EXPECT_TRUE(own->microphoneOn);
    EXPECT_EQ(Sounds::GroupVolume(u"effects"_s), -80);
    OnlineHokmRoomManager::Instance->Dispose(false); // he leaves while speaking
    EXPECT_EQ(Sounds::GroupVolume(u"effects"_s), effects);
    EXPECT_EQ(Sounds::GroupVolume(u"music"_s), music);
    EXPECT_FALSE(VexaNetworkVoice::Connection);
    EXPECT_FALSE(own->microphone->ActiveSelf());
    Settle();
}

TEST_F(GameVoiceTest, TheSeatsShowWhoSpeaksAndWhoIsMuted)
{
    SitDown();
    const QString other = GameVoice::PlayerAt(2);
    const auto seat = voice->seats.at(2);
    VoiceManager::SetMuteMembers({ { other, true } });
    Tell(&IVoiceCallbacks::OnPlayerJoinedChannel, other);
    EXPECT_TRUE(seat->voiceObj->ActiveSelf());
    EXPECT_TRUE(seat->muted);
    EXPECT_FALSE(seat->canReport);
    Tell(&IVoiceCallbacks::OnPlayerStartedSpeaking, other);
    EXPECT_TRUE(seat->speaks);
    Tell(&IVoiceCallbacks::OnPlayerStoppedSpeaking, other);
    EXPECT_FALSE(seat->speaks);
    voice->AskAbout(2);
    EXPECT_TRUE(voice->askedHasSpoken);
    Tell(&IVoiceCallbacks::OnPlayerStartedSpeaking, u"somebody"_s);
    VexaNetworkVoice::Callbacks.Raise(&IVoiceCallbacks::OnPlayerUnsubscribeReceived, other);
    EXPECT_FALSE(seat->voiceObj->ActiveSelf());
    EXPECT_FALSE(seat->canReport);

    const auto core = OnlineCoreManager::Instance; // directly to another table
    voice->Connect(u"open elsewhere"_s, core->roomVoicePort, core->roomVoiceIp,
                   VNRPlexoConnection::ConnectionProtocol::Enet, VoiceType::game);
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkVoice::ChannelName == u"open elsewhere"_s; }));
}

TEST_F(GameVoiceTest, PlayersAndSpectatorsHaveSeparateVoiceChats)
{
    SitDown();
    const auto enters = [](const QString &channel, const QString &player) {
        return Answered(Server::VoiceChannelEntered{ channel, player }).allowed;
    };
    const QString room = OnlineHokmHelper::RoomId(), visitors = room + u"_VISITOR"_s;
    EXPECT_TRUE(enters(room, Mine().id));
    EXPECT_FALSE(enters(visitors, Mine().id));
    EXPECT_FALSE(enters(room, u"somebody"_s));
    EXPECT_FALSE(enters(visitors, u"somebody"_s));
}

TEST_F(GameVoiceTest, SpectatorsListenUntilTheyOpenTheirMicrophone)
{
    SitDown();
    voice->Disconnect();
    const auto talk = VisitorVoiceManager::Instance;
    int changes = 0;
    talk->On(talk, &VisitorVoiceManager::MembersChanged, [&] { ++changes; });
    talk->Init();
    talk->Init(); // the room's next update
    talk->AddVisitorListToVoiceList({ { .PlayerId = u"sara"_s } });
    EXPECT_TRUE(WaitUntil([] { return VexaNetworkVoice::IsConnected(); }));
    Step(2);
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());
    EXPECT_TRUE(talk->microphone);
    VoiceManager::SetMuteMembers({ { u"sara"_s, true } });
    const auto sara = std::make_shared<VoicePlayerState>(u"sara"_s);
    VexaNetworkVoice::Callbacks.Raise(&IVoiceCallbacks::OnPlayerJoinedChannel, sara->Name, VoicePlayer(sara));
    EXPECT_TRUE(sara->IsLocallyMuted); // he had muted her before she left
    Tell(&IVoiceCallbacks::OnPlayerJoinedChannel, u"reza"_s);
    EXPECT_EQ(changes, 1);
    Tell(&IVoiceCallbacks::OnPlayerStartedSpeaking, u"sara"_s);
    EXPECT_EQ(talk->speaking.value(), QStringList(u"sara"_s));
    EXPECT_FALSE(talk->speaks);
    talk->Dispose();
    EXPECT_TRUE(talk->speaking.value().isEmpty());
    EXPECT_FALSE(talk->microphone);
    EXPECT_FALSE(VexaNetworkVoice::Connection);
}

TEST_F(GameVoiceTest, AMutedPlayerCanBeUnmuted)
{
    SitDown();
    Scenes::Stage().FindAll<KelvariComms>().at(0)->AddPlayer(u"sara"_s);
    const auto sara = VexaNetworkVoice::Subscriber(u"sara"_s);
    const auto row = Add<VisitorVoiceMemberUIHelper>();
    row->Init(u"sara"_s);
    for (const bool silent : { true, false }) {
        row->MuteOtherPlayer();
        EXPECT_EQ(row->muted, silent);
        EXPECT_EQ(sara->IsLocallyMuted, silent);
        EXPECT_EQ(VoiceManager::MuteMembers().at(u"sara"_s), silent);
    }
}

TEST_F(GameVoiceTest, MutingSurvivesAReconnect)
{
    SitDown();
    const QString other = GameVoice::PlayerAt(1);
    const auto talk = Scenes::Stage().FindAll<KelvariComms>().at(0);
    talk->AddPlayer(other);
    voice->seats.at(1)->MuteOtherPlayer();
    ASSERT_TRUE(VexaNetworkVoice::Subscriber(other)->IsLocallyMuted);
    Voices::server->AbortLinks();
    const QDateTime now = Clock::Now(); // keeps the game from timing out
    ASSERT_TRUE(WaitUntil([&] { return Clock::Set(now), !VexaNetworkVoice::IsSubscribed(); }));
    ASSERT_TRUE(WaitUntil([&] { return Clock::Set(now), VexaNetworkVoice::IsSubscribed(); }));
    talk->RemovePlayer(other); // everybody joins again
    talk->AddPlayer(other);
    EXPECT_TRUE(VexaNetworkVoice::Subscriber(other)->IsLocallyMuted);
    EXPECT_TRUE(voice->seats.at(1)->muted);
}

TEST_F(GameVoiceTest, ABanEndsTheVoiceChat)
{
    SitDown();
    Server::Database::Run("INSERT INTO restrictions VALUES (?, 'mute_full', '', '', ?)", Mine().id,
                          Server::Now() + 1000);
    Server::Publish(Server::PlayerRestricted{ Mine().id });
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkVoice::IsSubscribed(); })); // whatever his game does

    VoiceManager::instance->SetVoiceBan(true);
    EXPECT_FALSE(VexaNetworkVoice::Connection);
    EXPECT_FALSE(voice->seats.at(0)->microphone->ActiveSelf());
    voice->SetVoice();
    VisitorVoiceManager::Instance->Init();
    EXPECT_FALSE(VexaNetworkVoice::Connection);
}
