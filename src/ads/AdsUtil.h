#pragma once

#include "mediation/AdRecords.h"

// Reads the server's settings for ads.
class AdsUtil {
public:
    // "GoogleAdmob-Adivery": returns the known names in this order.
    static std::vector<AdProviderType> GetAdsProviderList(const QString &adProviderValues)
    {
        std::vector<AdProviderType> types;
        for (const QString &name : adProviderValues.split(u'-')) {
            if (const auto type = EnumFrom<AdProviderType>(name))
                types.push_back(*type);
        }
        return types;
    }
};
