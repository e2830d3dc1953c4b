#pragma once

#include "AdUtil.h"
#include "IAdServiceProvider.h"
#include "platform/Task.h"

// Requests ads from the networks, in the order of their priority: the smallest is the first, and the next one
// follows if it fails.
class VexaAds {
public:
    using OnResult = IAdServiceProvider::OnResult;
    using OnError = IAdServiceProvider::OnError;
    using Listener = std::function<void(const AdEvent &)>;

    static VexaAdsSettings &Settings(); // loaded at the first call
    static void Configure();            // once, after the settings have been changed
    static bool HasProvider() { return !providers.empty(); }

    // Returns false, without any callback, if the same ad is already being requested.
    static bool Request(AdItemCategoryType category, const AdRequestInfo &request, const OnResult &onResult,
                        const OnError &onError);
    static bool RequestRewardedAd(const AdRequestInfo &request, const OnResult &onResult,
                                  const OnError &onError)
    {
        return Request(AdItemCategoryType::RewardVideo, request, onResult, onError);
    }
    static bool RequestInterstitialAd(const AdRequestInfo &request, const OnResult &onResult,
                                      const OnError &onError)
    {
        return Request(AdItemCategoryType::Interstitial, request, onResult, onError);
    }
    static bool RequestBannerAd(const AdRequestInfo &request, const OnResult &onResult,
                                const OnError &onError)
    {
        return Request(AdItemCategoryType::Banner, request, onResult, onError);
    }
    static bool RequestNativeAd(const AdRequestInfo &request, const OnResult &onResult,
                                const OnError &onError)
    {
        return Request(AdItemCategoryType::NativeBanner, request, onResult, onError);
    }
    static void DestroyBannerAd(const AdRequestResult &result) { Destroy("DestroyBannerAd", result); }
    static void DestroyNativeAd(const AdRequestResult &result) { Destroy("DestroyNativeAd", result); }

    static inline Listener OnBeforeRequest, OnImpression;

    // --- for the providers
    static void Tell(const Listener &listener, const AdEvent &event);
    static TaskHandle StartTimeOut(int seconds, std::function<void()> action);
    static TaskHandle StartWait(std::function<bool()> isMet, std::function<void()> action);

    static void Reset(); // for tests

private:
    static void Destroy(const char *operation, const AdRequestResult &result);
    static bool Ask(IAdServiceProvider &provider, AdItemCategoryType category, const AdRequestInfo &request,
                    const OnResult &onResult, const OnError &onError);
    static void OnRequestAdError(const IAdServiceProvider &failed, AdError error, const OnResult &onResult,
                                 const OnError &onError);

    static inline AdUtil::Providers providers;
    static inline std::map<QString, int> failures; // in a row, by item
    static inline bool isConfigured = false;
};
