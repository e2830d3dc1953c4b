#pragma once

#include "VoiceCallbacks.h"

#include "kelvari/BroadcastTrigger.h"
#include "kelvari/VoiceSettings.h"
#include "net/services/ServiceClient.h"

class KelvariComms;

namespace VexaNetworkVoicePlexo {

class VexaNetworkVoiceComms;

// The client for talking: the player is in one channel at most, and hears who else is there. What it is asked
// for happens later, and is told to every VexaNetworkVoiceSceneBehaviourCallbacks. Its operations return
// false when nothing can be sent now, and throw VexaNetworkException for misuse.
//
// The voice server only carries what the players send each other. Who talks to whom, and how it sounds, is
// the work of kelvari/: VexaNetworkVoiceComms joins the two.
class VexaNetworkVoice : public ServiceClient<VexaNetworkVoice> {
public:
    using Values = std::map<QString, QString>;
    using SendOption = VNRPlexoConnection::SendOption;
    using SendType = VNRPlexoConnection::SendType;

    // As the server has told it.
    static inline QString ChannelName; // null outside
    static inline QString MasterPlayerId;
    static inline Values Properties;
    static inline std::vector<QString> ChannelSubscribers; // when the link came back

    // Without an id the player gets a new one. For the rest see ServiceClient.
    static void Connect(const QString &uniquePlayerId, const OnDone &onDone, const OnError &onError);

    static bool Subscribe(const QString &channelName);
    static bool Unsubscribe();
    static bool SetOrUpdateProperties(const Nullable<Values> &properties);
    static bool PublishData(const QByteArray &rawData, const Nullable<SendOption> &sendOption,
                            SendType sendType);

    static QString LocalPlayerId();
    static bool IsSubscribed() { return !ChannelName.isEmpty(); }
    static bool IsMasterPlayer() { return MasterPlayerId == LocalPlayerId(); }

    // --- the talk; while there is none, these are the neutral answers
    static bool IsMuted(); // the player's microphone
    static void SetIsMuted(bool muted);
    static bool IsDeafened(); // he hears nobody
    static void SetIsDeafened(bool deafened);
    static float RemoteVoiceVolume(); // -1 without a talk
    static void SetRemoteVoiceVolume(float volume);
    static bool IsCurrentPlayerSpeaking();
    static VoicePlayer VoiceState(); // his own
    static std::vector<VoicePlayer> Subscribers();
    static VoicePlayer Subscriber(const QString &playerId); // null when he isn't there
    static ::ConnectionStatus ConnectionStatus();
    static CommTriggerTarget ChannelType();
    static void SetChannelType(CommTriggerTarget target);
    static CommActivationMode ActivationMode();
    static void SetActivationMode(CommActivationMode mode);
    static ::VoiceSettings &VoiceSettings() { return ::VoiceSettings::Instance(); }

    // --- the microphone
    static bool IsAndroidMicrophonePermissionGranted();
    static bool RequestAndroidMicrophonePermission(); // true at once: the answer comes later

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
