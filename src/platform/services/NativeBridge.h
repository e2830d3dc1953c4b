#pragma once

#include <QString>
#include <QStringList>

#include <functional>
#include <optional>

// Access to native code on a phone, such as the plug-ins of app stores. Each has operations that the game can
// call, and events. Desktops have none.
class NativeBridge {
public:
    // Handles a call.
    using Plugin = std::function<QString(const QString &operation, const QStringList &values)>;
    using Listener = std::function<void(const QString &event, const QString &value)>;

    static bool Has(const QString &plugin);
    // The plug-in's answer; empty if it doesn't exist.
    static std::optional<QString> Call(const QString &plugin, const QString &operation,
                                       const QStringList &values = {});
    static void Listen(const QString &plugin, Listener listener); // replaces the previous listener

    // --- for native code and tests
    static void Add(const QString &name, Plugin plugin); // an empty one removes it
    static void Tell(const QString &plugin, const QString &event, const QString &value = {});
};
