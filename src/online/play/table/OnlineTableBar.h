#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// What an online table shows beside its cards: its room, the way to a quick word, and how long the open hands
// are still to be seen.
class OnlineTableBar : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, roomId)
    SCENE_REF(SceneObject, cardsUp)
    SCENE_REF(Label, cardsUpTimer)
    SCENE_REF(SceneObject, emojiBtn)
    SCENE_VALUE(bool, needsVip, false) // to use it

public:
    using SceneObject::SceneObject;

    void ShowCardsUp(int secondsLeft); // 0 hides it
};
