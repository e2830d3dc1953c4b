#pragma once

#include "core/records/ReplyRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class FetchedList;
class Later;

// Rewards for friends whom the player has brought. His invitation carries his id; when the friend reaches
// level 3, the friend's game tells the server, and the player has climbed a step of the ladder, whose present
// he takes.
class ReferralManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_REF(FetchedList, grid) // its steps, once it is built
    SCENE_REF(Button, refreshButton)
    SCENE_VALUE(bool, isShown, false) // at home: there are steps
    SCENE_VALUE(bool, isLocked, true) // until level 3
    SCENE_VALUE(int, ready, 0)        // presents to take
    // The finest of what there is to win, for the button at home.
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
    int GetLevelIndex() const; // of the step that he is at; their number when he has done all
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
