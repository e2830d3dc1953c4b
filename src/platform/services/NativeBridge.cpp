#include "NativeBridge.h"

#include "platform/Guarded.h"

#include <map>

namespace {

std::map<QString, NativeBridge::Plugin> plugins;
std::map<QString, NativeBridge::Listener> listeners;

}

bool NativeBridge::Has(const QString &plugin)
{
    return plugins.contains(plugin);
}

std::optional<QString> NativeBridge::Call(const QString &plugin, const QString &operation,
                                          const QStringList &values)
{
    const auto found = plugins.find(plugin);
    if (found == plugins.end())
        return std::nullopt;
    return found->second(operation, values);
}

void NativeBridge::Listen(const QString &plugin, Listener listener)
{
    listeners[plugin] = std::move(listener);
}

void NativeBridge::Add(const QString &name, Plugin plugin)
{
    if (plugin)
        plugins[name] = std::move(plugin);
    else
        plugins.erase(name);
}

void NativeBridge::Tell(const QString &plugin, const QString &event, const QString &value)
{
    if (const auto found = listeners.find(plugin); found != listeners.end())
        Guarded("A plug-in's event", [&, listener = found->second] { listener(event, value); });
}
