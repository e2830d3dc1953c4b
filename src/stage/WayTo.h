#pragma once

#include <QString>

#include <functional>

// What links, letters and profiles lead to, whichever feature it belongs to. That one says how it is opened,
// in a .cpp of its own:
//     const WayTo film(WayTo::Film, [](const QString &id, const QString &) { ... });
class WayTo {
public:
    enum Place {
        Film,        // of the feed
        Clan,        // by its id
        City,        // of a player
        SouvenirShop // to send a player one
    };
    using Open = std::function<void(const QString &id, const QString &name)>;

    WayTo(Place place, Open open);

    static bool Exists(Place place);
    static void Go(Place place, const QString &id, const QString &name = {});
};
