#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class CardHelper;
struct PlayCard;

// How the players of a duel get their cards: first each discards some, then they choose from pairs.
class DuelBoard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- the offered pair: the player who chooses sees one card, of the last pair both
    SCENE_REF(SceneObject, pairPanel)
    SCENE_REF(SceneObject, firstPlaceCard)
    SCENE_REF(SceneObject, secondPlaceCard)
    SCENE_REF(Button, yesButton)
    SCENE_REF(Button, noButton)
    SCENE_VALUE(int, chosenPairs, 0)
    SCENE_VALUE(bool, isMine, false)
    SCENE_VALUE(bool, isLastPair, false)
    // --- discarded cards
    SCENE_REF(SceneObject, removeCardPanel)
    SCENE_LIST(SceneObject, removeCardPlaces)
    SCENE_VALUE(int, toRemove, 0)
    SCENE_VALUE(int, removed, 0)

public:
    using SceneObject::SceneObject;

    void Close();
    // --- discarding
    Task AskForCards();
    Task GiveAway(PlayCard given); // by either player
    // --- the pairs
    void ShowPair(const QString &chooser);
    void Want(bool first); // the open card, otherwise the other one
    Task Keep(PlayCard chosen);

private:
    void Offer(int index, const Ref<SceneObject> &place, bool open);
    void LayDown(const Ref<CardHelper> &card, const Ref<SceneObject> &place);
};
