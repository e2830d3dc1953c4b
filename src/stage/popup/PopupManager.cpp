#include "PopupManager.h"

#include "look/Caption.h"
#include "platform/services/Microphone.h"

using namespace Qt::StringLiterals;

void PopupManager::Created()
{
    instance = this;
    Microphone::question = [](Answer answered) {
        if (!instance)
            return answered(false);
        instance->CreatePopup(
            { u"Allow the game to use your microphone, to record and send what you say?"_s,
              u"اجازه می‌دهی بازی با میکروفون صدایت را ضبط کند و بفرستد؟"_s },
            Question, std::move(answered));
    };
}

void PopupManager::CreatePopup(const Words &words, Type type, Answer onDone, const Words &msgButtonWords)
{
    popUp->SetActive(false); // a press for the previous question mustn't answer this one
    popUp->SetActive(true);
    text->SetWords(words);
    keys.at(0)->SetActive(type == Question);
    keys.at(1)->SetActive(type == Msg);
    if (msgButtonWords != Words())
        msgButton->SetWords(msgButtonWords);
    onSubmit = std::move(onDone);
}

void PopupManager::Confirm(const Words &question, std::function<void()> onYes)
{
    CreatePopup(question, Question, [onYes = std::move(onYes)](bool yes) {
        if (yes)
            onYes();
    });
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
