#pragma once

#include "platform/SceneObject.h"
#include "platform/services/Web.h"

// Downloads a tune and plays it instead of the game's own music.
class MusicPlayerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<MusicPlayerHelper> instance;
    using SceneObject::SceneObject;

    bool loop = false;
    bool isLoading = false;

    void Load(const QString &url); // then emits `Loaded` or `Failed`
    void Play();
    void Pause(); // Play resumes it
    void Stop();
    void Dispose(); // also cancels the download

signals:
    void Loaded();
    void PlayStarted();
    void TimeElapsed(float share); // position from 0 to 1, once per second
    void Paused();
    void Stopped();
    void Ended(); // at the end of the tune
    void Failed(const QString &why);

protected:
    void Created() override { instance = this; }
    void Update(float seconds) override;

private:
    void Fail(const QString &why);
    void Take(const QString &url, const WebResponse &answer);

    QString clip;
    Web::Call download;
    int asked = 0; // number of the last request; responses to earlier ones are ignored
    bool isPlaying = false;
    bool isPaused = false;
    float sinceTold = 0; // seconds since the last TimeElapsed
};
