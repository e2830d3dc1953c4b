#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ClanShopItem;
class Countdown;
class LazyScreen;

// Donations of the members, for the clan's next level or one of its stones, whichever is chosen. A full stone
// can be used, and then works for all members for a while.
class ClanShop : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(ClanShopItem, shopItems) // set by the clan's page, in the order of DonateGoal
    SCENE_REF(LazyScreen, donatePanel)
    SCENE_REF(LazyScreen, donateAnimationPanel) // thanks for a donation
    // --- the current goal
    SCENE_VALUE(int, donateGoal, 0)
    SCENE_VALUE(int, collected, 0)
    SCENE_VALUE(int, needed, 0)
    SCENE_VALUE(bool, boosted, false) // donations count twice
    // --- the donation that the player is about to make
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, donateBaseIncress, 100)

public:
    static inline Ref<ClanShop> instance;
    static constexpr int minDonateCap = 100; // the suggested amount
    using SceneObject::SceneObject;

    static bool IsUsed(DonateGoal stone); // whether the player's clan has this stone active
    static int MaxDonate(const Stone &stone, const Clan &clan);
    static int GetStoneCountLimit(int clanLevel);
    static const std::vector<ClanLevels> &Levels();

    void ShowItems();         // also requests the next level if enough is collected
    void InitClanShopItems(); // also offers to use the special stone or to change the goal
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
    int Missing() const; // for the current goal
    bool CheckForDonateGoal() const;
    void SetDonateGoal(DonateGoal stone);
    Task UseStone(DonateGoal stone);
    Task Give(int amount);
    void HasGiven(DonateGoal goal, int paid, int credited);
    bool CheckForSpecialStone() const;
    void CheckDefaultGoalDonate();
    void ClanLevelUp();
    Task DonatedPanel();

    TaskHandle thanking;
};

// A stone on the clan's page.
class ClanShopItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Countdown, usedTimerText) // until it ends
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, maxDonate, 0)
    SCENE_VALUE(int, levelNeeded, 0)  // 0 if the clan has reached it
    SCENE_VALUE(bool, limited, false) // used as often as the clan's level allows

public:
    enum State { CanChoose, Chosen, CanUse, Used };
    Q_ENUM(State)
    SCENE_VALUE(State, state, CanChoose)

    using SceneObject::SceneObject;

    DonateGoal donateType = DonateGoal::Level;

    void Init(const Stone &stone, const Clan &clan);
    Q_INVOKABLE void Press(); // chooses or uses the stone

protected:
    void Created() override;
};
