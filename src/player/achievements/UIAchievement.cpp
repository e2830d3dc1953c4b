#include "UIAchievement.h"

#include "AchievementManager.h"
#include "look/Label.h"
#include "platform/ui/Picture.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void UIAchievement::Created()
{
    AddClick([this] { ShowDescription(); });
}

void UIAchievement::Show(const Achievement &achievement, int level)
{
    achievementImg->SetSource(achievement.sprite);
    description = { achievement.descrptionEn, achievement.descrptionFa };
    for (int i = 0; i < int(starts.size()); ++i)
        starts[i]->SetActive(i < level - 1);
}

// Shows the progress from the current level to the next.
void UIAchievement::Init(const Achievement &achievement, int winCount)
{
    const auto &needed = achievement.achievementCondition;
    const int level = achievement.level;
    type = achievement.type;
    Show(achievement, level);
    achievementImg->setOpacity(level > 0 ? 1 : 0.45);
    const bool complete = level >= int(needed.size());
    achievementTxt->SetActive(!complete);
    if (complete)
        return;
    const int from = level > 0 ? needed.at(level - 1) : 0;
    achievementTxt->SetText(u"%1/%2"_s.arg(winCount - from).arg(needed.at(level) - from));
}

void UIAchievement::LeaderBoardInit(int achivmentIndex, int achivmentLevel)
{
    const auto &all = AchievementManager::instance->achievements;
    if (achivmentIndex < 0 || achivmentIndex >= int(all.size()))
        return SetActive(false);
    Show(all[achivmentIndex], achivmentLevel);
    achievementImg->setOpacity(1);
    achievementTxt->SetActive(false);
    SetActive(true);
}

void UIAchievement::ShowDescription() const
{
    Panels::instance->ShowNotice(description);
}

#include "moc_UIAchievement.cpp"
