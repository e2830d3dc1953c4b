#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Record.h"

class Clips;
class Label;
class Picture;

// What a level needs and gives: a row of assets/config/levels.json, which starts at level 1.
struct Experince {
    int maxValue = 0;         // experience to complete it
    int prestigePrice = 0;    // coins for its prestige step
    bool prestigeLvl = false; // has a prestige step
    bool lastLvl = false;     // no level follows
    bool newBoarder = false;  // reaching it brings a new border
    QString giftCode;         // the gift for reaching it
    QString border;           // the picture around the avatar
    // The row describes this many levels: only the first has a new border, and only the last can be the end.
    int levels = 1;
    int growth = 0; // of `maxValue`, from each of them to the next

    void Fields(FieldList &list);
};

// The player's experience and level.
class ExpManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, filled, 0)  // share of the current level, for the bars
    SCENE_OPTIONAL(Clips, levelUp) // shown at each new level
    SCENE_OPTIONAL(Label, levelUpNumber)
    SCENE_OPTIONAL(Picture, levelUpBorder)
    SCENE_VALUE(int, prestigePrice, 0) // of this level's prestige step; 0 if it can't be bought
    SCENE_VALUE(int, prestigeExp, 10)  // that the step gives
    SCENE_OPTIONAL(SceneObject, uIPrestige)

public:
    static inline Ref<ExpManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    int currentExp = 0;
    int maxValue = 1; // of the current level

    static const std::vector<Experince> &Levels(); // by level; 0 is never used
    static const Experince &LevelAt(int level);    // the last level if there is none

    void XpManagerInit();
    // Grants run one after another, and always call `onDone`, even at the last level. What is left when the
    // game is closed is given at the next start.
    void IncreaseExp(int value, Action onDone);
    // Stores a game's experience with its result. GiveOwed gives it once the result has been closed.
    void Owe(int value);
    void GiveOwed(Action onDone);
    bool IsGiving() const { return !grants.empty(); } // or will, once a result is closed
    Q_INVOKABLE void PrestigeSubmit();                // buys experience with coins, once per level

    // The codes of gifts for new levels that haven't been opened yet.
    static QStringList OwedGifts();
    static void TakeOwedGift(); // removes the first

signals:
    void LevelReached(int level); // for everything that a level unlocks
    void LevelSeen();             // its animation is over

protected:
    void Created() override { instance = this; }

private:
    struct Grant {
        int value = 0;
        int step = 0; // the next of the steps in which it is given
        Action onDone;
        bool waits = false;

        void Fields(auto &list) { list("value", value)("step", step); }
    };
    void KeepGrants();
    Task RunGrants();
    Task Give();
    Task CheckLevelUp();
    void Reach(int level);
    void Show();
    bool IsLastLevel() const;

    std::vector<Grant> grants;
    TaskHandle running;
};
