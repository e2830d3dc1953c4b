#pragma once

#include "platform/services/Preferences.h"

// Days of something that the player has bought or was given, and that the server hasn't counted yet. It is
// asked until it has answered: one amount after the other, because what it refuses it has counted already,
// and only its answer was lost.
class OwedDays {
public:
    explicit OwedDays(const char *key) : key(QLatin1StringView(key)) {}

    QString First() const { return All().value(0); } // empty when nothing is owed
    void Add(const QString &days) const { Preferences::SetText(key, (All() << days).join(u' ')); }
    void Settle() const { Preferences::SetText(key, All().mid(1).join(u' ')); } // the first

private:
    QStringList All() const { return Preferences::Text(key).split(u' ', Qt::SkipEmptyParts); }

    QString key;
};
