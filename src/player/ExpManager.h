#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Record.h"

class Clips;
class Label;
class Picture;

// What a level asks for and gives: a row of assets/config/levels.json, which begins with level 1.
struct Experince {
    int maxValue = 0;         // experience to complete it
    int prestigePrice = 0;    // coins for its prestige step
    bool prestigeLvl = false; // it has one
    bool lastLvl = false;     // the way ends here
    bool newBoarder = false;  // reaching it brings a new border
    QString giftCode;         // of the gift for reaching it
    QString border;           // the picture around the avatar
    int levels = 1;           // for which it stands: the first brings the border, the last may be the end
    int growth = 0;           // of `maxValue`, from one of them to the next

    void Fields(FieldList &list);
};

// The player's experience and his way up through the levels.
class ExpManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, filled, 0)  // share of the present level, for the bars
    SCENE_OPTIONAL(Clips, levelUp) // the moment of a new level
    SCENE_OPTIONAL(Label, levelUpNumber)
    SCENE_OPTIONAL(Picture, levelUpBorder)
    SCENE_VALUE(int, prestigePrice, 0) // of this level's prestige step, while it can be bought
    SCENE_VALUE(int, prestigeExp, 10)  // that it brings
    SCENE_OPTIONAL(SceneObject, uIPrestige)

public:
    static inline Ref<ExpManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    int currentExp = 0;
    int maxValue = 1; // of the present level

    static const std::vector<Experince> &Levels(); // by level; 0 is never used
    static const Experince &LevelAt(int level);    // the last one above the table's end

    void XpManagerInit();
    // Grants run one after the other; each ends in its `onDone`, also at the last level. What a game that is
    // closed had still to give comes with the next start.
    void IncreaseExp(int value, Action onDone);
    // A game's experience is the player's with its result, and is seen to come when that has been closed.
    void Owe(int value);
    void GiveOwed(Action onDone);
    bool IsGiving() const { return !grants.empty(); } // or is about to, with other rewards of a game
    Q_INVOKABLE void PrestigeSubmit();                // more experience for coins, once a level

    // The codes of the gifts for new levels that are still to be opened.
    static QStringList OwedGifts();
    static void TakeOwedGift(); // the first has been

signals:
    void LevelReached(int level); // for all that opens with a level
    void LevelSeen();             // its moment is over

protected:
    void Created() override { instance = this; }

private:
    struct Grant {
        int value = 0;
        int step = 0; // the next of those in which it is given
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
