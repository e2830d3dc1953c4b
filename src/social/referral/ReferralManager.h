#pragma once

#include "core/records/ReplyRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class FetchedList;
class LazyScreen;

// Rewards for invited friends. An invitation contains the player's id. When the friend reaches level 3, his
// game reports it to the server, and the player can claim the reward of the next step.
class ReferralManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(FetchedList, grid) // the steps; set when the page is created
    SCENE_REF(Button, refreshButton)
    SCENE_VALUE(bool, isShown, false) // in the main menu, if there are steps
    SCENE_VALUE(bool, isLocked, true) // until level 3
    SCENE_VALUE(int, ready, 0)        // rewards to claim
    // The best rewards, for the button in the main menu.
    SCENE_VALUE(QString, firstAvatarReward, "")
    SCENE_VALUE(QString, secondAvatarReward, "")
    SCENE_VALUE(QString, legendaryBorderReward, "")

public:
    static inline Ref<ReferralManager> Instance;
    using SceneObject::SceneObject;
    static constexpr int refreshCoolDownTime = 5;

    Nullable<ReferralData> referralData;

    void Init();
    Q_INVOKABLE void Open();
    Q_INVOKABLE void OnClickRefresh();
    Q_INVOKABLE void SendLink();
    void CheckCanCreateReferralGift();
    void ShowSteps();
    void TakeGift(const QString &giftId);
    int GetLevelIndex() const; // the index of the current step; the number of steps if all are done
    int GetReferralStepsCount() const
    {
        return referralData ? int(referralData->ReferralDataItems.size()) : 0;
    }

protected:
    void Created() override { Instance = this; }

private:
    Task Fetch();
    void ShowRewards();
    Task Refresh();
    Task CreateReferralGift(QString referralId);
    Task ClaimGift(QString giftId);

    bool isCreateReferralRequestRunning = false;
};
