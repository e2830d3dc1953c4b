#pragma once

#include "Achievement.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Clips;
class Picture;
class UIAchievement;
struct Words;

// Tells from what the player has done how far each of his achievements is, and shows him when one rises.
class AchievementManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, achivementPanel)
    SCENE_REF(Picture, achivementImg)

public:
    static inline Ref<AchievementManager> instance;
    using SceneObject::SceneObject;

    // Of what features count themselves.
    static inline std::map<AchievementType, Stored<int> *> Counters;

    std::vector<Achievement> achievements;
    RefList<UIAchievement> mapAchievements; // the badges to fill

    void Init(bool checkNewAchievement, bool canSetName);
    // Both count once more, and show what that brings.
    void CheckAchievement(AchievementType achievement, bool canSetName);
    void CheckMapAchievement(const QString &achievement, bool decreaseFromLoses);
    int GetWinCount(AchievementType type) const;
    // Wins on a map count for the achievement of its name, if there is one.
    void DescribeMap(const QString &map, const Words &name);
    bool AddMapBadge(const QString &map, const Ref<UIAchievement> &badge); // false when it has none
    // What he has reached, and what isn't won in a city: those show it on their cards.
    std::vector<Achievement> ForProfile() const;

protected:
    void Created() override;

private:
    Achievement *OfMap(const QString &map);
    static void MigrateOldData();
    void ShowAchivementPanel(const Achievement &achievement);
    void SaveAchievements() const;
};
