#pragma once

#include "platform/records/Record.h"

#include <functional>
#include <optional>

struct RemoteConfig {
    QString Version; // "Local" for the values that came with the game
    std::map<QString, QString> Properties;

    void Fields(auto &list) { list("version", Version)("properties", Properties); }
};

// Where the remote configuration comes from, and what holds without it:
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

// The settings that the game asks for before anything else: addresses, switches, whether it is open.
class VexaNetworkRemoteConfig {
public:
    using OnConfig = std::function<void(const RemoteConfig &)>;
    using OnError = std::function<void(const QString &reason)>;
    using Values = std::map<QString, QString>;

    // When the server has none, the local ones are given. So they are once more when the receiver fails on
    // the server's.
    static void Get(const OnConfig &onRemoteConfigs, const OnError &onError);
    static QString Version() { return QStringLiteral("2.1.0"); }

    // Read when it is first asked for. The environment's TAVIREL_SERVER takes the place of its address.
    static VexaNetworkRemoteConfigSettings &Settings();
    // May supply the local values: one for each of these keys, or its answer is ignored.
    static inline std::function<std::optional<Values>(const QStringList &keys)> OnDefaultValues;
};
