#include "OnlineUIHelper.h"

#include "OnlineTableBar.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "look/Caption.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

void OnlineUIHelper::ShowPopupUI(const Words &words, bool canShowTournamentIcon)
{
    if (canShowTournamentIcon)
        TournamentUIHelper::instance->Tell(words);
    else
        Panels::instance->ShowNotice(words);
}

void OnlineUIHelper::ShowWaitPageControllerUI(bool on, const Words &words, float waitTime)
{
    OnlineUIManager::Instance->WaitPageController(on, words, waitTime);
}

// If the player has to leave, he does so first, because a last message isn't shown while he is in the room.
void OnlineUIHelper::ShowPlayerMessageUI(const PlayerMessageData &data)
{
    const Words words{ data.TextPayloadEn, data.TextPayloadFa };
    if (data.KickPlayerOut) {
        KickPlayerOut(false, false, false);
        OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    }
    if (data.Type == MessageType::PopUp)
        ShowPopupUI(words);
    else if (data.Type == MessageType::Panel)
        SayOnWaitPage(words);
}

// Shows a last message, and opens the waiting page for it if necessary.
void OnlineUIHelper::SayOnWaitPage(const Words &words)
{
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
    ShowWaitPageControllerUI(true, words);
    ShowWaitPageControllerUI(false, words, 2);
}

Ref<OnlineTableBar> OnlineUIHelper::Bar()
{
    if (!shownBar)
        shownBar = Instantiate<OnlineTableBar>(tableBar, HokmGameManger::Instance->hokmUIHelper);
    return shownBar;
}

#include "moc_OnlineUIHelper.cpp"
