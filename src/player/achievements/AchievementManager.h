#pragma once

#include "Achievement.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Clips;
class Picture;
class UIAchievement;
struct Words;

// Calculates the player's achievements from what he has done, and shows when one reaches a new level.
class AchievementManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Clips, achivementPanel)
    SCENE_REF(Picture, achivementImg)

public:
    static inline Ref<AchievementManager> instance;
    using SceneObject::SceneObject;

    // Counters that belong to other features.
    static inline std::map<AchievementType, Stored<int> *> Counters;

    std::vector<Achievement> achievements;
    RefList<UIAchievement> mapAchievements; // the badges to fill

    void Init(bool checkNewAchievement, bool canSetName);
    // These count one more, and show a new level.
    void CheckAchievement(AchievementType achievement, bool canSetName);
    void CheckMapAchievement(const QString &achievement, bool decreaseFromLoses);
    int GetWinCount(AchievementType type) const;
    // Describes the achievement for wins on a map, if there is one.
    void DescribeMap(const QString &map, const Words &name);
    bool AddMapBadge(const QString &map, const Ref<UIAchievement> &badge); // false if it has no achievement
    // Those reached, and all that aren't won on a map.
    std::vector<Achievement> ForProfile() const;

protected:
    void Created() override;

private:
    Achievement *OfMap(const QString &map);
    static void MigrateOldData();
    void ShowAchivementPanel(const Achievement &achievement);
    void SaveAchievements() const;
};
