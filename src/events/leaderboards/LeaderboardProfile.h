#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ProfileStrip;

// What a player on a leaderboard has won. It opens below his row.
class LeaderboardProfile : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(ProfileStrip, achievements)
    SCENE_REF(ProfileStrip, honorCups)
    SCENE_VALUE(bool, showsCups, false) // otherwise achievements
    SCENE_VALUE(QString, backCard, "")  // on the cards that he plays with
    SCENE_VALUE(QString, frontCard, "")

public:
    using SceneObject::SceneObject;

    void Init(const QString &boardName, const QString &data); // the player's public data
    Q_INVOKABLE void ShowProfile() const;

private:
    QString clientId;
};
