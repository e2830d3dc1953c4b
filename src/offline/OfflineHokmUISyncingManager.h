#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "table/StepQueue.h"

struct OfflinePlayCardData;
struct OfflineRoomRoundData;

// Puts a saved hand back on the table, step by step, and then hands the game back to the player.
class OfflineHokmUISyncingManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, syncingWaitBackground) // keeps the player's hands off the table meanwhile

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
