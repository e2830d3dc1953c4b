#include "HokmGameManger.h"

#include "core/state/GameManager.h"
#include "core/state/OfflineGameModeInfo.h"
#include "core/text/LanguageManager.h"
#include "core/util/EventUtil.h"
#include "hokm/dealer/Dealer.h"
#include "hokm/save/OfflineRoomManager.h"
#include "hokm/table/CardHelper.h"
#include "hokm/table/HokmUIHelper.h"
#include "hokm/table/Player.h"
#include "hokm/table/SortCardRotation.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "shell/audio/AudioManager.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

void HokmGameManger::SetUpGame(int catalogueIndex)
{
    const auto manager = GameManager::instance;
    const auto ui = UIManager::instance;
    const auto map = ui->offlineGameModeInfo.at(catalogueIndex);
    manager->currentGameModeInfo = map;
    manager->gameMode = GameMode::Offline;
    manager->fee = map->pay;
    manager->offlineName = map->id;
    manager->rndDef = map->randomDef;
    manager->rndAi = map->randomAi;
    manager->ChanceToDifficulty(map->chanceToDef);
    manager->SetGameWinCondition(map->winCondition);
    manager->currentOfflineIncludeChances = map->includeChances;
    manager->tableFee = map->pay;
    manager->tableReward = map->reward;
    manager->tableCup = map->cupReward;
    manager->tableExp = map->expReward;
    if (map->background)
        manager->SetMapBackground(map->background, map->bgColor);
    ui->SetFeeUi(map->pay, true);
    ui->SetIngameNameCity(LanguageManager::IsFarsi() ? map->nameFa : map->nameEn, map->winCondition);

    ClearGame();
    hokmUIHelper->ClearTable();
    hokmUIHelper->ClearKingLogo();
    hokmUIHelper->ClearWinCardsPlace();
    hokmUIHelper->ShowScores();
}

Task HokmGameManger::StartNewGameCoroutine(int value)
{
    const auto manager = GameManager::instance;
    UIManager::instance->ChangePage();
    co_await Seconds(0.3f);
    manager->playedNum += 1;
    manager->NeedChance();
    SetUpGame(value);
    UIManager::instance->DisableLucky();
    if (!PayFee())
        co_return;
    const std::vector<int> personas = HokmUIHelper::DrawPersonas(3);
    hokmUIHelper->SeatPlayers(personas);
    SaveHeader(personas);
    StartGameRound();
}

bool HokmGameManger::PayFee()
{
    const auto manager = GameManager::instance;
    if (manager->Coin < manager->fee) {
        UIManager::instance->OpenPopup(UIManager::instance->notEnoughMoney);
        AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
        return false;
    }
    if (manager->isLucky && manager->isLuckyMan)
        manager->DecreaseLucky();
    manager->DecreaseCoin(manager->fee, manager->offlineName);
    manager->IncreaseGameModeOfflineLose(manager->offlineName); // a win takes it back
    manager->SaveOnline();
    return true;
}

void HokmGameManger::SaveHeader(const std::vector<int> &personas)
{
    if (!OfflineRoomManager::IsSyncingEnabled())
        return;
    const auto map = GameManager::instance->currentGameModeInfo;
    OfflineRoomManager::ResetRejoinProperties();
    OfflineRoomManager::SetRoomMetaData({ .RoomName = map->id,
                                          .RoomFee = map->pay,
                                          .RoomCondition = map->winCondition,
                                          .PlayerIndexes = personas,
                                          .RoomType = map->mapType,
                                          .PlayersCount = map->playersCount });
    OfflineRoomManager::SetRejoinGameMode(3);
    OfflineRoomManager::SetRejoinLucky(GameManager::instance->isLucky);
}

Task HokmGameManger::EndOfGame()
{
    const auto manager = GameManager::instance;
    const auto ui = UIManager::instance;
    OfflineRoomManager::ResetRejoinProperties();
    manager->startVipGame = false;
    ui->ResetLucky(false);
    const bool won = mainScoreA >= winGameConditionNum;
    CountResult(won);
    if (won)
        ui->WinGame(manager->tableReward, manager->tableFee, manager->tableCup, manager->tableExp, false,
                    false, true, 0);
    else
        ui->LoseGame(manager->tableCup, manager->tableExp / 10);
    manager->SaveOnline();

    co_await Until([] { return GameManager::instance->skipPanel; });
    ui->OpenPanel(ui->mainMenu);
    CheckForForceStuff();
    if (won)
        manager->GetUiCup(u"offline"_s, u"offline"_s, 0, 0, false, true, true, false);
    else
        manager->IncreaseExp(manager->tableExp / 10);
    CloseTable();
}

void HokmGameManger::CountResult(bool won)
{
    const auto manager = GameManager::instance;
    if (Preferences::Int(u"first_game"_s) == 0 && manager->Level == 1) {
        Preferences::SetInt(u"first_game"_s, 1);
        EventUtil::SendEvent(u"First_Offline_Game_Ended"_s);
        manager->tableExp = manager->FirstGameExp(won);
    }
    if (!won)
        return;
    manager->IncreaseCup(manager->tableCup);
    manager->WinCount += 1;
    manager->CountOfflineWin(manager->offlineName);
}

void HokmGameManger::CloseTable()
{
    ClearGame();
    hokmUIHelper->ClearTable();
    hokmUIHelper->ClearWinCardsPlace();
    hokmUIHelper->ClearKingLogo();
    hokmUIHelper->SetHokmChoice(false);
    hokmUIHelper->tableCenterCardParent->SetActive(false);
    ClearHands();
    GameManager::instance->SetMapBackground(UIManager::instance->Mainbackground,
                                            UIManager::instance->bgcolor);
}

void HokmGameManger::EndGame(bool lose)
{
    const auto manager = GameManager::instance;
    const auto ui = UIManager::instance;
    for (const TaskHandle &task : { C_ChoiceHakem, C_DistributeCard, C_AiPlayCard })
        StopTask(task);
    Dealer::Instance->StopAllTasks();
    manager->startVipGame = false;
    ui->ResetLucky(false);
    CloseTable();
    if (lose)
        ui->LoseGame(manager->tableCup, 0);
    else if (manager->gameMode == GameMode::Offline)
        ui->OpenPanel(ui->mainMenu);
    CheckForForceStuff();
    StopAllTasks();
}

void HokmGameManger::CheckForForceStuff()
{
    UNBUILT("AdsManager::RequestInterstitialAd");
}

void HokmGameManger::Replay(const OfflineRoomRoundData &round)
{
    hakemNum = round.HakemPlayerIndex;
    mainScoreA = round.TeamASetScore;
    mainScoreB = round.TeamBSetScore;
    ClearHand();
    UIManager::instance->TableInit();
    FillMainDeck();
    hokm = round.KhalType;
    isHokmed = true;
    hokmUIHelper->ShowHokm(hokm);
    hokmUIHelper->ShowScores();
    hokmUIHelper->ChangeKingImage(hakemNum, true);
    Dealer::Instance->DealAgain(round);
    PassTurn(hakemNum);
    for (const auto &play : round.PlayCards)
        ReplayPlay(play.PlayerIndex, play.CardIndex);
    hokmUIHelper->ShowWonTricks();
    for (const auto &player : hokmUIHelper->players)
        player->hand->Settle();

    if (HandIsOver()) {
        StartTask(EndHand());
        return;
    }
    turnNum = std::max(0, turnNum - 1); // the turn is given once more, this time for everyone to see
    ChangeTurn(activePlayer);
}

void HokmGameManger::ReplayPlay(int seat, int cardIndex)
{
    const Ref<CardHelper> card = Card(cardIndex);
    const PlayKind kind = Play(seat, *card);
    if (kind <= PlayKind::Refused)
        throw std::runtime_error("the saved game holds a play against the rules");
    card->playerIndex = seat;
    hokmUIHelper->ThrowCard(card, kind, true);
    if (!PassTurn(NextPlayer()))
        return;
    const int winner = Winner();
    hokmUIHelper->ClearTable();
    ClearTrick();
    if (!HandIsOver())
        PassTurn(winner);
}
