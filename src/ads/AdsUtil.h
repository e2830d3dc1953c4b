#pragma once

#include "mediation/AdRecords.h"

// Reads what the server says of adverts.
class AdsUtil {
public:
    // "GoogleAdmob-Adivery": the known ones, in their order.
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
