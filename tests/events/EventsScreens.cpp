#include "Screens.h"

#include "events/NewbieOfferManager.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

SCREEN(NewbieOffer)
{
    Preferences::SetInt(u"level"_s, 6);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    NewbieOfferManager::instance->OnClickWelcomeOfferBtn();
    TestProgram::Step(40);
}
