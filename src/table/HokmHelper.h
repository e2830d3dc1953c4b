#pragma once

#include "hokm/rules/HokmTable.h"
#include "platform/SceneObject.h"

class CardHelper;

// Controls the game on the table, offline or online: it decides who plays what, and when.
class HokmHelper : public SceneObject {
public:
    using SceneObject::SceneObject;

    virtual void PlayCard(const Ref<CardHelper> &playedCard) = 0; // called when the player chooses a card
    virtual void Stop() = 0;                                      // called when he leaves the table

    virtual bool DrawsHakem() const { return false; } // whether the hakem is being drawn

protected:
    // Count the player's games for challenges and achievements.
    static void CountPlay(const PlayingCard &card, PlayKind kind);
    static void CountKot(Kot kot);
    static void CountGame(bool won, const QString &map);
    // Waits until the player has closed the result, then opens the main menu. His experience is stored
    // before, in case he closes the game meanwhile.
    static Task AwaitResult(int exp);
};
