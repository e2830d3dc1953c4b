#include "OnlineVisitorUIHelper.h"

#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "events/challenges/ChallengeManager.h"
#include "look/Phrase.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/RoomDataUtil.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/UserAudienceManager.h"
#include "player/achievements/AchievementManager.h"
#include "shop/GamePrice.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

// The room's server decides whether a prediction counts. The player pays once, when it appears in the room's
// data.

namespace {

constexpr float MaxWait = 5; // seconds

const Words NotNow{ u"You can't predict right now"_s,
                    u"الان نمی‌توانی پیش‌بینی کنی"_s };

PaidRooms paid{ "paid_prediction_rooms" };

bool IsSeated(const RoomMetaData &room)
{
    return RoomDataUtil::Find(room.OrderedRoomOnlinePlayers, PlayerData::OwnId());
}

int Price(const RoomMetaData &room)
{
    return Spectators::PredictionPrice(room, OnlineHokmHelper::VisitorPredictFactor());
}

int Reward(const RoomMetaData &room, const RoomRoundData &round, TeamType team, const OnlineGameModeInfo &map)
{
    if (map.mapType == MapType::Mench)
        return room.PredictAmount;
    const auto *option = EnumerableUtil::First(map.customOnlineGameModeInfos,
                                               &CustomOnlineGameModeInfo::rounds, room.RoomCondition);
    return Spectators::PredictionPrize(room, round, team, option ? option->minFee : room.RoomFee);
}

}

void OnlineVisitorUIHelper::SetPredictCount(int count)
{
    predictCount = count;
}

void OnlineVisitorUIHelper::SetVisitorOptionUI(const RoomPlayerPrediction *own, const RoomMetaData &room,
                                               bool ofTeams)
{
    isTeamMatch = ofTeams;
    youPredictBefore = own && (own->Prediction != TeamType::None || !own->PredictWinnerPlayerId.isEmpty());
    if (!youPredictBefore)
        return;
    winnerTeam = int(own->Prediction);
    predictWinnerPlayerId = own->PredictWinnerPlayerId;
    if (!paid.Contains(OnlineHokmHelper::RoomId()))
        PayPrediction(Price(room));
}

void OnlineVisitorUIHelper::SetVisitorPredictFooterPlayerName(int gameIndex, const RoomOnlinePlayer &player)
{
    Build(bar, visitorBtns);
    const auto button = predictFooterPlayers.at(gameIndex);
    button->PlayerSetup(PlayerLook::Of(player), { .particles = false });
    button->SetActive(true);
    QStringList ids = candidates;
    ids.resize(qsizetype(predictFooterPlayers.size()));
    ids[gameIndex] = player.PlayerId;
    candidates = ids;
    _playersVsPlayersPredictRoomOnlinePlayers.push_back(player);
}

void OnlineVisitorUIHelper::ResetPredictFooterPlayers()
{
    _playersVsPlayersPredictRoomOnlinePlayers.clear();
    candidates = QStringList();
    for (const auto &button : predictFooterPlayers)
        button->SetActive(false);
}

void OnlineVisitorUIHelper::ResetPredictPanel()
{
    visitorTeamPredictPanel->SetActive(false);
    isPredicting = false;
}

void OnlineVisitorUIHelper::OnClickPredict()
{
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room || !RoomDataUtil::GetCurrentCategoryType() || !RoomDataUtil::GetCurrentRoomPlayersPrediction())
        return;
    if (room->RoomState == RoomState::Started && !IsSeated(*room))
        Toggle(PredictPanel);
    else
        Panels::instance->ShowNotice(NotNow);
}

void OnlineVisitorUIHelper::OnClickWinnerTeam(int teamIndex)
{
    OnClickCloseBtns();
    ResetDonatePanel();
    winnerTeam = int(teamIndex == 1 ? TeamType::TeamA : teamIndex == 2 ? TeamType::TeamB : TeamType::None);
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room)
        return;
    SetPredictOptionForPredictTeam(*room);
    OnClickBetOption(true);
}

void OnlineVisitorUIHelper::OnClickPredictOnPlayer(const QString &playerId)
{
    OnClickCloseBtns();
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    const auto *player = RoomDataUtil::Find(_playersVsPlayersPredictRoomOnlinePlayers, playerId);
    if (!player || !room)
        return;
    ResetDonatePanel();
    predictWinnerPlayerId = playerId;
    OnClickBetOption(false);
    SetPredictOptionForPredictPlayer(*room, *player);
}

// The same popup confirms bets on teams and on players.
void OnlineVisitorUIHelper::OnClickBetOption(bool isTeamPredict)
{
    betsOnPlayer = !isTeamPredict;
    visitorTeamPredictPanel->SetActive(true);
}

void OnlineVisitorUIHelper::SetPredictOptionForPredictPlayer(const RoomMetaData &room,
                                                             const RoomOnlinePlayer &player)
{
    predictFee = Price(room);
    predictReward = room.PredictAmount;
    playersVsPlayersPredictedBasePlayer->PlayerSetup(PlayerLook::Of(player));
}

void OnlineVisitorUIHelper::SetPredictOptionForPredictTeam(const RoomMetaData &room)
{
    const auto map = OnlineUIManager::Instance->MapOf(RoomDataUtil::GetCurrentRoomGameModeData());
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    predictFee = Price(room);
    predictReward = map && round ? Reward(room, *round, TeamType(winnerTeam.value()), *map) : 0;
}

void OnlineVisitorUIHelper::RefusePrediction(const Words &why)
{
    Panels::instance->ShowNotice(why);
    ResetPredictPanel();
}

void OnlineVisitorUIHelper::OnClickConfirmWinnerTeamOrPlayer(bool confirm)
{
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    const auto made = RoomDataUtil::GetCurrentRoomPlayersPrediction();
    if (!room || !round || !made || isPredicting)
        return;
    const bool isLate = room->LastPredictRound > 0 && round->Round > room->LastPredictRound;
    if (room->RoomState != RoomState::Started)
        return RefusePrediction(NotNow);
    if (room->PredictAmount <= 0 || !room->HaveVisitor)
        return RefusePrediction({ u"Predictions aren't available at this table"_s,
                                  u"سر این میز نمی‌شود پیش‌بینی کرد"_s });
    if (IsSeated(*room) || isLate ||
        EnumerableUtil::First(made->RoomPlayerPredictions, &RoomPlayerPrediction::PlayerId,
                              PlayerData::OwnId()))
        return RefusePrediction(NotNow);
    if (!confirm)
        return ResetPredictPanel();
    if (OwnPlayer::instance->Ticket - OwnPlayer::instance->TicketBlock < Price(*room))
        return Panels::instance->ShowNotice(Phrase::NotEnoughTickets);
    const auto team = TeamType(winnerTeam.value());
    const QString player = predictWinnerPlayerId;
    if (betsOnPlayer ? player.isEmpty() : team != TeamType::TeamA && team != TeamType::TeamB)
        return RefusePrediction(NotNow);
    if (!(betsOnPlayer ? RoomDataUtil::SendPredict(player) : RoomDataUtil::SendPredict(team)))
        return RefusePrediction(Phrase::NoServer);
    isPredicting = true;
    StartTask(AwaitPrediction());
}

// The server doesn't report a refusal, for example because the hand has ended or it knows of fewer tickets.
Task OnlineVisitorUIHelper::AwaitPrediction()
{
    const double end = GameTime::Now() + MaxWait;
    co_await Until([=, this] { return !isPredicting || GameTime::Now() >= end; });
    if (isPredicting)
        RefusePrediction(NotNow);
}

void OnlineVisitorUIHelper::PayPrediction(int price)
{
    const auto manager = OwnPlayer::instance;
    const QString room = OnlineHokmHelper::RoomId();
    paid.Add(room);
    if (price > 0) {
        if (manager->Level > 2)
            UserAudienceManager::SetUserGroup(GroupType::predictor);
        GamePrice{ price, true }.Pay(u"Predict"_s, u"Visitor"_s, u"Prediction"_s);
        PlayerData::Save(u"room_id"_s, room); // for the server's records
        const auto forget = [] { PlayerData::Save(u"room_id"_s, u"null"_s); };
        manager->SaveOnline(forget, forget);
    }
    ResetPredictPanel();
    Panels::instance->ShowNotice({ u"Your prediction counts. Good luck!"_s,
                                   u"پیش‌بینی‌ات ثبت شد. موفق باشی!"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::match);
    ChallengeManager::instance->CheckChallengeWinConditions(u"predict"_s, 1);
    AchievementManager::instance->CheckAchievement(AchievementType::Predict, false);
}
