#include "OnlineHokmHelper.h"

#include "OnlineUIHelper.h"
#include "ads/VideoAddHelper.h"
#include "core/store/PlayerData.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/tournaments/TournamentManager.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "online/ClanPlay.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "player/ExpManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/achievements/AchievementManager.h"
#include "table/GameResult.h"
#include "table/HokmGameManger.h"

#include <algorithm>

using namespace Qt::StringLiterals;

Task OnlineHokmHelper::EndGame(RoomMetaData room, RoomRoundData round, RoomPlayersData players,
                               RoomPlayerDonationData donations, RoomPlayerPredictionData predictions)
{
    const auto spectators = OnlineVisitorUIHelper::Instance;
    if (room.HaveVisitor)
        spectators->SetVisitorCountEndGame(round.VisitorsUniqueCounter,
                                           int(donations.RoomPlayerDonations.size()),
                                           int(predictions.RoomPlayerPredictions.size()));
    else
        spectators->ResetVisitorCountEndGame();
    auto end = std::make_shared<char>();
    ending = end;
    StopTask(nextHand);
    SavedSeat::Forget();
    SetScores(round);
    if (CheckIsVisitor()) {
        spectators->ResetPredictPanel();
        spectators->SetScore(round.TeamARoundScore, round.TeamBRoundScore);
        co_await Seconds(6);
    } else {
        co_await Run(Reward(*OnlineEntry::Current().map, players));
    }
    end.reset();
    OnlineUIHelper::Instance->LeaveGame(false, false, true);
}

// Everything is credited before the result is shown.
Task OnlineHokmHelper::Reward(OnlineGameModeInfo map, RoomPlayersData players)
{
    const auto manager = OwnPlayer::instance;
    const auto ui = PlayerPanels::instance;
    const auto table = HokmGameManger::Instance;
    const bool won = table->mainScoreA >= table->winGameConditionNum;
    const int exp = map.tournament ? 0 : won ? map.expReward : map.expReward / 10;
    manager->skipPanel = false;
    manager->tableExp = exp;
    CountResult(map, won);
    CountFairPlay(players);
    if (won) {
        const int saved = GiveReward(map, players);
        GameResult::OpenWon(map.reward, map.pay, manager->tableCup, exp, true, false, true, saved);
    } else {
        GameResult::OpenLost(exp);
    }
    if (map.mapType == MapType::ClanWars && !map.IsPrivateDuel())
        ClanPlay::ShowResult(players.OnlinePlayers, won, map.reward, exp);
    if (const auto tournament = TournamentManager::instance; map.tournamentRewardPercent > 0)
        tournament->SetScoreWithPercent(map.pay,
                                        won ? map.tournamentRewardPercent : tournament->inGameLosePercent,
                                        won ? u"WinGame"_s : u"LoseGame"_s, true);
    co_await Run(AwaitResult(exp));
    const auto videos = VideoAddHelper::Instance;
    videos->lastGame = { map.pay, map.CoinFee, map.adCount, map.xpRewardMultiplier,
                         map.loseXpRewardMultiplier };
    const auto giveExp = [videos, won] {
        ExpManager::instance->GiveOwed([=] { videos->CheckCanShowRefundAdOrDoubleXpAd(true, !won); });
    };
    if (won && map.mapType == MapType::ClanWars && !map.IsPrivateDuel())
        manager->GetClanExp(true, 0);
    if (won && map.mapType != MapType::ClanWars)
        manager->GetUiCup(u"online"_s, map.name, map.reward, 0, false, true, true, false, giveExp);
    else
        giveExp();
}

void OnlineHokmHelper::CountResult(const OnlineGameModeInfo &map, bool won)
{
    CountGame(won, map.id);
    OwnPlayer::instance->SaveLastGame(map.id, won ? u"w"_s : u"l"_s);
}

// Returns how many tickets go into the piggy bank.
int OnlineHokmHelper::GiveReward(const OnlineGameModeInfo &map, const RoomPlayersData &players)
{
    const auto manager = OwnPlayer::instance;
    int saved = 0;
    if (!map.tournament && map.id != u"HokmDuel"_s) {
        manager->IncreaseTicketSilence(float(map.reward), u"online"_s);
        saved = PiggyBankManager::instance->AddTicketToBank(map.reward, map.piggyTicketPercent);
    }
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Ticket,
                                        float(map.reward), u"WinGame"_s, AnalyticsName());
    if (map.IsPrivateDuel() || (map.mapType == MapType::ClanWars && !MayClaimCups(players)))
        manager->tableCup = 0;
    manager->IncreaseCup(manager->tableCup);
    return saved;
}

// Strong players get an achievement for games with beginners.
void OnlineHokmHelper::CountFairPlay(const RoomPlayersData &players)
{
    const auto manager = OwnPlayer::instance;
    const auto beginners = std::ranges::count_if(players.OnlinePlayers, [&](const RoomOnlinePlayer &player) {
        return player.Level <= manager->JorvanOtherPlayerMaxLevel();
    });
    if (manager->Level >= manager->JorvanSupporterMinLevel() && beginners > 1)
        AchievementManager::instance->CheckAchievement(AchievementType::Jorvan, true);
}

// In a clan war, the room decides who gets cups.
bool OnlineHokmHelper::MayClaimCups(const RoomPlayersData &players)
{
    const auto *own = RoomDataUtil::Find(players.OnlinePlayers, PlayerData::OwnId());
    return own && own->CanClaimDuelCups;
}

QString OnlineHokmHelper::AnalyticsName()
{
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    return u"Online_%1_%2"_s.arg(NameOf(map.mapType), map.id);
}
