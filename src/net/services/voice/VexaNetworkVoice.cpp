#include "VexaNetworkVoice.h"

#include "KelvariVoiceRecorder.h"
#include "VexaNetworkVoiceComms.h"
#include "kelvari/KelvariComms.h"
#include "platform/Scenes.h"
#include "platform/services/Microphone.h"

#include <QUuid>

using namespace VNRPlexoConnection;

namespace VexaNetworkVoicePlexo {

namespace {

constexpr char NoChannel[] = "The Current Player Not Subscribed To A Channel";

}

void VexaNetworkVoice::Connect(const QString &uniquePlayerId, const OnDone &onDone, const OnError &onError)
{
    if (!Connection) { // otherwise ServiceClient refuses to connect
        EndTalk();     // left over if an earlier attempt has failed
        BeginTalk(uniquePlayerId.isEmpty() ? QUuid::createUuid().toString(QUuid::WithoutBraces)
                                           : uniquePlayerId);
    }
    ServiceClient::Connect(LocalPlayerId(), onDone, onError);
}

void VexaNetworkVoice::BeginTalk(const QString &playerId)
{
    VoiceComms = SceneObject::Create<VexaNetworkVoiceComms>(&Scenes::Stage());
    KelvariComms = VoiceComms->Comms;
    KelvariComms->LocalPlayerName = playerId;
    const auto tell = [](auto callback) {
        return [callback](const VoicePlayer &player) { Callbacks.Raise(callback, player->Name, player); };
    };
    KelvariComms->OnPlayerJoined = tell(&IVoiceCallbacks::OnPlayerJoinedChannel);
    KelvariComms->OnPlayerLeft = tell(&IVoiceCallbacks::OnPlayerLeftChannel);
    KelvariComms->OnPlayerStartedSpeaking = tell(&IVoiceCallbacks::OnPlayerStartedSpeaking);
    KelvariComms->OnPlayerStoppedSpeaking = tell(&IVoiceCallbacks::OnPlayerStoppedSpeaking);
    KelvariComms->OnPlaybackMade = KelvariVoiceRecorder::Attach;
    VoiceComms->OnConnectionStatusChanged = [](::ConnectionStatus status) {
        Callbacks.Raise(&IVoiceCallbacks::OnConnectionStatusChanged, status);
    };
    VoiceComms->OnLocalPlayerStartedSpeaking = [] {
        Callbacks.Raise(&IVoiceCallbacks::OnLocalPlayerStartedSpeaking);
    };
    VoiceComms->OnLocalPlayerStoppedSpeaking = [] {
        Callbacks.Raise(&IVoiceCallbacks::OnLocalPlayerStoppedSpeaking);
    };
}

void VexaNetworkVoice::EndTalk()
{
    if (VoiceComms)
        SceneObject::Destroy(VoiceComms);
}

bool VexaNetworkVoice::Subscribe(const QString &channelName)
{
    Log().Check(Name, "Subscribe",
                { { bool(Connection), "You Must Connect Before Subscribe" },
                  { !IsSubscribed(), "The Current Player Already Subscribed To A Channel" },
                  { !channelName.isEmpty(), "channelName Cant Be NullOrEmpty" } });
    return Send(OutgoingPacketActions::SubscribeVoiceChannel, VoiceSubscribeRequest{ channelName });
}

bool VexaNetworkVoice::Unsubscribe()
{
    Log().Check(
        Name, "Unsubscribe",
        { { bool(Connection), "You Must Connect Before Unsubscribe" }, { IsSubscribed(), NoChannel } });
    return Send(OutgoingPacketActions::UnSubscribeVoiceChannel, VoiceUnSubscribeRequest());
}

bool VexaNetworkVoice::SetOrUpdateProperties(const Nullable<Values> &properties)
{
    Log().Check(Name, "SetOrUpdateProperties",
                { { bool(Connection), "You Must Connect Before SetOrUpdateProperties" },
                  { IsSubscribed(), NoChannel },
                  { bool(properties), "properties Cant Be Null" } });
    return Send(OutgoingPacketActions::VoiceSetOrUpdateProperties,
                VoiceSetOrUpdatePropertiesRequest{ properties });
}

bool VexaNetworkVoice::PublishData(const QByteArray &rawData, const Nullable<SendOption> &sendOption,
                                   SendType sendType)
{
    Log().Check(Name, "PublishData",
                { { bool(Connection), "You Must Connect Before PublishData" },
                  { IsSubscribed(), NoChannel },
                  { bool(sendOption), "sendOption Cant Be Null" },
                  { !rawData.isNull(), "rawData Cant Be Null" } });
    return Send(OutgoingPacketActions::VoicePublishData, VoicePublishDataRequest{ sendOption, rawData },
                sendType);
}

QString VexaNetworkVoice::LocalPlayerId()
{
    return KelvariComms ? KelvariComms->LocalPlayerName : QString();
}

bool VexaNetworkVoice::IsMuted()
{
    return KelvariComms && KelvariComms->IsMuted;
}

void VexaNetworkVoice::SetIsMuted(bool muted)
{
    if (KelvariComms)
        KelvariComms->IsMuted = muted;
}

bool VexaNetworkVoice::IsDeafened()
{
    return KelvariComms && KelvariComms->IsDeafened;
}

void VexaNetworkVoice::SetIsDeafened(bool deafened)
{
    if (KelvariComms)
        KelvariComms->IsDeafened = deafened;
}

float VexaNetworkVoice::RemoteVoiceVolume()
{
    return KelvariComms ? KelvariComms->RemoteVoiceVolume : -1;
}

void VexaNetworkVoice::SetRemoteVoiceVolume(float volume)
{
    if (KelvariComms)
        KelvariComms->RemoteVoiceVolume = volume;
}

bool VexaNetworkVoice::IsCurrentPlayerSpeaking()
{
    return KelvariComms && KelvariComms->Trigger.IsUserActivated();
}

VoicePlayer VexaNetworkVoice::VoiceState()
{
    return Subscriber(LocalPlayerId());
}

std::vector<VoicePlayer> VexaNetworkVoice::Subscribers()
{
    return KelvariComms ? KelvariComms->Players() : std::vector<VoicePlayer>();
}

VoicePlayer VexaNetworkVoice::Subscriber(const QString &playerId)
{
    return KelvariComms ? KelvariComms->Find(playerId) : VoicePlayer();
}

ConnectionStatus VexaNetworkVoice::ConnectionStatus()
{
    return VoiceComms ? VoiceComms->Status() : ::ConnectionStatus::Disconnected;
}

CommTriggerTarget VexaNetworkVoice::ChannelType()
{
    return KelvariComms ? KelvariComms->Trigger.ChannelType : CommTriggerTarget::Room;
}

void VexaNetworkVoice::SetChannelType(CommTriggerTarget target)
{
    if (KelvariComms)
        KelvariComms->Trigger.ChannelType = target;
}

CommActivationMode VexaNetworkVoice::ActivationMode()
{
    return KelvariComms ? KelvariComms->Trigger.Mode : CommActivationMode::None;
}

void VexaNetworkVoice::SetActivationMode(CommActivationMode mode)
{
    if (KelvariComms)
        KelvariComms->Trigger.Mode = mode;
}

bool VexaNetworkVoice::IsAndroidMicrophonePermissionGranted()
{
    return Microphone::IsAllowed();
}

bool VexaNetworkVoice::RequestAndroidMicrophonePermission()
{
    Microphone::AskToAllow([](bool) {});
    return true;
}

void VexaNetworkVoice::OnPlayerStateChanged(PlayerState state, const Nullable<RoomCacheResponsePacket> &,
                                            const Nullable<VoiceChannelCacheResponsePacket> &channel)
{
    if (state == PlayerState::Connected)
        Connection->SetIsReady(true);
    if (channel) {
        ChannelName = channel->ChannelName;
        MasterPlayerId = channel->MasterClientId;
        ChannelSubscribers = channel->Subscribers ? *channel->Subscribers : std::vector<QString>();
        Properties = channel->Properties ? *channel->Properties : Values();
        if (VoiceComms)
            VoiceComms->Stop(); // restarts with the current master
    } else {
        if (IsSubscribed())
            Callbacks.Raise(&IVoiceCallbacks::OnUnsubscribeReceived, ChannelName);
        ForgetChannel();
        ChannelSubscribers.clear();
    }
    Callbacks.Raise(&IConnectionCallbacks::OnLocalVoiceClientStateChanged, state);
}

void VexaNetworkVoice::OnNewClientTokenReceived(const QString &token)
{
    if (token.isEmpty())
        ForgetChannel();
}

void VexaNetworkVoice::ForgetChannel()
{
    Properties.clear();
    ChannelName = MasterPlayerId = QString();
}

void VexaNetworkVoice::Leave()
{
    ForgetChannel();
    EndTalk();
}

// Ignores late packets about another channel.
template <class Record, class Job>
void VexaNetworkVoice::ReadOfChannel(const Packet &packet, const Job &job)
{
    Read<Record>(packet, [&](const Record &record) {
        if (record.ChannelName == ChannelName)
            job(record);
    });
}

void VexaNetworkVoice::OnPacketReceived(const Packet &packet)
{
    using enum OutgoingPacketActions;
    switch (packet.Action) {
    case ConnectWithRemoteConfig:
        return;
    case SubscribeVoiceChannel:
        return Read<VoiceSubscribeResponse>(packet, [](const auto &joined) {
            ChannelName = joined.ChannelName;
            MasterPlayerId = joined.MasterClientId;
            Properties = joined.Properties ? *joined.Properties : Values();
            Callbacks.Raise(&IVoiceCallbacks::OnSubscribeReceived, joined.ChannelName);
        });
    case UnSubscribeVoiceChannel:
        return ReadOfChannel<VoiceUnsubscribeResponse>(packet, Unsubscribed);
    case VoiceSetOrUpdateProperties:
        return ReadOfChannel<VoiceSetOrUpdatePropertiesResponse>(packet, [](const auto &changed) {
            Properties = changed.Properties ? *changed.Properties : Values();
            Callbacks.Raise(&IVoiceCallbacks::OnSetOrUpdateProperties, Properties);
        });
    case VoiceMasterClientSwitched:
        return ReadOfChannel<VoiceMasterClientSwitchResponse>(packet, [](const auto &change) {
            MasterPlayerId = change.MasterClientId;
            Callbacks.Raise(&IVoiceCallbacks::OnMasterPlayerSwitched, MasterPlayerId);
        });
    case VoicePublishData:
        return ReadOfChannel<VoicePublishDataResponse>(packet, [&](const auto &sent) {
            Callbacks.Raise(&IVoiceCallbacks::OnDataReceived, sent.SenderId,
                            sent.SendOption ? *sent.SendOption : SendOption(), packet.SendType, sent.Data);
        });
    default:
        throw std::out_of_range("unexpected packet: " + NameOf(packet.Action).toStdString());
    }
}

void VexaNetworkVoice::Unsubscribed(const VoiceUnsubscribeResponse &left)
{
    if (left.PlayerId != LocalPlayerId())
        return Callbacks.Raise(&IVoiceCallbacks::OnPlayerUnsubscribeReceived, left.PlayerId);
    ForgetChannel();
    Callbacks.Raise(&IVoiceCallbacks::OnUnsubscribeReceived, left.ChannelName);
}

}
