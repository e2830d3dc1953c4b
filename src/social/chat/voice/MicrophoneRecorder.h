#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Microphone.h"

#include <QColor>
#include <QImage>

#include <future>
#include <span>

// Records what the player says in the chat. It has no looks: a RecorderBar shows it.
class MicrophoneRecorder : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, timeToRecord, 30)     // seconds
    SCENE_VALUE(bool, holdToRecord, false) // while the button is held, or from one tap to the next
    SCENE_VALUE(QString, recordingTimeText, "00:00")
    SCENE_VALUE(QString, voiceSpectrum, "") // a picture of the last recording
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
    void Reset(); // as if nothing had been said

    float RecordingTime() const { return recordingTime; }
    // Takes the recording; nothing when there is none.
    std::shared_future<QByteArray> GetRecordingMp3();

    // The loudness of a sound from left to right.
    static QImage PaintWaveformSpectrum(std::span<const float> samples, int width, int height,
                                        const QColor &backColor, const QColor &spectrumColor);
    // Runs it at once when the player has allowed to hear him. Else he is asked, and tries again himself.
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
    std::vector<float> samplesData; // of one channel
    float recordingTime = 0;
    TaskHandle ending;
};
