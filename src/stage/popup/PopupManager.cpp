#include "PopupManager.h"

#include "look/Say.h"

void PopupManager::CreatePopup(const Words &words, Type type, Answer onDone, const Words &msgButtonWords)
{
    popUp->SetActive(true);
    text->SetWords(words);
    keys.at(0)->SetActive(type == Question);
    keys.at(1)->SetActive(type == Msg);
    if (msgButtonWords != Words())
        msgButton->SetWords(msgButtonWords);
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
