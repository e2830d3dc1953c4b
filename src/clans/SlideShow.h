#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Shows banners one after the other, in an endless row.
class SlideShow : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, grid)
    SCENE_LIST(SceneObject, images)
    SCENE_VALUE(float, progressBar, 0) // 0 to 1: how much of its time the current banner has been shown

public:
    static constexpr int speed = 8;
    static constexpr int waitTime = 6; // seconds
    using SceneObject::SceneObject;

    int currentIndex = 0; // the current banner

    Task BannerShowMove(); // never ends

private:
    Task StartProgressBar();
    void NextMove();
    void Move();

    float moveTarget = 0;
    bool canMoveToNextSlide = false;
};
