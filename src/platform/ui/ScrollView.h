#pragma once

#include "Touchable.h"

// Shows a part of its `content`, which can be dragged, thrown, and pulled a little beyond its ends. Positions
// are relative: 0 is left and bottom, 1 is right and top.
class ScrollView : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, content)
    SCENE_VALUE(bool, horizontal, false)
    SCENE_VALUE(bool, vertical, true)
    SCENE_VALUE(bool, elastic, true)
    SCENE_VALUE(float, slowing, 0.135f) // the share of the speed that remains after a second
    SCENE_VALUE(bool, paged, false)     // the wheel turns pages instead of scrolling
    SCENE_VALUE(bool, mirrored, false)  // when scrolling sideways, it starts on the right

public:
    explicit ScrollView(QQuickItem *parent = nullptr);

    QVector2D ScrollPosition() const; // outside of 0 to 1 while pulled beyond an end
    void SetScrollPosition(QVector2D position);
    void SetVerticalPosition(float position);
    void SetHorizontalPosition(float position);
    Q_INVOKABLE void ShowFrom(float top); // puts this point of the content at the top, if possible
    void Shift(QVector2D way);            // moves the content, in units with y up; can go beyond its ends

    bool Roll(QVector2D way); // scrolls smoothly, in units to the right and down; false if it is at the end

    QVector2D Speed() const { return speed; } // units per second
    void Stop() { speed = ahead = {}; }
    bool IsDragged() const { return dragged; }
    bool Scrolls(int axis) const { return (axis == 0 ? horizontal : vertical) && MaxOffset()[axis] > 0; }

signals:
    void Scrolled(QVector2D position); // after every movement of the content
    void DragBegins();
    void DragMoves();
    void DragEnds();
    void pageAsked(int way); // 1 for the next page, -1 for the previous one

protected:
    void componentComplete() override;
    void Update(float seconds) override;
    void TouchedInside() override { Stop(); }
    // Drags across its direction, or without anything to scroll, are left to an ancestor.
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;
    void DragEnded(const TouchEvent &event) override;
    bool Wheel(QVector2D notched) override;

    // The hidden part of the content on the left and at the top, and its maximum.
    QVector2D Offset() const;
    QVector2D MaxOffset() const;
    void MoveTo(QVector2D offset);

private:
    void Glide(int axis, float seconds, QVector2D &offset);
    bool LiesInList() const;

    QVector2D speed;
    QVector2D pulled; // since the last frame
    QVector2D ahead;  // distance left to scroll smoothly
    float turned = 0; // by the wheel, towards the next page
    bool dragged = false;
};
