#pragma once

#include "hokm/cards/PlayingCard.h"
#include "platform/ui/Touchable.h"

class Clips;
class Picture;
class Sprite;

// A card on the screen. It glides to where it is told, and the player picks it with two taps or drags it out.
class CardHelper : public Touchable, public PlayingCard {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, image)
    SCENE_REF(Picture, backSide)
    SCENE_LIST(SceneObject, particle)  // a winning trump; the ace of trumps
    SCENE_VALUE(float, turned, 0)      // about its upright axis, in degrees; the screen narrows it
    SCENE_VALUE(float, speed, 8)       // the higher, the slower
    SCENE_VALUE(bool, dimmed, false)   // may not be played
    SCENE_VALUE(bool, raised, false)   // may be played while others may not
    SCENE_VALUE(bool, isSelect, false) // by a first tap
    SCENE_VALUE(float, rise, 0)        // how far it stands out of the hand for that
    SCENE_VALUE(QString, choice, "")   // on a panel of trumps: the kind that it stands for

public:
    using Touchable::Touchable;

    bool isDragging = false;
    bool freeze = false;         // stands still while a room decides about it
    bool doubleClickMode = true; // how it was played

    void Become(const PlayingCard &card, const Sprite &face);
    void ToggleBackCard(bool back);
    bool ShowsBack() const;

    void GlideTo(QVector2D newTarget);
    void TurnTo(float degrees); // as seen on the screen, whatever it lies in
    void ScaleTo(float newScale);
    void TurnIn(float degrees); // comes round from there
    void Settle();              // at once
    bool IsMoving() const { return moving; }
    void Wake() { moving = true; }
    bool contains(const QPointF &point) const override;

    void Select(bool select);
    void PlayCard(bool isDoubleClick);
    void ChoiceHokm();
    void ResetDrag();

protected:
    void Update(float seconds) override;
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
