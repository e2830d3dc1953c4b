#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class CardHelper;

// A hand: its cards lie in a fan or in a pile.
class SortCardRotation : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, x_, 50)       // between two cards of a full hand
    SCENE_VALUE(float, widest, 84)   // of a small one
    SCENE_VALUE(float, y_, 60)       // how far the middle stands above the ends
    SCENE_VALUE(float, rot, 3)       // between two cards, in degrees
    SCENE_VALUE(float, face, 0)      // how the cards lie when they don't fan: 0 upright, 90 across
    SCENE_VALUE(float, speed, 8)     // of the cards' way
    SCENE_VALUE(float, delay, 0.02f) // between two cards

public:
    using SceneObject::SceneObject;

    std::vector<Ref<CardHelper>> Cards() const;
    // Fans the hand out; with a turn, each card comes round from that many degrees.
    void ChangePos(float turn = 0);
    void ResetPos(); // into a pile
    void Settle();   // at once

private:
    Task SortRotation(float turn);
    void Place(const Ref<CardHelper> &card, int number, int count) const;

    TaskHandle fanning;
};
