#pragma once

#include "Achievement.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"

class Label;
class Picture;

// The badge of an achievement, with its progress and a star for each level after the first. A tap describes
// it.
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
    // Shows another player's achievement, as published in his profile.
    void LeaderBoardInit(int achivmentIndex, int achivmentLevel);
    void ShowDescription() const;

protected:
    void Created() override;

private:
    void Show(const Achievement &achievement, int level);

    Words description;
};
