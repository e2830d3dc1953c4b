#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class LazyScreen;
class VideoController;

// Shows a video above everything else. The pinned one stays loaded, because it may be opened repeatedly.
class VideoHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(VideoController, controller) // set by the screen when it is created
    SCENE_VALUE(bool, loading, false)
    SCENE_VALUE(QString, titleEn, "") // what is known about the video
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

    std::function<void(int id)> OnVideoDone; // called after it was watched to its end

    void LoadVideo(const QString &url, int id, const About &about = {});
    // Shows the pinned video from its beginning. It is downloaded only once.
    void SetupPlayer(const QString &url);
    Q_INVOKABLE void ClosePlayer();
    void DropPinned(); // call it when it can't be opened any more

protected:
    void Created() override { instance = this; }

private:
    void Show();
    void OnVideoPrepared();
    void OnVideoFinished();
    void MuteMusic(bool mute);

    Ref<VideoController> listened;
    QString pinned; // stays loaded when the player is closed
    int _playingVideoId = -1;
    float musicVolume = 0;
    bool isMusicMuted = false;
};
