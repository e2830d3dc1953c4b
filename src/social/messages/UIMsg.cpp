#include "UIMsg.h"

#include "LetterText.h"

#include "core/util/StringExtensionsUtil.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void UIMsg::MsgInit(const MessageManager::Message &message)
{
    info = message;
    const QString text = LetterText(message.msg);
    titleTxt->SetText(LetterText(message.title));
    msgTxt->SetText(text.size() > 35 ? StringExtensionsUtil::Beginning(text, 30) + u" . . ."_s : text);
    image->SetSource(QLatin1StringView(message.Art()));
    newMessage = message.IsNew();
}

#include "moc_UIMsg.cpp"
