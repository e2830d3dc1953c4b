#pragma once

#include <QString>

#include <functional>

// Tells an analytics service what happens in the game. Without one it does nothing.
class Analytics {
public:
    using Sink = std::function<void(const QString &event, const QString &json)>;
    static inline Sink sink;

    // Some services also keep settings for the game: the value of one, or null while there are none.
    static inline std::function<QString(const QString &name)> setting;

    static void Send(const QString &event, const QString &json = {})
    {
        if (sink)
            sink(event, json);
    }
};
