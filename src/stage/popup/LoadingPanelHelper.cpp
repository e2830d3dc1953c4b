#include "LoadingPanelHelper.h"

#include "look/Caption.h"

void LoadingPanelHelper::OpenLoadingPage(const Words &words)
{
    if (!words.en.trimmed().isEmpty())
        text->en = words.en;
    if (!words.fa.trimmed().isEmpty())
        text->fa = words.fa;
    SetActive(true);
}

#include "moc_LoadingPanelHelper.cpp"
