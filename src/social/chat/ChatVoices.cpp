#include "ChatManager.h"

#include "platform/Background.h"
#include "platform/services/AudioUtil.h"
#include "platform/services/SoundFile.h"
#include "server/storage/FileStorageUtil.h"
#include "stage/Panels.h"
#include "voice/MicrophoneRecorder.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxVoiceSeconds = 120; // seconds; the rest of a recording is ignored

struct Voice {
    QByteArray audio;
    QImage spectrum;
};

Voice Decode(Mp3Stream &stream)
{
    const size_t channels = size_t(stream.Channels());
    std::vector<float> samples(std::min(size_t(std::max<qint64>(stream.Length(), 0)) / sizeof(float),
                                        MaxVoiceSeconds * size_t(stream.Rate()) * channels));
    samples.resize(stream.Read(samples) / channels * channels);
    Voice voice;
    voice.spectrum = MicrophoneRecorder::PaintWaveformSpectrum(
        samples, MicrophoneRecorder::widthSpectrum, MicrophoneRecorder::heightSpectrum,
        QColor(MicrophoneRecorder::backSpectrum), QColor(MicrophoneRecorder::colorSpectrum));
    for (size_t i = 0; i < samples.size() / channels; ++i) // mixes them into one channel
        samples[i] = (samples[i * channels] + samples[(i + 1) * channels - 1]) / 2;
    samples.resize(samples.size() / channels);
    voice.audio =
        AudioUtil::ToWavData(RateConverter(stream.Rate(), SoundFile::Rate).Next(samples), 1, SoundFile::Rate);
    return voice;
}

}

void ChatManager::DownloadVoice(const QString &objectId, const QString &bucketId)
{
    if (VoiceMessageAudioCache.contains(objectId) ||
        !VoiceMessageDownloadProgress.emplace(objectId, 0).second)
        return;
    const Ref self(this);
    const auto fail = [self, objectId](const QString &reason) {
        qWarning().noquote() << "DownloadVoice Err:" << reason;
        VoiceMessageDownloadProgress.erase(objectId);
        if (self)
            Panels::instance->OpenErrorPanel(
                { u"The voice message couldn't be downloaded"_s, u"پیام صوتی دریافت نشد"_s });
    };
    if (objectId.isEmpty() || bucketId.isEmpty()) // an invalid message
        return fail(u"the message has no recording"_s);
    const auto download = [=] {
        FileStorageUtil::DownloadVoiceMessage(
            objectId, bucketId,
            [objectId](float fraction) {
                const auto coming = VoiceMessageDownloadProgress.find(objectId);
                if (coming != VoiceMessageDownloadProgress.end())
                    coming->second = fraction;
            },
            [self, objectId](const std::shared_ptr<Mp3Stream> &stream) {
                if (self)
                    self->StartTask(self->OnVoiceDownloadDone(objectId, stream));
            },
            [fail](const VexaNetworkFileStorageError &error) { fail(u"GetObjectFile "_s + error.Message); });
    };
    if (FileStorageUtil::FileStorageInitialized)
        download();
    else
        FileStorageUtil::InitFileStorage(
            download, [fail](const VexaNetworkFileStorageError &) { fail(u"InitFileStorage Failed"_s); });
}

// Runs in another thread, because a long recording takes more than a frame.
Task ChatManager::OnVoiceDownloadDone(QString objectId, std::shared_ptr<Mp3Stream> stream)
{
    const auto decoding = RunInBackground([stream] { return Decode(*stream); });
    co_await Until(decoding);
    const Voice voice = decoding.get();
    VoiceMessageDownloadProgress.erase(objectId);
    VoiceMessageAudioCache[objectId] = voice.audio;
    VoiceMessageSpectrumCache[objectId] = voice.spectrum;
}

void ChatManager::PlayVoice(const QString &objectId)
{
    const auto voice = VoiceMessageAudioCache.find(objectId);
    if (voice == VoiceMessageAudioCache.end())
        return;
    playerAudioSource.Stop();
    playerAudioSource.SetRecording(u"voice"_s, voice->second);
    playerAudioSource.Play();
    CurrentPlayingVoiceMessageId = objectId;
    StartTask(voicePlayTime, FollowVoice());
}

void ChatManager::PauseVoice(const QString &objectId)
{
    if (CurrentPlayingVoiceMessageId != objectId)
        return;
    StopTask(voicePlayTime);
    playerAudioSource.Stop();
    CurrentPlayingVoiceMessageId.clear();
}

Task ChatManager::FollowVoice()
{
    while (playerAudioSource.IsPlaying()) {
        CurrentPlayingVoiceRemaining = MicrophoneRecorder::TimeText(int(playerAudioSource.Seconds()));
        co_await Seconds(0.5f);
    }
    CurrentPlayingVoiceMessageId.clear();
}
