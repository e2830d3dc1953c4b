#include "OnlineUIHelper.h"

#include "core/text/LanguageManager.h"
#include "look/Label.h"
#include "platform/ui/Clips.h"

void OnlineUIHelper::ShowPopupUI(const QString &textFa, const QString &textEn, bool canShowTournamentIcon)
{
    OpenErrorPanel(LanguageManager::Choose(textEn, textFa), canShowTournamentIcon);
}

void OnlineUIHelper::OpenErrorPanel(const QString &text, bool canShowTournamentIcon)
{
    faErrorText->SetText(text);
    enErrorText->SetText(text);
    errorPanelTournamentIcon.SetActive(canShowTournamentIcon);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

#include "moc_OnlineUIHelper.cpp"
