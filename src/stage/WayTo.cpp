#include "WayTo.h"

#include "Panels.h"

#include <map>

using namespace Qt::StringLiterals;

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
        Panels::instance->ShowNotice(
            { u"Can't open this section Now"_s, u"امکان باز کردن این بخش در حال حاضر وجود ندارد"_s });
}
