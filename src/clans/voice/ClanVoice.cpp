#include "ClanVoice.h"

#include "ClanVoiceMember.h"
#include "clans/ClansManager.h"
#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "online/room/OnlineCoreManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float Timeout = 15; // seconds

void TellNoConnection()
{
    Panels::instance->OpenErrorPanel(Phrase::NoServer);
}

}

Ref<ClanVoiceMember> ClanVoice::Find(const QString &id) const
{
    const auto found = std::ranges::find(voiceMembers, id, [](const auto &each) { return each->Id(); });
    return found == voiceMembers.end() ? nullptr : *found;
}

// --- joining and leaving

// Reconnects when the player returns from a page that he has opened from here.
void ClanVoice::Created()
{
    instance = this;
    On(voicePanel, &SceneObject::ActiveChanged, [this] {
        if (voicePanel->ActiveSelf() && !isConnectedBefore)
            ConnectToVoice();
    });
}

void ClanVoice::ConnectToVoice()
{
    if (VoiceManager::instance->isVoiceBan)
        return Panels::instance->OpenErrorPanel(Phrase::Banned);
    VoiceManager::instance->voiceType = VoiceType::clan;
    VoiceManager::CheckVoicePermission([self = Ref(this)] {
        if (self)
            self->ConnectToVoiceAfterPermissionCheck();
    });
}

void ClanVoice::ConnectToVoiceAfterPermissionCheck()
{
    LoadingPanelHelper::instance->OpenLoadingPage();
    StartTask(giveUp, GiveUp());
    if (isConnectedBefore)
        return Subscribe();
    const auto &rooms = VexaNetworkRealTime::Settings();
    ServiceSettings &settings = VexaNetworkVoice::Settings();
    settings.useLoadBalancer = true; // not a table's server
    settings.loadBalancerAddress = OnlineCoreManager::Instance->defaultLoadBalancer;
    settings.appToken = rooms.appToken;
    settings.appVersion = rooms.appVersion;
    VoiceManager::ConfigVoiceSettings();
    VexaNetworkVoice::Connect(PlayerData::OwnId(), {}, {});
}

// Rejected players get no response, so this is a timeout.
Task ClanVoice::GiveUp()
{
    co_await Seconds(Timeout);
    LeaveVoice();
    TellNoConnection();
}

void ClanVoice::Subscribe()
{
    const Clan &clan = ClansManager::instance->OwnClan();
    if (!VexaNetworkVoice::IsSubscribed())
        VexaNetworkVoice::Subscribe(clan.voice_chat_id.isEmpty() ? clan.clan_id + u"-voice"_s
                                                                 : clan.voice_chat_id);
}

void ClanVoice::LeaveVoice()
{
    if (giveUp)
        StopWaiting();
    const bool wasInRoom = voicePanel->ActiveInScene();
    isConnectedBefore = false;
    if (VoiceManager::instance->voiceType == VoiceType::clan)
        VexaNetworkVoice::Disconnect();
    Clear();
    if (wasInRoom)
        ClansManager::instance->BackToClan();
}

// Leaves the room if the player opens another page, so that he isn't heard there.
void ClanVoice::Update(float)
{
    if (isConnectedBefore && !giveUp && !voicePanel->ActiveInScene())
        LeaveVoice();
}

void ClanVoice::StopWaiting()
{
    StopTask(giveUp);
    LoadingPanelHelper::instance->CloseLoadingPage();
}

void ClanVoice::Clear()
{
    for (const auto &row : std::exchange(voiceMembers, {})) {
        if (row)
            Destroy(row);
    }
}

void ClanVoice::OnConnected()
{
    Handle("OnConnected", [this] {
        isConnectedBefore = true;
        if (VexaNetworkVoice::IsSubscribed())
            Enter(); // reconnected after a lost connection
        else
            Subscribe();
    });
}

void ClanVoice::OnConnectFail(int, const QString &message)
{
    Handle("OnConnectFail", [&] {
        isConnectedBefore = false;
        StopWaiting();
        TellNoConnection();
        DebugUtil::LogError("Clan Voice", "OnConnectFail", message);
    });
}

void ClanVoice::OnDisconnected()
{
    Handle("OnDisconnected", [this] {
        isConnectedBefore = false;
        voiceBtnParent = false;
        OpenMicrophone(false);
    });
}

void ClanVoice::OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState state)
{
    using enum VNRPlexoConnection::PlayerState;
    Handle("OnLocalVoiceClientStateChanged", [&] {
        if (state == Connected || state == Connecting)
            voiceBtnParent = state == Connected;
        else if (state != None && state != TimeOutOrDisconnected)
            throw std::out_of_range("unexpected connection state " + std::to_string(int(state)));
    });
}

// --- members in the room

void ClanVoice::OnSubscribeReceived(const QString &)
{
    Handle("OnSubscribeReceived", [this] {
        DebugUtil::LogNormal("ClanVoice", "OnSubscribeReceived", u"OnJoinedRoom"_s);
        Enter();
    });
}

void ClanVoice::Enter()
{
    Clear();
    SetMaySpeak(true);
    if (!voicePanel->ActiveInScene())
        Panels::instance->OpenPanel(voicePanel);
    for (const VoicePlayer &player : VexaNetworkVoice::Subscribers())
        AddMember(player->Name);
    OpenMicrophone(false);
    StopWaiting();
}

void ClanVoice::AddMember(const QString &id)
{
    const Clan &clan = ClansManager::instance->OwnClan();
    const MemberData *member = clan.Member(id);
    if (!member || Find(id))
        return;
    const auto row = Instantiate<ClanVoiceMember>(memberRow, membersGrid);
    row->Init(clan.members_expose_data.at(member - clan.members_data.data()), *member);
    voiceMembers.push_back(row);
    if (const auto said = VexaNetworkVoice::Properties.find(id); said != VexaNetworkVoice::Properties.end())
        Apply({ *said });
}

void ClanVoice::ShowRoles()
{
    const Clan &clan = ClansManager::instance->OwnClan();
    for (const auto &row : voiceMembers) {
        if (const MemberData *member = clan.Member(row->Id()))
            row->Init(clan.members_expose_data.at(member - clan.members_data.data()), *member);
    }
}

void ClanVoice::Apply(const Properties &properties)
{
    for (const auto &[id, text] : properties) {
        const auto said = FromJson<Nullable<VoiceMemberProperties>>(text);
        if (const auto row = Find(id); row && said)
            row->Permission(said->hasPermission);
    }
}

void ClanVoice::OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerJoinedChannel", [&] { AddMember(playerId); });
}

void ClanVoice::OnPlayerUnsubscribeReceived(const QString &playerId)
{
    Handle("OnPlayerUnsubscribeReceived", [&] {
        const auto row = Find(playerId);
        if (!row)
            return;
        std::erase(voiceMembers, row);
        Destroy(row);
    });
}

// Called after a lost connection, or when the player was removed.
void ClanVoice::OnUnsubscribeReceived(const QString &)
{
    Handle("OnUnsubscribeReceived", [this] {
        OpenMicrophone(false);
        Clear();
        if (VexaNetworkVoice::CurrentState() == VNRPlexoConnection::PlayerState::Connected)
            LeaveVoice();
    });
}

// --- speaking

void ClanVoice::SetSpeaking(const QString &id, bool speaks)
{
    if (const auto row = Find(id))
        row->Speaking(speaks);
}

void ClanVoice::OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStartedSpeaking", [&] { SetSpeaking(playerId, true); });
}

void ClanVoice::OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStoppedSpeaking", [&] { SetSpeaking(playerId, false); });
}

void ClanVoice::OnSetOrUpdateProperties(const Properties &changed)
{
    Handle("OnSetOrUpdateProperties", [&] { Apply(changed); });
}

void ClanVoice::PermissionPlayer(const QString &id)
{
    const auto row = Find(id);
    if (row && row->permission && VexaNetworkVoice::IsSubscribed() && VexaNetworkVoice::Subscriber(id))
        VexaNetworkVoice::SetOrUpdateProperties(
            Properties{ { id, ToJson(VoiceMemberProperties{ !row->hasPermission }) } });
}

void ClanVoice::MutePlayer(const QString &id)
{
    const auto row = Find(id);
    const auto player = VexaNetworkVoice::Subscriber(id);
    if (row && player && VexaNetworkVoice::IsSubscribed())
        row->isMuted = player->IsLocallyMuted = !player->IsLocallyMuted;
}

void ClanVoice::SetMaySpeak(bool may)
{
    voiceBtn = may;
    if (!may)
        OpenMicrophone(false);
}

void ClanVoice::PushToTalk()
{
    const auto row = Find(VexaNetworkVoice::LocalPlayerId());
    if (row && row->hasPermission)
        OpenMicrophone(VexaNetworkVoice::IsMuted());
}

void ClanVoice::OpenMicrophone(bool open)
{
    VoiceManager::OpenMicrophone(open);
    onVoice = open;
}

#include "moc_ClanVoice.cpp"
