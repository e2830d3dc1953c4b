#pragma once

#include "hokm/rules/HokmTable.h"
#include "platform/SceneObject.h"

class CardHelper;

// Leads the game on the table, against the computer or in a room: it decides who plays what, and when.
class HokmHelper : public SceneObject {
public:
    using SceneObject::SceneObject;

    virtual void PlayCard(const Ref<CardHelper> &playedCard) = 0; // the player wants to
    virtual void Stop() = 0;                                      // he leaves the table

    virtual bool DrawsHakem() const { return false; } // the cards that decide it are coming

protected:
    // What challenges and achievements count of the player's own game.
    static void CountPlay(const PlayingCard &card, PlayKind kind);
    static void CountKot(Kot kot);
    static void CountGame(bool won, const QString &map);
    // Until the player has seen how it ended; then he is at home. The experience that it brings him isn't
    // lost if he closes the game meanwhile.
    static Task AwaitResult(int exp);
};
