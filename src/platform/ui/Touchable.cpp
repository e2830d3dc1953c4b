#include "Touchable.h"

#include "DoubleClickGuard.h"
#include "ScrollView.h"
#include "platform/Scenes.h"

#include <QMouseEvent>

#include <map>
#include <ranges>

namespace {

constexpr float DragDistance = 14; // units of the stage
constexpr float RollSpeed = 150;   // units per second; in a faster list, a touch only stops the scrolling

DoubleClickGuard finger;
bool stopsRolling = false; // the current touch stops a list, so it isn't a tap

double TimeOf(const QMouseEvent &event)
{
    return double(event.timestamp()) / 1000;
}

bool Rolls(const Touchable &item)
{
    const auto *view = qobject_cast<const ScrollView *>(&item);
    return view && view->Speed().length() > RollSpeed;
}

QQuickItem *TouchedAt(QQuickItem &item, const QPointF &inWindow)
{
    const QPointF place = item.mapFromScene(inWindow);
    if (!item.isVisible() || (item.clip() && !item.contains(place)))
        return nullptr;
    std::multimap<qreal, QQuickItem *> children; // by z, in the order of drawing
    const auto items = item.childItems();
    for (QQuickItem *child : items)
        children.emplace(child->z(), child);
    for (QQuickItem *child : children | std::views::values | std::views::reverse) {
        if (QQuickItem *found = TouchedAt(*child, inWindow))
            return found;
    }
    const auto *own = qobject_cast<Touchable *>(&item);
    const bool takes = own ? bool(own->touchable) : bool(item.acceptedMouseButtons() & Qt::LeftButton);
    return takes && item.contains(place) ? &item : nullptr;
}

}

Touchable::Touchable(QQuickItem *parent) : SceneObject(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
}

QQuickItem *Touchable::Under(const QPointF &inWindow)
{
    return TouchedAt(Scenes::Stage(), inWindow);
}

TouchEvent Touchable::EventAt(const QPointF &inWindow)
{
    const SceneObject &stage = Scenes::Stage();
    const QVector2D scene = FromWindow(stage, stage.mapFromScene(inWindow));
    const QVector2D before = FromWindow(stage, stage.mapFromScene(std::exchange(last, inWindow)));
    return { FromWindow(*this, mapFromScene(inWindow)), scene, scene - before };
}

// This object and its touchable ancestors, from the inside out.
std::vector<Ref<Touchable>> Touchable::Upwards()
{
    std::vector<Ref<Touchable>> found;
    for (QQuickItem *item = this; item; item = item->parentItem()) {
        if (auto *each = qobject_cast<Touchable *>(item))
            found.emplace_back(each);
    }
    return found;
}

// Calls a hook, unless an earlier one has destroyed this object.
template <class Hook>
void Touchable::Run(Hook hook)
{
    if (Life())
        Guarded(this, hook);
}

// When a popup closes, everything that it has covered becomes visible again.
void Touchable::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    if (change != ItemVisibleHasChanged)
        return;
    if (data.boolValue)
        appearance.OnShown();
    else if (touchable && Scenes::Holds(this) && width() >= Scenes::Stage().width() &&
             height() >= Scenes::Stage().height())
        AppearanceGuard::OnAllShown();
}

// Rows are replaced whenever their list is reloaded, so the list itself counts.
bool Touchable::AcceptsPresses() const
{
    const auto list = FindAncestor<ScrollView>();
    return (list ? list->appearance : appearance).AcceptsPresses();
}

void Touchable::mousePressEvent(QMouseEvent *event)
{
    if (!touchable || !Life()) {
        event->ignore();
        return;
    }
    start = last = event->scenePosition();
    moved = false;
    if (!finger.Accepts(*this, TimeOf(*event), start))
        return; // accepted, so that items below don't get it; a drag still works
    pressed = true;
    emit PressedChanged();
    stopsRolling = false;
    for (const auto &each : Upwards()) {
        stopsRolling |= each && Rolls(*each);
        if (each)
            each->Run([&] { each->TouchedInside(); });
    }
    Run([&] { TouchBegan(EventAt(start)); });
}

// Sent after the second press. It mustn't reach items below either.
void Touchable::mouseDoubleClickEvent(QMouseEvent *event)
{
    event->setAccepted(touchable && Life());
}

void Touchable::mouseMoveEvent(QMouseEvent *event)
{
    if (dragging) {
        Run([&] { Dragged(EventAt(event->scenePosition())); });
    } else if (!moved) {
        last = start;
        const TouchEvent touch = EventAt(event->scenePosition());
        moved = touch.moved.length() > DragDistance;
        if (moved)
            FindDragger(touch);
    }
}

// The object that accepts the drag grabs the mouse, so that it still gets the events if this one is hidden,
// which happens to the cells of a list.
void Touchable::FindDragger(const TouchEvent &event)
{
    for (const auto &each : Upwards()) {
        bool wanted = false;
        if (each && each->touchable)
            each->Run([&] { wanted = each->DragBegan(event); });
        if (!wanted || !each)
            continue;
        each->dragging = true;
        each->last = last;
        if (each != this)
            each->grabMouse();
        return;
    }
}

void Touchable::mouseReleaseEvent(QMouseEvent *event)
{
    const QPointF place = event->scenePosition();
    const bool taps = pressed && !dragging && !stopsRolling && contains(mapFromScene(place));
    if (taps)
        finger.OnPressed(this, TimeOf(*event), place);
    EndTouch(place, taps);
}

void Touchable::mouseUngrabEvent()
{
    EndTouch(last, false);
}

void Touchable::EndTouch(const QPointF &inWindow, bool taps)
{
    const TouchEvent touch = EventAt(inWindow);
    const bool wasPressed = std::exchange(pressed, false);
    if (wasPressed)
        emit PressedChanged();
    if (std::exchange(dragging, false))
        Run([&] { DragEnded(touch); });
    if (wasPressed)
        Run([&] { TouchEnded(touch); });
    if (taps)
        Run([&] { Tapped(touch); });
}

void Touchable::wheelEvent(QWheelEvent *event)
{
    bool taken = false;
    QVector2D turned = QVector2D(event->angleDelta()) / 120;
    if (event->modifiers() & Qt::ShiftModifier && turned.x() == 0)
        turned = { turned.y(), 0 };
    if (touchable)
        Run([&] { taken = Wheel(turned); });
    event->setAccepted(taken);
}

#include "moc_Touchable.cpp"
