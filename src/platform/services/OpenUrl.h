#pragma once

#include <QUrl>

#include <functional>

class OpenUrl {
public:
    // Opens web pages, mail links and app stores in the player's default program. Returns false for all other
    // links.
    static bool Open(const QUrl &url);
    // Replaces it in tests.
    static inline std::function<bool(const QUrl &)> opener;
};
