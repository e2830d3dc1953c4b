#include "PopupManager.h"

#include "look/Label.h"
#include "platform/ui/Button.h"

void PopupManager::Created()
{
    instance = this;
    for (const auto &button : yes)
        button->AddClick([this] { OnSubmit(true); });
    no->AddClick([this] { OnSubmit(false); });
}

void PopupManager::CreatePopup(const QString &faDis, const QString &enDis, Type type, Answer onDone)
{
    disFa->SetText(faDis);
    disEn->SetText(enDis);
    questionKeys->SetActive(type == Question);
    messageKeys->SetActive(type == Msg);
    onSubmit = std::move(onDone);
    popUp->SetActive(true);
}

void PopupManager::OnSubmit(bool buttonClick)
{
    popUp->SetActive(false);
    if (const Answer answer = std::exchange(onSubmit, nullptr))
        answer(buttonClick);
}

#include "moc_PopupManager.cpp"
