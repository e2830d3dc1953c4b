#include "GraphHelper.h"

#include "ProfileHelper.h"
#include "core/text/LanguageManager.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Words.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "platform/ui/ScrollView.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// Invalid values count as 0. Results of a renamed game are added up over all its names.
int CountOf(const client_data &player, const OnlineGameModeInfo &map,
            int (client_data::*count)(const QString &) const)
{
    constexpr int MaxGames = 1'000'000;
    const bool isRenamed = map.name == u"UNO"_s || map.name == u"SevenDevils"_s;
    int sum = 0;
    Guarded("Results of online games", [&] {
        for (const QString &id :
             isRenamed ? QStringList{ u"UNO_V1"_s, u"UNO"_s, u"SevenDevils"_s } : QStringList{ map.id })
            sum += std::clamp((player.*count)(id), 0, MaxGames);
    });
    return sum;
}

}

void GraphHelper::ShowGames(const client_data &clientData)
{
    std::vector<Row> rows;
    int won = 0, lost = 0;
    for (const auto &map : ProfileHelper::GetOnlineGameModes()) {
        const int mapWins = CountOf(clientData, *map, &client_data::GetOnlineWinsByGameMode);
        const int mapLoses = CountOf(clientData, *map, &client_data::GetOnlineLosesByGameMode);
        if (mapWins + mapLoses < 1)
            continue;
        won += mapWins;
        lost += mapLoses;
        rows.push_back(AddMatchData(map->name, map->nameFa, mapWins + mapLoses, mapWins, mapLoses,
                                    map->isCustom, map->mapType));
    }
    games = won + lost;
    wins = won;
    loses = lost;
    GenerateGraph(rows);
}

GraphHelper::Row GraphHelper::AddMatchData(const QString &nameEn, const QString &nameFa, int games, int wins,
                                           int loses, bool isCustom, MapType mapType)
{
    const QString name = isCustom ? u"Own table\n(%1)"_s.arg(NameOf(mapType)) : nameEn;
    return { name, nameFa, QString::number(games), QString::number(wins), QString::number(loses) };
}

void GraphHelper::GenerateGraph(std::vector<Row> rows)
{
    DisableHover();
    for (const auto &old : std::exchange(graphEntries, {}))
        Destroy(old);
    rows = EnumerableUtil::SortedDown(rows, [](const Row &row) { return row[2].toInt(); });
    const int most = rows.empty() ? 100 : rows.front()[2].toInt();
    scaleTop = most + most / 10;
    number = int(rows.size());
    for (const Row &row : rows) {
        graphEntries.push_back(Instantiate<GraphEntry>(graphEntry, graphParent));
        graphEntries.back()->InitEntry(row, scaleTop);
    }
    StartTask(GoToStart());
}

// Scrolls to the start once the entries have their places. In Persian, that is the right end.
Task GraphHelper::GoToStart()
{
    co_await EndOfFrame();
    graphScroller->SetHorizontalPosition(LanguageManager::IsFarsi() ? 1 : 0);
}

void GraphHelper::SetGraphScale(float value)
{
    const float scale = std::clamp(value, 0.0f, 1.0f);
    spacing = std::lerp(minSpacing.value(), maxSpacing.value(), scale);
    barScale = std::lerp(minXScale.value(), maxXScale.value(), scale);
}

void GraphHelper::ShowHover(const GraphEntry &entry, int bar, float x, const QColor &tone)
{
    static const Words names[] = { { u"Games"_s, u"تعداد بازی‌ها"_s },
                                   { u"Wins"_s, u"تعداد بردها"_s },
                                   { u"Losses"_s, u"تعداد باخت‌ها"_s } };
    hoverCount = NumberExtensionsUtil::Grouped(entry.dataArray.at(size_t(bar) + 2));
    hoverMapNameEn = entry.nameEn.value();
    hoverMapNameFa = entry.nameFa.value();
    hoverBarNameEn = names[bar].en;
    hoverBarNameFa = names[bar].fa;
    hoverTone = tone;
    hoverX = x;
    hoverPanel->SetActive(true);
    hovers = true;
    StartTask(hiding, HideHover());
}

Task GraphHelper::HideHover()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickDown);
    co_await Seconds(float(maxHoverDuration));
    hoverPanel->SetActive(false);
    hovers = false;
}

void GraphHelper::DisableHover()
{
    StopTask(hiding);
    hoverPanel->SetActive(false);
    hovers = false;
}

#include "moc_GraphHelper.cpp"
