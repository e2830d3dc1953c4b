#include "OfflineGameMode.h"

#include "core/state/GameManager.h"
#include "core/state/OfflineGameModeInfo.h"
#include "look/Label.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"
#include "shell/audio/AudioManager.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

void OfflineGameMode::OfflineInit(const std::shared_ptr<OfflineGameModeInfo> &map)
{
    const auto amount = [](int value) { return u"+"_s + UIManager::SetNut(QString::number(value)); };
    info = map;
    isFree = map->pay == 0;
    fee->SetText(UIManager::SetNut(QString::number(map->pay)));
    coinReward->SetText(amount(map->reward));
    cupReward->SetText(amount(map->cupReward));
    xpReward->SetText(amount(map->expReward));
    winCondition->SetText(QString::number(map->winCondition));
    mapNameEn->SetText(map->nameEn);
    mapNameFa->SetText(map->nameFa);
    mapImage->SetSprite(map->image);
    lvlConditionText->SetText(QString::number(map->lvlNeed));
    vip.SetActive(map->vip || map->vipm);
    noFlight.SetActive(map->active != 1);
    enter->SetClick([this] { CheckUserEnter(); });
    ShowLevelGate();
    ShowWhetherAffordable(GameManager::instance->Coin);
}

void OfflineGameMode::ShowLevelGate()
{
    unlocked = GameManager::instance->Level >= info->lvlNeed;
    lvlCondition->SetActive(!unlocked);
}

void OfflineGameMode::ShowWhetherAffordable(int coins)
{
    affordable = coins >= info->pay;
}

void OfflineGameMode::CheckUserEnter()
{
    const auto ui = UIManager::instance;
    if (!CanOpenMap)
        return;
    if (GameManager::instance->Level < info->lvlNeed) {
        ui->OpenErrorPanel(u"Not Enough LVL"_s, u"ﺖﺴﯿﻧ ﯽﻓﺎﮐ ﻪﺸﻘﻧ ﻦﯾﺍ ﻪﺑ ﺩﻭﺭﻭ ﯼﺍﺮﺑ ﺎﻤﺷ ﺢﻄﺳ"_s);
        return;
    }
    if (info->active != 1) {
        ui->OpenErrorPanel(u"Weather is Bad We Can't Flight"_s, u"ﻢﯿﻨﮐ ﺯﺍﻭﺮﭘ ﻢﯿﻧﻮﺗ ﯽﻤﻧ ، ﺖﺴﯿﻧ ﺏﻮﺧ ﺍﻮﻫ"_s);
        return;
    }
    if (!GameManager::instance->CheckCanPayCoinPrice(info->pay, false))
        return;
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    if (info->vip || info->vipm)
        GameManager::instance->StartVipNewGame(info->index);
    else
        GameManager::instance->StartNewGAme(info->index);
}

#include "moc_OfflineGameMode.cpp"
