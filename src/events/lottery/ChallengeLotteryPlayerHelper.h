#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Rows;
struct ChallengeParticipant;

// A player in the raffle, with the cups that his name lies in the bowl for.
class ChallengeLotteryPlayerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(Rows, honorCupsParent)
    SCENE_TEMPLATE(cup)                 // a HonorCupHelper
    SCENE_VALUE(bool, hasNoCups, false) // the player himself: he is told how to come by one

public:
    using SceneObject::SceneObject;

    void Init(const ChallengeParticipant &player, bool isLocalPlayer);

private:
    void AddCup(int id, int chances);
};
