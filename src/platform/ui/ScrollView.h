#pragma once

#include "Touchable.h"

// Shows a part of its `content`, which can be dragged, thrown and pulled a little past its ends.
// Positions are shares of the way: 0 is left and bottom, 1 right and top.
class ScrollView : public Touchable {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, content)
    SCENE_VALUE(bool, horizontal, false)
    SCENE_VALUE(bool, vertical, true)
    SCENE_VALUE(bool, elastic, true)
    SCENE_VALUE(float, slowing, 0.135f) // the share of the speed that is left after a second
    SCENE_VALUE(bool, paged, false)     // the wheel asks for the next page instead of scrolling
    SCENE_VALUE(bool, mirrored, false)  // one that scrolls sideways begins at the right

public:
    explicit ScrollView(QQuickItem *parent = nullptr);

    QVector2D ScrollPosition() const; // may lie outside 0 to 1 while pulled past an end
    void SetScrollPosition(QVector2D position);
    void SetVerticalPosition(float position);
    void SetHorizontalPosition(float position);
    Q_INVOKABLE void ShowFrom(float top); // the content, as far as it goes
    void Shift(QVector2D way);            // moves the content by so many units, y up, also past its ends

    bool Roll(QVector2D way); // gently on by so many units, right and down; false when it can't go further

    QVector2D Speed() const { return speed; } // units a second
    void Stop() { speed = ahead = {}; }
    bool IsDragged() const { return dragged; }
    bool Scrolls(int axis) const { return (axis == 0 ? horizontal : vertical) && Longest()[axis] > 0; }

signals:
    void Scrolled(QVector2D position); // whenever the content has moved, however it came
    void DragBegins();
    void DragMoves();
    void DragEnds();
    void pageAsked(int way); // 1 for the next, -1 for the one before

protected:
    void componentComplete() override;
    void Update(float seconds) override;
    void TouchedInside() override { Stop(); }
    // A drag across the way it scrolls, or where all is in sight, belongs to an ancestor.
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;
    void DragEnded(const TouchEvent &event) override;
    bool Wheel(QVector2D notched) override;

    // How far the content has moved out at the left and at the top, and how far it can.
    QVector2D Offset() const;
    QVector2D Longest() const;
    void MoveTo(QVector2D offset);

private:
    void Glide(int axis, float seconds, QVector2D &offset);
    bool LiesInList() const;

    QVector2D speed;
    QVector2D pulled; // since the last frame
    QVector2D ahead;  // that it still rolls on
    float turned = 0; // by the wheel, towards the next page
    bool dragged = false;
};
