#include "UIPopup.h"

#include "core/text/LanguageManager.h"
#include "look/RtlLabel.h"
#include "platform/ui/Button.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void UIPopup::Show(const QString &msg, Type type, const Answer &callBack, bool closeable,
                   const QString &okButtonTitle, const QString &title)
{
    msgLbl->SetText(msg.trimmed());
    titleLbl->SetText(title.isEmpty() ? LanguageManager::Choose(u"Admin message"_s, u"پیام مدیر"_s) : title);
    okText = okButtonTitle.isEmpty() ? LanguageManager::Choose(u"OK"_s, u"باشه"_s) : okButtonTitle;

    const bool asks = type != Ballon;
    acceptButton->SetActive(asks);
    cancelButton->SetActive(asks);
    okButton->SetActive(!asks);
    inputBox->SetActive(type == Inputbox);
    const auto answer = [=, this](const Ref<Button> &button, bool accepted, bool closes) {
        button->SetClick([=, this] {
            if (closes)
                CloseWindows();
            if (callBack)
                callBack(accepted);
        });
    };
    answer(acceptButton, true, closeable && type == Inputbox);
    answer(cancelButton, false, closeable);
    answer(okButton, true, closeable);
    Show();
}

void UIPopup::Show()
{
    SetActive(true);
    audioSource.PlayOnce(AudioManager::buttonClick);
}

void UIPopup::CloseWindows()
{
    SetActive(false);
    audioSource.PlayOnce(AudioManager::back);
}

#include "moc_UIPopup.cpp"
