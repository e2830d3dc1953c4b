#pragma once

#include "VexaAdsSettings.h"

// The way to one network.
class IAdServiceProvider {
public:
    using OnResult = std::function<void(const AdRequestResult &)>;
    using OnError = std::function<void(const AdError &)>;

    virtual ~IAdServiceProvider() = default;
    // False while the network is busy with the same unit: neither callback comes then.
    virtual bool Request(AdItemCategoryType category, const AdRequestInfo &request, OnResult onResult,
                         OnError onError) = 0;
    virtual void Destroy(const AdRequestResult &result) = 0; // a banner or a native advert
    virtual const AdService &GetService() const = 0;
};
