#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Banners side by side, each in sight for a while. Then the row moves on by one, and the one that was shown
// goes to its end.
class SlideShow : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, grid)
    SCENE_LIST(SceneObject, images)
    SCENE_VALUE(float, progressBar, 0) // 0 to 1: the time that the banner in front has had

public:
    static constexpr int speed = 8;
    static constexpr int waitTime = 6; // seconds
    using SceneObject::SceneObject;

    int currentIndex = 0; // of the one in front

    Task BannerShowMove(); // for ever

private:
    Task StartProgressBar();
    void NextMove();
    void Move();

    float moveTarget = 0;
    bool canMoveToNextSlide = false;
};
