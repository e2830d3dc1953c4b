#pragma once

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"

// What the game keeps as JSON under this key. Without any, or when it can't be read, it begins anew: else
// nothing would ever be kept there again.
template <class Record>
Record StoredRecord(const QString &key)
{
    Record record;
    if (const QString text = Preferences::Text(key); !text.isEmpty())
        Guarded(qPrintable(key), [&] { record = FromDocument<Record>(text); });
    return record;
}
