#pragma once

#include "VexaAdsSettings.h"

#include <memory>

class IAdServiceProvider;

// Functions for all providers.
class AdUtil {
public:
    using Providers = std::vector<std::shared_ptr<IAdServiceProvider>>;

    // Returns the first provider, or the next one after `current`, by priority. Null if there is none.
    static IAdServiceProvider *GetProviderByPriority(const Providers &providers,
                                                     const IAdServiceProvider *current);
    static IAdServiceProvider *GetProviderByType(const Providers &providers, AdProviderType type);
    // Returns the network's unit for this request.
    static std::optional<QString> TryGetRequestId(const AdRequestInfo &request, AdProviderType type,
                                                  AdItemCategoryType category);
    static bool IsProviderValid(const AdRequestInfo &request, AdProviderType type);
    static int NetworkPosition(AdProviderType type, BannerPosition position); // the network's number

    // Shows a native ad in the game's own controls.
    static void SetupNative(const std::shared_ptr<AdNetwork::Advert> &advert, const NativeAdView &view);
    static void SetText(const Ref<SceneObject> &object, const QString &text);
    static void SetButtonText(const Ref<SceneObject> &object, const QString &text);
    static void SetImage(const Ref<SceneObject> &object, const QImage &texture);
    static void RegisterCallToAction(const Ref<SceneObject> &object, std::function<void()> action);
};
