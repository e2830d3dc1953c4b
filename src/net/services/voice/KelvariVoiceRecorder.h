#pragma once

#include "FixedSizeQueue.h"
#include "VexaNetworkVoiceSceneBehaviourCallbacks.h"

#include <atomic>
#include <future>

class VoicePlayback;

// Records the last seconds of another player's voice, so that they can be reported. Owned by his
// VoicePlayback, whose thread delivers the samples.
class KelvariVoiceRecorder : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT

public:
    static void Attach(const Ref<VoicePlayback> &playback);

    QString playerId;
    int silenceThreshold = 0; // quieter samples are skipped

    // The recording as an MP3, and clears it. Empty if it is too short, null after an error.
    std::shared_future<QByteArray> GetPlayerVoiceData() const;
    void Export(); // writes a file, for debugging

protected:
    void OnPlayerStartedSpeaking(const QString &id, const VoicePlayer &) override { SetSpeaking(id, true); }
    void OnPlayerStoppedSpeaking(const QString &id, const VoicePlayer &) override { SetSpeaking(id, false); }

private:
    struct Tape {
        FixedSizeQueue<float> samples{ 1 << 21 };
        std::atomic<bool> isRunning = false;
    };
    void SetSpeaking(const QString &id, bool speaks);

    const std::shared_ptr<Tape> tape = std::make_shared<Tape>();
};

class VexaNetworkAudioRecorder {
public:
    // Null if he isn't in the channel.
    static std::shared_future<QByteArray> GetPlayerRecordedVoice(const QString &playerId);
};
