#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

struct OfflineRoomMetaData;
struct OfflineRoomRoundData;

// The way to the cities, and back to a game that was left.
class OfflineUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, rejoinPanel)
    SCENE_REF(SceneObject, leaveWarningTitle)
    SCENE_REF(SceneObject, leaveWarningTitleCanRejoin)
    SCENE_VALUE(bool, amongPeople, false) // then somebody else has to play on

public:
    static inline Ref<OfflineUIHelper> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void CheckRejoin(); // opens the cities, and offers the saved game if there is one
    void GoToCity(int index);
    Q_INVOKABLE void RejoinToOldRoom(bool rejoin);
    // Whether leaving now keeps the game.
    void SetLeaveWarningTitle(bool isOffline);
    Q_INVOKABLE void OnClickHomeBtn(SceneObject *popup);

protected:
    void Created() override { Instance = this; }

private:
    void LongRejoin();
};
