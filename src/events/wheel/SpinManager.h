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
    int giftAmount = 0; // or an item's id
    int chance = 0;     // percent

    GiftRewardType Reward() const;
    void Fields(auto &list) { list("type", giftType)("amount", giftAmount); }
};

// When the wheel may be turned, and what lies on it.
class SpinManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, open, false) // a turn is waiting, and there is a way to it from home

public:
    static inline Ref<SpinManager> instance;
    using SceneObject::SceneObject;

    std::vector<SpinGifInfo> giftInfo, goldenGiftInfo;
    Stored<QDateTime> LastSpinTime{ "last_spin_time", {} };
    Stored<QDateTime> ServerTime{ "spin_server_time", {} };
    // Not turned yet.
    Stored<int> GoldenSpins{ "golden_spins", 0 };   // paid for or given
    Stored<int> WatchedSpins{ "watched_spins", 0 }; // earned with a film, or won
    // What a wheel stops at that hasn't stopped yet: the same when the game was ended meanwhile.
    Stored<QString> NormalGift{ "spin_gift", {} }, GoldenGift{ "golden_spin_gift", {} };

    void CheckSpin();
    bool HasFreeSpin() const { return isFree; }
    void SetLastSpinTime(); // today's turn is over
    void GiveFreeSpin();    // another one
    void ShowWay();         // to the wheel, while there is something to turn it for

protected:
    void Created() override { instance = this; }

private:
    bool IsUsedUp() const;
    qint64 SinceLast() const;       // seconds
    void AwaitNext(qint64 seconds); // for who leaves the game open until then
    Task CheckSpinTime();           // asks the server whether today's turn is there
    Task TellServer();
    void Upload();
    static std::vector<SpinGifInfo> LoadSpinData(QStringView record);
    Task KeepSpinTime();

    // The server hasn't heard of the last turn yet.
    Stored<int> isUntold{ "spin_untold", 0, StoredWhere::DeviceOnly };
    bool isFree = false;
    TaskHandle checking;
};
