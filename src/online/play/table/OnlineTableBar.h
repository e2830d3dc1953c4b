#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// The parts of an online table besides its cards: the room's id, the button for phrases and reactions, and
// the countdown while the open hands are shown.
class OnlineTableBar : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, roomId)
    SCENE_REF(SceneObject, cardsUp)
    SCENE_REF(Label, cardsUpTimer)
    SCENE_REF(SceneObject, emojiBtn)
    SCENE_VALUE(bool, needsVip, false) // for phrases and reactions

public:
    using SceneObject::SceneObject;

    void ShowCardsUp(int secondsLeft); // 0 hides it
};
