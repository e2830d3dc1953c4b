#include "SystemMessage.h"

#include "Chats.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Times.h"
#include "localserver/api/Letters.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;

void SystemMessage::Say(const QString &channel, const RoomOnlinePlayer &sender, int minutes) const
{
    Chats::server->Publish(
        sender.PlayerId,
        { .ChannelName = channel,
          .Message = u"Message Not Supported"_s, // shown by older versions of the game
          .Properties = std::map<QString, QString>{ { u"NickName"_s, sender.Name },
                                                    { u"avatar"_s, QString::number(sender.Avatar) },
                                                    { u"xp_level"_s, QString::number(sender.Level) },
                                                    { u"verification_type"_s,
                                                      QString::number(int(sender.VerificationType)) },
                                                    { u"reply"_s, u"False"_s },
                                                    { u"r_name"_s, u""_s },
                                                    { u"r_msg"_s, u""_s },
                                                    { u"r_messageId"_s, u""_s },
                                                    { u"r_clientId"_s, u""_s },
                                                    { u"reaction"_s, u"0"_s },
                                                    { u"private"_s, u"False"_s },
                                                    { u"king"_s, u"False"_s },
                                                    { u"legendary_boarder"_s, u"-1"_s },
                                                    { u"channelName"_s, channel },
                                                    { u"derizav_message_type"_s, type },
                                                    { u"derizav_message_text"_s, text },
                                                    { u"derizav_message_button"_s, button },
                                                    { u"derizav_message_payload"_s, payload } },
          .Ttl = minutes });
}

void Server::Announce()
{
    if (!Database::One<int>("SELECT 1 FROM letters WHERE player IS NULL"))
        Letter{ .type = u"link"_s,
                .title = u"به تاویرل خوش آمدی!"_s,
                .msg = u"این عکس برای پس‌زمینه‌ات است."_s,
                .link = u"films/invitation.jpg"_s }
            .SendToAll();
    const qint64 day = TehranDay();
    const QString channel = u"Global"_s;
    if (!Chats::server ||
        Database::One<int>(
            "SELECT 1 FROM channel_messages WHERE channel = ? AND sender = '' AND created >= ?", channel,
            (day * Day - Tehran) * 1000))
        return;
    const nlohmann::json all = Configuration::Table(u"announcements"_s);
    const nlohmann::json &today = all.at(size_t(day) % all.size());
    SystemMessage{ .type = TextOf(today, "type"),
                   .payload = TextOf(today, "payload"),
                   .text = TextOf(today, "text"),
                   .button = TextOf(today, "button") }
        .Say(channel, { .Name = u"Tavirel"_s, .Avatar = 43 }, Day / 60);
}
