#include "GiftPanelUIHelper.h"
#include "player/ExpManager.h"
#include "player/PlayerPanels.h"
#include "player/SaveUpload.h"
#include "server/api/Ask.h"
#include "shop/GiftManager.h"
#include "stage/StartStep.h"
#include "player/OwnPlayer.h"

namespace {

TaskHandle giving;

// At home, and once the server has heard of the level. What it doesn't answer waits for the next level or
// start.
Task GiveLevelGifts()
{
    for (QStringList owed = ExpManager::OwedGifts(); !owed.empty(); owed = ExpManager::OwedGifts()) {
        co_await Until([] { return PlayerPanels::instance->mainMenu->ActiveSelf(); });
        if (!co_await Ask<QString>(UploadSave))
            co_return;
        const auto ended = std::make_shared<bool>();
        GiftManager::GetGiftFromPush(owed.front(), {}, [=](GiftAnswer answer) {
            *ended = true;
            if (answer != GiftAnswer::None)
                ExpManager::TakeOwedGift();
        });
        co_await Until([=] { return *ended; });
        if (ExpManager::OwedGifts() == owed)
            co_return;
        co_await Until([] { return !GiftPanelUIHelper::instance->IsShowing(); });
    }
}

void Give()
{
    if (!giving)
        GiftManager::Instance->StartTask(giving, GiveLevelGifts());
}

const StartStep start(StartAt::Profile, [] {
    OwnPlayer::ShowsGifts = [] { return GiftPanelUIHelper::instance->IsShowing(); };
    GiftManager::Instance->On(ExpManager::instance, &ExpManager::LevelSeen, Give);
    Give();
});

}
