#pragma once

#include "VexaAdsSettings.h"

// Access to an ad network.
class IAdServiceProvider {
public:
    using OnResult = std::function<void(const AdRequestResult &)>;
    using OnError = std::function<void(const AdError &)>;

    virtual ~IAdServiceProvider() = default;
    // Returns false, and calls neither callback, while the same unit is already being requested.
    virtual bool Request(AdItemCategoryType category, const AdRequestInfo &request, OnResult onResult,
                         OnError onError) = 0;
    virtual void Destroy(const AdRequestResult &result) = 0; // a banner or a native ad
    virtual const AdService &GetService() const = 0;
};
