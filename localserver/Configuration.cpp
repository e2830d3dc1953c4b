#include "Configuration.h"

#include "Accounts.h"
#include "platform/services/AppInfo.h"

#include <QFile>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

Json Read(const QString &name)
{
    QFile file(u":/assets/config/"_s + name + u".json"_s);
    if (!file.open(QIODevice::ReadOnly))
        return Json::object();
    return Json::parse(file.readAll().toStdString());
}

}

// app.json may hold any of the fields. The large ones have files of their own and travel as texts.
QString Configuration::App()
{
    Json app = { { "product_id", "tavirel" },
                 { "version", AppInfo::Version().toStdString() },
                 { "active", true },
                 { "force", false },
                 { "changes", "" },
                 { "midnight_diff", 0 },
                 { "data", "{}" },
                 { "game_data", "[]" },
                 { "game_event_challenge_data", "[]" } };
    app.update(Read(u"app"_s));
    for (const auto &[field, file] :
         { std::pair("data", u"app_data"_s), std::pair("game_data", u"game_data"_s),
           std::pair("game_event_challenge_data", u"event_data"_s) }) {
        if (const Json authored = Read(file); !authored.empty())
            app[field] = authored.dump();
    }
    app["server_time"] = Server::ServerTime().toStdString();
    return QString::fromStdString(app.dump());
}

QByteArray Configuration::Remote(const QString &address)
{
    Json properties = Json::object();
    const Json settings = Read(u"VexaNetworkRemoteConfigSettings"_s);
    for (const Json &entry : settings.at("defaultConfig"))
        properties[entry.at("key").get<std::string>()] = entry.at("value");
    properties["BASE_URL"] = address.toStdString() + "/";
    for (const char *loadBalancer : { "VN_URL", "VN_HOKM_URL", "VN_DUEL_URL" })
        properties[loadBalancer] = address.toStdString();
    properties["VN_PROTOCOL"] = "4"; // web sockets over TLS
    const Json reply = { { "status", true },
                         { "data", { { "version", "1" }, { "properties", properties } } } };
    return QByteArray::fromStdString(reply.dump());
}

std::map<QString, QString> Configuration::Links()
{
    std::map<QString, QString> links;
    const Json settings = Read(u"VexaServicesSetting"_s);
    for (const Json &row : settings.at("api"))
        links.emplace(QString::fromStdString(row.at("requestType")), QString::fromStdString(row.at("link")));
    return links;
}

QString Configuration::ProductToken()
{
    return QString::fromStdString(Read(u"VexaServicesSetting"_s).at("productToken"));
}
