#pragma once

#include "AdRecords.h"

namespace Mediation {
// What is written: only messages at this level and below.
NAMED_ENUM(LogType, int, None = 1, Normal, Warning, Error, Exception)
}

// How one network is used. The game's server changes it.
struct AdService {
    AdProviderType providerType = AdProviderType::Disabled;
    int priority = 0; // the smallest is tried first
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

// A network's own name for a place in the game.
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
    int maxRetry = 3; // other networks asked after the first one
    std::vector<AdService> adProviders;
    std::vector<AdItem> rewardedVideoAdsConfig;
    std::vector<AdItem> interstitialAdsConfig;
    std::vector<AdItem> bannerAdsConfig;
    std::vector<AdItem> nativeBannerAdsConfig;

    const std::vector<AdItem> *Items(AdItemCategoryType category) const;
    void Fields(FieldList &list);
};
