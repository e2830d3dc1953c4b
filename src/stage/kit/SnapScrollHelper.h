#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QEasingCurve>

class ScrollView;

// Makes a carousel of a scroll view: after a drag one child glides onto the snap point, and children are the
// smaller the further they are from it. Distances are the stage's units.
class SnapScrollHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    enum ScrollType { Vertical, Horizontal };
    Q_ENUM(ScrollType)

    SCENE_REF(ScrollView, scrollRect)
    SCENE_OPTIONAL(SceneObject, snapToObject) // the snap point; without one nothing snaps
    SCENE_VALUE(ScrollType, scrollType, Horizontal)
    SCENE_VALUE(float, snapSpeedMultiplier, 3)        // of the glide after a drag: ways a second
    SCENE_VALUE(float, stopScrollVerticalVelocity, 0) // below it a thrown carousel counts as still
    SCENE_VALUE(float, initialSnapSpeed, 2)           // of a requested scroll, units a second
    SCENE_VALUE(bool, changeSize, false)
    SCENE_VALUE(float, minSize, 0.6f)
    SCENE_VALUE(float, minDistance, 10) // within it a child has its full size
    SCENE_VALUE(float, maxDistance, 100)
    SCENE_VALUE(float, snapSoundDistance, 0.4f) // a child this close becomes the active one
    SCENE_VALUE(float, minSnapDistance, 4)      // a neighbour this close is where a drag ends
    SCENE_VALUE(int, index, 0)                  // under which Carousels remembers the active child

public:
    using SceneObject::SceneObject;

    RefList<SceneObject> children;

    void ScrollTo(const Ref<SceneObject> &target, bool autoSnap, bool hasDelay, bool isFirstMap);
    void GoToMap(int index, bool canSnap);
    Q_INVOKABLE void Page(int way); // 1 to the next child, -1 to the one before
    void UpdateChildren();
    float DistanceFromSnapTarget(const SceneObject &child) const;
    int LastActiveIndex() const { return lastActiveIndex; }

signals:
    void Snapped(); // the active child has changed
    void ClosestSnapPositionChanged(int index);
    void SnappedToTarget(SceneObject *target); // chosen after a drag
    void ChildrenInitialized();

protected:
    void Created() override;
    void Started() override;
    void Enabled() override;

private:
    static constexpr float stopScrollVelocity = 1000; // the same for one that lies across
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
