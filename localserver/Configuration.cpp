#include "Configuration.h"

#include "Events.h"
#include "Times.h"
#include "platform/records/AnyJson.h"
#include "platform/services/AppInfo.h"

#include <QFile>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

std::string Text(const QString &name)
{
    QFile file(u":/assets/config/"_s + name + u".json"_s);
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error(name.toStdString() + ".json is missing");
    return file.readAll().toStdString();
}

Json Read(const QString &name)
{
    return Json::parse(Text(name));
}

}

nlohmann::json Configuration::Table(const QString &name)
{
    return Read(name);
}

QString Configuration::App()
{
    const Json data = Answered(Server::PreparingAppData{ Read(u"app_data"_s) }).settings;
    const Json gameData = Answered(Server::PreparingGameData{ Read(u"game_data"_s) }).tables;
    const Json events = Answered(Server::PreparingEventData{ Read(u"event_data"_s) }).events;
    const Json app = { { "product_id", "tavirel" },
                       { "version", AppInfo::Version().toStdString() },
                       { "active", true },
                       { "force", false },
                       { "changes", "" },
                       { "midnight_diff", 0 },
                       { "server_time", Server::DateText().toStdString() },
                       { "data", data.dump() }, // both joined from assets/config/features
                       { "game_data", gameData.dump() },
                       { "game_event_challenge_data", events.dump() } };
    return QString::fromStdString(app.dump());
}

int Configuration::Setting(const char *name)
{
    static const Json settings = Read(u"app_data"_s);
    const auto found = settings.find(name);
    return found == settings.end() ? 0 : TextOf(*found).toInt();
}

// A row of the table may stand for several levels.
int Configuration::LastLevel()
{
    static const int last = [] {
        int levels = 0;
        for (const Json &row : Read(u"levels"_s))
            levels += row.value("levels", 1);
        return levels;
    }();
    return last;
}

const Json &Configuration::Record(const char *name)
{
    static const Json records = Read(u"game_data"_s), none;
    const auto found =
        std::ranges::find_if(records, [=](const Json &record) { return record.value("name", "") == name; });
    return found == records.end() ? none : *found;
}

const Json &Configuration::Steps(const char *record)
{
    static const Json none = Json::array();
    const Json &found = Record(record);
    return found.is_object() ? found.at("steps") : none;
}

QString Configuration::ValueIn(const Json &step, const char *item, const char *list)
{
    if (const auto pairs = step.find(list); pairs != step.end()) {
        for (const Json &each : *pairs) {
            if (TextOf(each, "item") == QLatin1StringView(item))
                return TextOf(each, "item_count");
        }
    }
    return {};
}

QByteArray Configuration::Remote(const QString &address, const QString &rooms, const QString &voices)
{
    Json properties = Json::object();
    const Json settings = Read(u"VexaNetworkRemoteConfigSettings"_s);
    for (const Json &entry : settings.at("defaultConfig"))
        properties[entry.at("key").get<std::string>()] = entry.at("value");
    properties["BASE_URL"] = address.toStdString() + "/";
    for (const char *service : { "VN_URL", "VN_HOKM_URL", "VN_DUEL_URL", "VNN_URL", "VNFS_URL" })
        properties[service] = address.toStdString();
    for (const char *service : { "REALTIME_SERVER_ADDRESS", "HOKM_SERVER_ADDRESS", "DUEL_SERVER_ADDRESS" })
        properties[service] = rooms.toStdString();
    properties["VOICE_SERVER_ADDRESSES"] = voices.toStdString();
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
