#pragma once

#include <QString>

#include <functional>

// Destinations of links, letters and profiles in any feature. The feature registers in a .cpp how to open
// them:
//     const Route film(Route::Film, [](const QString &id, const QString &) { ... });
class Route {
public:
    enum Place {
        Film,        // of the feed
        Clan,        // by its id
        City,        // of a player
        SouvenirShop // to buy one for a player
    };
    using Open = std::function<void(const QString &id, const QString &name)>;

    Route(Place place, Open open);

    static bool Exists(Place place);
    static void Go(Place place, const QString &id, const QString &name = {});
};
