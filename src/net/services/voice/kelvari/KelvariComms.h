#pragma once

#include "BroadcastTrigger.h"
#include "VoiceCodec.h"
#include "VoiceFilter.h"
#include "VoicePlayerState.h"

#include "platform/SceneObject.h"
#include "platform/services/Microphone.h"

#include <optional>

class CommsNetwork;
class VoicePlayback;

// A voice chat on the player's side: records his microphone unless he is muted, sends his voice, and plays
// those of the others.
class KelvariComms : public SceneObject {
    Q_OBJECT

public:
    using SceneObject::SceneObject;

    QString LocalPlayerName;
    bool IsMuted = false;    // his own microphone
    bool IsDeafened = false; // he hears nobody
    float RemoteVoiceVolume = 1;
    BroadcastTrigger Trigger;
    Ref<CommsNetwork> Network;

    // --- events about the other players
    using PlayerEvent = std::function<void(const VoicePlayer &player)>;
    PlayerEvent OnPlayerJoined, OnPlayerLeft, OnPlayerStartedSpeaking, OnPlayerStoppedSpeaking;
    std::function<void(const Ref<VoicePlayback> &playback)> OnPlaybackMade;

    std::vector<VoicePlayer> Players() const; // the player himself comes first
    VoicePlayer Find(const QString &name) const;

    // --- called by the network
    void AddPlayer(const QString &name);
    void RemovePlayer(const QString &name);
    void Hear(const QString &name, quint16 number, bool isLast, const QByteArray &frame);

protected:
    void Update(float seconds) override;
    void Disabled() override { StopListening(); }
    void Destroyed() override { StopListening(); }

private:
    struct Other {
        VoicePlayer state;
        Ref<VoicePlayback> playback;
        double heardAt = 0;
    };
    void SetSpeaking(const Other &other, bool speaks);

    bool ShouldListen() const;
    void Listen();
    void StopListening();
    void TakeSamples(std::span<const float> samples);
    void Say(const std::vector<float> &frame);
    void Send(const std::vector<float> &frame, bool isLast);
    float LoudestOther() const;

    const VoicePlayer own = std::make_shared<VoicePlayerState>();
    std::vector<Other> others;

    Microphone::Listening listening;
    double listensAgain = 0;
    std::optional<VoiceFilter> filter;
    std::optional<VoiceEncoder> encoder;
    std::vector<float> taken, before; // samples of an incomplete frame, and the last frame
    quint16 number = 0;
    bool speaks = false;
};
