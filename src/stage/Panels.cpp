#include "Panels.h"

#include "BackStack.h"
#include "LazyScreen.h"
#include "look/Caption.h"
#include "look/Popup.h"
#include "platform/ui/BackKey.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"

void Panels::Created()
{
    instance = this;
}

void Panels::OpenPanel(const Ref<SceneObject> &panel)
{
    if (panel == mainMenu && BackStack::ReturnToPopups())
        return;
    panel->SetActive(true);
    if (!panel->ActiveSelf())
        return; // creating it has failed, so the others stay
    if (panel == mainMenu)
        HomeOpens();
    for (const auto &other : std::exchange(openPanels, {})) {
        if (other && other != panel)
            other->SetActive(false);
    }
    Show(panel);
}

void Panels::Show(const Ref<SceneObject> &panel)
{
    panel->SetActive(true);
    openPanels.push_back(panel);
}

void Panels::OpenPopup(const Ref<SceneObject> &popup)
{
    if (popup->ActiveSelf())
        return;
    popup->SetActive(true);
    AudioManager::instance->PlayBackAudioEffect(AudioManager::buttonClick);
}

void Panels::ClosePopup(const Ref<SceneObject> &popup)
{
    if (!popup->ActiveSelf())
        return;
    popup->SetActive(false);
    AudioManager::instance->PlayBackAudioEffect(AudioManager::back);
}

void Panels::ClosePanel(const Ref<SceneObject> &panel)
{
    panel->SetActive(false);
}

void Panels::OpenErrorPanel(const Words &words, bool isGood)
{
    isGoodNews = isGood;
    errorText->SetWords(words);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

void Panels::ShowNotice(const Words &words, const QString &picture)
{
    noticeText->SetWords(words);
    noticePicture.SetActive(!picture.isEmpty());
    noticePicture.Do([&](Picture &shown) { shown.SetSource(picture); });
    noticePanel->SetActive(true);
    noticePanel->PlayFromStart();
}

// While the loading page is shown, the back key does nothing.
void Panels::Update(float)
{
    const auto loading = LoadingPanelHelper::instance;
    if (BackKey::Pressed() && !(loading && loading->ActiveInScene()) && !Popup::GoBack())
        GoBack();
}

// A panel can handle the back key with a signal backAsked. Otherwise, it leads to the home screen.
void Panels::GoBack()
{
    std::erase_if(openPanels, [](const auto &panel) { return !panel || !panel->ActiveSelf(); });
    SceneObject *panel = openPanels.empty() ? nullptr : openPanels.back().OrNull();
    if (const auto *lazy = qobject_cast<LazyScreen *>(panel))
        panel = lazy->Screen().OrNull();
    if (!panel || panel->metaObject()->indexOfSignal("backAsked()") < 0)
        OpenPanel(mainMenu);
    else
        QMetaObject::invokeMethod(panel, "backAsked");
}

#include "moc_Panels.cpp"
