#pragma once

#include "core/store/Stored.h"
#include "mediation/AdRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class NativeBanner;

// How the server wants one network to be used.
struct MediationConfig {
    AdProviderType providerType = AdProviderType::Disabled;
    int priority = 0;
    int timeout = 0; // seconds
    QString serviceAppAndroidKey;
    QString serviceAppIosKey;
    bool isEnabled = false;
};

// The game's adverts: where there are some, and what the player is given for watching them. Without a network
// everything goes on at once.
class AdsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, available, false) // there is a network

public:
    static inline Ref<AdsManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    // The places that the server may close.
    bool luckyWheel = true, offlineGameStart = true, cinemaBanner = true, messageNativeAds = true,
         clansAds = true, specialOfferNativeAds = true, onlineDoubleGift = true;
    bool isBlocked = false; // the player has watched all films for coins, for now
    bool skipPopup = true;  // nothing is offered any more before an offline game
    std::vector<MediationConfig> mediationConfigs;

    static inline Stored<int> ShowAdsLuckyCounter{ "show_ads_lucky_counter", 0, StoredWhere::DeviceOnly };
    static inline Stored<int> AdsCount{ "ad_count", 0, StoredWhere::DeviceOnly };
    static inline Stored<QDateTime> LastAdTime{ "last_ad_time", {}, StoredWhere::DeviceOnly };

    void Init();
    // Ends with the reward for a whole film, or with the reason why there is none; neither comes when the
    // scene was left meanwhile.
    static void RequestVideoAd(const AdRequestInfo &request, Action onReward,
                               std::function<void(const QString &reason)> onError = nullptr);
    static void RequestInterstitialAd(const AdRequestInfo &request, Action onDone); // seen or not
    static void RequestNativeAd(const AdRequestInfo &request, Action onImpression, Action onError = nullptr);
    Q_INVOKABLE void NativeBannerAd(const QString &adItemId, int addIndex);
    bool ShowsNativeBanner(int addIndex) const;
    void HideNativeBanner(int addIndex);

    Q_INVOKABLE void DoubleGiftReward();
    Q_INVOKABLE void FreeCoinVideo();
    void DisaleAdsButton();
    void CheckAdLimitTime();

    void AddSlot(const Ref<NativeBanner> &banner); // a screen that has one was built

signals:                     // with a whole film
    void GameRewardEarned(); // that of the last game once more
    void CoinsEarned();

protected:
    void Created() override;
    void Destroyed() override;

private:
    void LoadAdsConfigs();
    void LoadMediationConfigs();
    void ConfigVexaAds();
    void AdRequest();
    void Unblock();

    RefList<NativeBanner> nativeBanner;
};
