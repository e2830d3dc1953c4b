#include "KeptSeat.h"

#include "platform/Guarded.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

const QString Key = u"kept_seat"_s;

}

std::optional<KeptSeat> KeptSeat::Find()
{
    std::optional<KeptSeat> seat;
    if (const QString text = Preferences::Text(Key); !text.isEmpty())
        Guarded("Reading the kept seat", [&] { seat = FromJson<KeptSeat>(text); });
    return seat;
}

QString KeptSeat::Room()
{
    const auto seat = Find();
    return seat ? seat->room : QString();
}

void KeptSeat::Keep(const KeptSeat &seat)
{
    Preferences::SetText(Key, ToJson(seat));
}

void KeptSeat::Forget()
{
    Preferences::Remove(Key);
}
