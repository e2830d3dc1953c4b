#pragma once

#include "hokm/cards/PlayingCard.h"
#include "platform/ui/Touchable.h"

class Clips;
class Picture;
class Sprite;

// A card on the screen. It glides to its place; the player plays it with two taps or by dragging.
class CardHelper : public Touchable, public PlayingCard {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, image)
    SCENE_REF(Picture, backSide)
    SCENE_LIST(SceneObject, particle)  // for a winning trump, and for the ace of trumps
    SCENE_VALUE(float, turned, 0)      // around the vertical axis, in degrees; shown as a narrower card
    SCENE_VALUE(float, speed, 8)       // higher is slower
    SCENE_VALUE(bool, dimmed, false)   // can't be played
    SCENE_VALUE(bool, raised, false)   // can be played while others can't
    SCENE_VALUE(bool, isSelect, false) // by a first tap
    SCENE_VALUE(float, rise, 0)        // how far a selected card sticks out of the hand
    SCENE_VALUE(QString, choice, "")   // the trump that this card stands for, on the panel to choose it

public:
    using Touchable::Touchable;

    bool isDragging = false;
    bool freeze = false;         // doesn't move while the server decides about it
    bool doubleClickMode = true; // played by taps, not by dragging

    void Become(const PlayingCard &card, const Sprite &face);
    void ToggleBackCard(bool back);
    bool ShowsBack() const;

    void GlideTo(QVector2D newTarget);
    void TurnTo(float degrees); // on the screen, regardless of its parent
    void ScaleTo(float newScale);
    void TurnIn(float degrees); // turns from this angle to 0
    void Settle();              // ends all movement at once
    bool IsMoving() const { return moving; }
    void Wake() { moving = true; }
    bool contains(const QPointF &point) const override;

    void Select(bool select);
    void PlayCard(bool isDoubleClick);
    void ChoiceHokm();
    void ResetDrag();

protected:
    void Update(float seconds) override;
    void mousePressEvent(QMouseEvent *event) override;
    void Tapped(const TouchEvent &event) override;
    bool DragBegan(const TouchEvent &event) override;
    void Dragged(const TouchEvent &event) override;
    void DragEnded(const TouchEvent &event) override;

private:
    void ChooseCard();
    float ParentAngle() const;

    QVector2D target;
    QVector2D velocity;
    float angle = 0;
    float scaleGoal = 1;
    bool moving = false;
    int placeBeforeDrag = 0;
};
