#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/AppearanceGuard.h"

struct TouchEvent {
    QVector2D position; // from the object's centre, y up
    QVector2D scene;    // from the stage's centre, y up
    QVector2D moved;    // since the last event, in units of the stage
};

// An object that reacts to touch or the mouse. After some distance, a touch becomes a drag, which goes to the
// first object that accepts it, from here upwards, and is no longer a tap.
class Touchable : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool pressed READ Pressed NOTIFY PressedChanged)
    SCENE_VALUE(bool, touchable, true) // if false, touches go to objects below
    SCENE_VALUE(bool, repeats, true)   // if false, the second of two quick presses is ignored

public:
    explicit Touchable(QQuickItem *parent = nullptr);

    static QQuickItem *Under(const QPointF &inWindow); // the object that a click there would reach

    bool Pressed() const { return pressed; }
    bool AcceptsPresses() const; // whether a press can be meant for it

signals:
    void PressedChanged();

protected:
    virtual void TouchBegan(const TouchEvent &) {}
    // Called once for each TouchBegan, even if an ancestor gets the drag, or if this object is hidden.
    virtual void TouchEnded(const TouchEvent &) {}
    virtual void Tapped(const TouchEvent &) {}
    // Return false to leave the drag to the next touchable ancestor.
    virtual bool DragBegan(const TouchEvent &) { return false; }
    virtual void Dragged(const TouchEvent &) {}
    virtual void DragEnded(const TouchEvent &) {}
    virtual void TouchedInside() {} // a touch has started on this object or a descendant
    virtual bool Wheel(QVector2D turned) { return false; } // notches; false leaves it to an ancestor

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

    AppearanceGuard appearance;
    bool pressed = false;
    bool dragging = false;
    bool moved = false;
    QPointF start;
    QPointF last;
};
