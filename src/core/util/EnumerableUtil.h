#pragma once

#include "platform/Random.h"

#include <algorithm>
#include <list>
#include <set>
#include <stdexcept>

// Searches lists and catalogues.
class EnumerableUtil {
public:
    // The first entry whose member has this value, or null:   First(avatars, &AvatarInfo::id, 43)
    template <class List, class Member, class Value>
    static auto First(List &list, Member member, const Value &value) -> decltype(std::data(list))
    {
        const auto found = std::ranges::find(list, value, member);
        return found == std::end(list) ? nullptr : &*found;
    }

    // A copy of it, or `standard` if there is none.
    template <class List, class Member, class Value, class Entry>
    static Entry FirstOr(const List &list, Member member, const Value &value, Entry standard)
    {
        const auto *found = First(list, member, value);
        return found ? *found : std::move(standard);
    }

    template <class List>
    static List PickRandom(List list, int count)
    {
        Random::Shuffle(list);
        if (size_t(count) < list.size())
            list.erase(list.begin() + count, list.end());
        return list;
    }

    template <class List>
    static auto PickRandom(const List &list) -> typename List::value_type
    {
        if (list.empty())
            throw std::out_of_range("nothing to pick from");
        return list[Random::Int(0, int(list.size()))];
    }

    // Sorted by key, the highest first; stable.
    template <class List, class Key>
    static List SortedDown(const List &entries, Key key)
    {
        std::list<typename List::value_type> sorted(entries.begin(), entries.end());
        sorted.sort([&](const auto &one, const auto &other) {
            return std::invoke(key, one) > std::invoke(key, other);
        });
        return { std::make_move_iterator(sorted.begin()), std::make_move_iterator(sorted.end()) };
    }

    // Keeps only the first entry for each key.
    template <class List, class Key>
    static List DistinctBy(List list, Key key)
    {
        std::set<std::decay_t<std::invoke_result_t<Key, typename List::value_type>>> seen;
        std::erase_if(list, [&](const auto &entry) { return !seen.insert(std::invoke(key, entry)).second; });
        return list;
    }
};
