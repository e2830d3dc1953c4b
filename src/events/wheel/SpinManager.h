#pragma once

#include "core/records/GiftType.h"
#include "core/records/ModelTypes.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"
#include "platform/records/Record.h"

struct SpinGifInfo {
    GiftType giftType = GiftType::None;
    int giftAmount = 0; // or the item's id
    int chance = 0;     // percent

    GiftRewardType Reward() const;
    void Fields(auto &list) { list("type", giftType)("amount", giftAmount); }
};

// Decides when the player can spin the wheel, and loads its gifts.
class SpinManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, open, false) // there is a spin left, and a button in the main menu

public:
    static inline Ref<SpinManager> instance;
    using SceneObject::SceneObject;

    std::vector<SpinGifInfo> giftInfo, goldenGiftInfo;
    Stored<QDateTime> LastSpinTime{ "last_spin_time", {} };
    Stored<QDateTime> ServerTime{ "spin_server_time", {} };
    // Spins that the player has left.
    Stored<int> GoldenSpins{ "golden_spins", 0 };   // bought or given
    Stored<int> WatchedSpins{ "watched_spins", 0 }; // for a video, or won
    // The gift of a spin that has started, so that closing the game can't change it.
    Stored<QString> NormalGift{ "spin_gift", {} }, GoldenGift{ "golden_spin_gift", {} };

    void CheckSpin();
    bool HasFreeSpin() const { return isFree; }
    void SetLastSpinTime(); // uses up today's spin
    void GiveFreeSpin();    // adds another one
    void ShowWay();         // shows the button in the main menu if there is a spin left

protected:
    void Created() override { instance = this; }

private:
    bool IsUsedUp() const;
    qint64 SinceLast() const;       // seconds
    void AwaitNext(qint64 seconds); // for players who leave the game open
    Task CheckSpinTime();           // asks the server for today's spin
    Task TellServer();
    void Upload();
    static std::vector<SpinGifInfo> LoadSpinData(QStringView record);
    Task KeepSpinTime();

    // Whether the server doesn't know of the last spin yet.
    Stored<int> isUntold{ "spin_untold", 0, StoredWhere::DeviceOnly };
    bool isFree = false;
    TaskHandle checking;
};
