#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/Video.h"

class RawImage;
class Slider;

// A film on a screen.
class VideoController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RawImage, screen)
    SCENE_OPTIONAL(Slider, presenter) // how far it is
    SCENE_VALUE(bool, looping, false)
    SCENE_VALUE(bool, muted, false)
    // --- what it tells
    SCENE_VALUE(bool, playing, false)
    SCENE_VALUE(int, second, 0) // that is shown
    SCENE_VALUE(int, length, 0) // in seconds

public:
    explicit VideoController(QQuickItem *parent = nullptr);

    bool startAfterPreparation = true;

    void PrepareForUrl(const QString &newUrl);
    void PrepareForClip(const QString &newClip); // that came with a bundle
    void Play();                                 // once it is prepared, which begins now if it hasn't
    void Pause();
    void Stop(); // and let go of the film
    Q_INVOKABLE void TogglePlayPause();
    void Seek(float fraction);
    void SetPlaybackSpeed(float speed) { video.SetSpeed(speed); }
    void SetVolume(float volume);
    bool IsPrepared() const { return video.IsPrepared(); }
    bool HasSound() const { return video.HasSound(); }
    int Duration() const { return int(video.Seconds()); } // whole seconds; 0 before it is prepared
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
    QString url, clip; // one of them
    float volume = 1;
    QPropertyNotifier changes[2];
};
