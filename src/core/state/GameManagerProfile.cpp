#include "GameManager.h"

#include "ExposedData.h"
#include "PlayerData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/status/ExpManager.h"
#include "core/text/Fa.h"
#include "hokm/flow/HokmGameManger.h"
#include "platform/Clock.h"
#include "platform/Unbuilt.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Device.h"
#include "platform/services/Preferences.h"
#include "server/api/Social.h"
#include "shell/main/UIManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t MostResults = 20;

template <class Value>
Value Read(const QString &key, const QString &standard)
{
    return FromDocument<Value>(Preferences::Text(key, standard));
}

}

// Sends the whole save, and what other players see.
void GameManager::SaveOnline(Action onDone, Action onError)
{
    const auto fail = [=](const Post::Respond &why) {
        Social::HandleError(why);
        if (onError)
            onError();
    };
    if (Preferences::Text(u"jwt_token"_s).isEmpty()) // it has no account yet
        return fail({ .data = u"no token"_s });
    PlayerData::Save(u"version"_s, AppInfo::Version());
    const auto done = [=](const Post::Respond &) {
        for (const QString &key : { u"ticket_resource"_s, u"coin_resource"_s, u"donate_ticket_resource"_s,
                                    u"donate_coin_resource"_s })
            PlayerData::Save(key, u"Invalid"_s);
        if (onDone)
            onDone();
    };
    Social::UpdateProfile(
        done, fail,
        { { u"data"_s, PlayerData::SaveData() }, { u"exposed_data"_s, ExposedData(Level, Is_King()) } },
        Post::RetryMode::Disabled);
}

std::vector<std::array<QString, 3>> GameManager::Last_games() const
{
    std::vector<std::array<QString, 3>> games;
    for (const auto &entry : Read<std::vector<std::vector<QString>>>(u"last_games"_s, u"[]"_s))
        games.push_back({ entry.at(0), entry.at(1), entry.at(2) });
    return games;
}

void GameManager::SaveLastGame(const QString &roomName, const QString &result)
{
    auto games = Read<std::vector<std::vector<QString>>>(u"last_games"_s, u"[]"_s);
    games.push_back({ roomName, result, Clock::Now().toString(u"MM/dd/yyyy HH:mm:ss"_s) });
    if (games.size() > MostResults)
        games.erase(games.begin());
    UpdateGameHistory(roomName, result);
    PlayerData::Save(u"last_games"_s, ToJson(games));
}

const GameHistory &GameManager::History()
{
    if (!history)
        history = std::make_unique<GameHistory>(Read<GameHistory>(u"game_history"_s, u"{}"_s));
    return *history;
}

void GameManager::UpdateGameHistory(const QString &roomName, const QString &result)
{
    History();
    auto mode = std::ranges::find(history->modes, roomName, &GameHistoryMode::game_mode);
    if (mode == history->modes.end())
        mode = history->modes.insert(mode, { .game_mode = roomName });
    mode->history.push_back(result == u"w"_s ? GameHistoryType::Win : GameHistoryType::Lose);
    if (mode->history.size() > MostResults)
        mode->history.erase(mode->history.begin());

    history->wins = history->lose = 0;
    for (const GameHistoryMode &each : history->modes) {
        const int wins = int(std::ranges::count(each.history, GameHistoryType::Win));
        history->wins += wins;
        history->lose += int(each.history.size()) - wins;
    }
    PlayerData::Save(u"game_history"_s, ToDocument(*history));
}

std::map<QString, int> GameManager::ResultsByMode(const char *key) const
{
    return Read<std::map<QString, int>>(QLatin1StringView(key), u"{}"_s);
}

void GameManager::SetResultsByMode(const char *key, const std::map<QString, int> &results)
{
    PlayerData::Save(QLatin1StringView(key), ToJson(results));
}

void GameManager::IncreaseGameModeOnlineLose(const QString &onlineGameMode)
{
    auto losses = ResultsByMode("lose_online");
    ++losses[onlineGameMode];
    SetResultsByMode("lose_online", losses);
    LoseCount += 1;
}

void GameManager::IncreaseGameModeOfflineLose(const QString &offlineGameMode)
{
    auto losses = ResultsByMode("lose_offline");
    ++losses[offlineGameMode];
    SetResultsByMode("lose_offline", losses);
    LoseCount += 1;
}

void GameManager::CountOfflineWin(const QString &offlineGameMode)
{
    auto wins = ResultsByMode("win_offline"), losses = ResultsByMode("lose_offline");
    ++wins[offlineGameMode];
    losses[offlineGameMode] = std::max(0, losses[offlineGameMode] - 1);
    SetResultsByMode("win_offline", wins);
    SetResultsByMode("lose_offline", losses);
    LoseCount = std::max(0, LoseCount - 1);
}

int GameManager::FirstGameExp(bool won) const
{
    const int needed = ExpManager::LevelAt(Level).maxValue + 1;
    return won ? needed : 10 * needed; // a lost game brings a tenth
}

QDateTime GameManager::RegisterDate() const
{
    return QDateTime::fromString(Preferences::Text(u"register_date"_s), u"MM/dd/yyyy HH:mm:ss"_s);
}

void GameManager::KickPlayerOut()
{
    if (gameMode == GameMode::Offline)
        HokmGameManger::Instance->EndGame(false);
    else
        UNBUILT("OnlineUIHelper::KickPlayerOut");
}

void GameManager::CopyID()
{
    const QString id = Preferences::Text(u"client_id"_s);
    if (id.isEmpty())
        return;
    Clipboard::SetText(id);
    UIManager::instance->OpenErrorPanel(u"Id Copied"_s, Fa::faConvert(u"شناسه شما کپی شد"_s));
}

bool GameManager::IsMyCountry()
{
    return Device::TimeZoneText() == u"+03:30"_s;
}
