#pragma once

#include "AppData.h"

#include <concepts>

// A single server setting. `standard` is used if it is missing or below `least`:
//     static constexpr AppSetting<int> MaxTotalCoin{ "max_total_coin", 50'000'000 };   ... MaxTotalCoin()
template <class T>
struct AppSetting {
    const char *key;
    int standard = 0;
    int least = 0;

    T operator()() const
    {
        if constexpr (std::same_as<T, bool>)
            return AppData::Flag(key);
        else if constexpr (std::same_as<T, int>)
            return AppData::Int(key, standard) < least ? standard : AppData::Int(key, standard);
        else
            return AppData::Text(key);
    }
};
