#include "OnlineUIHelper.h"

#include "look/Say.h"
#include "platform/ui/Clips.h"

void OnlineUIHelper::ShowPopupUI(const Words &words, bool canShowTournamentIcon)
{
    errorText->SetWords(words);
    errorPanelTournamentIcon.SetActive(canShowTournamentIcon);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

#include "moc_OnlineUIHelper.cpp"
