#include "VexaAdsSettings.h"

void AdService::Fields(FieldList &list)
{
    list("providerType", providerType)("priority", priority)("serviceAppAndroidKey", serviceAppAndroidKey);
    list("serviceAppIosKey", serviceAppIosKey)("rewardAdTimeOut", rewardAdTimeOut);
    list("interstitialAdTimeOut", interstitialAdTimeOut)("bannerAdTimeOut", bannerAdTimeOut);
    list("nativeAdTimeOut", nativeAdTimeOut)("isDebugging", isDebugging)("isEnabled", isEnabled);
}

int AdService::TimeOut(AdItemCategoryType category) const
{
    switch (category) {
    case AdItemCategoryType::RewardVideo:
        return rewardAdTimeOut;
    case AdItemCategoryType::Interstitial:
        return interstitialAdTimeOut;
    case AdItemCategoryType::Banner:
        return bannerAdTimeOut;
    default:
        return nativeAdTimeOut;
    }
}

void VexaAdsSettings::Fields(FieldList &list)
{
    list("logType", logType)("maxRetry", maxRetry)("adProviders", adProviders);
    list("rewardedVideoAdsConfig", rewardedVideoAdsConfig)("interstitialAdsConfig", interstitialAdsConfig);
    list("bannerAdsConfig", bannerAdsConfig)("nativeBannerAdsConfig", nativeBannerAdsConfig);
}

const std::vector<AdItem> *VexaAdsSettings::Items(AdItemCategoryType category) const
{
    switch (category) {
    case AdItemCategoryType::RewardVideo:
        return &rewardedVideoAdsConfig;
    case AdItemCategoryType::Interstitial:
        return &interstitialAdsConfig;
    case AdItemCategoryType::Banner:
        return &bannerAdsConfig;
    case AdItemCategoryType::NativeBanner:
        return &nativeBannerAdsConfig;
    default:
        return nullptr;
    }
}
