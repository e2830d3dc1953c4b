#include "Stored.h"

#include "PlayerData.h"
#include "StoredDate.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

int Read(const QString &key, int standard)
{
    return Preferences::Int(key, standard);
}

bool Read(const QString &key, bool standard)
{
    return Preferences::Int(key, standard) == 1;
}

QString Read(const QString &key, const QString &standard)
{
    return Preferences::Text(key, standard);
}

QDateTime Read(const QString &key, const QDateTime &)
{
    return StoredDate::FromText(Preferences::Text(key));
}

// Enumerations are stored by name. An unknown one gives the default.
template <class Enum>
Enum Read(const QString &key, Enum standard)
{
    return EnumFrom<Enum>(Preferences::Text(key)).value_or(standard);
}

void Write(const QString &key, int value)
{
    Preferences::SetInt(key, value);
}

void Write(const QString &key, const QString &value)
{
    Preferences::SetText(key, value);
}

// Flags are stored as 1 and 0.
int ForStore(bool value)
{
    return value;
}

QString ForStore(const QDateTime &value)
{
    return StoredDate::ToText(value.toUTC());
}

template <class Value>
auto ForStore(const Value &value)
{
    if constexpr (std::is_enum_v<Value>)
        return NameOf(value);
    else
        return value;
}

}

template <class T>
Stored<T>::operator T() const
{
    return Read(QLatin1StringView(key), standard);
}

template <class T>
Stored<T> &Stored<T>::operator=(T value)
{
    if (where == StoredWhere::Save)
        PlayerData::Save(QLatin1StringView(key), ForStore(value));
    else
        Write(QLatin1StringView(key), ForStore(value));
    if (onSet)
        onSet();
    return *this;
}

template class Stored<int>;
template class Stored<bool>;
template class Stored<QString>;
template class Stored<QDateTime>;
template class Stored<ProfileFriendsVisibilityType>;
template class Stored<PrivateChatPermissibilityType>;
