#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// One war in a member's report, as it went for him.
class DuelHistory : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, player1Name, "")
    SCENE_VALUE(QString, player2Name, "")
    SCENE_VALUE(int, player1Score, 0)
    SCENE_VALUE(int, player2Score, 0)
    SCENE_VALUE(int, player1ClanFlag, 0)
    SCENE_VALUE(int, player2ClanFlag, 0)
    SCENE_VALUE(int, player1ClanBorder, 0)
    SCENE_VALUE(int, player2ClanBorder, 0)
    SCENE_VALUE(bool, mercy, false)
    SCENE_VALUE(bool, booster, false)

public:
    enum Outcome { Tie, Won, Lost };
    Q_ENUM(Outcome)
    SCENE_VALUE(Outcome, outcome, Tie)

    using SceneObject::SceneObject;

    void Init(const WarsPlayer &war, const QString &result);
};
