#include "Notices.h"

#include "Blocks.h"
#include "Gifts.h"
#include "Letters.h"
#include "Profanity.h"
#include "Pushes.h"
#include "localserver/Accounts.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;

// Notices that one player's game sends to another's.
namespace {

constexpr int MaxTitleLength = 60, MaxMessageLength = 200, MaxDetailLength = 100;

// A text that another player will read.
QString Words(const Request &request, const QString &key, int longest)
{
    return Censored(request.Text(key).left(longest), u"***"_s);
}

// Friends are addressed by their push token, others by their id.
QString Receiver(const Request &request)
{
    const QString id = request.Text(u"friend_id"_s);
    return id == u"none"_s ? Push::PlayerOf(request.Text(u"vnn_token"_s)) : id;
}

// The sender is set here, never taken from the request, and only these types may be sent.
Response Notify(const Request &request)
{
    const QString type = request.Text(u"type"_s), receiver = Receiver(request);
    const QString title = Words(request, u"title"_s, MaxTitleLength),
                  message = Words(request, u"msg"_s, MaxMessageLength);
    static const QStringList kinds{ u"game"_s, u"invite"_s,  u"normal"_s, u"online"_s,
                                    u"gift"_s, u"auction"_s, u"alarm"_s };
    if (!kinds.contains(type))
        throw Refusal(400, u"unknown kind"_s);
    if (!Accounts::WithId(receiver))
        throw Refusal(404, u"no such player"_s);
    if (Blocks::Has(receiver, request.player)) {
        if (type == u"gift"_s) // refused, so that the giver keeps it
            throw Refusal(404, u"no such player"_s);
        return {};
    }
    // A gift also goes to the inbox, because the game drops notices while its player sits at a table.
    if (type == u"gift"_s) {
        if (!HasMadeCard(request.player, request.Text(u"gift"_s)))
            throw Refusal(404, u"no such gift"_s);
        Letter{ .type = type,
                .title = title,
                .msg = message,
                .link = request.player,
                .gift = request.Text(u"gift"_s) }
            .SendTo(receiver);
        return {};
    }
    Push push{ .title = title,
               .body = message,
               .properties = { { u"type"_s, type }, { u"sender_id"_s, request.player } } };
    const auto data = AnyJson(request.Text(u"notif_data"_s));
    for (const char *key :
         { "map", "room_id", "room_name", "pass", "win_condition", "room_fee", "players_count" })
        push.properties[QLatin1StringView(key)] =
            data.is_object() ? TextOf(data, key).left(MaxDetailLength) : u""_s;
    push.SendTo(receiver);
    if (type == u"game"_s)
        Publish(FriendInvited{ request.player, receiver, push.properties.at(u"room_id"_s) });
    return {};
}

const Operations operations(Caller::Player, { { "notif", Notify } });

}
