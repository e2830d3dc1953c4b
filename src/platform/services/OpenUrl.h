#pragma once

#include <QUrl>

#include <functional>

class OpenUrl {
public:
    // Web pages, mail and app stores, in the program that the player uses for them; false for anything else.
    static bool Open(const QUrl &url);
    // Takes the place of the player's programs in tests.
    static inline std::function<bool(const QUrl &)> opener;
};
