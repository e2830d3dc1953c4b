#include "MicrophoneRecorder.h"

#include "core/text/LanguageManager.h"
#include "look/NumberLabel.h"
#include "platform/Background.h"
#include "platform/services/AudioUtil.h"
#include "platform/ui/Sprite.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxSilence = 1;     // seconds to wait for a device without data
constexpr float HighestBar = 0.75f; // its share of the picture's height

}

void MicrophoneRecorder::OnPointerDown()
{
    if (holdToRecord)
        StartRecording();
}

void MicrophoneRecorder::OnPointerUp()
{
    if (holdToRecord)
        StopRecording();
}

void MicrophoneRecorder::OnPointerClick()
{
    if (holdToRecord)
        return;
    if (isRecording)
        StopRecording();
    else
        StartRecording();
}

void MicrophoneRecorder::CheckVoicePermission(const std::function<void()> &onDone)
{
    if (Microphone::IsAllowed())
        onDone();
    else
        Microphone::AskToAllow([](bool) {});
}

void MicrophoneRecorder::StartRecording()
{
    CheckVoicePermission([this] { Begin(); });
}

void MicrophoneRecorder::StopRecording()
{
    if (isRecording && !ending)
        CheckVoicePermission([this] { StartTask(ending, End()); });
}

void MicrophoneRecorder::Begin()
{
    Reset();
    const auto hear = [this](std::span<const float> samples) {
        const size_t most = std::max(size_t(timeToRecord * samplingRate), samplesData.size());
        samples = samples.first(std::min(samples.size(), most - samplesData.size()));
        samplesData.insert(samplesData.end(), samples.begin(), samples.end());
    };
    listening = Microphone::Listen(samplingRate, hear);
    isRecording = listening != nullptr;
    if (isRecording)
        return qInfo("minFreq Is %d And maxFreq Is %d", Microphone::LowestRate(), samplingRate);
    qWarning("Microphone not connected!");
    Panels::instance->OpenErrorPanel({ u"No microphone was found"_s, u"میکروفونی پیدا نشد"_s });
}

void MicrophoneRecorder::Update(float seconds)
{
    if (!isRecording || ending)
        return;
    if (recordingTime >= float(timeToRecord) || !Microphone::IsOpen())
        return StopRecording();
    recordingTime += seconds;
    recordingTimeText = TimeText(int(recordingTime));
}

Task MicrophoneRecorder::End()
{
    const double began = GameTime::Now();
    co_await Until([=, this] {
        return !samplesData.empty() || !Microphone::IsOpen() || GameTime::Now() - began > MaxSilence;
    });
    listening = nullptr;
    isRecording = false;
    if (samplesData.empty())
        co_return Reset();
    // Removes what was recorded after the player had stopped.
    samplesData.resize(std::min(samplesData.size(), size_t(recordingTime * samplingRate)));
    const QImage wave = PaintWaveformSpectrum(samplesData, widthSpectrum, heightSpectrum,
                                              QColor(backSpectrum), QColor(colorSpectrum));
    voiceSpectrum = Sprite::FromImage(u"voices/%1"_s.arg(wave.cacheKey()), wave).Name();
    readyToSend = true;
}

void MicrophoneRecorder::Reset()
{
    listening = nullptr;
    StopTask(ending);
    isRecording = false;
    samplesData.clear();
    recordingTime = 0;
    Forget();
}

void MicrophoneRecorder::Forget()
{
    readyToSend = false;
    recordingTimeText = TimeText(0);
    voiceSpectrum = u""_s;
}

std::shared_future<QByteArray> MicrophoneRecorder::GetRecordingMp3()
{
    Forget();
    return RunInBackground([samples = std::exchange(samplesData, {})] {
        return samples.empty() ? QByteArray() : AudioUtil::ToMp3Data(samples, 1, samplingRate);
    });
}

QImage MicrophoneRecorder::PaintWaveformSpectrum(std::span<const float> samples, int width, int height,
                                                 const QColor &backColor, const QColor &spectrumColor)
{
    const std::vector<float> heard = AudioUtil::TrimSilence(samples, 0);
    const size_t step = heard.size() / size_t(width) + 1;
    const int middle = height / 2;
    QImage picture(width, height, QImage::Format_ARGB32);
    picture.fill(backColor);
    for (int x = 0; x < width; ++x) {
        const size_t place = size_t(x) * step;
        const float loudness = place < heard.size() ? std::min(std::abs(heard[place]), 1.0f) : 0;
        for (int y = 0; float(y) <= HighestBar * float(height) * loudness; ++y) {
            for (const int each : { middle + y, middle - y }) {
                if (each >= 0 && each < height)
                    picture.setPixelColor(x, each, spectrumColor);
            }
        }
    }
    return picture;
}

QString MicrophoneRecorder::TimeText(int seconds)
{
    const QString text = QString::asprintf("%02d:%02d", seconds / 60, seconds % 60);
    return LanguageManager::IsFarsi() ? NumberLabel::PersianDigits(text) : text;
}

#include "moc_MicrophoneRecorder.cpp"
