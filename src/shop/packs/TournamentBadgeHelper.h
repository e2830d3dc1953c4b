#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Say;

// Tells on a thing or a table how many points of the running tournament it brings.
class TournamentBadgeHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, text)

public:
    using SceneObject::SceneObject;

    void Init(TournamentBadgeType tournamentBadgeType, int score);
};
