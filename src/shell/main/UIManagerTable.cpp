#include "UIManager.h"

#include "core/util/CosmeticsUtil.h"
#include "hokm/flow/HokmGameManger.h"
#include "hokm/table/BasePlayer.h"
#include "hokm/table/HokmUIHelper.h"
#include "hokm/table/WornBack.h"
#include "look/Label.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "offline/cities/UnlockMapHelper.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/ExpManager.h"
#include "player/GameManager.h"
#include "player/VipManager.h"
#include "shell/audio/AudioManager.h"
#include "shop/ShopManager.h"

using namespace Qt::StringLiterals;

namespace {

void ShowBonus(const Optional<Label> &label, int bonus)
{
    label.Do([=](Label &text) {
        text.SetText(u"+%1"_s.arg(bonus));
        text.SetActive(bonus > 0);
    });
}

}

void UIManager::SetOfflineGameMode()
{
    ExpManager::instance->InitUnlockMaps();
    ExpManager::instance->BackendMapActive();
    currentOfflineGameModeInfo.clear();
    for (const auto &card : offlineGameMode)
        Destroy(card);
    offlineGameMode.clear();
    for (const auto &map : offlineGameModeInfo) {
        if (!map->isEnable || map->reward < 0 || map->mapType != MapType::Zize)
            continue; // the other kinds are played online
        const auto card = Instantiate<OfflineGameMode>(mapOffline, offlineGameParent);
        card->OfflineInit(map);
        offlineGameMode.push_back(card);
        currentOfflineGameModeInfo.push_back(map);
        if (map->firstInList)
            card->MoveToFirst();
    }
}

void UIManager::ShowTemplevelProgress(GameMode mode, bool canShow)
{
    levelProgressTempObj.at(mode == GameMode::Offline ? 1 : 0)->SetActive(canShow);
}

void UIManager::ShowUnlockedMap(const OfflineGameModeInfo &map)
{
    UnlockMapHelper::Instance->Announce(map);
    for (const auto &card : offlineGameMode)
        card->ShowLevelGate();
}

void UIManager::TableInit()
{
    gameMode->SetActive(false);
    mainMenu->SetActive(false);
    table->SetActive(true);
    activePanel = table;
    SetMainScore();
}

void UIManager::SetMainScore()
{
    HokmGameManger::Instance->hokmUIHelper->ShowScores();
}

void UIManager::ChangePage(const Sprite &city)
{
    mapEnterPicture.Do([&](Picture &picture) { picture.SetSprite(city); });
    swapPanel.SetActive(true);
    swapPanel.Do([](Clips &clips) { clips.PlayFromStart(); });
    AudioManager::instance->PlayAudioEffect(AudioManager::startGame);
}

void UIManager::SetBackCards(int cardID)
{
    WornBack::Set(CosmeticsUtil::GetBackCardSpriteById(ShopManager::instance->backCardsData, cardID).Name());
}

void UIManager::SetFeeUi(int feeAmount, bool)
{
    feeText.Do([=](Label &label) { label.SetText(feeAmount < 1 ? u"0"_s : u"-%1"_s.arg(feeAmount)); });
}

void UIManager::SetIngameNameCity(const QString &name, int value)
{
    cityName->SetText(name);
    condition->SetText(QString::number(value));
}

void UIManager::WinGame(int reward, int fee, int cupValue, int expValue, bool, bool isDraw, bool, int)
{
    const auto panel = panels.at(Won);
    panel->SetActive(true);
    activePanel = panel;
    drawTextParent.SetActive(isDraw);
    winTextParent.SetActive(!isDraw);
    cupWinGame->SetText(u"+%1"_s.arg(cupValue));
    expWinGame->SetText(u"+%1"_s.arg(expValue));
    coinWinGame->SetText(u"+%1"_s.arg(reward));
    ShowBonus(vipCupWinGame, VipManager::GetVipCup(cupValue));
    ShowBonus(vipXpWinGame, VipManager::GetVipXp(expValue));
    ShowBonus(vipCoinWinGame, VipManager::GetVipCoin(reward ? reward : fee));
}

void UIManager::LoseGame(int, int expValue)
{
    if (GameManager::instance->gameMode == GameMode::Online && expValue == 0)
        return;
    const auto panel = panels.at(Lost);
    panel->SetActive(true);
    activePanel = panel;
    expLoseGame->SetText(u"+%1"_s.arg(expValue));
}
