#include "SnapScrollHelper.h"

#include "Carousels.h"
#include "look/Rows.h"
#include "platform/ui/ScrollView.h"
#include "stage/kit/WaitForSecondsOrUntil.h"

#include <algorithm>
#include <cmath>

void SnapScrollHelper::Created()
{
    On(scrollRect, &ScrollView::Scrolled, [this](QVector2D) {
        CheckSize();
        CheckIndex();
    });
    On(scrollRect, &ScrollView::DragMoves, [this] { StopTasks(); });
    On(scrollRect, &ScrollView::DragEnds, [this] { TrySnapChild(); });
    On(scrollRect, &ScrollView::pageAsked, [this](int way) { Page(way); });
}

void SnapScrollHelper::Started()
{
    CollectChildren();
    emit ChildrenInitialized();
    CheckSize();
}

void SnapScrollHelper::Enabled()
{
    lastActiveIndex = Carousels::LastActiveIndex(index);
    UpdateChildren();
    StopTasks();
    if (size_t(lastActiveIndex) < children.size())
        ScrollTo(children.at(lastActiveIndex), true, false, false);
}

void SnapScrollHelper::CollectChildren()
{
    if (const Ref<Rows> rows = qobject_cast<Rows *>(scrollRect->content.OrNull()))
        rows->Arrange(); // newly shown children have no position yet
    children.clear();
    for (const auto &child : scrollRect->content->Children()) {
        if (child->ActiveSelf())
            children.push_back(child);
    }
}

void SnapScrollHelper::UpdateChildren()
{
    CollectChildren();
    if (children.empty())
        return;
    MoveContent(WayTo(*children.at(std::clamp<size_t>(lastActiveIndex, 0, children.size() - 1))));
    emit ChildrenInitialized();
}

float SnapScrollHelper::DistanceFromSnapTarget(const SceneObject &child) const
{
    return (child.ScenePosition() - snapToObject->ScenePosition()).length();
}

// The distance, with y up, by which the content has to move to bring the child to the snap point.
float SnapScrollHelper::WayTo(const SceneObject &child) const
{
    return snapToObject ? (snapToObject->ScenePosition() - child.ScenePosition())[Axis()] : 0;
}

void SnapScrollHelper::MoveContent(float way)
{
    scrollRect->Shift(Axis() == 0 ? QVector2D(way, 0) : QVector2D(0, way));
}

void SnapScrollHelper::CheckIndex()
{
    if (!snapToObject)
        return;
    const auto near = std::ranges::find_if(children, [this](const auto &child) {
        return child && DistanceFromSnapTarget(*child) < snapSoundDistance;
    });
    if (near == children.end())
        return;
    const int found = int(near - children.begin());
    if (std::exchange(lastActiveIndex, found) != found) {
        emit Snapped();
        emit ClosestSnapPositionChanged(found);
    }
    Carousels::SetLastActiveIndex(index, found);
}

void SnapScrollHelper::CheckSize()
{
    if (!changeSize || !snapToObject)
        return;
    const float range = minDistance - maxDistance;
    for (const auto &child : scrollRect->content->Children()) {
        const float share =
            range == 0 ? 0 : std::clamp((DistanceFromSnapTarget(*child) - maxDistance) / range, 0.0f, 1.0f);
        child->setScale(minSize + share * (1 - minSize));
    }
}

void SnapScrollHelper::StopTasks()
{
    StopTask(snapCor);
    StopTask(scrollCor);
}

void SnapScrollHelper::TrySnapChild()
{
    if (children.empty())
        return;
    StopTasks();
    if (snapToObject)
        StartTask(snapCor, SnapWhenStill());
}

Task SnapScrollHelper::SnapWhenStill()
{
    const float still = scrollType == Horizontal ? stopScrollVelocity : stopScrollVerticalVelocity;
    co_await WaitForSecondsOrUntil(stopScrollMaxWait,
                                   { [this, still] { return std::abs(scrollRect->Speed()[Axis()]) < still; },
                                     [this] {
                                         const float place = scrollRect->ScrollPosition()[Axis()];
                                         return place < 0 || place > 1;
                                     } });
    scrollRect->Stop();
    if (children.empty())
        co_return;
    if (size_t(lastActiveIndex) >= children.size())
        lastActiveIndex = 0;
    const Ref<SceneObject> active = children.at(lastActiveIndex);
    const auto neighbour = std::ranges::find_if(children, [&](const auto &child) {
        return child != active && child && DistanceFromSnapTarget(*child) < minSnapDistance;
    });
    const Ref<SceneObject> target = neighbour == children.end() ? active : *neighbour;
    emit SnappedToTarget(&*target);
    ScrollTo(target, true, false, false);
}

void SnapScrollHelper::Page(int way)
{
    const int next = lastActiveIndex + way;
    if (next < 0 || size_t(next) >= children.size())
        return;
    StopTasks();
    scrollRect->Stop();
    ScrollTo(children.at(next), true, false, false);
}

void SnapScrollHelper::GoToMap(int index, bool canSnap)
{
    StartTask(GoOnce(index, canSnap));
}

Task SnapScrollHelper::GoOnce(int index, bool canSnap)
{
    co_await NextFrame();
    initialScrollDone = !canSnap;
    if (!children.empty())
        ScrollTo(children.at(size_t(index) < children.size() ? index : 0), false, false, false);
}

void SnapScrollHelper::ScrollTo(const Ref<SceneObject> &target, bool autoSnap, bool hasDelay, bool isFirstMap)
{
    if (!autoSnap) {
        if (std::exchange(initialScrollDone, true))
            return;
        StopTask(snapCor);
        if (isFirstMap)
            scrollType == Horizontal ? scrollRect->SetHorizontalPosition(0)
                                     : scrollRect->SetVerticalPosition(0);
    }
    StartTask(scrollCor, Glide(target, autoSnap, hasDelay));
}

Task SnapScrollHelper::Glide(Ref<SceneObject> target, bool autoSnap, bool hasDelay)
{
    if (hasDelay)
        co_await Seconds(0.1f);
    const float way = WayTo(*target);
    const QEasingCurve curve(autoSnap ? snapCurve : initialSnapCurve);
    const float pace = autoSnap ? float(snapSpeedMultiplier) : initialSnapSpeed / std::abs(way);
    if (way == 0 || !(pace > 0))
        co_return;
    const float start = scrollRect->content->Position()[Axis()];
    for (float passed = 0; passed < 1;) {
        passed = std::min(1.0f, passed + GameTime::FrameSeconds() * pace);
        const float share = passed < 1 ? std::clamp(float(curve.valueForProgress(passed)), 0.0f, 1.0f) : 1;
        MoveContent(start + way * share - scrollRect->content->Position()[Axis()]);
        co_await EndOfFrame();
    }
}

#include "moc_SnapScrollHelper.cpp"
