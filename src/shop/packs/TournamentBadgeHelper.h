#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Picture;
class Say;

// Tells on a thing or a table how many points of the running tournament it brings.
class TournamentBadgeHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, text)
    SCENE_REF(Picture, tournamentIconImg)

public:
    using SceneObject::SceneObject;

    void Init(TournamentBadgeType tournamentBadgeType, int score);

protected:
    void Created() override;

private:
    void Show();

    TournamentBadgeType type = TournamentBadgeType::None;
    int points = 0;
};
