#include "UIManager.h"

#include "Later.h"
#include "StartStep.h"
#include "core/config/Authored.h"
#include "look/InputField.h"
#include "look/Popup.h"
#include "look/Say.h"
#include "offline/cities/OfflineGameMode.h"
#include "platform/records/Record.h"
#include "platform/services/AppInfo.h"
#include "platform/ui/BackKey.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/GameManager.h"
#include "shell/audio/AudioManager.h"
#include "shell/popup/LoadingPanelHelper.h"
#include "shop/MarketManager.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Menu, [] { UIManager::instance->Init(); });

}

void UIManager::Created()
{
    instance = this;
    Mainbackground = bg->GetSprite();
    Guarded("Reading the personas", [this] { ReadPersonas(); });
}

void UIManager::ReadPersonas()
{
    for (const auto &each : FromJson<std::vector<std::map<QString, QString>>>(Authored(u"personas"_s))) {
        aiPlayers.push_back({ each.at(u"name"_s), each.at(u"name_fa"_s), Sprite(each.at(u"avatar"_s)),
                              Sprite(each.at(u"border"_s)) });
    }
}

void UIManager::Init()
{
    MarketManager::instance->SetMarketObj();
    SetCoin();
    SetTicket();
    SetLevel();
    SetLucky();
    OpenPanel(mainMenu);
    CkeckMaxResources();
    SetTicketDonate();
    version.Do([](Label &label) { label.SetText(AppInfo::Version() + u" v"_s); });
}

void UIManager::OpenPanel(const Ref<SceneObject> &panel)
{
    panel->SetActive(true);
    if (!panel->ActiveSelf())
        return; // it can't be built: the others stay
    if (panel == mainMenu)
        GameManager::instance->SetMapBackground(Mainbackground, bgcolor);
    for (const auto &other : std::exchange(openPanels, {})) {
        if (other && other != panel)
            other->SetActive(false);
    }
    Show(panel);
}

void UIManager::Show(const Ref<SceneObject> &panel)
{
    panel->SetActive(true);
    openPanels.push_back(panel);
}

void UIManager::OpenPopup(const Ref<SceneObject> &popup)
{
    const bool opens = !popup->ActiveSelf();
    popup->SetActive(opens);
    AudioManager::instance->PlayBackAudioEffect(opens ? AudioManager::buttonClick : AudioManager::back);
}

void UIManager::ClosePanel(const Ref<SceneObject> &panel)
{
    panel->SetActive(false);
}

void UIManager::OpenErrorPanel(const Words &words)
{
    errorText->SetWords(words);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

void UIManager::CheckNameValidation(const QString &value)
{
    if (value.isEmpty() || (value.back() >= u' ' && value.back() <= u'\u00FF'))
        return;
    OpenErrorPanel(
        { u"You Can Just Use English Characters"_s, u"تنها از حروف انگلیسی میتوانید استفاده کنید"_s });
    nameInputField.Do([&](InputField &field) { field.SetText(value.chopped(1)); });
}

// While a server is waited for, there is nothing to close.
void UIManager::Update(float)
{
    const auto loading = LoadingPanelHelper::instance;
    if (BackKey::Pressed() && !(loading && loading->ActiveInScene()) && !Popup::GoBack())
        GoBack();
}

// A panel says with its signal backAsked what the back key does; without one it leads home.
void UIManager::GoBack()
{
    std::erase_if(openPanels, [](const auto &panel) { return !panel || !panel->ActiveSelf(); });
    SceneObject *panel = openPanels.empty() ? nullptr : openPanels.back().OrNull();
    if (const auto *later = qobject_cast<Later *>(panel))
        panel = later->Screen().OrNull();
    if (!panel || panel->metaObject()->indexOfSignal("backAsked()") < 0)
        OpenPanel(mainMenu);
    else
        QMetaObject::invokeMethod(panel, "backAsked");
}

#include "moc_UIManager.cpp"
