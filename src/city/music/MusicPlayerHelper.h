#pragma once

#include "platform/SceneObject.h"
#include "platform/services/Web.h"

// Fetches a tune and plays it in place of the game's own music.
class MusicPlayerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<MusicPlayerHelper> instance;
    using SceneObject::SceneObject;

    bool loop = false;
    bool isLoading = false;

    void Load(const QString &url); // and then `Loaded` or `Failed`
    void Play();
    void Pause(); // until Play
    void Stop();
    void Dispose(); // nothing comes any more of what was asked

signals:
    void Loaded();
    void PlayStarted();
    void TimeElapsed(float share); // of the tune, once a second
    void Paused();
    void Stopped();
    void Ended(); // by itself
    void Failed(const QString &why);

protected:
    void Created() override { instance = this; }
    void Update(float seconds) override;

private:
    void Fail(const QString &why);
    void Take(const QString &url, const WebAnswer &answer);

    QString clip;
    Web::Call download;
    int asked = 0; // counts what was asked: a late answer is another's
    bool isPlaying = false;
    bool isPaused = false;
    float sinceTold = 0; // how far it is
};
