#include "VexaAds.h"

#include "AdServiceProvider.h"
#include "MediationLog.h"
#include "core/config/Authored.h"
#include "core/util/EnumeratorUtil.h"
#include "platform/Scenes.h"

#include <optional>

using namespace Qt::StringLiterals;
using Mediation::DebugUtil;

namespace {

std::optional<VexaAdsSettings> settings;

// Runs timeouts across all scenes.
SceneObject &Waiter()
{
    static Ref<SceneObject> waiter;
    if (!waiter) {
        waiter = SceneObject::Create<SceneObject>(&Scenes::Stage());
        Scenes::KeepAcrossScenes(waiter);
    }
    return *waiter;
}

std::shared_ptr<AdServiceProvider> MakeProvider(AdProviderType type)
{
    auto network = AdNetwork::Open(NameOf(type));
    if (!network) {
        DebugUtil::LogWarning("VexaAds", "Configure", u"%1 isn't on this device"_s.arg(NameOf(type)));
        return nullptr;
    }
    switch (type) {
    case AdProviderType::Adivery:
        return std::make_shared<AdiveryProvider>(std::move(network));
    case AdProviderType::GoogleAdmob:
        return std::make_shared<GoogleAdmobProvider>(std::move(network));
    case AdProviderType::PlexoAds:
        return std::make_shared<PlexoAdsProvider>(std::move(network));
    default:
        return std::make_shared<TapsellProvider>(std::move(network));
    }
}

}

VexaAdsSettings &VexaAds::Settings()
{
    if (!settings)
        settings = FromJson<VexaAdsSettings>(Authored(u"VexaAdsSettings"_s));
    return *settings;
}

void VexaAds::Configure()
{
    if (isConfigured)
        return DebugUtil::LogWarning("VexaAds", "Configure", u"VexaAds Configured Before"_s);
    if (Settings().adProviders.empty())
        return DebugUtil::LogError("VexaAds", "Configure", u"No Ad Provider Configured In Setting"_s);
    for (const AdService &service : Settings().adProviders) {
        const AdProviderType type = service.providerType;
        if (!service.isEnabled) {
            DebugUtil::LogWarning("VexaAds", "Configure",
                                  u"Ad Provider [%1] is Disabled"_s.arg(NameOf(type)));
        } else if (type == AdProviderType::Disabled) {
            DebugUtil::LogWarning("VexaAds", "Configure", u"VexaAds Is Disabled"_s);
        } else if (type > AdProviderType::TapsellMediation || type < AdProviderType::Disabled) {
            DebugUtil::LogError("VexaAds", "Configure", u"Provider %1 Not Found"_s.arg(int(type)));
        } else if (!AdUtil::GetProviderByType(providers, type)) {
            if (const auto provider = MakeProvider(type)) {
                providers.push_back(provider);
                provider->Start();
            }
        }
    }
    isConfigured = true;
}

bool VexaAds::Request(AdItemCategoryType category, const AdRequestInfo &request, const OnResult &onResult,
                      const OnError &onError)
{
    IAdServiceProvider *first = AdUtil::GetProviderByPriority(providers, nullptr);
    if (first)
        return Ask(*first, category, request, onResult, onError);
    if (onError)
        onError({ request,
                  category,
                  AdProviderType::Disabled,
                  {},
                  isConfigured ? u"All Providers Not Available"_s : u"VexaAds Not Configured Yet"_s });
    return true;
}

bool VexaAds::Ask(IAdServiceProvider &provider, AdItemCategoryType category, const AdRequestInfo &request,
                  const OnResult &onResult, const OnError &onError)
{
    return provider.Request(
        category, request,
        [onResult](const AdRequestResult &result) {
            failures.erase(result.ItemId);
            if (onResult)
                onResult(result);
        },
        [&provider, onResult, onError](const AdError &error) {
            OnRequestAdError(provider, error, onResult, onError);
        });
}

void VexaAds::OnRequestAdError(const IAdServiceProvider &failed, AdError error, const OnResult &onResult,
                               const OnError &onError)
{
    const QString item = error.RequestInfo.ItemId;
    const int count = ++failures[item];
    IAdServiceProvider *next = AdUtil::GetProviderByPriority(providers, &failed);
    if (count <= Settings().maxRetry && next) {
        DebugUtil::LogWarning(
            "VexaAds", "OnRequestAdError",
            u"Request Ad [%1] Failed, Error : [%2] So Retry [%3] With New Provider [%4]"_s.arg(
                item, error.Error, QString::number(count), NameOf(next->GetService().providerType)));
        if (Ask(*next, error.AdItemCategoryType, error.RequestInfo, onResult, onError))
            return;
    }
    failures.erase(item);
    error.Error = count > Settings().maxRetry ? u"Max Retry Exceed"_s : u"All Providers Not Available"_s;
    if (onError)
        onError(error);
}

void VexaAds::Destroy(const char *operation, const AdRequestResult &result)
{
    if (IAdServiceProvider *provider = AdUtil::GetProviderByType(providers, result.AdProviderType))
        return provider->Destroy(result);
    throw DebugUtil::LogException(
        "VexaAds", operation,
        VexaAdsException(isConfigured ? "Provider NotFound" : "VexaAds Not Configured Yet"));
}

void VexaAds::Tell(const Listener &listener, const AdEvent &event)
{
    if (listener)
        listener(event);
}

TaskHandle VexaAds::StartTimeOut(int seconds, std::function<void()> action)
{
    return Waiter().StartTask(EnumeratorUtil::RunAfter(float(seconds), std::move(action)));
}

TaskHandle VexaAds::StartWait(std::function<bool()> isMet, std::function<void()> action)
{
    return Waiter().StartTask(EnumeratorUtil::WaitUntilByCondition(std::move(isMet), std::move(action)));
}

void VexaAds::Reset()
{
    providers.clear();
    failures.clear();
    settings.reset();
    isConfigured = false;
}
