#include "UIMsg.h"

#include "LetterText.h"

#include "core/util/StringExtensionsUtil.h"
#include "look/Say.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void UIMsg::MsgInit(const MessageManager::Message &message)
{
    info = message;
    ShowLetter(*titleTxt, message.title);
    ShowLetter(*msgTxt, message.msg);
    if (const QString text = msgTxt->Text(); text.size() > 35)
        msgTxt->SetText(StringExtensionsUtil::Beginning(text, 30) + u" . . ."_s);
    image->SetSource(QLatin1StringView(message.Art()));
    newMessage = message.IsNew();
}

#include "moc_UIMsg.cpp"
