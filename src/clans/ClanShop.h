#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ClanShopItem;
class Countdown;
class Later;

// What the members of the player's clan give for: its next level and its stones. What they give goes to the
// one that is chosen. A full stone can be used, and then works for a while for all of them.
class ClanShop : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(ClanShopItem, shopItems) // set by the clan's page, in the order of DonateGoal
    SCENE_REF(Later, donatePanel)
    SCENE_REF(Later, donateAnimationPanel) // thanks the player
    // --- what is given for now
    SCENE_VALUE(int, donateGoal, 0)
    SCENE_VALUE(int, collected, 0)
    SCENE_VALUE(int, needed, 0)
    SCENE_VALUE(bool, boosted, false) // everything counts twice
    // --- what the player is about to give
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, donateBaseIncress, 100)

public:
    static inline Ref<ClanShop> instance;
    static constexpr int minDonateCap = 100; // what is offered first
    using SceneObject::SceneObject;

    static bool IsUsed(DonateGoal stone); // it works now, for the player's clan
    static int MaxDonate(const Stone &stone, const Clan &clan);
    static int GetStoneCountLimit(int clanLevel);
    static const std::vector<ClanLevels> &Levels();

    void ShowItems();         // the clan rises when it has enough for it
    void InitClanShopItems(); // and asks what is to be done with those that are full
    void Choose(DonateGoal stone);
    void Use(DonateGoal stone);

    Q_INVOKABLE void DonatePanel();
    Q_INVOKABLE void SetDoanteX(int step) { donateBaseIncress = step; }
    Q_INVOKABLE void IncressDonate();
    Q_INVOKABLE void DecressDonate();
    Q_INVOKABLE void DonateClan();

protected:
    void Created() override { instance = this; }

private:
    void SetGoalDonateUI();
    int Missing() const; // until the goal is reached
    bool CheckForDonateGoal() const;
    void SetDonateGoal(DonateGoal stone);
    Task UseStone(DonateGoal stone);
    void Give(int amount);
    void HasGiven(DonateGoal goal, int paid, int credited);
    bool CheckForSpecialStone() const;
    void CheckDefaultGoalDonate();
    void ClanLevelUp();
    Task DonatedPanel();

    TaskHandle thanking;
};

// One of them on the clan's page.
class ClanShopItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Countdown, usedTimerText) // while it works
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, maxDonate, 0)
    SCENE_VALUE(int, levelNeeded, 0)  // 0 when the clan has it
    SCENE_VALUE(bool, limited, false) // it was used as often as the clan's level allows

public:
    enum State { CanChoose, Chosen, CanUse, Used };
    Q_ENUM(State)
    SCENE_VALUE(State, state, CanChoose)

    using SceneObject::SceneObject;

    DonateGoal donateType = DonateGoal::Level;

    void Init(const Stone &stone, const Clan &clan);
    Q_INVOKABLE void Press(); // chooses or uses it

protected:
    void Created() override;
};
