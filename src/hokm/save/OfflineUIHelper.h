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

public:
    static inline Ref<OfflineUIHelper> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void CheckRejoin(); // opens the cities, and offers the saved game if there is one
    Q_INVOKABLE void RejoinToOldRoom(bool rejoin);

protected:
    void Created() override { Instance = this; }

private:
    void Rejoin();
};
