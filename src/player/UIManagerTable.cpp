#include "UIManager.h"

#include "core/util/CosmeticsUtil.h"
#include "look/Label.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/GameManager.h"
#include "player/rating/RateUsHelper.h"
#include "shop/ShopManager.h"
#include "stage/Later.h"
#include "stage/audio/AudioManager.h"
#include "table/BasePlayer.h"
#include "table/GameResult.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/WornBack.h"

using namespace Qt::StringLiterals;

void UIManager::TableInit()
{
    OpenPanel(table);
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

void UIManager::WinGame(int reward, int fee, int cupValue, int expValue, bool onlineMode, bool isDraw,
                        bool isTicketFee, int piggyTicketAmount)
{
    Show(wonPanel);
    wonPanel->Screen<GameResult>()->piggyTicketWinGame = piggyTicketAmount;
    wonPanel->Screen<GameResult>()->ShowWin(reward, fee, cupValue, expValue, isDraw, onlineMode, isTicketFee);
    if (onlineMode)
        RateUsHelper::Instance->CheckRatingPanel();
}

void UIManager::LoseGame(int, int expValue)
{
    Show(lostPanel);
    lostPanel->Screen<GameResult>()->ShowLoss(expValue);
}
