#include "UIMsg.h"

#include "LetterText.h"

#include "core/util/StringExtensionsUtil.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void UIMsg::MsgInit(const MessageManager::Message &message)
{
    info = message;
    QString text = LetterText(message.msg);
    if (text.size() > 35) { // up to the end of a word
        const qsizetype end = text.lastIndexOf(u' ', 30);
        text = (end > 0 ? text.first(end) : StringExtensionsUtil::Beginning(text, 30)) + u"…"_s;
    }
    titleTxt->SetText(LetterText(message.title));
    msgTxt->SetText(text);
    image->SetSource(QLatin1StringView(message.Art()));
    newMessage = message.IsNew();
}

#include "moc_UIMsg.cpp"
