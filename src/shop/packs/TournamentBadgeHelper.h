#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

#include <functional>

class Caption;
class Picture;

// Shows how many points an item or a table earns in the running tournament.
class TournamentBadgeHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, text)
    SCENE_REF(Picture, tournamentIconImg)

public:
    using SceneObject::SceneObject;
    static inline std::function<Sprite()> Icon = [] { return Sprite(); }; // set by the tournament

    void Init(TournamentBadgeType tournamentBadgeType, int score);

protected:
    void Created() override;

private:
    void Show();

    TournamentBadgeType type = TournamentBadgeType::None;
    int points = 0;
};
