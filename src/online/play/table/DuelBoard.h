#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class CardHelper;
struct PlayCard;

// How the two of a duel come to their cards: first each gives some away, then they choose from pairs.
class DuelBoard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- a pair on offer: one card lies open to him who chooses, the last two do
    SCENE_REF(SceneObject, pairPanel)
    SCENE_REF(SceneObject, firstPlaceCard)
    SCENE_REF(SceneObject, secondPlaceCard)
    SCENE_REF(Button, yesButton)
    SCENE_REF(Button, noButton)
    SCENE_VALUE(int, chosenPairs, 0)
    SCENE_VALUE(bool, isMine, false)
    SCENE_VALUE(bool, isLastPair, false)
    // --- what the player gives away
    SCENE_REF(SceneObject, removeCardPanel)
    SCENE_LIST(SceneObject, removeCardPlaces)
    SCENE_VALUE(int, toRemove, 0)
    SCENE_VALUE(int, removed, 0)

public:
    using SceneObject::SceneObject;

    void Close();
    // --- what the player gives away
    Task AskForCards();
    Task GiveAway(PlayCard given); // he, or the other one
    // --- the pairs
    void ShowPair(const QString &chooser);
    void Want(bool first); // the open card, or else the other one
    Task Keep(PlayCard chosen);

private:
    void Offer(int index, const Ref<SceneObject> &place, bool open);
    void LayDown(const Ref<CardHelper> &card, const Ref<SceneObject> &place);
};
