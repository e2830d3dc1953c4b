#pragma once

#include "social/chat/MessageData.h"

// The sender's properties that every message needs. `others` override them.
inline ChatProperties ChatLooks(const QString &name, int level, int avatar, ChatProperties others = {})
{
    using namespace Qt::StringLiterals;
    others.merge(ChatProperties{ { u"NickName"_s, name },
                                 { u"xp_level"_s, QString::number(level) },
                                 { u"avatar"_s, QString::number(avatar) },
                                 { u"reply"_s, u"False"_s },
                                 { u"r_name"_s, u""_s },
                                 { u"r_msg"_s, u""_s },
                                 { u"r_messageId"_s, u""_s },
                                 { u"r_clientId"_s, u""_s },
                                 { u"reaction"_s, u"0"_s },
                                 { u"private"_s, u"False"_s },
                                 { u"king"_s, u"False"_s },
                                 { u"legendary_boarder"_s, u"-1"_s },
                                 { u"channelName"_s, u"Global"_s } });
    return others;
}
