#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Later;
class VideoController;

// Shows a film over everything. One that can be opened again and again stays loaded meanwhile.
class VideoHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_REF(VideoController, controller) // of its screen, which hands it over when it is built
    SCENE_VALUE(bool, loading, false)
    SCENE_VALUE(QString, titleEn, "") // what is known of it
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, likes, "")
    SCENE_VALUE(QString, views, "")

public:
    static inline Ref<VideoHelper> instance;
    using SceneObject::SceneObject;

    struct About {
        Words title;
        QString likes, views;
    };

    std::function<void(int id)> OnVideoDone; // it was seen to its end

    void LoadVideo(const QString &url, int id, const About &about = {});
    // The pinned one begins anew each time, and needn't be fetched again.
    void SetupPlayer(const QString &url);
    Q_INVOKABLE void ClosePlayer();
    void DropPinned(); // nobody can open it any more

protected:
    void Created() override { instance = this; }

private:
    void Show();
    void OnVideoPrepared();
    void OnVideoFinished();
    void MuteMusic(bool mute);

    Ref<VideoController> listened;
    QString pinned; // is still there when its player is closed
    int _playingVideoId = -1;
    float musicVolume = 0;
    bool isMusicMuted = false;
};
