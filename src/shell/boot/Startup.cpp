#include "Startup.h"

#include "core/state/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "platform/services/AppInfo.h"
#include "look/Label.h"
#include "look/Language.h"
#include "look/RtlLabel.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Device.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "server/api/Social.h"
#include "server/remoteconfig/VexaNetworkRemoteConfig.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/popup/UIPopup.h"

#include <QCoreApplication>
#include <QFile>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

QString RandomTip()
{
    QFile file(u":/assets/config/tips.json"_s);
    if (!file.open(QIODevice::ReadOnly))
        return {};
    const auto tips = nlohmann::json::parse(file.readAll().toStdString());
    const auto &tip = tips.at(size_t(Random::Int(0, int(tips.size()))));
    return QString::fromStdString(tip.at(LanguageManager::IsFarsi() ? "fa" : "en"));
}

}

void Startup::Created()
{
    instance = this;
    Language::SetFarsi(LanguageManager::IsFarsi());
}

// The main scene is built while the servers are asked.
void Startup::Started()
{
    versionLbl->SetText(AppInfo::Version());
    Guarded(this, [this] { tipsLbl->SetText(RandomTip()); });
    Guarded(this, [this] { load = Scenes::LoadInBackground(u"MainGame"_s); });
    VexaNetworkRemoteConfig::Get([this](const RemoteConfig &config) { OnRemoteConfigsReceived(config); },
                                 [this](const QString &) { LoggingSession(); });
}

void Startup::Update(float seconds)
{
    const float goal = finished ? 1 : load && load->Progress() > 0 ? 0.8f : 0.5f;
    if (progress < goal)
        progress = std::min(goal, progress + seconds * 2.5f);
}

void Startup::OnRemoteConfigsReceived(const RemoteConfig &remoteConfig)
{
    const auto &values = remoteConfig.Properties;
    auto &setting = VexaServices::Setting();
    const auto number = [&](const char *key) {
        bool fine = false;
        const int value = values.at(QLatin1StringView(key)).toInt(&fine);
        if (!fine)
            throw std::invalid_argument(std::string(key) + " is no number");
        return value;
    };
    setting.onlineUrl = values.at(u"BASE_URL"_s);
    for (const auto &[from, to] :
         { std::pair("VNN_URL", "VNN_URL"), std::pair("VNFS_URL", "VNFS_URL"),
           std::pair("CHAT_SERVER_ADDRESS", "CHAT_ADDRESS"),
           std::pair("VOICE_SERVER_ADDRESSES", "VOICE_ADDRESSES"), std::pair("VN_URL", "VN_URL"),
           std::pair("VN_HOKM_URL", "VN_HOKM_URL"), std::pair("VN_DUEL_URL", "VN_DUEL_URL") })
        Preferences::SetText(QLatin1StringView(to), values.at(QLatin1StringView(from)));
    Preferences::SetInt(u"VN_PROTOCOL"_s, number("VN_PROTOCOL"));
    setting.useHttpRetry = values.at(u"RETRY_REQUESTS_ENABLED"_s) == u"1"_s;
    setting.httpRetryMaxAttempts = number("RETRY_REQUESTS_MAX_ATTEMPTS");
    setting.httpRetryFirstJitterMinMs = number("RETRY_REQUESTS_FIRST_JITTER_MIN_MS");
    setting.httpRetryFirstJitterMaxMs = number("RETRY_REQUESTS_FIRST_JITTER_MAX_MS");
    setting.httpRetryNextJitterMinMs = number("RETRY_REQUESTS_NEXT_JITTER_MIN_MS");
    setting.httpRetryNextJitterMaxMs = number("RETRY_REQUESTS_NEXT_JITTER_MAX_MS");

    const QString message = LanguageManager::Choose(values.at(u"FIRST_MSG_EN"_s), values.at(u"FIRST_MSG"_s));
    if (values.at(u"STATUS"_s) == u"CLOSED"_s && !values.at(u"FIRST_MSG"_s).isEmpty())
        ShowClosed(message);
    else
        LoggingSession();
}

void Startup::LoggingSession()
{
    const auto goOn = [this] { StoredBanGate([this] { Finish(); }); };
    const auto useStored = [this, goOn] {
        TakeConfig(Preferences::Text(u"appConfig"_s), false);
        ValidateConfig([goOn](bool passed) {
            if (passed)
                goOn();
        });
    };
    if (!Device::IsOnline())
        return useStored();
    Social::GetAppConfig(
        [this](const Post::Respond &respond) {
            TakeConfig(respond.data, true);
            ValidateConfig([this](bool passed) {
                if (passed)
                    RegisterAndLogin();
            });
        },
        [useStored](const Post::Respond &) { useStored(); });
}

void Startup::RegisterAndLogin()
{
    Social::RegisterAndLogin(
        {},
        [this] {
            PlayerData::Save(u"banned"_s, u"false"_s);
            Finish();
        },
        [this](const Post::Respond &respond) { LoginBanGate(respond.data, [this] { Finish(); }); });
}

void Startup::Finish()
{
    LoadScene();
}

void Startup::LoadScene()
{
    if (std::exchange(finished, true))
        return;
    if (!load)
        load = Scenes::LoadInBackground(u"MainGame"_s);
    load->Activate();
}

#include "moc_Startup.cpp"
