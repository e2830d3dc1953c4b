#pragma once

#include "VoiceCallbacks.h"

#include "kelvari/BroadcastTrigger.h"
#include "kelvari/VoiceSettings.h"
#include "net/services/ServiceClient.h"

class KelvariComms;

namespace VexaNetworkVoicePlexo {

class VexaNetworkVoiceComms;

// The client for voice chat. The player can be in one channel, and hears everybody in it. Operations are
// asynchronous: the results are sent to every VexaNetworkVoiceSceneBehaviourCallbacks. They return false if
// nothing can be sent now, and throw VexaNetworkException for wrong use.
//
// The voice server only forwards the players' data. Everything else, from the microphone to the mixing, is in
// kelvari/; VexaNetworkVoiceComms connects the two.
class VexaNetworkVoice : public ServiceClient<VexaNetworkVoice> {
public:
    using Values = std::map<QString, QString>;
    using SendOption = VNRPlexoConnection::SendOption;
    using SendType = VNRPlexoConnection::SendType;

    // --- set by the server
    static inline QString ChannelName; // null if he is in none
    static inline QString MasterPlayerId;
    static inline Values Properties;
    static inline std::vector<QString> ChannelSubscribers; // at the last reconnect

    // An empty id is replaced by a random one. See also ServiceClient.
    static void Connect(const QString &uniquePlayerId, const OnDone &onDone, const OnError &onError);

    static bool Subscribe(const QString &channelName);
    static bool Unsubscribe();
    static bool SetOrUpdateProperties(const Nullable<Values> &properties);
    static bool PublishData(const QByteArray &rawData, const Nullable<SendOption> &sendOption,
                            SendType sendType);

    static QString LocalPlayerId();
    static bool IsSubscribed() { return !ChannelName.isEmpty(); }
    static bool IsMasterPlayer() { return MasterPlayerId == LocalPlayerId(); }

    // --- the voice chat; without one, these return neutral values
    static bool IsMuted(); // his own microphone
    static void SetIsMuted(bool muted);
    static bool IsDeafened(); // he hears nobody
    static void SetIsDeafened(bool deafened);
    static float RemoteVoiceVolume(); // -1 without a voice chat
    static void SetRemoteVoiceVolume(float volume);
    static bool IsCurrentPlayerSpeaking();
    static VoicePlayer VoiceState(); // the player himself
    static std::vector<VoicePlayer> Subscribers();
    static VoicePlayer Subscriber(const QString &playerId); // null if he isn't in the channel
    static ::ConnectionStatus ConnectionStatus();
    static CommTriggerTarget ChannelType();
    static void SetChannelType(CommTriggerTarget target);
    static CommActivationMode ActivationMode();
    static void SetActivationMode(CommActivationMode mode);
    static ::VoiceSettings &VoiceSettings() { return ::VoiceSettings::Instance(); }

    // --- the microphone
    static bool IsAndroidMicrophonePermissionGranted();
    static bool RequestAndroidMicrophonePermission(); // true at once, before the player decides

private:
    friend class ServiceClient<VexaNetworkVoice>;

    static constexpr char Name[] = "VexaNetworkVoice";
    static constexpr char Service[] = "voice";
    using IConnectionCallbacks = VexaNetworkVoicePlexo::IConnectionCallbacks;

    static void OnPlayerStateChanged(PlayerState state,
                                     const Nullable<VNRPlexoConnection::RoomCacheResponsePacket> &,
                                     const Nullable<VNRPlexoConnection::VoiceChannelCacheResponsePacket> &);
    static void OnNewClientTokenReceived(const QString &token);
    static void OnPacketReceived(const Packet &packet);
    static void Leave();

    static void BeginTalk(const QString &playerId);
    static void EndTalk();
    static void ForgetChannel();
    static void Unsubscribed(const VNRPlexoConnection::VoiceUnsubscribeResponse &left);
    template <class Record, class Job>
    static void ReadOfChannel(const Packet &packet, const Job &job);

    static inline Ref<VexaNetworkVoiceComms> VoiceComms;
    static inline Ref<::KelvariComms> KelvariComms;
};

}

using VexaNetworkVoicePlexo::VexaNetworkVoice;
