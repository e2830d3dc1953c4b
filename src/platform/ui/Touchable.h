#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sight.h"

struct TouchEvent {
    QVector2D position; // from the object's centre, y up
    QVector2D scene;    // from the stage's centre, y up
    QVector2D moved;    // since the event before, in the stage's units
};

// Something that a finger or the mouse can touch. A touch that moves further than a few units is a drag for
// the first that wants it, from here upwards, and no longer a tap.
class Touchable : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool pressed READ Pressed NOTIFY PressedChanged)
    SCENE_VALUE(bool, touchable, true) // false lets touches through to what lies below

public:
    explicit Touchable(QQuickItem *parent = nullptr);

    static QQuickItem *Under(const QPointF &inWindow); // what a touch there would press

    bool Pressed() const { return pressed; }
    bool TakesPresses() const; // a press can be meant for it

signals:
    void PressedChanged();

protected:
    virtual void TouchBegan(const TouchEvent &) {}
    // Follows every TouchBegan: also when a drag goes to an ancestor, or when this is hidden or destroyed.
    virtual void TouchEnded(const TouchEvent &) {}
    virtual void Tapped(const TouchEvent &) {}
    // False hands the whole drag to the next touchable ancestor.
    virtual bool DragBegan(const TouchEvent &) { return false; }
    virtual void Dragged(const TouchEvent &) {}
    virtual void DragEnded(const TouchEvent &) {}
    virtual void TouchedInside() {}                        // a touch has begun here or on something inside
    virtual bool Wheel(QVector2D turned) { return false; } // notches; false leaves it to what lies below

    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;
    void mouseUngrabEvent() override;
    void wheelEvent(QWheelEvent *event) override;

private:
    TouchEvent EventAt(const QPointF &inWindow);
    std::vector<Ref<Touchable>> Upwards();
    template <class Hook>
    void Run(Hook hook);
    void FindDragger(const TouchEvent &event);
    void EndTouch(const QPointF &inWindow, bool taps);

    Sight sight;
    bool pressed = false;
    bool dragging = false;
    bool moved = false;
    QPointF start;
    QPointF last;
};
