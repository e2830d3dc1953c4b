#include "UIMsg.h"

#include "core/util/StringExtensionsUtil.h"
#include "look/Say.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void UIMsg::MsgInit(const MessageManager::Message &message)
{
    info = message;
    titleTxt->SetText(message.title);
    msgTxt->SetText(message.msg.size() > 35 ? StringExtensionsUtil::Beginning(message.msg, 30) + u" . . ."_s
                                            : message.msg);
    image->SetSource(QLatin1StringView(message.Art()));
    newMessage = message.IsNew();
}

#include "moc_UIMsg.cpp"
