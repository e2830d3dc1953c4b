#pragma once

#include "AdUtil.h"
#include "IAdServiceProvider.h"
#include "platform/Task.h"

// Adverts from whichever network has one: the one with the smallest priority is asked first, and the next one
// when it fails.
class VexaAds {
public:
    using OnResult = IAdServiceProvider::OnResult;
    using OnError = IAdServiceProvider::OnError;
    using Listener = std::function<void(const AdEvent &)>;

    static VexaAdsSettings &Settings(); // read when they are first asked for
    static void Configure();            // once, after the settings were changed
    static bool HasProvider() { return !providers.empty(); }

    // All that happens comes through the callbacks, unless the answer is false: then the same advert is
    // already on its way.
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

    static void Reset(); // as before the first request, for tests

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
