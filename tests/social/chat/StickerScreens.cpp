#include "Screens.h"

#include "platform/Scenes.h"
#include "social/chat/stickers/PackDrawer.h"
#include "stage/Panels.h"

namespace {

std::unique_ptr<QQmlComponent> drawers;

// Over home, as in a chat.
void Open(PackDrawer::Kind kind)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    drawers = Scenes::Find("PackDrawerView");
    const auto drawer = SceneObject::Instantiate<PackDrawer>(drawers.get(), Panels::instance);
    drawer->setY(Scenes::Stage().height() - drawer->height());
    drawer->Open(kind);
    TestProgram::Step(30);
}

}

SCREEN(StickerDrawer)
{
    Open(PackDrawer::Stickers);
}

SCREEN(PhraseDrawer)
{
    Open(PackDrawer::Phrases);
}
