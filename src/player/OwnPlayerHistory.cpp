#include "OwnPlayer.h"

#include "ExpManager.h"
#include "SaveUpload.h"
#include "core/records/GameHistory.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/store/StoredRecord.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Device.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t MaxResults = 20;

void CountLoss(OwnPlayer &manager, const char *key, const QString &mode)
{
    auto losses = manager.ResultsByMode(key);
    ++losses[mode];
    manager.SetResultsByMode(key, losses);
    manager.LoseCount += 1;
}

}

void OwnPlayer::SaveOnline(Action onDone, Action onError)
{
    const auto told = [](const Action &job) {
        return [job](const Post::Respond &) {
            if (job)
                job();
        };
    };
    UploadSave(told(onDone), told(onError));
}

std::vector<std::array<QString, 3>> OwnPlayer::Last_games() const
{
    std::vector<std::array<QString, 3>> games;
    for (const auto &entry : StoredRecord<std::vector<std::vector<QString>>>(u"last_games"_s)) {
        if (entry.size() == 3)
            games.push_back({ entry[0], entry[1], entry[2] });
    }
    return games;
}

void OwnPlayer::SaveLastGame(const QString &roomName, const QString &result)
{
    auto games = StoredRecord<std::vector<std::vector<QString>>>(u"last_games"_s);
    games.push_back({ roomName, result, StoredDate::ToText(Clock::Now()) });
    if (games.size() > MaxResults)
        games.erase(games.begin());
    UpdateGameHistory(roomName, result);
    PlayerData::Save(u"last_games"_s, ToDocument(games));
}

const GameHistory &OwnPlayer::History()
{
    if (!history)
        history = std::make_unique<GameHistory>(StoredRecord<GameHistory>(u"game_history"_s));
    return *history;
}

void OwnPlayer::UpdateGameHistory(const QString &roomName, const QString &result)
{
    History();
    auto mode = std::ranges::find(history->modes, roomName, &GameHistoryMode::game_mode);
    if (mode == history->modes.end())
        mode = history->modes.insert(mode, { .game_mode = roomName });
    mode->history.push_back(result == u"w"_s ? GameHistoryType::Win : GameHistoryType::Lose);
    if (mode->history.size() > MaxResults)
        mode->history.erase(mode->history.begin());

    history->wins = history->lose = 0;
    for (const GameHistoryMode &each : history->modes) {
        const int wins = int(std::ranges::count(each.history, GameHistoryType::Win));
        history->wins += wins;
        history->lose += int(each.history.size()) - wins;
    }
    PlayerData::Save(u"game_history"_s, ToDocument(*history));
}

std::map<QString, int> OwnPlayer::ResultsByMode(const char *key) const
{
    return StoredRecord<std::map<QString, int>>(QLatin1StringView(key));
}

void OwnPlayer::SetResultsByMode(const char *key, const std::map<QString, int> &results)
{
    PlayerData::Save(QLatin1StringView(key), ToDocument(results));
}

void OwnPlayer::IncreaseGameModeOnlineLose(const QString &onlineGameMode)
{
    CountLoss(*this, "lose_online", onlineGameMode);
}

void OwnPlayer::IncreaseGameModeOfflineLose(const QString &offlineGameMode)
{
    CountLoss(*this, "lose_offline", offlineGameMode);
}

int OwnPlayer::FirstGameExp(bool won) const
{
    const int needed = ExpManager::LevelAt(Level).maxValue + 1;
    return won ? needed : 10 * needed; // the caller gives a tenth for a lost game
}

QDateTime OwnPlayer::RegisterDate() const
{
    return StoredDate::FromText(Preferences::Text(u"register_date"_s));
}

void OwnPlayer::SetRegisterNumber(const QString &number)
{
    registeredNumber = number;
    isPhoneNumberRegistered = StringExtensionsUtil::IsValidPhoneNumber(number);
}

void OwnPlayer::CopyID()
{
    const QString id = PlayerData::OwnId();
    if (id.isEmpty())
        return;
    Clipboard::SetText(id);
    Panels::instance->ShowNotice({ u"ID copied"_s, u"شناسه کپی شد"_s });
}

bool OwnPlayer::IsMyCountry()
{
    return Device::TimeZoneText() == u"+03:30"_s;
}

// Where players can download the game. Without a store page, this is the direct link.
QString OwnPlayer::GetMarketLink(PurchaseType purchaseType)
{
    static const std::map<PurchaseType, const char *> keys{
        { PurchaseType::googlePlay, "google_link" }, { PurchaseType::appStore, "appleapps_link" },
        { PurchaseType::vexaPay, "direct_link" },    { PurchaseType::cafebazaar, "bazaar_link" },
        { PurchaseType::myket, "myket_link" },       { PurchaseType::sibApp, "sibapp_link" },
        { PurchaseType::editor, "direct_link" },
    };
    const auto key = keys.find(purchaseType);
    return key == keys.end() ? QString() : AppData::Text(key->second, AppData::Text("direct_link"));
}
