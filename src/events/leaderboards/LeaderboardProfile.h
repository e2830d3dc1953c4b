#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ProfileStrip;

// Unfolds below a row of a leaderboard: what the player there has won.
class LeaderboardProfile : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(ProfileStrip, achievements)
    SCENE_REF(ProfileStrip, honorCups)
    SCENE_VALUE(bool, showsCups, false) // else achievements
    SCENE_VALUE(QString, backCard, "")  // what he plays with
    SCENE_VALUE(QString, frontCard, "")

public:
    using SceneObject::SceneObject;

    void Init(const QString &boardName, const QString &data); // what the player shows of himself
    Q_INVOKABLE void ShowProfile() const;

private:
    QString clientId;
};
