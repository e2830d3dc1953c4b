#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QEasingCurve>

class ScrollView;

// Turns a scroll view into a carousel: after a drag, a child moves to the snap point, and children shrink
// with their distance from it. Distances are units of the stage.
class SnapScrollHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    enum ScrollType { Vertical, Horizontal };
    Q_ENUM(ScrollType)

    SCENE_REF(ScrollView, scrollRect)
    SCENE_OPTIONAL(SceneObject, snapToObject) // the snap point; nothing snaps without it
    SCENE_VALUE(ScrollType, scrollType, Horizontal)
    SCENE_VALUE(float, snapSpeedMultiplier, 3)        // after a drag: share of the distance per second
    SCENE_VALUE(float, stopScrollVerticalVelocity, 0) // a slower carousel counts as stopped
    SCENE_VALUE(float, initialSnapSpeed, 2)           // when requested: units per second
    SCENE_VALUE(bool, changeSize, false)
    SCENE_VALUE(float, minSize, 0.6f)
    SCENE_VALUE(float, minDistance, 10) // within this distance, a child has its full size
    SCENE_VALUE(float, maxDistance, 100)
    SCENE_VALUE(float, snapSoundDistance, 0.4f) // a child this close becomes the active one
    SCENE_VALUE(float, minSnapDistance, 4)      // a drag ends at a neighbour this close
    SCENE_VALUE(int, index, 0)                  // the category by which Carousels stores the active child

public:
    using SceneObject::SceneObject;

    RefList<SceneObject> children;

    void ScrollTo(const Ref<SceneObject> &target, bool autoSnap, bool hasDelay, bool isFirstMap);
    void GoToMap(int index, bool canSnap);
    Q_INVOKABLE void Page(int way); // 1 for the next child, -1 for the previous one
    void UpdateChildren();
    float DistanceFromSnapTarget(const SceneObject &child) const;
    int LastActiveIndex() const { return lastActiveIndex; }

signals:
    void Snapped(); // the active child has changed
    void ClosestSnapPositionChanged(int index);
    void SnappedToTarget(SceneObject *target); // the target after a drag
    void ChildrenInitialized();

protected:
    void Created() override;
    void Started() override;
    void Enabled() override;

private:
    static constexpr float stopScrollVelocity = 1000; // for horizontal carousels
    static constexpr float stopScrollMaxWait = 0.3f;
    static constexpr QEasingCurve::Type snapCurve = QEasingCurve::OutCubic;
    static constexpr QEasingCurve::Type initialSnapCurve = QEasingCurve::InOutCubic;

    int Axis() const { return scrollType == Horizontal ? 0 : 1; }
    void CollectChildren();
    void CheckIndex();
    void CheckSize();
    void TrySnapChild();
    void StopTasks();
    Task SnapWhenStill();
    Task GoOnce(int index, bool canSnap);
    Task Glide(Ref<SceneObject> target, bool autoSnap, bool hasDelay);
    void MoveContent(float way);
    float WayTo(const SceneObject &child) const;

    int lastActiveIndex = 0;
    bool initialScrollDone = false;
    TaskHandle snapCor;
    TaskHandle scrollCor;
};
