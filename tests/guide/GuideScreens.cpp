#include "Screens.h"

#include "guide/tutorial/ToturialManager.h"
#include "offline/cities/Cities.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "player/UnlockMapHelper.h"
#include "player/achievements/AchievementManager.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

namespace {

// The state of a first start.
UIManager &Open()
{
    Preferences::Remove("toturial");
    Preferences::Remove("hokm_tutorial");
    Preferences::Remove("toturial_seen");
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    return *UIManager::instance;
}

void Sit()
{
    Open();
    Random::Seed(7);
    GameManager::instance->SetGameMode();
    TestProgram::Step(2);
    GameManager::instance->StartNewGAme(0);
    while (!UIManager::instance->table->ActiveSelf())
        TestProgram::Step();
}

void OpenRules(int page, bool duel = false)
{
    Open();
    const auto tutorials = ToturialManager::instance;
    duel ? tutorials->StartDuelTutorial() : tutorials->StartHokmTutorial();
    for (int i = 1; i < page; ++i)
        tutorials->NextTutorial();
    TestProgram::Step(60);
}

}

SCREEN(GuideHome)
{
    Open();
}

SCREEN(GuideName)
{
    for (const char *done : { "toturial", "end_firstgame" })
        Preferences::SetInt(done, 1);
    Preferences::SetText("jwt_token", "known");
    Scenes::Load("MainGame");
    TestProgram::Step(60);
}

SCREEN(GuideCities)
{
    Open();
    GameManager::instance->SetGameMode();
    TestProgram::Step(60);
}

SCREEN(GuideOffer)
{
    Open();
    GameManager::instance->SetGameMode();
    ToturialManager::instance->ShowTutorial(MapType::Zize, [] {});
    TestProgram::Step(60);
}

SCREEN(GuideRules1)
{
    OpenRules(1);
}
SCREEN(GuideRules2)
{
    OpenRules(2);
}
SCREEN(GuideRules3)
{
    OpenRules(3);
}
SCREEN(GuideRules4)
{
    OpenRules(4);
}
SCREEN(GuideRules5)
{
    OpenRules(5);
}
SCREEN(GuideRules6)
{
    OpenRules(6);
}
SCREEN(GuideDuel1)
{
    OpenRules(1, true);
}
SCREEN(GuideDuel2)
{
    OpenRules(2, true);
}
SCREEN(GuideDuel3)
{
    OpenRules(3, true);
}

SCREEN(GuideLucky)
{
    Open();
    GameManager::instance->SetGameMode();
    ToturialManager::instance->LuckyToturial();
    TestProgram::Step(60);
}

SCREEN(GuideMeet)
{
    Sit();
    TestProgram::Step(130);
}

SCREEN(GuideDraw)
{
    Sit();
    TestProgram::Step(60 * 7);
}

SCREEN(GuideTrumps)
{
    Sit();
    for (int i = 0; i < 3000 && !HokmGameManger::Instance->hokmUIHelper->hokmChoicePanel->ActiveSelf(); ++i)
        TestProgram::Step();
    TestProgram::Step(60);
}

SCREEN(GuideLead)
{
    Sit();
    for (int i = 0; i < 3000 && !HokmGameManger::Instance->gameOn; ++i) {
        TestProgram::Step();
        if (HokmGameManger::Instance->hokmUIHelper->hokmChoicePanel->ActiveSelf())
            HokmGameManger::Instance->ChooseHokm(KhalType::Pik);
    }
    TestProgram::Step(100);
}

SCREEN(Kot)
{
    Sit();
    TestProgram::Step(100);
    const auto game = HokmGameManger::Instance;
    game->roundScoreA = 7;
    game->hokmUIHelper->ShowWonTricks();
    game->StartTask(game->TakeHand({ "A", 3, Kot::HakemKot }));
    TestProgram::Step(60);
}

SCREEN(LevelUp)
{
    Open();
    GameManager::instance->IncreaseExp(200);
    TestProgram::Step(50);
}

SCREEN(NewCities)
{
    Open();
    UnlockMapHelper &helper = *UnlockMapHelper::Instance;
    Cities::instance->ShowUnlockedMap(*Cities::instance->offlineGameModeInfo.at(1));
    Cities::instance->ShowUnlockedMap(*Cities::instance->offlineGameModeInfo.at(2));
    helper.StartTask(helper.IECheckLevel());
    TestProgram::Step(60);
}

SCREEN(NewAchievement)
{
    Open();
    AchievementManager::instance->CheckAchievement(AchievementType::H_Kot, true);
    TestProgram::Step(50);
}
