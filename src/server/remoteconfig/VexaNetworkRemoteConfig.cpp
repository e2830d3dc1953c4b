#include "VexaNetworkRemoteConfig.h"

#include "core/config/Authored.h"
#include "platform/services/AppInfo.h"
#include "server/http/VexaHttpClientBridge.h"

#include <QDebug>

using namespace Qt::StringLiterals;

namespace {

struct RemoteConfigResponse {
    bool Status = false;
    RemoteConfig Config;

    void Fields(FieldList &list) { list("status", Status)("data", Config); }
};

VexaNetworkRemoteConfigSettings ReadSettings()
{
    auto settings = FromJson<VexaNetworkRemoteConfigSettings>(Authored(u"VexaNetworkRemoteConfigSettings"_s));
    const QString authored = settings.serverUrl;
    settings.serverUrl = qEnvironmentVariable("TAVIREL_SERVER", authored);
    for (auto &entry : settings.defaultConfig) // the defaults lead to the same server
        entry.value.replace(authored, settings.serverUrl);
    return settings;
}

QString ValueOf(const QString &key)
{
    for (const auto &entry : VexaNetworkRemoteConfig::Settings().defaultConfig) {
        if (entry.key == key)
            return entry.value;
    }
    return {};
}

VexaNetworkRemoteConfig::Values LocalValues()
{
    QStringList keys;
    VexaNetworkRemoteConfig::Values values;
    for (const auto &entry : VexaNetworkRemoteConfig::Settings().defaultConfig) {
        keys += entry.key;
        if (!values.emplace(entry.key, entry.value).second)
            throw std::runtime_error("the local configuration has " + entry.key.toStdString() + " twice");
    }
    const auto &supply = VexaNetworkRemoteConfig::OnDefaultValues;
    const auto supplied = supply ? supply(keys) : std::nullopt;
    if (!supplied || supplied->size() != size_t(keys.size()))
        return values;
    values.clear();
    for (const auto &[key, value] : *supplied)
        values[key] = value.isEmpty() ? ValueOf(key) : value;
    return values;
}

void GiveLocal(const VexaNetworkRemoteConfig::OnConfig &onConfig,
               const VexaNetworkRemoteConfig::OnError &onError)
{
    try {
        const RemoteConfig local{ u"Local"_s, LocalValues() };
        if (onConfig)
            onConfig(local);
    } catch (const std::exception &failure) {
        qCritical("no local configuration: %s", failure.what());
        if (onError)
            onError(QString::fromUtf8(failure.what()));
    }
}

}

VexaNetworkRemoteConfigSettings &VexaNetworkRemoteConfig::Settings()
{
    static VexaNetworkRemoteConfigSettings settings = ReadSettings();
    return settings;
}

void VexaNetworkRemoteConfig::Get(const OnConfig &onRemoteConfigs, const OnError &onError)
{
    const auto onDone = [=](const VexaHttpClientBridge::TextResponse &response) {
        try {
            if (response.statusCode != 200)
                throw std::runtime_error("status " + std::to_string(response.statusCode));
            const auto reply = FromJson<RemoteConfigResponse>(response.bodyText);
            if (onRemoteConfigs)
                onRemoteConfigs(reply.Config);
        } catch (const std::exception &failure) {
            qWarning("the remote configuration can't be used: %s", failure.what());
            GiveLocal(onRemoteConfigs, onError);
        }
    };
    VexaHttpClientBridge::RequestText(
        u"Get"_s, Settings().serverUrl + u"/v1/client/get"_s,
        { { u"x-access-token"_s, Settings().clientToken }, { u"x-version"_s, AppInfo::Version() } }, {},
        VexaHttpClientBridge::PluginTimeout, onDone,
        [=](const auto &) { GiveLocal(onRemoteConfigs, onError); });
}
