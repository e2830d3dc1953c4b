#pragma once

#include <utility>

// The value for a key, or a default if it's missing:   ValueOr(icons, name, u"tokens/cup"_s)
template <class Map, class Key>
typename Map::mapped_type ValueOr(const Map &map, const Key &key, typename Map::mapped_type standard = {})
{
    const auto found = map.find(key);
    return found == map.end() ? std::move(standard) : found->second;
}
