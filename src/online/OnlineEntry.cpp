#include "OnlineEntry.h"

OnlineEntry &OnlineEntry::Current()
{
    static OnlineEntry entry;
    return entry;
}

void OnlineEntry::Begin(OnlineEntry entry)
{
    if (!entry.map)
        entry.map = Current().map;
    Current() = std::move(entry);
}

void OnlineEntry::End()
{
    Begin({});
}

void OnlineEntry::Refuse()
{
    const OnlineEntry entry = Current();
    if (entry.watches)
        End();
    if (entry.back)
        entry.back();
}
