#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

#include <functional>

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
    static inline std::function<Sprite()> Icon = [] { return Sprite(); }; // the tournament fills it

    void Init(TournamentBadgeType tournamentBadgeType, int score);

protected:
    void Created() override;

private:
    void Show();

    TournamentBadgeType type = TournamentBadgeType::None;
    int points = 0;
};
