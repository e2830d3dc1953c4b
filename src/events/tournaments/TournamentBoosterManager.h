#pragma once

#include "core/records/ReplyRecords.h"
#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class TournamentBoosterUIHelper;

// Boosters multiply the points of a tournament for some hours. The server keeps the player's.
class TournamentBoosterManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TournamentBoosterUIHelper, tournamentBoosterUIHelper)

public:
    static inline Ref<TournamentBoosterManager> instance;
    using SceneObject::SceneObject;

    std::vector<TournamentBoosterInfo> tournamentBoosterInfos; // all that there are
    std::optional<TournamentBoosterResponse> response;         // none until the server has told

    void Init();
    void CheckTournamentBoosterState();
    bool IsAsking() const { return checking || isActivating; } // whether the player has one
    // One that was bought or given. It is asked for until the server has heard of it.
    void BuyBooster(float duration, float multiplier);
    static float GetBoosterMultiplier(); // 0 without one
    int SecondsLeft() const;

    const TournamentBoosterInfo *GetPackageBySku(const QString &sku) const;
    bool HavePackageSku(const QString &sku) const { return GetPackageBySku(sku) != nullptr; }
    // "24_1.5": hours, and how many times points count. Throws when it is no such text.
    static std::pair<float, float> Read(const QString &booster);

protected:
    void Created() override { instance = this; }

private:
    void GetBoosterPacksData();
    void GetBoosterPacksConfig();
    void GetUsdPrices();
    Task Check();
    Task Activate(bool isNew);
    void Offer();
    void CountDownBoosterDuration();
    void ScheduleBoosterFinishSoonPopup();
    void Expire();
    void ShowOnAvatar();

    Stored<QString> waiting{ "tournament_booster", {} }; // the server hasn't heard of it yet
    qint64 endsAt = 0;                                   // by Clock::Passed()
    bool isActivating = false;
    TaskHandle checking;
};
