#include "AdServiceProvider.h"

using namespace Qt::StringLiterals;

AdiveryProvider::AdiveryProvider(std::shared_ptr<AdNetwork> network)
    : AdServiceProvider(AdProviderType::Adivery, std::move(network))
{
}

AdServiceProvider::Moment AdiveryProvider::WaitEnds(AdItemCategoryType category) const
{
    return category == AdItemCategoryType::Banner ? Moment::Loaded : Moment::Shown;
}

// A fullscreen ad keeps its unit until it is closed.
AdServiceProvider::Moment AdiveryProvider::UnitIsFree(AdItemCategoryType category) const
{
    switch (category) {
    case AdItemCategoryType::Banner:
        return Moment::Loaded;
    case AdItemCategoryType::NativeBanner:
        return Moment::Shown;
    default:
        return Moment::Closed;
    }
}

bool AdiveryProvider::TellsResponse(AdItemCategoryType category, AdStatus status) const
{
    return status == AdStatus::Impression &&
           (category == AdItemCategoryType::RewardVideo || category == AdItemCategoryType::Interstitial);
}

GoogleAdmobProvider::GoogleAdmobProvider(std::shared_ptr<AdNetwork> network)
    : AdServiceProvider(AdProviderType::GoogleAdmob, std::move(network))
{
}

TapsellProvider::TapsellProvider(std::shared_ptr<AdNetwork> network)
    : AdServiceProvider(AdProviderType::TapsellMediation, std::move(network))
{
}

// The network's reason for having no ad is only logged.
QString TapsellProvider::Reason(const QString &operation, const AdNetwork::Failure &failure,
                                bool wasLoaded) const
{
    return wasLoaded ? failure.message : operation + u" Failed"_s;
}

PlexoAdsProvider::PlexoAdsProvider(std::shared_ptr<AdNetwork> network)
    : AdServiceProvider(AdProviderType::PlexoAds, std::move(network))
{
}

QString PlexoAdsProvider::Reason(const QString &, const AdNetwork::Failure &failure, bool) const
{
    return failure.error.isEmpty() ? failure.message
                                   : u"ERR: [%1] - Message: [%2]"_s.arg(failure.error, failure.message);
}
