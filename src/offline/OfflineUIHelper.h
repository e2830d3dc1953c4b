#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

struct OfflineRoomMetaData;
struct OfflineRoomRoundData;

// Opens the cities, and returns to a saved game.
class OfflineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, rejoinPanel)
    SCENE_REF(SceneObject, leaveWarningTitle)
    SCENE_REF(SceneObject, leaveWarningTitleCanRejoin)
    SCENE_VALUE(bool, amongPeople, false) // in an online game, which continues without him

public:
    static inline Ref<OfflineUIHelper> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void CheckRejoin(); // opens the cities, and offers a saved game if there is one
    void GoToCity(int index);
    Q_INVOKABLE void RejoinToOldRoom(bool rejoin);
    // Updates the warning about leaving, which says whether the game is kept.
    void SetLeaveWarningTitle(bool isOffline);
    Q_INVOKABLE void OnClickHomeBtn(SceneObject *popup);

protected:
    void Created() override { Instance = this; }

private:
    void LongRejoin();
};
