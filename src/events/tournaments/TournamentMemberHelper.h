#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Label;
class RewardRows;
class Say;
struct GiftPanelReward;
struct PlayerLook;
struct board;

// One place of the tournament: who has it, with how many points, and what it brings.
class TournamentMemberHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(Label, playerScoreTxt)
    SCENE_REF(RewardRows, rewards)
    SCENE_REF(Say, noteReward) // in place of the rewards, where the server has a word for them
    SCENE_VALUE(int, rank, 0)  // 1 is the first

public:
    using SceneObject::SceneObject;

    void Init(const board &shown, int place);
    void InitOwn(const board &shown);
    static std::vector<GiftPanelReward> PrizesOf(const board &shown, int place);

private:
    void Show(int place, int score, const PlayerLook &look);
};
