#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class Caption;
class Label;
struct PlayerLook;

// A place on a leaderboard: its player, score and reward.
class UILeaderBoardItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(Label, playerScoreLbl)
    SCENE_OPTIONAL(Caption, rewardLbl)
    SCENE_VALUE(int, rank, 0)                // from 1
    SCENE_VALUE(QString, icon, "tokens/cup") // what the board counts
    SCENE_VALUE(QString, reward, "")         // empty if there is none
    SCENE_VALUE(QString, rewardIcon, "tokens/coin")

public:
    using SceneObject::SceneObject;

    struct Place {
        QString boardName;
        int rank = 0; // from 0
        int score = 0;
        int coin = 0;
        int ticket = 0;
    };
    void Initial(const Place &place, const PlayerLook &look);
    Q_INVOKABLE void GetProfile() const;           // opens or closes it
    static PlayerLook LookOf(const QString &data); // from a player's public data
};
