#pragma once

#include "core/records/ReplyRecords.h"
#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class TournamentBoosterUIHelper;

// Boosters multiply tournament points for some hours. The server stores the player's active booster.
class TournamentBoosterManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TournamentBoosterUIHelper, tournamentBoosterUIHelper)

public:
    static inline Ref<TournamentBoosterManager> instance;
    using SceneObject::SceneObject;

    std::vector<TournamentBoosterInfo> tournamentBoosterInfos; // including disabled ones
    std::optional<TournamentBoosterResponse> response;         // empty until the server has responded

    void Init();
    void CheckTournamentBoosterState();
    bool IsAsking() const { return checking || isActivating; } // whether a request is running
    // Activates a booster that was bought or given. It is stored until the server has received it.
    void BuyBooster(float duration, float multiplier);
    static float GetBoosterMultiplier(); // 0 if none is active
    int SecondsLeft() const;

    const TournamentBoosterInfo *GetPackageBySku(const QString &sku) const;
    bool HavePackageSku(const QString &sku) const { return GetPackageBySku(sku) != nullptr; }
    // "24_1.5": the hours and the multiplier. Throws if the text is invalid.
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

    Stored<QString> waiting{ "tournament_booster", {} }; // not received by the server yet
    qint64 endsAt = 0;                                   // by Clock::Monotonic()
    bool isActivating = false;
    TaskHandle checking;
};
