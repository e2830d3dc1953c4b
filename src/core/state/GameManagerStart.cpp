#include "GameManager.h"

#include "PlayerData.h"
#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/status/ExpManager.h"
#include "core/text/LanguageManager.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "shell/boot/AppConfig.h"
#include "shell/main/UIManager.h"

#include <QFile>

using namespace Qt::StringLiterals;

namespace {

QString BuiltIn(const QString &name)
{
    QFile file(u":/assets/config/"_s + name);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}

// What the last start's configuration lacks, or what can't be read of it, is the game's own.
template <class Take>
void Read(const QString &stored, const QString &ownFile, Take take)
{
    bool isRead = false;
    if (!stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { isRead = take(stored); });
    if (!isRead)
        take(BuiltIn(ownFile));
}

}

void GameManager::ReadConfiguration()
{
    AppConfig config;
    if (const QString stored = Preferences::Text(u"appConfig"_s); !stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { config = FromJson<AppConfig>(stored); });
    Read(config.data, u"app_data.json"_s, [](const QString &json) {
        AppData::Load(json);
        return true;
    });
    Read(config.game_data, u"game_data.json"_s, [this](const QString &json) {
        GameData = Challenge::ReadAll(json);
        return !GameData.empty();
    });
    Guarded("Reading the events", [&] { EventData = Challenge::ReadAll(config.game_event_challenge_data); });
    Preferences::SetText(u"challenge"_s, config.game_event_challenge_data);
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
