#include "Configuration.h"

#include "Accounts.h"

#include <QDir>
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

// app.json holds the small fields. Each file in app/ is one more field, named after the file: its JSON
// travels as a text.
QString Configuration::App()
{
    Json app = { { "product_id", "tavirel" }, { "version", "" },     { "active", true },
                 { "force", false },          { "data", "{}" },      { "changes", "" },
                 { "midnight_diff", 0 },      { "game_data", "[]" }, { "game_event_challenge_data", "[]" } };
    app.update(Read(u"app"_s));
    for (const QString &file : QDir(u":/assets/config/app"_s).entryList({ u"*.json"_s })) {
        const QString field = file.chopped(5);
        app[field.toStdString()] = Read(u"app/"_s + field).dump();
    }
    app["server_time"] = ServerTime().toStdString();
    return QString::fromStdString(app.dump());
}

QByteArray Configuration::Remote(const QString &address)
{
    Json properties = Json::object();
    const Json settings = Read(u"VexaNetworkRemoteConfigSettings"_s);
    for (const Json &entry : settings.at("defaultConfig"))
        properties[entry.at("key").get<std::string>()] = entry.at("value");
    properties["BASE_URL"] = address.toStdString() + "/";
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
