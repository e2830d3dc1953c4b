#include "OfflineHokmHelper.h"

#include "AiManager.h"
#include "OfflineHokmUISyncingManager.h"
#include "OfflineRoomManager.h"
#include "ads/VideoAddHelper.h"
#include "core/text/LanguageManager.h"
#include "core/util/EventUtil.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/services/Analytics.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "player/ExpManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/audio/AudioManager.h"
#include "table/GameResult.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

using namespace Qt::StringLiterals;

Task OfflineHokmHelper::StartNewGameCoroutine(int value)
{
    const auto manager = OwnPlayer::instance;
    const auto ui = PlayerPanels::instance;
    const auto map = Cities::instance->offlineGameModeInfo.at(value);
    if (!CanPay(map->pay)) {
        OwnPlayer::CanOpenMap = true;
        co_return;
    }
    const auto table = HokmGameManger::Instance;
    table->leader = this;
    ui->ChangePage(map->image);
    co_await Until([ui] { return !ui->swapPanel || !ui->swapPanel->IsPlaying(); });
    OwnPlayer::CanOpenMap = true;
    manager->NeedChance();
    table->playedNum += 1;
    SetUpGame(value);
    Cities::instance->luckyShine = false;
    PayFee();
    const std::vector<int> personas = HokmUIHelper::SetPlayerIndexes(3);
    table->hokmUIHelper->OfflinePlayersSetup(personas);
    SaveRoomMetaData(personas);
    StartGameRound();
    ui->swapPanel.Do([](Clips &clips) { clips.PlayFromStart(u"out"_s); });
}

bool OfflineHokmHelper::CanPay(int fee) const
{
    if (OwnPlayer::instance->Coin >= fee)
        return true;
    PlayerPanels::instance->OpenPopup(PlayerPanels::instance->notEnoughMoney);
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    return false;
}

void OfflineHokmHelper::PayFee()
{
    const auto manager = OwnPlayer::instance;
    if (manager->isLucky && manager->isLuckyMan && !VideoAddHelper::HasLuckyGift)
        manager->DecreaseLucky();
    VideoAddHelper::HasLuckyGift = false;
    manager->DecreaseCoin(manager->fee, manager->offlineName);
    manager->IncreaseGameModeOfflineLose(manager->offlineName); // reverted if he wins
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink, GameAnalyticsCurrencyType::Coin,
                                        float(manager->fee), u"StartGame"_s,
                                        u"Offline_"_s + manager->offlineName);
    manager->SaveOnline();
}

void OfflineHokmHelper::SetUpGame(int catalogueIndex)
{
    const auto manager = OwnPlayer::instance;
    const auto map = Cities::instance->offlineGameModeInfo.at(catalogueIndex);
    manager->currentGameModeInfo = map;
    manager->gameMode = GameMode::Offline;
    manager->fee = map->pay;
    manager->offlineName = map->id;
    manager->rndDef = map->randomDef;
    manager->rndAi = map->randomAi;
    manager->ChanceToDifficulty(map->chanceToDef);
    HokmGameManger::Instance->SetGameWinCondition(map->winCondition);
    manager->currentOfflineIncludeChances = map->includeChances;
    manager->luckyMan = manager->isLuckyMan;
    manager->tableFee = map->pay;
    manager->tableReward = map->reward;
    manager->tableCup = map->cupReward;
    manager->tableExp = map->expReward;
    if (map->background)
        manager->SetMapBackground(map->background, map->bgColor);
    const auto table = HokmGameManger::Instance;
    table->ResetTable();
    table->SetPlayersCount(4);
    table->hokmUIHelper->SetFeeUi(map->pay, true);
    table->hokmUIHelper->SetIngameNameCity(LanguageManager::Choose(map->nameEn, map->nameFa),
                                           map->winCondition);
}

Task OfflineHokmHelper::EndOfGame()
{
    const auto table = HokmGameManger::Instance;
    const auto manager = OwnPlayer::instance;
    const auto ui = PlayerPanels::instance;
    OfflineRoomManager::ResetRejoinProperties();
    manager->ResetLucky(false);
    const bool won = table->mainScoreA >= table->winGameConditionNum;
    manager->skipPanel = false;
    CountResult(won);
    if (won)
        GameResult::OpenWon(manager->tableReward, manager->tableFee, manager->tableCup, manager->tableExp,
                            false, false, true, 0);
    else
        GameResult::OpenLost(manager->tableExp / 10);
    co_await Run(AwaitResult(won ? manager->tableExp : manager->tableExp / 10));
    const auto videos = VideoAddHelper::Instance;
    const OfflineGameModeInfo &map = *manager->currentGameModeInfo;
    videos->lastGame = { map.pay, true, map.adCount, map.xpRewardMultiplier, 0 };
    const auto offer = [=] {
        videos->CheckCanShowRefundAdOrDoubleXpAd(false, !won);
        table->VisitShop();
    };
    // After the ad, shows the rewards, then offers more for a video.
    table->CheckForForceStuff([=] {
        if (won)
            manager->GetUiCup(u"offline"_s, u"offline"_s, 0, 0, false, true, false, false, offer);
        else
            ExpManager::instance->GiveOwed(offer);
    });
    table->ResetTable();
    manager->SetMapBackground(ui->Mainbackground, ui->bgcolor);
}

void OfflineHokmHelper::CountResult(bool won)
{
    const auto manager = OwnPlayer::instance;
    if (Preferences::Int(u"first_game"_s) == 0 && manager->Level == 1) {
        Preferences::SetInt(u"first_game"_s, 1);
        EventUtil::SendEvent(u"First_Offline_Game_Ended"_s);
        manager->tableExp = manager->FirstGameExp(won);
    }
    CountGame(won, manager->offlineName);
    if (!won)
        return;
    manager->IncreaseCup(manager->tableCup);
    // Adds the coins now, in case the player closes the game here. They are shown later.
    manager->IncreaseCoin(manager->tableReward ? manager->tableReward : manager->tableFee, u"offline"_s, true,
                          manager->tableReward == 0, true, true);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Coin,
                                        float(manager->tableReward), u"WinGame"_s,
                                        u"Offline_"_s + manager->offlineName);
}

void OfflineHokmHelper::Stop()
{
    StopAllTasks();
    AiManager::Instance->StopAllTasks();
    OfflineHokmUISyncingManager::Instance->ClearPipeline();
    PlayerPanels::instance->swapPanel.SetActive(false);
    OwnPlayer::CanOpenMap = true;
}
