#pragma once

#include "VexaAdsSettings.h"

#include <memory>

class IAdServiceProvider;

// What the networks' providers share.
class AdUtil {
public:
    using Providers = std::vector<std::shared_ptr<IAdServiceProvider>>;

    // The one to ask first, or after `current`, which has failed. Null when there is none.
    static IAdServiceProvider *GetProviderByPriority(const Providers &providers,
                                                     const IAdServiceProvider *current);
    static IAdServiceProvider *GetProviderByType(const Providers &providers, AdProviderType type);
    // The network's unit for what is asked for.
    static std::optional<QString> TryGetRequestId(const AdRequestInfo &request, AdProviderType type,
                                                  AdItemCategoryType category);
    static bool IsProviderValid(const AdRequestInfo &request, AdProviderType type);
    static int NetworkPosition(AdProviderType type, BannerPosition position); // as the network counts

    // Writes a native advert into the game's own controls.
    static void SetupNative(const std::shared_ptr<AdNetwork::Advert> &advert, const NativeAdView &view);
    static void SetText(const Ref<SceneObject> &object, const QString &text);
    static void SetButtonText(const Ref<SceneObject> &object, const QString &text);
    static void SetImage(const Ref<SceneObject> &object, const QImage &texture);
    static void RegisterCallToAction(const Ref<SceneObject> &object, std::function<void()> action);
};
