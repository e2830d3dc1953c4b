#include "KelvariVoiceRecorder.h"

#include "VexaNetworkVoice.h"
#include "kelvari/VoicePlayback.h"
#include "platform/Background.h"
#include "platform/Scenes.h"
#include "platform/services/AudioUtil.h"
#include "platform/services/Files.h"
#include "platform/services/SoundFile.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t LeastSamples = 100;

}

void KelvariVoiceRecorder::Attach(const Ref<VoicePlayback> &playback)
{
    const auto recorder = Create<KelvariVoiceRecorder>(playback);
    recorder->playerId = playback->PlayerName;
    playback->Stream->SetOnHeard([tape = recorder->tape](std::span<const float> samples) {
        if (tape->isRunning)
            tape->samples.Enqueue(samples);
    });
}

void KelvariVoiceRecorder::SetSpeaking(const QString &id, bool speaks)
{
    if (id == playerId)
        tape->isRunning =
            speaks && VexaNetworkVoice::IsSubscribed() && id != VexaNetworkVoice::LocalPlayerId();
}

std::shared_future<QByteArray> KelvariVoiceRecorder::GetPlayerVoiceData() const
{
    return RunInBackground([tape = tape, threshold = float(silenceThreshold)]() -> QByteArray {
        const auto samples = tape->samples.ReadAll();
        if (samples.size() < LeastSamples)
            return "";
        return AudioUtil::ToMp3Data(AudioUtil::TrimSilence(samples, threshold), 1, SoundFile::Rate);
    });
}

// The player's id comes from the server, so it is sanitised before it becomes a file name.
void KelvariVoiceRecorder::Export()
{
    static const QRegularExpression others(u"[^A-Za-z0-9_-]"_s);
    if (const QByteArray voice = GetPlayerVoiceData().get(); !voice.isEmpty())
        Files::Write(u"Recording/%1.mp3"_s.arg(QString(playerId).replace(others, u"_"_s)), voice);
}

std::shared_future<QByteArray> VexaNetworkAudioRecorder::GetPlayerRecordedVoice(const QString &playerId)
{
    for (const auto &recorder : Scenes::Stage().FindAll<KelvariVoiceRecorder>()) {
        if (recorder->playerId == playerId && recorder->ActiveInScene())
            return recorder->GetPlayerVoiceData();
    }
    return RunInBackground([] { return QByteArray(); });
}

#include "moc_KelvariVoiceRecorder.cpp"
