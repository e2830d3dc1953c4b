#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Rows;
struct ChallengeParticipant;

// A participant of the raffle, with the cups that he can win.
class ChallengeLotteryPlayerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(Rows, honorCupsParent)
    SCENE_TEMPLATE(cup)                 // a HonorCupHelper
    SCENE_VALUE(bool, hasNoCups, false) // of the player himself: explains how to get a chance

public:
    using SceneObject::SceneObject;

    void Init(const ChallengeParticipant &player, bool isLocalPlayer);

private:
    void AddCup(int id, int chances);
};
