#pragma once

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"

// The record stored as JSON under this key. If it is missing or damaged, an empty one is returned, so that
// the game can save a new one.
template <class Record>
Record StoredRecord(const QString &key)
{
    Record record;
    if (const QString text = Preferences::Text(key); !text.isEmpty())
        Guarded(qPrintable(key), [&] { record = FromDocument<Record>(text); });
    return record;
}
