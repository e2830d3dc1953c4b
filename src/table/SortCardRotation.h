#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class CardHelper;

// A hand of cards, shown as a fan or as a pile.
class SortCardRotation : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, x_, 50)       // distance between the cards of a full hand
    SCENE_VALUE(float, widest, 84)   // of a small hand
    SCENE_VALUE(float, y_, 60)       // how much higher the middle is than the ends
    SCENE_VALUE(float, rot, 3)       // between two cards, in degrees
    SCENE_VALUE(float, face, 0)      // the cards' angle in a pile: 0 upright, 90 sideways
    SCENE_VALUE(float, speed, 8)     // of moving cards
    SCENE_VALUE(float, delay, 0.02f) // seconds between two cards

public:
    using SceneObject::SceneObject;

    std::vector<Ref<CardHelper>> Cards() const;
    // Fans out the hand. With `turn`, each card also turns, starting at that many degrees.
    void ChangePos(float turn = 0);
    void ResetPos(); // makes a pile
    void Settle();   // without animation

private:
    Task SortRotation(float turn);
    void Place(const Ref<CardHelper> &card, int number, int count) const;

    TaskHandle fanning;
};
