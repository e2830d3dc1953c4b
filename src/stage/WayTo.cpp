#include "WayTo.h"

#include "Panels.h"
#include "look/Phrase.h"

#include <map>

namespace {

std::map<WayTo::Place, WayTo::Open> &Ways()
{
    static std::map<WayTo::Place, WayTo::Open> ways;
    return ways;
}

}

WayTo::WayTo(Place place, Open open)
{
    Ways().emplace(place, std::move(open));
}

bool WayTo::Exists(Place place)
{
    return Ways().contains(place);
}

void WayTo::Go(Place place, const QString &id, const QString &name)
{
    if (Exists(place))
        Ways().at(place)(id, name);
    else
        Panels::instance->ShowNotice(Phrase::NotNow);
}
