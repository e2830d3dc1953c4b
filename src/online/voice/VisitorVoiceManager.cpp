#include "VisitorVoiceManager.h"

#include "net/services/voice/VexaNetworkVoice.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/services/Microphone.h"

using namespace Qt::StringLiterals;

void VisitorVoiceManager::Created()
{
    if (!Instance)
        Instance = this;
}

QString VisitorVoiceManager::Channel()
{
    return OnlineHokmHelper::RoomId() + u"_VISITOR"_s;
}

void VisitorVoiceManager::Init()
{
    if (VoiceManager::instance->isVoiceBan || isConnecting || isConnectedBefore ||
        (IsTalking() && VexaNetworkVoice::ChannelName == roomId))
        return;
    isConnecting = true;
    ConnectToVoice();
}

// Listening needs no microphone, so no permission is requested here.
void VisitorVoiceManager::ConnectToVoice()
{
    RoomDataUtil::GetRoomVoiceAdder();
    const auto core = OnlineCoreManager::Instance;
    Connect(Channel(), core->roomVoicePort, core->roomVoiceIp, VNRPlexoConnection::ConnectionProtocol::Enet,
            VoiceType::visitor);
}

void VisitorVoiceManager::Dispose()
{
    if (IsOurs())
        VexaNetworkVoice::Disconnect();
    roomId.clear();
    Forget();
    isConnecting = false;
    voiceMembers.clear();
    CloseMicrophone();
    emit MembersChanged();
}

void VisitorVoiceManager::AddVisitorListToVoiceList(const std::vector<RoomOnlinePlayer> &list)
{
    voiceMembers = list;
}

bool VisitorVoiceManager::CheckHavePermission()
{
    return Microphone::IsAllowed();
}

void VisitorVoiceManager::CheckVoicePermission(const std::function<void()> &onDone)
{
    VoiceManager::CheckVoicePermission(onDone);
}

void VisitorVoiceManager::EnableDisableLocalVoice(bool forceMute)
{
    if (!CheckHavePermission() || !IsTalking())
        return;
    microphoneOn = !forceMute && VexaNetworkVoice::IsMuted();
    SetSpeaking(VexaNetworkVoice::LocalPlayerId(), false);
    VoiceManager::OpenMicrophone(microphoneOn);
}

void VisitorVoiceManager::CloseMicrophone()
{
    microphone = false;
    microphoneOn = false;
    speaks = false;
    speaking = QStringList();
}

void VisitorVoiceManager::HasLeft()
{
    CloseMicrophone();
}

void VisitorVoiceManager::OnConnected()
{
    Handle("OnConnected", [this] {
        if (!std::exchange(isConnectedBefore, true))
            VexaNetworkVoice::SetIsMuted(true);
        isConnecting = false;
        if (!VexaNetworkVoice::IsSubscribed())
            VexaNetworkVoice::Subscribe(roomId);
    });
}

void VisitorVoiceManager::OnConnectFail(int errorCode, const QString &message)
{
    TableVoice::OnConnectFail(errorCode, message);
    if (IsOurs())
        isConnecting = false;
}

void VisitorVoiceManager::OnDisconnected()
{
    TableVoice::OnDisconnected();
    if (!IsOurs())
        return;
    isConnecting = false;
    CloseMicrophone();
}

void VisitorVoiceManager::OnLocalVoiceClientStateChanged(VNRPlexoConnection::PlayerState state)
{
    using enum VNRPlexoConnection::PlayerState;
    Handle("OnLocalVoiceClientStateChanged", [&] {
        if (state == Connected) {
            microphone = true;
            microphoneOn = isConnectedBefore && !VexaNetworkVoice::IsMuted();
        } else if (state == Connecting) {
            CloseMicrophone();
        } else if (state != None && state != TimeOutOrDisconnected) {
            throw std::out_of_range("unknown connection state: " + std::to_string(int(state)));
        }
    });
}

void VisitorVoiceManager::OnSubscribeReceived(const QString &)
{
    Handle("OnSubscribeReceived", [this] { microphone = true; });
}

void VisitorVoiceManager::OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &player)
{
    Handle("OnPlayerJoinedChannel", [&] {
        VoiceManager::KeepMute(player);
        if (std::ranges::find(voiceMembers, playerId, &RoomOnlinePlayer::PlayerId) != voiceMembers.end())
            emit MembersChanged();
    });
}

void VisitorVoiceManager::OnPlayerUnsubscribeReceived(const QString &)
{
    Handle("OnPlayerUnsubscribeReceived", [this] { emit MembersChanged(); });
}

void VisitorVoiceManager::OnLocalPlayerStartedSpeaking()
{
    Handle("OnLocalPlayerStartedSpeaking", [this] {
        if (!VexaNetworkVoice::IsMuted())
            SetSpeaking(VexaNetworkVoice::LocalPlayerId(), true);
    });
}

void VisitorVoiceManager::OnLocalPlayerStoppedSpeaking()
{
    Handle("OnLocalPlayerStoppedSpeaking", [this] { SetSpeaking(VexaNetworkVoice::LocalPlayerId(), false); });
}

void VisitorVoiceManager::OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStartedSpeaking", [&] { SetSpeaking(playerId, true); });
}

void VisitorVoiceManager::OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStoppedSpeaking", [&] { SetSpeaking(playerId, false); });
}

void VisitorVoiceManager::SetSpeaking(const QString &playerId, bool now)
{
    QStringList ids = speaking;
    ids.removeAll(playerId);
    if (now)
        ids.append(playerId);
    speaking = ids;
    speaks = ids.contains(VexaNetworkVoice::LocalPlayerId());
    emit SpeakingChanged(playerId, now);
}

#include "moc_VisitorVoiceManager.cpp"
