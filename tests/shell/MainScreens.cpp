#include "Screens.h"

#include "platform/Scenes.h"
#include "shell/main/UIManager.h"
#include "shell/settings/SettingsHelper.h"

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

SCREEN(Cities)
{
    UIManager &ui = Open();
    ui.OpenPanel(ui.gameMode);
    TestProgram::Step(30);
}

SCREEN(QuitQuestion)
{
    UIManager &ui = Open();
    ui.OpenPopup(ui.exitPanel);
    TestProgram::Step(30);
}

SCREEN(Won)
{
    Open().WinGame(500, 250, 12, 40, false, false, false, 0);
    TestProgram::Step(60);
}

SCREEN(Lost)
{
    Open().LoseGame(-4, 10);
    TestProgram::Step(60);
}

SCREEN(Settings)
{
    UIManager &ui = Open();
    QQuickItem *popup = &*ui.FindAll<SettingsHelper>().at(0);
    while (popup->parentItem() != &ui)
        popup = popup->parentItem();
    ui.OpenPopup(qobject_cast<SceneObject *>(popup));
    TestProgram::Step(30);
}
