#pragma once

#include "core/records/ProfilePrivacy.h"

#include <QDateTime>

#include <concepts>
#include <functional>

// A stored value that is used like a member variable; each change is saved at once:
//     Stored<int> Level { "level", 1 };   Level += 1;
// Most values are part of the save that is sent to the server; some stay on this device.
enum class StoredWhere { Save, DeviceOnly };

template <class T>
class Stored {
public:
    Stored(const char *key, T standard, StoredWhere where = StoredWhere::Save,
           std::function<void()> onSet = nullptr)
        : key(key), standard(std::move(standard)), where(where), onSet(std::move(onSet))
    {
    }
    Stored(const Stored &) = delete;

    operator T() const;
    Stored &operator=(T value);
    Stored &operator+=(T value)
        requires requires { value + value; }
    {
        return *this = T(*this) + value;
    }
    Stored &operator-=(T value)
        requires std::integral<T>
    {
        return *this = T(*this) - value;
    }

private:
    const char *key;
    T standard;
    StoredWhere where;
    std::function<void()> onSet;
};

extern template class Stored<int>;
extern template class Stored<bool>;
extern template class Stored<QString>;
extern template class Stored<QDateTime>;
extern template class Stored<ProfileFriendsVisibilityType>;
extern template class Stored<PrivateChatPermissibilityType>;
