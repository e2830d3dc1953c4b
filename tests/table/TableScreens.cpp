#include "Screens.h"

#include "hokm/ai/HokmAi.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

namespace {

HokmGameManger &Game()
{
    return *HokmGameManger::Instance;
}

bool ChoosesTrumps()
{
    return UIManager::instance->table->ActiveSelf() && Game().hokmUIHelper->hokmChoicePanel->ActiveInScene();
}

// A game in which the player is the hakem and chooses the trump suit.
void Deal()
{
    Random::Seed(4);
    Scenes::Load("MainGame");
    TestProgram::Step(10);
    GameManager::instance->StartNewGAme(3);
    for (int i = 0; i < 3000 && !ChoosesTrumps(); ++i)
        TestProgram::Step();
}

void OpenTableIn(int city)
{
    Random::Seed(4);
    Preferences::SetInt("coin", 100'000);
    Scenes::Load("MainGame");
    TestProgram::Step(10);
    GameManager::instance->StartNewGAme(city);
    TestProgram::Step(120);
}

void PlayUntil(size_t cards)
{
    Deal();
    HokmGameManger &game = Game();
    game.ChooseHokm(HokmAi::ChooseHokm(game.seats[0].cards));
    game.seats[0].isBot = true; // lets the computer play his cards
    for (int i = 0; i < 20000 && game.playedCards.size() < cards; ++i) {
        TestProgram::Step();
        if (game.playedCards.size() + 1 == cards)
            game.seats[0].isBot = false;
    }
}

void EndHand(int ours, int theirs, HandScore score, int frames)
{
    PlayUntil(42);
    HokmGameManger &game = Game();
    game.leader->Stop();
    game.hokmUIHelper->ClearTable();
    game.roundScoreA = ours;
    game.roundScoreB = theirs;
    game.mainScoreA = 3;
    game.mainScoreB = 2;
    game.hokmUIHelper->ShowWonTricks();
    game.StartTask(game.TakeHand(score));
    TestProgram::Step(frames);
}
}

SCREEN(TableTrumps)
{
    Deal();
    TestProgram::Step(60);
}

SCREEN(TableFullHand)
{
    PlayUntil(0);
    TestProgram::Step(500);
}

SCREEN(TableTrick)
{
    PlayUntil(19);
    TestProgram::Step(60);
}

SCREEN(TableSmallHand)
{
    PlayUntil(42);
    TestProgram::Step(60);
}

SCREEN(TableKinds)
{
    Deal();
    Game().hokmUIHelper->CloseHokmChoice();
    Game().hokmUIHelper->SetHokmChoice(true);
    TestProgram::Step(60);
}

// Between two tricks the whole tablecloth is visible.
SCREEN(ClothOfIsfahan)
{
    OpenTableIn(2);
}

SCREEN(ClothOfKerman)
{
    OpenTableIn(6);
}

SCREEN(ClothOfPersepolis)
{
    OpenTableIn(9);
}

SCREEN(TableHandWon)
{
    EndHand(7, 4, { "A", 1, Kot::None }, 80);
}

SCREEN(TableHandLost)
{
    EndHand(0, 7, { "B", 2, Kot::Kot }, 80);
}
