#pragma once

#include "Achievement.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"

class Label;
class Picture;

// The badge of one achievement: how far it is, and a star for each level after the first. A tap tells what it
// is for.
class UIAchievement : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, achievementImg)
    SCENE_REF(Label, achievementTxt)
    SCENE_LIST(SceneObject, starts)

public:
    using Button::Button;

    AchievementType type = AchievementType::None;

    void Init(const Achievement &achievement, int winCount);
    // Of another player, as he has published it.
    void LeaderBoardInit(int achivmentIndex, int achivmentLevel);
    void ShowDescription() const;

protected:
    void Created() override;

private:
    void Show(const Achievement &achievement, int level);

    Words description;
};
