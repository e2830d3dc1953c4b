#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Microphone.h"

#include <QColor>
#include <QImage>

#include <future>
#include <span>

// Records voice messages. A RecorderBar shows it.
class MicrophoneRecorder : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, timeToRecord, 30)     // seconds
    SCENE_VALUE(bool, holdToRecord, false) // otherwise one tap starts and another one stops
    SCENE_VALUE(QString, recordingTimeText, "00:00")
    SCENE_VALUE(QString, voiceSpectrum, "") // the waveform of the last recording
    SCENE_VALUE(bool, isRecording, false)
    SCENE_VALUE(bool, readyToSend, false)

public:
    static inline Ref<MicrophoneRecorder> Instance;
    static constexpr int widthSpectrum = 400, heightSpectrum = 90;
    static constexpr QRgb backSpectrum = 0xffcde3ff, colorSpectrum = 0xff14766c;
    static constexpr int samplingRate = 44100;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OnPointerDown();
    Q_INVOKABLE void OnPointerUp();
    Q_INVOKABLE void OnPointerClick();
    void StartRecording();
    void StopRecording();
    void Reset(); // discards the recording

    float RecordingTime() const { return recordingTime; }
    // Returns the recording and removes it; empty if there is none.
    std::shared_future<QByteArray> GetRecordingMp3();

    // Draws the waveform.
    static QImage PaintWaveformSpectrum(std::span<const float> samples, int width, int height,
                                        const QColor &backColor, const QColor &spectrumColor);
    // Calls `onDone` at once if the microphone is allowed. Otherwise only asks for the permission, and the
    // player has to try again.
    static void CheckVoicePermission(const std::function<void()> &onDone);
    static QString TimeText(int seconds); // "01:05"

protected:
    void Created() override { Instance = this; }
    void Destroyed() override { listening = nullptr; }
    void Update(float seconds) override;

private:
    void Begin();
    Task End();
    void Forget();

    Microphone::Listening listening;
    std::vector<float> samplesData; // mono
    float recordingTime = 0;
    TaskHandle ending;
};
