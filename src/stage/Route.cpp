#include "Route.h"

#include "Panels.h"
#include "look/Phrase.h"

#include <map>

namespace {

std::map<Route::Place, Route::Open> &Routes()
{
    static std::map<Route::Place, Route::Open> routes;
    return routes;
}

}

Route::Route(Place place, Open open)
{
    Routes().emplace(place, std::move(open));
}

bool Route::Exists(Place place)
{
    return Routes().contains(place);
}

void Route::Go(Place place, const QString &id, const QString &name)
{
    if (Exists(place))
        Routes().at(place)(id, name);
    else
        Panels::instance->ShowNotice(Phrase::NotNow);
}
