#pragma once

#include "AdRecords.h"

namespace Mediation {
// Messages above this level aren't logged, so Exception logs everything.
NAMED_ENUM(LogType, int, None = 1, Normal, Warning, Error, Exception)
}

// The settings of an ad network. The server can change them.
struct AdService {
    AdProviderType providerType = AdProviderType::Disabled;
    int priority = 0; // the smallest comes first
    QString serviceAppAndroidKey;
    QString serviceAppIosKey;
    int rewardAdTimeOut = 0; // seconds
    int interstitialAdTimeOut = 0;
    int bannerAdTimeOut = 0;
    int nativeAdTimeOut = 0;
    bool isDebugging = false;
    bool isEnabled = false;

    int TimeOut(AdItemCategoryType category) const;
    void Fields(FieldList &list);
};

// A network's id for a place in the game.
struct AdItemProvider {
    AdProviderType providerType = AdProviderType::Disabled;
    QString androidId;
    QString iosId;

    void Fields(auto &list) { list("providerType", providerType)("androidId", androidId)("iosId", iosId); }
};

struct AdItem {
    QString id;
    std::vector<AdItemProvider> adItemProviders;

    void Fields(auto &list) { list("id", id)("adItemProviders", adItemProviders); }
};

// assets/config/VexaAdsSettings.json
struct VexaAdsSettings {
    Mediation::LogType logType = Mediation::LogType::Normal;
    int maxRetry = 3; // how many other networks to try after the first
    std::vector<AdService> adProviders;
    std::vector<AdItem> rewardedVideoAdsConfig;
    std::vector<AdItem> interstitialAdsConfig;
    std::vector<AdItem> bannerAdsConfig;
    std::vector<AdItem> nativeBannerAdsConfig;

    const std::vector<AdItem> *Items(AdItemCategoryType category) const;
    void Fields(FieldList &list);
};
