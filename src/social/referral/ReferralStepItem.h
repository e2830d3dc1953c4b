#pragma once

#include "core/records/ReplyRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;

// A step of the rewards for invited friends.
class ReferralStepItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, levelDescription)
    SCENE_VALUE(int, number, 0)
    SCENE_VALUE(bool, isLast, false)
    SCENE_VALUE(bool, levelDone, false)
    SCENE_VALUE(bool, waitForClaimReward, false)
    SCENE_VALUE(bool, alreadyClaimedReward, false)
    // The reward: one picture or two, and an amount.
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, secondPicture, "")
    SCENE_VALUE(QString, amount, "")

public:
    using SceneObject::SceneObject;

    static QStringList PicturesOf(const ReferralDataItem &step); // of the reward
    void Init(int stepIndex, const ReferralDataItem &step, bool done, bool last);
    Q_INVOKABLE void OnClickClaimReward();

private:
    void ShowReward(const ReferralDataItem &step);

    QString giftId;
};
