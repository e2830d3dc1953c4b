#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

struct OfflinePlayCardData;
struct OfflineRoomRoundData;

// Restores a saved hand step by step, then lets the player continue.
class OfflineHokmUISyncingManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, syncingWaitBackground) // blocks touches meanwhile

public:
    static inline Ref<OfflineHokmUISyncingManager> Instance;
    using SceneObject::SceneObject;

    void EnqueueReJoin(const OfflineRoomRoundData &round);
    void EnqueueHokmHand(const OfflineRoomRoundData &round);
    void EnqueueCard(const OfflinePlayCardData &play);
    void EnqueueHandBack();
    void ClearPipeline();
    bool IsSynced() const { return queue.IsSynced(); }

protected:
    void Created() override { Instance = this; }
    void Update(float seconds) override;

private:
    StepQueue queue;
};
