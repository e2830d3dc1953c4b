#pragma once

#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

struct ConfigItem;
class Countdown;
class DailyReward;
class LazyScreen;
class ScrollView;

// A gift for each day. If two days pass without a claim, the player starts again with the first one.
class DailyRewardManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, dailyRewardPanel)
    SCENE_REF(ScrollView, dailyRewardScroller)
    SCENE_REF(SceneObject, dailyRewardParent) // for all days except the last
    SCENE_REF(DailyReward, lastDay)
    SCENE_REF(Countdown, timeLeft) // to claim today's gift
    SCENE_TEMPLATE(tile)           // a DailyReward
    SCENE_VALUE(bool, open, false) // has a button in the main menu
    SCENE_VALUE(int, today, 0)     // the day that can be claimed
    SCENE_VALUE(int, count, 0)     // the number of days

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
    std::vector<DailyRewardItem> days; // empty if none can be claimed

protected:
    void Created() override { instance = this; }

private:
    void ShowWay(); // shows the button in the main menu, from level 2
    void LoadDailyRewardData();
    static std::optional<DailyRewardItem> CheckCosmeticRewards(const QString &stepId,
                                                               const std::vector<ConfigItem> &rewards);
    Task CheckToday();
    void AwaitNext(qint64 seconds); // for players who leave the game open
    bool CheckDailyRewardData();
    void ResetDailyRewards();
    Task ShowDailyRewardOnStart();
    void ShowDays();
    void StartDailyRewardScroll();
    void KeepProgress(const DailyRewardData &progress);
    Task KeepClaimTime(int day);

    Stored<QString> progressText{ "daily_reward_data", "{}" };
    QString currentDailyRewardId; // of the rewards that the server offers now
    qint64 endsAt = 0;            // by Clock::Monotonic()
    bool hasBegun = false;        // whether the page has already been offered at the start
    RefList<DailyReward> tiles;   // in the order of their days
};
