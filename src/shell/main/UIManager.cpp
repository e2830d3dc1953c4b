#include "UIManager.h"

#include "core/config/Authored.h"
#include "core/text/Fa.h"
#include "hokm/save/OfflineUIHelper.h"
#include "look/InputField.h"
#include "look/Label.h"
#include "look/Popup.h"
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

constexpr size_t NeverHidden = 24;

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
    mainMenu->SetActive(true);
    table->SetActive(false);
    gameMode->SetActive(false);
    CkeckMaxResources();
    SetTicketDonate();
    activePanel = panels.at(0);
    version.Do([](Label &label) { label.SetText(AppInfo::Version() + u" v"_s); });
}

void UIManager::OpenPanel(const Ref<SceneObject> &panel)
{
    SceneObject &opened = *panel;
    if (panel == mainMenu)
        GameManager::instance->SetMapBackground(Mainbackground, bgcolor);
    for (size_t i = 0; i < panels.size(); ++i) {
        if (i != NeverHidden && panels[i] && panels[i] != panel)
            panels[i]->SetActive(false);
    }
    opened.SetActive(true);
    activePanel = panel;
}

void UIManager::OpenPopup(const Ref<SceneObject> &popup)
{
    const bool opens = !popup->ActiveSelf();
    popup->SetActive(opens);
    activePanel = opens ? popup : nullptr;
    AudioManager::instance->PlayBackAudioEffect(opens ? AudioManager::buttonClick : AudioManager::back);
}

void UIManager::ClosePanel(const Ref<SceneObject> &panel)
{
    panel->SetActive(false);
}

void UIManager::OpenErrorPanel(const QString &en, const QString &fa)
{
    enError->SetText(en);
    FaError->SetText(fa);
    errorPanel->SetActive(true);
    errorPanel->PlayFromStart();
}

void UIManager::CheckNameValidation(const QString &value)
{
    if (value.isEmpty() || (value.back() >= u' ' && value.back() <= u'\u00FF'))
        return;
    OpenErrorPanel(u"You Can Just Use English Characters"_s,
                   Fa::faConvert(u"تنها از حروف انگلیسی میتوانید استفاده کنید"_s));
    nameInputField.Do([&](InputField &field) { field.SetText(value.chopped(1)); });
}

// What lies on top is closed first: a popup, a result, then the table's menu; at home it asks whether to
// quit. While a server is waited for, there is nothing to close.
void UIManager::Update(float)
{
    const auto shows = [](const auto &object) { return object && object->ActiveInScene(); };
    if (!BackKey::Pressed() || shows(LoadingPanelHelper::instance) || Popup::GoBack())
        return;
    if (shows(panels.at(Won)) || shows(panels.at(Lost)))
        GameManager::instance->SkipPanel();
    else if (shows(table))
        OfflineUIHelper::Instance->OnClickHomeBtn(&*inGameSetting);
    else if (!shows(mainMenu))
        OpenPanel(mainMenu);
    else
        OpenPopup(exitPanel);
}

#include "moc_UIManager.cpp"
