#pragma once

#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

struct ConfigItem;
class Countdown;
class DailyReward;
class Later;
class ScrollView;

// A present for every day. Who stays away for two begins again with the first.
class DailyRewardManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, dailyRewardPanel)
    SCENE_REF(ScrollView, dailyRewardScroller)
    SCENE_REF(SceneObject, dailyRewardParent) // of all days but the last
    SCENE_REF(DailyReward, lastDay)
    SCENE_REF(Countdown, timeLeft) // to take today's
    SCENE_TEMPLATE(tile)           // a DailyReward
    SCENE_VALUE(bool, open, false) // there is a way to it from home
    SCENE_VALUE(int, today, 0)     // the day that can be claimed
    SCENE_VALUE(int, count, 0)     // of days

public:
    static inline Ref<DailyRewardManager> instance;
    using SceneObject::SceneObject;

    Stored<bool> IsDailyRewardCompleted{ "daily_reward_completed", false };
    Stored<QString> ClientDailyRewardId{ "client_daily_reward_id", "" };

    void Init();
    static bool IsDailyRewardEnabled();
    bool IsDailyRewardReady() const { return !days.empty(); }
    Q_INVOKABLE void OpenDailyRewardPanel();
    Q_INVOKABLE void TakeToday();
    void TakeDay(const DailyRewardItem &day);

    DailyRewardData Progress() const;
    std::vector<DailyRewardItem> days; // while one of them can be claimed

protected:
    void Created() override { instance = this; }

private:
    void ShowWay(); // from home, once the player has his second level
    void LoadDailyRewardData();
    static std::optional<DailyRewardItem> CheckCosmeticRewards(const QString &stepId,
                                                               const std::vector<ConfigItem> &rewards);
    Task CheckToday();
    void AwaitNext(qint64 seconds); // for who leaves the game open until then
    bool CheckDailyRewardData();
    void ResetDailyRewards();
    Task ShowDailyRewardOnStart();
    void ShowDays();
    void StartDailyRewardScroll();
    void KeepProgress(const DailyRewardData &progress);
    Task KeepClaimTime(int day);

    Stored<QString> progressText{ "daily_reward_data", "{}" };
    QString currentDailyRewardId; // of the ladder that the server has set
    QDateTime serverTime;         // when the game began
    qint64 endsAt = 0;            // by Clock::Passed()
    bool hasBegun = false;        // later days don't open by themselves
    RefList<DailyReward> tiles;   // in the order of their days
};
