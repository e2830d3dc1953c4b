#pragma once

#include "platform/records/Record.h"

#include <functional>
#include <optional>

struct RemoteConfig {
    QString Version; // "Local" for the built-in values
    std::map<QString, QString> Properties;

    void Fields(auto &list) { list("version", Version)("properties", Properties); }
};

// The address of the remote configuration, and the values to use if it can't be reached:
// assets/config/VexaNetworkRemoteConfigSettings.json.
struct VexaNetworkRemoteConfigSettings {
    struct ConfigKeyValue {
        QString key;
        QString value;

        void Fields(auto &list) { list("key", key)("value", value); }
    };

    QString serverUrl;
    QString clientToken;
    std::vector<ConfigKeyValue> defaultConfig;

    void Fields(auto &list)
    {
        list("serverUrl", serverUrl)("clientToken", clientToken)("defaultConfig", defaultConfig);
    }
};

// The first settings that the game loads: addresses, switches, and whether the game is open.
class VexaNetworkRemoteConfig {
public:
    using OnConfig = std::function<void(const RemoteConfig &)>;
    using OnError = std::function<void(const QString &reason)>;
    using Values = std::map<QString, QString>;

    // Falls back to the local values if the server fails, or if the callback throws on the server's values.
    static void Get(const OnConfig &onRemoteConfigs, const OnError &onError);
    static QString Version() { return QStringLiteral("2.1.0"); }

    // Read on first use. The environment variable TAVIREL_SERVER overrides the address.
    static VexaNetworkRemoteConfigSettings &Settings();
    // Can provide the local values. Ignored unless it returns one for each key.
    static inline std::function<std::optional<Values>(const QStringList &keys)> OnDefaultValues;
};
