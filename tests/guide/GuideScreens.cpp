#include "Screens.h"

#include "guide/tutorial/ToturialManager.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "offline/cities/UnlockMapHelper.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "player/GameManager.h"
#include "player/UIManager.h"
#include "player/achievements/AchievementManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

namespace {

// As on the very first start.
UIManager &Open()
{
    Preferences::Remove("toturial");
    Preferences::Remove("hokm_tutorial");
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
}

}

SCREEN(GuideHome)
{
    Open();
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

SCREEN(GuideRules)
{
    Open();
    ToturialManager::instance->StartHokmTutorial();
    ToturialManager::instance->NextTutorial();
    TestProgram::Step(60);
}

SCREEN(GuideDraw)
{
    Sit();
    TestProgram::Step(130);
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
    helper.Announce(*Cities::instance->offlineGameModeInfo.at(1));
    helper.Announce(*Cities::instance->offlineGameModeInfo.at(2));
    helper.StartTask(helper.IECheckLevel());
    TestProgram::Step(60);
}

SCREEN(NewAchievement)
{
    Open();
    AchievementManager::instance->CheckAchievement(AchievementType::H_Kot, true);
    TestProgram::Step(50);
}
