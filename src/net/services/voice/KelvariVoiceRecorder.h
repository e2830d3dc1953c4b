#pragma once

#include "FixedSizeQueue.h"
#include "VexaNetworkVoiceSceneBehaviourCallbacks.h"

#include <atomic>
#include <future>

class VoicePlayback;

// Keeps what another player has said last, so that it can be reported. It belongs to his VoicePlayback, whose
// thread brings the samples.
class KelvariVoiceRecorder : public VexaNetworkVoicePlexo::VexaNetworkVoiceSceneBehaviourCallbacks {
    Q_OBJECT

public:
    static void Attach(const Ref<VoicePlayback> &playback);

    QString playerId;
    int silenceThreshold = 0; // what is as quiet is left out

    // As an MP3. Empty when it is too little, and null when it fails. Then it is forgotten.
    std::shared_future<QByteArray> GetPlayerVoiceData() const;
    void Export(); // as a file for who develops the game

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
    // Null for who isn't there.
    static std::shared_future<QByteArray> GetPlayerRecordedVoice(const QString &playerId);
};
