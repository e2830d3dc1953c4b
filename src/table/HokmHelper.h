#pragma once

#include "platform/SceneObject.h"

class CardHelper;

// Leads the game on the table, against the computer or in a room: it decides who plays what, and when.
class HokmHelper : public SceneObject {
public:
    using SceneObject::SceneObject;

    virtual void PlayCard(const Ref<CardHelper> &playedCard) = 0; // the player wants to
    virtual void Stop() = 0;                                      // he leaves the table
};
