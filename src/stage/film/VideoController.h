#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Video.h"

class RawImage;
class Slider;

// Plays a video on a RawImage.
class VideoController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RawImage, screen)
    SCENE_OPTIONAL(Slider, presenter) // shows the progress
    SCENE_VALUE(bool, looping, false)
    SCENE_VALUE(bool, muted, false)
    // --- for the screen
    SCENE_VALUE(bool, playing, false)
    SCENE_VALUE(int, second, 0) // the current position
    SCENE_VALUE(int, length, 0) // in seconds

public:
    explicit VideoController(QQuickItem *parent = nullptr);

    bool startAfterPreparation = true;

    void PrepareForUrl(const QString &newUrl);
    void PrepareForClip(const QString &newClip); // from a bundle
    void Play();                                 // prepares it first if necessary
    void Pause();
    void Stop(); // also unloads the video
    Q_INVOKABLE void TogglePlayPause();
    void Seek(float fraction);
    void SetPlaybackSpeed(float speed) { video.SetSpeed(speed); }
    void SetVolume(float volume);
    bool IsPrepared() const { return video.IsPrepared(); }
    bool HasSound() const { return video.HasSound(); }
    int Duration() const { return int(video.Seconds()); } // in seconds; 0 until it is prepared
    float NormalizedTime() const;

signals:
    void OnPrepared();
    void OnError();
    void OnStartedPlaying();
    void OnFinishedPlaying();

protected:
    void Created() override;
    void Update(float seconds) override;
    void Destroyed() override { video.Close(); }

private:
    void Prepare();
    void Prepared();
    void Ended();

    Video video;
    QString url, clip; // only one of them is set
    float volume = 1;
    QPropertyNotifier changes[2];
};
