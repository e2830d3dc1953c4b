#include "Screens.h"

#include "look/VFXManager.h"
#include "offline/OfflineUIHelper.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/StatusInfo.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "table/CardHelper.h"
#include "table/HokmGameManger.h"

using namespace Qt::StringLiterals;

namespace {

UIManager &Open()
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    return *UIManager::instance;
}

}

SCREEN(Boot)
{
    Scenes::Load("BootScene");
    TestProgram::Step(3);
}

SCREEN(Home)
{
    Open();
}

SCREEN(HomeOfAPlayer)
{
    Preferences::SetInt(u"toturial"_s, 1);
    Preferences::SetInt(u"level"_s, 15);
    Preferences::SetInt(u"ticket_donate"_s, 60);
    Preferences::SetInt(u"coin_donate"_s, 3000);
    Open();
}

// With all shortcuts.
SCREEN(HomeOffersEverything)
{
    Preferences::SetInt(u"toturial"_s, 1);
    UIManager &ui = Open();
    for (const auto &button : ui.passingShortcuts->Children())
        button->SetActive(true);
    TestProgram::Step(30);
}

SCREEN(HomePrestige)
{
    Preferences::SetInt(u"toturial"_s, 1);
    Preferences::SetInt(u"level"_s, 5);
    UIManager &ui = Open();
    ui.OpenPopup(ExpManager::instance->uIPrestige);
    TestProgram::Step(30);
}

SCREEN(HomeBadge)
{
    Preferences::SetInt(u"VERIFICATION_DURATION"_s, 12);
    UIManager &ui = Open();
    ui.basePlayer->SetVerifyImage(3);
    ui.FindAll<StatusInfo>().at(0)->VerifyInfo();
    TestProgram::Step(30);
}

SCREEN(HomeSubscription)
{
    UIManager &ui = Open();
    ui.basePlayer->SetVip(true, false);
    VipManager::creditTime = 25;
    ui.FindAll<StatusInfo>().at(0)->VipInfo();
    TestProgram::Step(30);
}

SCREEN(Cities)
{
    UIManager &ui = Open();
    ui.OpenPanel(ui.gameMode);
    TestProgram::Step(30);
}

SCREEN(CityWeather)
{
    Open();
    Preferences::SetInt(u"level"_s, 30);
    GameManager::instance->Level = 30;
    Cities::instance->ShowUnlockedMap(*Cities::instance->currentOfflineGameModeInfo.at(3));
    OfflineUIHelper::Instance->GoToCity(Cities::instance->currentOfflineGameModeInfo.at(3)->index);
    TestProgram::Step(80);
}

SCREEN(LockedCity)
{
    Open();
    OfflineUIHelper::Instance->GoToCity(Cities::instance->currentOfflineGameModeInfo.at(4)->index);
    TestProgram::Step(120);
}

SCREEN(QuitQuestion)
{
    UIManager &ui = Open();
    ui.OpenPopup(ui.exitPanel);
    TestProgram::Step(30);
}

SCREEN(TableMenu)
{
    UIManager &ui = Open();
    ui.OpenPanel(ui.table);
    ui.OpenPopup(ui.inGameSetting);
    TestProgram::Step(30);
}

SCREEN(LevelUp)
{
    Open();
    GameManager::instance->Level = 29;
    ExpManager::instance->XpManagerInit();
    GameManager::instance->IncreaseExp(100'000);
    TestProgram::Step(40);
    GameManager::instance->Level = 1;
}

SCREEN(Won)
{
    UIManager &ui = Open();
    HokmGameManger::Instance->mainScoreA = 7;
    HokmGameManger::Instance->mainScoreB = 4;
    ui.WinGame(500, 250, 12, 40, false, false, false, 0);
    TestProgram::Step(60);
}

SCREEN(Drawn)
{
    Open().WinGame(40, 0, 2, 20, true, true, true, 0);
    TestProgram::Step(60);
}

SCREEN(HomeOfAMaster)
{
    Preferences::SetInt(u"toturial"_s, 1);
    Preferences::SetInt(u"level"_s, 320);
    Open();
}

SCREEN(HomeUnderRepair)
{
    UIManager &ui = Open();
    GameManager::instance->online_active = 0;
    OnlineUIManager::Instance->GameInit();
    ui.OpenPanel(ui.mainMenu);
    TestProgram::Step(30);
}

SCREEN(ClanCups)
{
    Open();
    GameManager::instance->tableCup = 30;
    GameManager::instance->GetClanExp(true, 0);
    TestProgram::Step(30);
}

SCREEN(Lost)
{
    Preferences::SetInt(u"level"_s, 12);
    Preferences::SetInt(u"currentexp"_s, 300);
    UIManager &ui = Open();
    const auto game = HokmGameManger::Instance;
    game->winGameConditionNum = 5;
    game->mainScoreA = 3;
    game->mainScoreB = 5;
    ui.LoseGame(-4, 10);
    TestProgram::Step(60);
}

SCREEN(LostOnline)
{
    UIManager &ui = Open();
    const auto game = HokmGameManger::Instance;
    game->winGameConditionNum = 7;
    game->mainScoreA = 6;
    game->mainScoreB = 8;
    ui.LoseGame(-4, 10);
    TestProgram::Step(60);
}

SCREEN(Settings)
{
    UIManager &ui = Open();
    QMetaObject::invokeMethod(&*ui.mainMenu, "settingsAsked");
    TestProgram::Step(30);
}

SCREEN(SettingsOnSoftGround)
{
    UIManager &ui = Open();
    VFXManager::SetCurrentVFXMode(VFXMode::High);
    QMetaObject::invokeMethod(&*ui.mainMenu, "settingsAsked");
    TestProgram::Step(30);
}

SCREEN(Trumps)
{
    UIManager &ui = Open();
    Preferences::SetInt("hokm_tutorial", 1);
    ui.OpenPanel(ui.gameMode);
    TestProgram::Step(2);
    Cities::instance->OfflineGameModes().at(0)->enter->Press();
    TestProgram::Step(60 * 25);
}

// The second trick, in which the player has to follow suit.
SCREEN(Table)
{
    SetUpTrumps();
    for (const auto &card : UIManager::instance->FindAll<CardHelper>()) {
        if (card->choice.value() == "Del")
            card->ChoiceHokm();
    }
    for (int tricks = 0; tricks < 2; ++tricks) {
        TestProgram::Step(60 * 8);
        for (const auto &card : UIManager::instance->FindAll<CardHelper>()) {
            if (tricks == 0 && card)
                card->PlayCard(true);
        }
    }
}
