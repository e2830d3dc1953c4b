#include "Screens.h"

#include "events/NewbieOfferManager.h"
#include "events/daily/DailyRewardManager.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "events/tournaments/TournamentBoosterUIHelper.h"
#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "events/wheel/UISpin.h"
#include "look/Countdown.h"
#include "platform/Scenes.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

SCREEN(NewbieOffer)
{
    Preferences::SetInt(u"level"_s, 6);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    NewbieOfferManager::instance->OnClickWelcomeOfferBtn();
    NewbieOfferManager::instance->timeRemain->Start(1141200);
    TestProgram::Step(40);
}

SCREEN(DailyGifts)
{
    using enum GiftRewardType;
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto daily = DailyRewardManager::instance;
    const std::pair<GiftRewardType, int> week[] = { { coin, 300 },  { lucky, 2 },   { coin, 1000 },
                                                    { ticket, 15 }, { avatar, 12 }, { vip, 2 },
                                                    { coin, 20000 } };
    daily->today = 4;
    daily->count = 7;
    for (const auto &[type, value] : week) {
        const int day = int(daily->days.size()) + 1;
        daily->days.push_back({ day, type, value, day < 4, day == 4, day > 4 });
    }
    daily->OpenDailyRewardPanel();
    daily->timeLeft->Start(29560);
    TestProgram::Step(60);
}

SCREEN(PiggyBank)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto piggy = PiggyBankManager::instance;
    piggy->CurrentPiggyBankTicket = 184;
    piggy->OpenPiggyBankPanel();
    piggy->timeText->Start(290000);
    TestProgram::Step(260);
}

SCREEN(Wheel)
{
    Preferences::SetInt(u"level"_s, 6);
    Preferences::SetText(u"spin"_s, u"1"_s);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    UISpin::instance->OpenSpin();
    TestProgram::Step(60);
}

SCREEN(WheelGolden)
{
    Preferences::SetInt(u"level"_s, 6);
    Preferences::SetText(u"spin"_s, u"1"_s);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    UISpin::instance->OpenSpin();
    TestProgram::Step(10);
    UISpin::instance->LookAtGolden();
    TestProgram::Step(60);
}

namespace {

// A running tournament, with the player in eighth place.
void BeginTournament()
{
    Preferences::SetInt(u"level"_s, 23);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const std::pair<const char *, int> players[] = { { "Mahsa", 2 },  { "Farhad", 28 }, { "Nasim", 3 },
                                                     { "Arman", 31 }, { "Laleh", 5 },   { "Siavash", 1 },
                                                     { "Golnar", 8 }, { "Tavirel", 43 } };
    nlohmann::json rows = nlohmann::json::array();
    for (const auto &[name, avatar] : players)
        rows.push_back({ { "score", 1400 - 35 * int(rows.size()) },
                         { "data",
                           { { "name", name },
                             { "avatar", avatar },
                             { "boarder", 40 },
                             { "tournament_booster_multiplier", rows.size() == 1 ? "1.5" : "0" } } } });
    const nlohmann::json none = nlohmann::json::array();
    const nlohmann::json board{ { "board", rows },
                                { "client",
                                  { { "scores", { { { "tournament", 1155 } } } }, { "data", "{}" } } },
                                { "client_rewards", none },
                                { "reward_list", { 50000, 30000, 20000, 12000, 10000, 8000, 7000, 6000 } },
                                { "gem_reward_list", { 100, 60, 40, 20, 20, 10 } },
                                { "diamond_reward_list", none },
                                { "reward_notes", none },
                                { "pos", 7 },
                                { "expire", 117600 },
                                { "timeout", 10 },
                                { "deposit_data", "" },
                                { "custom_reward_types", { "chamber_cup", "chamber_cup", "souvenir" } },
                                { "custom_reward_values", { "3", "2", "4" } } };
    const auto tournament = TournamentManager::instance;
    tournament->isTournamentActive = true;
    tournament->tournamentState = TournamentState::Running;
    tournament->GenerateBoard(QString::fromStdString(board.dump()));
    tournament->tournamentUIHelper->ShowPrizes(tournament->tournamentBoard);
    TournamentBoosterManager::instance->response = TournamentBoosterResponse{ 20, 1.5f };
    TournamentBoosterManager::instance->tournamentBoosterUIHelper->ShowMark();
}

}

SCREEN(Tournament)
{
    BeginTournament();
    TournamentUIHelper::instance->ShowBoard();
    TournamentUIHelper::instance->leaderBoardTimerText->Start(117600);
    TestProgram::Step(60);
}

SCREEN(TournamentSoon)
{
    BeginTournament();
    TournamentManager::instance->tournamentState = TournamentState::PreStart;
    TournamentUIHelper::instance->ShowInfo();
    TournamentUIHelper::instance->timeToStart->Start(17600);
    TestProgram::Step(60);
}

SCREEN(TournamentAtHome)
{
    BeginTournament();
    PiggyBankManager::instance->open = true;
    PiggyBankManager::instance->daysLeft = 3;
    NewbieOfferManager::instance->open = true;
    NewbieOfferManager::instance->welcomeOfferTimeRemainText->Start(1141200);
    TournamentBoosterManager::instance->tournamentBoosterUIHelper->OnClickMainBasePlayerBoosterIcon();
    TestProgram::Step(60);
}

SCREEN(TournamentBoosters)
{
    BeginTournament();
    for (TournamentBoosterInfo &info : TournamentBoosterManager::instance->tournamentBoosterInfos)
        info.enable = true;
    TournamentBoosterManager::instance->tournamentBoosterUIHelper->OpenBoostersPanel();
    TestProgram::Step(60);
}
