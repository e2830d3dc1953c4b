#pragma once

#include <QString>
#include <QStringList>

#include <functional>
#include <optional>

// What a phone's own code does for the game, such as the plug-ins of its stores: each has operations that the
// game calls, and events that it tells. A desktop has none of them.
class NativeBridge {
public:
    // Answers an operation.
    using Plugin = std::function<QString(const QString &operation, const QStringList &values)>;
    using Listener = std::function<void(const QString &event, const QString &value)>;

    static bool Has(const QString &plugin);
    // The plug-in's answer; nothing where there is no such plug-in.
    static std::optional<QString> Call(const QString &plugin, const QString &operation,
                                       const QStringList &values = {});
    static void Listen(const QString &plugin, Listener listener); // in place of an earlier one

    // --- for the phone's side, and for tests
    static void Add(const QString &name, Plugin plugin); // an empty one takes it away
    static void Tell(const QString &plugin, const QString &event, const QString &value = {});
};
