#include "ClanOperations.h"

using namespace Qt::StringLiterals;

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
                    { u"stone_donate"_s, number(action.stone_donate) } },
                  { .key = action.key });
}
