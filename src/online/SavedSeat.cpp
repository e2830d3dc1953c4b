#include "SavedSeat.h"

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

const QString Key = u"kept_seat"_s;

}

std::optional<SavedSeat> SavedSeat::Find()
{
    std::optional<SavedSeat> seat;
    if (const QString text = Preferences::Text(Key); !text.isEmpty())
        Guarded("Reading the kept seat", [&] { seat = FromJson<SavedSeat>(text); });
    return seat;
}

QString SavedSeat::Room()
{
    const auto seat = Find();
    return seat ? seat->room : QString();
}

void SavedSeat::Save(const SavedSeat &seat)
{
    Preferences::SetText(Key, ToJson(seat));
}

void SavedSeat::Forget()
{
    Preferences::Remove(Key);
}
