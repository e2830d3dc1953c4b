#include "Social.h"

#include "platform/records/Record.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void SendSocial(RequestType kind, RequestMethods method, const char *keys, const QStringList &values,
                const Post::Callback &onComplete, const Post::Callback &onError,
                std::optional<std::chrono::milliseconds> timeout)
{
    Post::Pairs pairs;
    qsizetype next = 0;
    for (const QString &key : QString::fromLatin1(keys).split(u' ', Qt::SkipEmptyParts)) {
        const qsizetype equals = key.indexOf(u'=');
        if (equals < 0)
            pairs.emplace_back(key, values.at(next++));
        else
            pairs.emplace_back(key.first(equals), key.sliced(equals + 1));
    }
    if (method != RequestMethods::Get)
        return Post::Request(kind, method, onComplete, onError, {}, pairs, { timeout });
    // What nobody named isn't asked for.
    std::erase_if(pairs, [](const auto &pair) { return pair.second.isEmpty(); });
    Post::Request(kind, method, onComplete, onError, pairs, {}, { timeout });
}

void Social::UpdateProfile(const Callback &onComplete, const Callback &onError, const Post::Pairs &data,
                           Post::RetryMode retryMode)
{
    Post::Request(Kind::setUserProfile, By::Put, onComplete, onError, {}, data, { .retryMode = retryMode });
}

void Social::SendFriendNotif(const FriendNotif &notif, const Callback &onComplete, const Callback &onError)
{
    Post::Request(Kind::notif, By::Post, onComplete, onError, {},
                  { { u"client_name"_s, Preferences::Text(u"name"_s, u"Guest"_s) },
                    { u"friend_id"_s, notif.friendId },
                    { u"msg"_s, notif.message },
                    { u"title"_s, notif.title },
                    { u"push_token"_s, Preferences::Text(u"push_token"_s) },
                    { u"app_icon_url"_s, Preferences::Text(u"app_icon_url"_s) },
                    { u"notif_data"_s, notif.notifData },
                    { u"type"_s, notif.type.name },
                    { u"vnn_token"_s, notif.vnnToken },
                    { u"fcm_token"_s, notif.fcmToken },
                    { u"gift"_s, notif.giftId } });
}

void Social::NotifyGame(const QString &roomId, const QStringList &channels, const QString &password,
                        const Callback &onComplete, const Callback &onError)
{
    Post::Request(Kind::notify_game, By::Post, onComplete, onError, {},
                  { { u"room_id"_s, roomId },
                    { u"channels"_s, ToJson(std::vector(channels.begin(), channels.end())) },
                    { u"password"_s, password } });
}

void Social::Referral(const Callback &onError)
{
    if (onError)
        onError({ u"Not Implemented On V2"_s, u""_s, u"404"_s, u""_s, u""_s, u""_s });
}

void Social::ActionClans(const ClanAction &action, const Callback &onComplete, const Callback &onError)
{
    const auto number = [](int value) { return QString::number(value); };
    Post::Request(Kind::clans, By::Put, onComplete, onError, {},
                  { { u"action"_s, action.action },
                    { u"requested_client_id"_s, action.requested_client_id },
                    { u"clan_id"_s, action.clan_id },
                    { u"donate"_s, number(action.donate) },
                    { u"clan_name"_s, action.clan_name },
                    { u"donate_max"_s, number(action.donate_max) },
                    { u"border_index"_s, number(action.border_index) },
                    { u"flag_index"_s, number(action.flag_index) },
                    { u"max_member"_s, number(action.max_member) },
                    { u"score"_s, number(action.score) },
                    { u"loser_clan_id"_s, action.loser_clan_id },
                    { u"loser_id"_s, action.loser_id },
                    { u"permission"_s, action.permission },
                    { u"bio"_s, action.bio },
                    { u"min_level"_s, number(action.min_level) },
                    { u"send_admins"_s, number(action.send_admins) },
                    { u"rules"_s, action.rules },
                    { u"stone_index"_s, number(action.stone_index) },
                    { u"stone_donate"_s, number(action.stone_donate) } });
}
