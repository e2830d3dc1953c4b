#include "PopupManager.h"

#include "look/Say.h"

void PopupManager::CreatePopup(const QString &faDis, const QString &enDis, Type type, Answer onDone,
                               const QString &msgButtonFaText, const QString &msgButtonEnText)
{
    popUp->SetActive(true);
    text->en = enDis;
    text->fa = faDis;
    keys.at(0)->SetActive(type == Question);
    keys.at(1)->SetActive(type == Msg);
    if (!msgButtonFaText.isEmpty())
        msgButton->fa = msgButtonFaText;
    if (!msgButtonEnText.isEmpty())
        msgButton->en = msgButtonEnText;
    onSubmit = std::move(onDone);
}

void PopupManager::OnSubmit(bool buttonClick)
{
    popUp->SetActive(false);
    CloseMapRefundPopup();
    if (const Answer answer = std::exchange(onSubmit, nullptr))
        answer(buttonClick);
}

void PopupManager::OpenMapRefundPopup(Answer onDone)
{
    onSubmit = std::move(onDone);
    mapRefundPopupObj.SetActive(true);
}

#include "moc_PopupManager.cpp"
