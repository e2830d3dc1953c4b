#include "Screens.h"

#include "demo/CardTable.h"
#include "demo/SlidingPanel.h"
#include "platform/Random.h"
#include "platform/Scenes.h"

SCREEN(DemoScene)
{
    Random::Seed(1);
    Scenes::Load("DemoScene");
    TestProgram::Step();
    const auto table = CardTable::instance;
    table->StartTask(table->Play(1));
    while (!table->panel->ActiveInScene())
        TestProgram::Step();
    TestProgram::Step(30);
}
