#include "OnlineTest.h"

#include "clans/ClansManager.h"
#include "clans/voice/ClanVoice.h"
#include "clans/voice/ClanVoiceMember.h"
#include "localserver/clans/Clans.h"
#include "localserver/voice/Voices.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "net/services/voice/kelvari/KelvariComms.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;
using VexaNetworkVoicePlexo::IVoiceCallbacks;

// A clan's founder in its voice room, with "sara", a member, and "reza", who isn't one.
class ClanVoiceTest : public OnlineTest {
protected:
    ClanVoiceTest() { VexaNetworkVoice::Settings().logType = VNRPlexoConnection::LogType::None; }
    ~ClanVoiceTest() override { VexaNetworkVoice::Disconnect(); }

    void Enter()
    {
        Start();
        manager->Level = 20;
        sara.Ask(u"clans"_s, { { u"action"_s, u"create"_s },
                               { u"clan_name"_s, u"Nightingales"_s },
                               { u"flag_index"_s, u"2"_s } });
        clan = Server::ClanMember::Of(sara.id)->clan;
        Server::ClanMember{ .player = Mine().id, .clan = clan, .role = 2 }.Save();
        Server::ClanMember{ .player = sara.id, .clan = clan }.Save();
        ClansManager::instance->GetClans();
        ASSERT_TRUE(WaitUntil([] { return ClansManager::instance->HasClan(); }));
        Settle();
        voice = ClanVoice::instance;
        voice->ConnectToVoice();
        ASSERT_TRUE(WaitUntil([this] { return voice->voicePanel->ActiveSelf(); }));
        talk = Scenes::Stage().FindAll<KelvariComms>().at(0);
    }

    const OtherPlayer sara{ u"sara"_s }, reza{ u"reza"_s };
    int clan = 0;
    Ref<ClanVoice> voice;
    Ref<KelvariComms> talk;
};

TEST_F(ClanVoiceTest, TheFounderDecidesWhoMaySpeak)
{
    Enter();
    EXPECT_EQ(VexaNetworkVoice::ChannelName, QString::number(clan) + u"-voice"_s);
    EXPECT_FALSE(LoadingPanelHelper::instance->ActiveSelf());
    talk->AddPlayer(sara.id);
    talk->AddPlayer(reza.id);
    ASSERT_EQ(voice->voiceMembers.size(), 2u);
    const auto own = voice->voiceMembers[0], other = voice->voiceMembers[1];
    EXPECT_TRUE(own->mine);
    EXPECT_FALSE(own->permission);
    EXPECT_TRUE(other->permission);

    other->ChangePermissionState();
    EXPECT_TRUE(other->hasPermission);
    EXPECT_TRUE(WaitUntil([&] { return !other->hasPermission; }));
    other->ChangeMuteState();
    EXPECT_TRUE(other->isMuted && VexaNetworkVoice::Subscriber(sara.id)->IsLocallyMuted);

    talk->RemovePlayer(sara.id);
    VexaNetworkVoice::Callbacks.Raise(&IVoiceCallbacks::OnPlayerUnsubscribeReceived, sara.id);
    EXPECT_EQ(voice->voiceMembers.size(), 1u);

    Voices::server->AbortLink(Mine().id);
    EXPECT_TRUE(WaitUntil([this] { return voice->voiceMembers.empty(); }));
    EXPECT_TRUE(WaitUntil([this] { return voice->voiceMembers.size() == 1; }));
    ui->OpenPanel(ui->mainMenu); // nobody should hear him there
    Step(2);
    EXPECT_FALSE(VexaNetworkVoice::Connection);
    EXPECT_TRUE(ui->mainMenu->ActiveSelf());
    ui->OpenPanel(voice->voicePanel); // back to the voice room
    EXPECT_TRUE(WaitUntil([this] { return voice->voiceMembers.size() == 1; }));
    Settle();
}

TEST_F(ClanVoiceTest, ARefusedPlayerIsToldSo)
{
    Enter();
    voice->LeaveVoice();
    Voices::server->Refusal = VNRPlexoConnection::ErrorPacket{ 7, u"no"_s };
    voice->ConnectToVoice();
    EXPECT_TRUE(LoadingPanelHelper::instance->ActiveSelf());
    EXPECT_TRUE(WaitUntil([] { return !LoadingPanelHelper::instance->ActiveSelf(); }));
    EXPECT_EQ(ui->errorText->en.value(), Phrase::NoServer.en);
    TakeLog();
    Settle();
}

// Even if a modified game ignores that he is muted.
TEST_F(ClanVoiceTest, TheServerDropsTheVoiceOfAMutedPlayer)
{
    using namespace VNRPlexoConnection;
    using enum OutgoingPacketActions;
    Enter();
    const OtherPlayer mina(u"mina"_s);
    Server::ClanMember{ .player = mina.id, .clan = clan }.Save();
    const quint16 port = Voices::server->PortOf(ConnectionProtocol::Enet);
    SessionPlayer speaker(ConnectionProtocol::Enet, port, sara.id),
        listener(ConnectionProtocol::Enet, port, mina.id);
    for (SessionPlayer *player : { &speaker, &listener }) {
        ASSERT_TRUE(WaitUntil([&] { return player->IsConnected(); }));
        player->session->SendOp(SubscribeVoiceChannel,
                                VoiceSubscribeRequest{ QString::number(clan) + u"-voice"_s },
                                SendType::Reliable);
        ASSERT_TRUE(
            WaitUntil([&] { return !player->All<VoiceSubscribeResponse>(SubscribeVoiceChannel).empty(); }));
    }
    const auto isHeard = [&] { // sends a voice packet, then a handshake, which always arrives
        const auto packets = [&] {
            auto all = listener.All<VoicePublishDataResponse>(VoicePublishData);
            std::erase_if(all,
                          [&](const auto &each) { return each->SenderId != sara.id; }); // others greet too
            return all;
        };
        const size_t before = packets().size();
        for (const char kind : { '\6', '\5' })
            speaker.session->SendOp(VoicePublishData,
                                    VoicePublishDataRequest{ SendOption{ .TargetPlayers = { { mina.id } } },
                                                             QByteArray(1, '\xff') + kind },
                                    SendType::Reliable);
        EXPECT_TRUE(
            WaitUntil([&] { return packets().size() > before && packets().back()->Data.endsWith('\5'); }));
        return packets().size() == before + 2;
    };
    EXPECT_TRUE(isHeard());
    const auto allow = [&](bool may) {
        const size_t before =
            listener.All<VoiceSetOrUpdatePropertiesResponse>(VoiceSetOrUpdateProperties).size();
        VexaNetworkVoice::SetOrUpdateProperties(
            std::map<QString, QString>{ { sara.id, ToJson(VoiceMemberProperties{ may }) } });
        EXPECT_TRUE(WaitUntil([&] {
            return listener.All<VoiceSetOrUpdatePropertiesResponse>(VoiceSetOrUpdateProperties).size() >
                   before;
        }));
    };
    allow(false);
    EXPECT_FALSE(isHeard());
    allow(true);
    EXPECT_TRUE(isHeard());
}

TEST_F(ClanVoiceTest, AMutedPlayerIsSilencedAtOnce)
{
    Enter();
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());
    voice->PushToTalk();
    EXPECT_FALSE(VexaNetworkVoice::IsMuted());
    const auto allow = [this](bool may) {
        VexaNetworkVoice::Callbacks.Raise(
            &IVoiceCallbacks::OnSetOrUpdateProperties,
            { { Mine().id, ToJson(VoiceMemberProperties{ may }) }, { sara.id, u"null"_s } });
    };
    allow(false);
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());
    EXPECT_FALSE(voice->voiceBtn);
    voice->PushToTalk();
    EXPECT_TRUE(VexaNetworkVoice::IsMuted());
    allow(true);
    voice->PushToTalk();
    EXPECT_TRUE(voice->onVoice);

    Server::Database::Run("DELETE FROM clan_members WHERE player = ?", Mine().id); // he is removed
    EXPECT_TRUE(WaitUntil([] { return !VexaNetworkVoice::Connection; }));
    EXPECT_FALSE(voice->voicePanel->ActiveSelf());
    EXPECT_FALSE(voice->onVoice);
    Settle();
}
