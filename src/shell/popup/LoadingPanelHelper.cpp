#include "LoadingPanelHelper.h"

#include "look/Label.h"

void LoadingPanelHelper::OpenLoadingPage(const QString &englishText, const QString &faText)
{
    if (!englishText.trimmed().isEmpty())
        loadingPanelTextEn->SetText(englishText);
    if (!faText.trimmed().isEmpty())
        loadingPanelTextFa->SetText(faText);
    SetActive(true);
}

#include "moc_LoadingPanelHelper.cpp"
