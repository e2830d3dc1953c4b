#pragma once

#include <QString>

#include <functional>

// Reports events to an analytics service, if there is one.
class Analytics {
public:
    using Sink = std::function<void(const QString &event, const QString &json)>;
    static inline Sink sink;

    // Some services also provide settings. Returns one by name, or null if there are none.
    static inline std::function<QString(const QString &name)> setting;

    static void Send(const QString &event, const QString &json = {})
    {
        if (sink)
            sink(event, json);
    }
};
