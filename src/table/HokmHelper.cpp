#include "HokmHelper.h"

#include "HokmGameManger.h"
#include "platform/records/Record.h"
#include "platform/services/Analytics.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/achievements/AchievementManager.h"
#include "stage/LazyScreen.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void CountDone(const QString &done)
{
    emit OwnPlayer::instance->Achieved(done, 1);
}

// Only looks at the current trick.
bool HasOpponentsAce()
{
    const auto table = HokmGameManger::Instance;
    return std::ranges::any_of(table->tableCards, [&](const PlayingCard &card) {
        return card.value == Ace &&
               table->seats.at(card.playerIndex).teamName != table->seats.front().teamName;
    });
}
}

void HokmHelper::CountPlay(const PlayingCard &card, PlayKind kind)
{
    CountDone(u"play_%1"_s.arg(card.value));
    if (kind != PlayKind::Trump)
        return;
    CountDone(u"break"_s);
    if (HasOpponentsAce())
        CountDone(u"break_a"_s);
}

void HokmHelper::CountKot(Kot kot)
{
    if (kot == Kot::None)
        return;
    CountDone(u"kot"_s);
    if (kot != Kot::HakemKot)
        return;
    CountDone(u"h_kot"_s);
    AchievementManager::instance->CheckAchievement(AchievementType::H_Kot, true);
}

void HokmHelper::CountGame(bool won, const QString &map)
{
    const std::map<QString, QString> end{ { u"status"_s, won ? u"Complete"_s : u"Fail"_s },
                                          { u"step"_s, won ? u"WinGame"_s : u"LoseGame"_s },
                                          { u"map"_s, map } };
    Analytics::Send(u"progression"_s, ToJson(end));
    if (!won)
        return;
    const auto manager = OwnPlayer::instance;
    manager->WinCount += 1;
    manager->LoseCount = std::max(0, manager->LoseCount - 1); // counted as lost when the game began
    AchievementManager::instance->CheckMapAchievement(map, true);
    CountDone(map);
}

Task HokmHelper::AwaitResult(int exp)
{
    const auto ui = PlayerPanels::instance;
    OwnPlayer::instance->OweExp(exp);
    OwnPlayer::instance->SaveOnline();
    co_await Until([ui] {
        return OwnPlayer::instance->skipPanel || !(ui->wonPanel->ActiveSelf() || ui->lostPanel->ActiveSelf());
    });
    ui->OpenPanel(ui->mainMenu);
}
