#pragma once

#include "hokm/rules/HokmTable.h"
#include "platform/ui/Clips.h"

class Caption;
class Label;
class Picture;
class WinCard;

// The animation at the end of a hand: who has won it, the tricks, and the points, which fly to the score.
class HandEnd : public Clips {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, words)
    SCENE_OPTIONAL(Label, tricks)       // of both teams
    SCENE_LIST(Picture, winners)        // their avatars
    SCENE_REF(SceneObject, tricksPlace) // where the won tricks are collected
    SCENE_REF(WinCard, points)
    SCENE_REF(Label, pointsText)
    SCENE_VALUE(bool, ours, true)

public:
    using Clips::Clips;

    void Show(const HandScore &score);
    void SendPoints(QVector2D scenePlace);
    void Close();

private:
    void ShowWinners(const QString &team);
};
