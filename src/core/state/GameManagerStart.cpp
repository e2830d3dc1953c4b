#include "GameManager.h"

#include "PlayerData.h"
#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/status/ExpManager.h"
#include "core/text/LanguageManager.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "shell/main/UIManager.h"

#include <QFile>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

QString BuiltIn(const QString &name)
{
    QFile file(u":/assets/config/"_s + name);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}

// The configuration of the last start that had one; the game's own before that.
void ReadAppConfig(GameManager &manager)
{
    QString data, gameData, eventData;
    const std::string stored = Preferences::Text(u"appConfig"_s).toStdString();
    if (!stored.empty()) {
        const auto config = nlohmann::json::parse(stored);
        data = QString::fromStdString(config.value("data", ""));
        gameData = QString::fromStdString(config.value("game_data", ""));
        eventData = QString::fromStdString(config.value("game_event_challenge_data", ""));
    }
    AppData::Load(data.isEmpty() ? BuiltIn(u"app_data.json"_s) : data);
    manager.GameData = Challenge::ReadAll(gameData.isEmpty() ? BuiltIn(u"game_data.json"_s) : gameData);
    manager.EventData = Challenge::ReadAll(eventData);
}

}

void GameManager::ReadConfiguration()
{
    Guarded("Reading the stored configuration", [this] { ReadAppConfig(*this); });
    if (GameData.empty()) {
        Preferences::Remove(u"appConfig"_s);
        ReadAppConfig(*this);
    }
    online_active = AppData::Int("online_active");
}

void GameManager::Started()
{
    RunStartSteps();
}

// One that fails is logged, and the next runs. What isn't built yet isn't in the list.
void GameManager::RunStartSteps()
{
    const auto ui = UIManager::instance;
    const std::pair<const char *, Action> steps[] = {
        { "The main menu", [&] { ui->Init(); } },
        { "The last login",
          [] {
              PlayerData::Save(u"last_login"_s,
                               QLocale::c().toString(Clock::Now(), u"MM/dd/yyyy HH:mm:ss"_s));
          } },
        { "The offline maps", [this] { GameInit(); } },
        { "The level", [] { ExpManager::instance->XpManagerInit(); } },
        { "The profile", [&] { ui->SetProfileData(true); } },
        { "The language", [] { LanguageManager::SetLanguage(); } },
    };
    for (const auto &[name, step] : steps)
        Guarded(name, step);
}
