#pragma once

#include "core/store/Stored.h"
#include "mediation/AdRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class NativeBanner;

// The server's configuration of an ad network.
struct MediationConfig {
    AdProviderType providerType = AdProviderType::Disabled;
    int priority = 0;
    int timeout = 0; // seconds
    QString serviceAppAndroidKey;
    QString serviceAppIosKey;
    bool isEnabled = false;
};

// Decides where ads are shown, and rewards the player for watching them. Without an ad network, the game
// continues at once.
class AdsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, available, false) // whether there is an ad network

public:
    static inline Ref<AdsManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    // The server can disable each of these places.
    bool luckyWheel = true, offlineGameStart = true, cinemaBanner = true, messageNativeAds = true,
         clansAds = true, specialOfferNativeAds = true, onlineDoubleGift = true;
    bool isBlocked = false; // no more videos for coins until the timer ends
    bool skipPopup = true;  // lets the next offline game start
    std::vector<MediationConfig> mediationConfigs;

    static inline Stored<int> ShowAdsLuckyCounter{ "show_ads_lucky_counter", 0, StoredWhere::DeviceOnly };
    static inline Stored<int> AdsCount{ "ad_count", 0, StoredWhere::DeviceOnly };
    static inline Stored<QDateTime> LastAdTime{ "last_ad_time", {}, StoredWhere::DeviceOnly };

    void Init();
    // Calls `onReward` after a complete video, otherwise `onError` with the reason. Calls neither if the
    // scene has been closed meanwhile.
    static void RequestVideoAd(const AdRequestInfo &request, Action onReward,
                               std::function<void(const QString &reason)> onError = nullptr);
    static void RequestInterstitialAd(const AdRequestInfo &request, Action onDone); // even without an ad
    static void RequestNativeAd(const AdRequestInfo &request, Action onImpression, Action onError = nullptr);
    Q_INVOKABLE void NativeBannerAd(const QString &adItemId, int addIndex);
    bool ShowsNativeBanner(int addIndex) const;
    void HideNativeBanner(int addIndex);

    Q_INVOKABLE void DoubleGiftReward();
    Q_INVOKABLE void FreeCoinVideo();
    void DisaleAdsButton();
    void CheckAdLimitTime();

    void AddSlot(const Ref<NativeBanner> &banner); // called when its screen is created

signals:                     // after a complete video
    void GameRewardEarned(); // doubles the reward of the last game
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
