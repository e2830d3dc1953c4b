#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Caption;
class Label;
class RewardRows;
struct GiftPanelReward;
struct PlayerLook;
struct board;

// A place in the tournament: its player, points and rewards.
class TournamentMemberHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(Label, playerScoreTxt)
    SCENE_REF(RewardRows, rewards)
    SCENE_REF(Caption, noteReward) // replaces the rewards if the server has sent a text
    SCENE_VALUE(int, rank, 0)      // from 1

public:
    using SceneObject::SceneObject;

    void Init(const board &shown, int place);
    void InitOwn(const board &shown);
    static std::vector<GiftPanelReward> PrizesOf(const board &shown, int place);

private:
    void Show(int place, int score, const PlayerLook &look);
};
