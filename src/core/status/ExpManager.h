#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

#include <deque>

class Clips;
class Label;

// What a level asks for and gives.
struct Experince {
    int maxValue = 0; // experience to complete it
    bool newBoarder = false;
    Sprite avatarBorder;
};

// The player's experience and his way up through the levels.
class ExpManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, filled, 0) // share of the present level, for the bars
    SCENE_VALUE(int, currentExp, 0)
    SCENE_VALUE(int, maxValue, 1)
    SCENE_OPTIONAL(Clips, levelUp) // the moment of a new level
    SCENE_OPTIONAL(Label, levelUpNumber)

public:
    static inline Ref<ExpManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    static const std::vector<Experince> &Levels(); // by level; 0 is never used
    static const Experince &LevelAt(int level);    // the last one above the table's end

    void XpManagerInit();
    // Grants run one after the other; each ends in its `onDone`, also at the last level.
    void IncreaseExp(int value, Action onDone);
    void InitUnlockMaps();
    void UnlockOfflineMaps();

protected:
    void Created() override { instance = this; }

private:
    struct Grant {
        int value;
        Action onDone;
    };
    Task RunGrants();
    Task Give(int value);
    Task CheckLevelUp();
    void Show();
    bool IsLastLevel() const;

    std::deque<Grant> grants;
    TaskHandle running;
};
