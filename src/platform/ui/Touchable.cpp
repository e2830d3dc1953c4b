#include "Touchable.h"

#include "platform/Scenes.h"

#include <QMouseEvent>

namespace {

constexpr qreal DragDistance = 14; // in the stage's units

}

Touchable::Touchable(QQuickItem *parent) : SceneObject(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
}

TouchEvent Touchable::EventAt(const QPointF &inWindow)
{
    const SceneObject &stage = Scenes::Stage();
    const QPointF own = mapFromScene(inWindow), scene = stage.mapFromScene(inWindow);
    const QPointF before = stage.mapFromScene(std::exchange(last, inWindow));
    return { QVector2D(own.x() - width() / 2, height() / 2 - own.y()),
             QVector2D(scene.x() - stage.width() / 2, stage.height() / 2 - scene.y()),
             QVector2D(scene.x() - before.x(), before.y() - scene.y()) };
}

void Touchable::mousePressEvent(QMouseEvent *event)
{
    if (!touchable || !Life()) {
        event->ignore();
        return;
    }
    start = last = event->scenePosition();
    moved = false;
    dragger = nullptr;
    pressed = true;
    emit PressedChanged();
    Guarded(this, [&] { TouchBegan(EventAt(start)); });
}

void Touchable::mouseMoveEvent(QMouseEvent *event)
{
    const TouchEvent touch = EventAt(event->scenePosition());
    if (dragger) {
        Guarded(this, [&] { dragger->Dragged(touch); });
    } else if (!moved) {
        const SceneObject &stage = Scenes::Stage();
        const QPointF way = stage.mapFromScene(last) - stage.mapFromScene(start);
        if (std::hypot(way.x(), way.y()) > DragDistance)
            BeginDrag({ touch.position, touch.scene, QVector2D(way.x(), -way.y()) });
    }
}

void Touchable::BeginDrag(const TouchEvent &event)
{
    moved = true;
    Guarded(this, [&] {
        for (Ref<Touchable> wanting = this; wanting;) {
            if (wanting->touchable && wanting->DragBegan(event)) {
                dragger = wanting;
                if (dragger != this)
                    Release(); // what was only brushed by the drag isn't held any more
                return;
            }
            const auto above = wanting->ParentObject();
            wanting = above ? above->FindAncestor<Touchable>() : nullptr;
        }
    });
}

void Touchable::mouseReleaseEvent(QMouseEvent *event)
{
    const TouchEvent touch = EventAt(event->scenePosition());
    const Ref<Touchable> self = this;
    const bool taps = pressed && !dragger && contains(mapFromScene(event->scenePosition()));
    const Ref<Touchable> dragged = std::exchange(dragger, nullptr);
    Release();
    Guarded(this, [&] {
        if (dragged)
            dragged->DragEnded(touch);
        if (self)
            TouchEnded(touch);
        if (self && taps)
            Tapped(touch);
    });
}

void Touchable::mouseUngrabEvent()
{
    const Ref<Touchable> dragged = std::exchange(dragger, nullptr);
    if (dragged)
        Guarded(this, [&] { dragged->DragEnded(EventAt(last)); });
    Release();
}

void Touchable::Release()
{
    if (std::exchange(pressed, false))
        emit PressedChanged();
}

void Touchable::wheelEvent(QWheelEvent *event)
{
    bool taken = false;
    Guarded(this, [&] { taken = touchable && Wheel(QVector2D(event->angleDelta()) / 120); });
    event->setAccepted(taken);
}

#include "moc_Touchable.cpp"
