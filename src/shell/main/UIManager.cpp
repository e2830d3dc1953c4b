#include "UIManager.h"

#include "GameManager.h"
#include "core/store/PlayerData.h"
#include "offline/cities/Cities.h"
#include "player/BasePlayer.h"
#include "shop/MarketManager.h"
#include "shop/ShopManager.h"
#include "stage/StartStep.h"
#include "table/GameResult.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

namespace {

const StartStep start(StartAt::Menu, [] { UIManager::instance->Init(); });

}

void UIManager::Created()
{
    PlayerPanels::Created();
    instance = this;
}

void UIManager::Init()
{
    MarketManager::instance->SetMarketObj();
    SetCoin();
    SetTicket();
    SetLevel();
    SetLucky();
    OpenPanel(mainMenu);
    CkeckMaxResources();
    SetTicketDonate();
}

void UIManager::HomeOpens()
{
    GameManager::instance->SetMapBackground(Mainbackground, bgcolor);
    SetTicketBlock();
    basePlayer->playerId = PlayerData::OwnId(); // the id may be unknown at the start
}

// --- shortcuts to the features

void UIManager::SetLucky()
{
    Cities::instance->lucky = GameManager::instance->Lucky;
}

void UIManager::SelectLucky()
{
    GameManager::instance->ShowLucky();
}

void UIManager::DisableLucky()
{
    Cities::instance->luckyShine = false;
}

void UIManager::ResetLucky(bool canEnable)
{
    GameManager::instance->ResetLucky(canEnable);
}

void UIManager::SetNormalBorder(bool canSaveShopData)
{
    ShopManager::instance->SetNormalBorder(canSaveShopData);
}

void UIManager::SetBackCards(int cardID)
{
    ShopManager::instance->SetBackCards(cardID);
}

void UIManager::TableInit()
{
    HokmGameManger::Instance->ShowTable();
}

void UIManager::SetMainScore()
{
    HokmGameManger::Instance->hokmUIHelper->ShowScores();
}

void UIManager::WinGame(int reward, int fee, int cupValue, int expValue, bool onlineMode, bool isDraw,
                        bool isTicketFee, int piggyTicketAmount)
{
    GameResult::OpenWon(reward, fee, cupValue, expValue, onlineMode, isDraw, isTicketFee, piggyTicketAmount);
}

void UIManager::LoseGame(int, int expValue)
{
    GameResult::OpenLost(expValue);
}

#include "moc_UIManager.cpp"
