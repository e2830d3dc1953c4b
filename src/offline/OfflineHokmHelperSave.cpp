#include "OfflineHokmHelper.h"

#include "OfflineRoomManager.h"
#include "OfflineUIHelper.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "player/OwnPlayer.h"
#include "table/Dealer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

void OfflineHokmHelper::SaveRoomMetaData(const std::vector<int> &personas)
{
    if (!OfflineRoomManager::IsSyncingEnabled())
        return;
    const auto map = OwnPlayer::instance->currentGameModeInfo;
    OfflineRoomManager::ResetRejoinProperties();
    OfflineUIHelper::Instance->SetLeaveWarningTitle(true);
    OfflineRoomManager::SetRoomMetaData({ .RoomName = map->id,
                                          .RoomFee = map->pay,
                                          .RoomCondition = map->winCondition,
                                          .PlayerIndexes = personas,
                                          .RoomType = map->mapType,
                                          .PlayersCount = map->playersCount });
    OfflineRoomManager::SetRejoinGameMode(3);
    OfflineRoomManager::SetRejoinLucky(OwnPlayer::instance->isLucky);
}

void OfflineHokmHelper::SaveRoomRoundData()
{
    if (!OfflineRoomManager::IsSyncingEnabled())
        return;
    const auto table = HokmGameManger::Instance;
    OfflineRoomRoundData round{ .Round = table->mainScoreA + table->mainScoreB + 1,
                                .KhalType = table->hokm,
                                .TeamASetScore = table->mainScoreA,
                                .TeamBSetScore = table->mainScoreB,
                                .HakemPlayerIndex = table->hakemNum };
    for (const auto &cards : Dealer::Instance->dealt) {
        OfflineShuffleCardData &seat = round.ShuffledCards.emplace_back();
        for (const auto &[index, rolls] : cards) {
            seat.CardsIndexes.push_back(index);
            if (rolls) {
                seat.RndDefs.push_back(rolls->first);
                seat.RndAis.push_back(rolls->second);
            }
        }
    }
    OfflineRoomManager::SetRoomRoundData(round);
    OfflineRoomManager::SetOfflineLeaveWarningRejoin(true);
    OfflineUIHelper::Instance->SetLeaveWarningTitle(true);
}

void OfflineHokmHelper::SetHakemAndScores(const OfflineRoomRoundData &round)
{
    const auto table = HokmGameManger::Instance;
    table->hakemNum = round.HakemPlayerIndex;
    table->mainScoreA = round.TeamASetScore;
    table->mainScoreB = round.TeamBSetScore;
    table->InitRound();
}

void OfflineHokmHelper::RejoinDistributeCard(const OfflineRoomRoundData &round)
{
    const auto table = HokmGameManger::Instance;
    std::array<std::vector<int>, 4> hands;
    for (int seat = 0; seat < 4; ++seat)
        hands[seat] = round.ShuffledCards.at(seat).CardsIndexes;
    table->hokmUIHelper->ChangeKingImage(table->hakemNum, true);
    table->ChooseHokm(round.KhalType, true);
    KnownDeal deal(hands);
    Dealer::Instance->GiveAtOnce(deal, 13);
    BeginPlay();
    table->PassTurn(table->hakemNum);
}

void OfflineHokmHelper::RestorePlay(int seat, int cardIndex)
{
    const auto table = HokmGameManger::Instance;
    if (table->PutCard(seat, cardIndex, true) <= PlayKind::Refused)
        throw std::runtime_error("the saved game contains an illegal play");
    if (!table->PassTurn(table->NextPlayer()))
        return;
    const int winner = table->TakeTrickAtOnce();
    if (!table->HandIsOver())
        table->PassTurn(winner);
}

void OfflineHokmHelper::GoOn()
{
    const auto table = HokmGameManger::Instance;
    if (table->HandIsOver())
        return void(StartTask(EndHand(true)));
    table->hokmUIHelper->ShowTurn(table->activePlayer);
    LetPlay();
}
