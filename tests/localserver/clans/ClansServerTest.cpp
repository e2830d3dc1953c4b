#include "ServerTest.h"

#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/clans/Clans.h"
#include "localserver/rooms/Results.h"
#include "localserver/voice/VoiceRights.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

// A player with requests for his clan.
struct Player : OtherPlayer {
    using OtherPlayer::OtherPlayer;

    QString Do(const QString &action, std::map<QString, QString> values = {}) const
    {
        values[u"action"_s] = action;
        return Ask(u"clans"_s, values);
    }
    QString To(const QString &action, const Player &other) const
    {
        return Do(action, { { u"requested_client_id"_s, other.id } });
    }
    Json Own() const { return AnyJson(Do(u"get_clans_list"_s)).at("my_clan_data"); }
    void Found(const QString &name) const
    {
        EXPECT_EQ(Do(u"create"_s, { { u"clan_name"_s, name }, { u"flag_index"_s, u"2"_s } }),
                  u"clan created"_s);
    }
    void Join(const Player &creator) const
    {
        const QString clan = TextOf(creator.Own(), "clan_id");
        EXPECT_EQ(Do(u"send_invite"_s, { { u"clan_name"_s, clan } }), u"send"_s);
        EXPECT_EQ(creator.To(u"sub_member"_s, *this), u"clan joined"_s);
    }
};

void Fight(const Player &one, const Player &other, int points, int otherPoints)
{
    if (Answered(Server::WarFought{ { one.id, other.id } }).counts)
        Server::Publish(Server::WarFought{ { one.id, other.id }, { points, otherPoints }, true });
}

Json Season()
{
    return AnyJson(
        Server::Operations::Do(u"clan_seasons"_s, { .token = Configuration::ProductToken() }).envelope.data);
}

class ClansServerTest : public ServerTest {};

}

TEST_F(ClansServerTest, RolesDecideWhatMembersMayDo)
{
    const Player sara(u"sara"_s), ali(u"ali"_s), mina(u"mina"_s), stranger(u"reza"_s);
    sara.Found(u"Nightingales"_s);
    EXPECT_EQ(
        stranger.Do(u"create"_s, { { u"clan_name"_s, u"nightingales"_s }, { u"flag_index"_s, u"0"_s } }),
        u"duplicate name"_s);
    EXPECT_EQ(sara.To(u"sub_member"_s, stranger), u"he hasn't asked"_s);
    ali.Join(sara);
    mina.Join(sara);

    EXPECT_EQ(ali.To(u"remove_member"_s, mina), u"not allowed"_s);
    EXPECT_EQ(sara.To(u"admin"_s, ali), u"admin"_s);
    EXPECT_EQ(ali.Do(u"change_bio"_s, { { u"bio"_s, u"we sing"_s } }), u"not allowed"_s);
    EXPECT_EQ(sara.Do(u"set_permission"_s, { { u"permission"_s, u"{\"canEditBio\":1}"_s } }),
              u"permission update"_s);
    EXPECT_EQ(ali.Do(u"change_bio"_s, { { u"bio"_s, u"we sing"_s } }), u"bio update"_s);
    EXPECT_EQ(TextOf(mina.Own(), "bio"), u"we sing"_s);
    EXPECT_EQ(ali.To(u"remove_member"_s, sara), u"not allowed"_s);
    EXPECT_EQ(ali.To(u"remove_member"_s, mina), u"leave clan"_s);
    EXPECT_EQ(mina.Do(u"donate"_s, { { u"donate"_s, u"10"_s } }), u"no clan"_s); // she was removed
    EXPECT_EQ(sara.To(u"remove_member"_s, sara), u"leave clan"_s);
    EXPECT_TRUE(ali.Own().at("members_data").at(0).at("is_creator"));
}

TEST_F(ClansServerTest, AModifiedGameGainsNothing)
{
    const Player sara(u"sara"_s), ali(u"ali"_s), reza(u"reza"_s);
    sara.Found(QString(100'000, u'n'));
    EXPECT_EQ(TextOf(sara.Own(), "name"), QString(20, u'n'));
    ali.Join(sara);
    reza.Found(u"Thunder"_s);
    const QString theirs = TextOf(reza.Own(), "clan_id"), tooMuch = u"2000000000"_s;
    const struct {
        const char *action;
        std::map<QString, QString> values;
        const char *answer;
    } asks[] = {
        { "win", { { u"score"_s, u"9999"_s }, { u"loser_id"_s, reza.id } }, "no such war" },
        { "donate", { { u"donate"_s, tooMuch } }, "no such amount" },
        { "stone_donate", { { u"stone_index"_s, u"1"_s }, { u"stone_donate"_s, u"5"_s } }, "another goal" },
        { "stone_use", { { u"stone_index"_s, u"-7"_s } }, "no such stone" },
        { "change_rules", { { u"clan_id"_s, theirs }, { u"rules"_s, u"obey"_s } }, "not allowed" },
        { "remove_member",
          { { u"clan_id"_s, theirs }, { u"requested_client_id"_s, reza.id } },
          "not allowed" },
        { "admin", { { u"requested_client_id"_s, ali.id } }, "not allowed" },
        { "season_report", { { u"requested_client_id"_s, sara.id } }, "not allowed" },
        { "send_invite", { { u"clan_name"_s, theirs } }, "you have a clan" },
    };
    for (const auto &ask : asks)
        EXPECT_EQ(ali.Do(QString::fromLatin1(ask.action), ask.values), QString::fromLatin1(ask.answer))
            << ask.action;
    EXPECT_EQ(sara.Do(u"set_permission"_s, { { u"permission"_s, QString(5000, u'[') } }),
              u"no permissions"_s);
    sara.Do(u"change_bio"_s, { { u"clan_id"_s, theirs }, { u"bio"_s, QString(100'000, u'b') } });
    EXPECT_EQ(TextOf(sara.Own(), "bio").size(), 150);
    EXPECT_EQ(TextOf(reza.Own(), "bio"), QString());
}

TEST_F(ClansServerTest, DonationsRaiseTheLevelAndFillStones)
{
    const Player sara(u"sara"_s), ali(u"ali"_s);
    sara.Found(u"Nightingales"_s);
    ali.Join(sara);
    EXPECT_EQ(ali.Do(u"donate"_s, { { u"donate"_s, u"-5"_s } }), u"no such amount"_s);
    EXPECT_EQ(ali.Do(u"level_up"_s), u"not yet"_s);
    EXPECT_EQ(ali.Do(u"donate"_s, { { u"donate"_s, u"250"_s } }), u"clan donated"_s);
    EXPECT_EQ(ali.Do(u"level_up"_s), u"level_up"_s);
    EXPECT_EQ(sara.Own().at("level"), 2);
    EXPECT_EQ(sara.Own().at("donate"), 50);

    EXPECT_EQ(ali.Do(u"stone_update"_s, { { u"stone_index"_s, u"1"_s } }), u"not allowed"_s);
    EXPECT_EQ(sara.Do(u"stone_update"_s, { { u"stone_index"_s, u"1"_s } }), u"clan stone update"_s);
    EXPECT_EQ(sara.Do(u"stone_use"_s, { { u"stone_index"_s, u"1"_s } }), u"not allowed"_s);
    const auto give = [&](const QString &amount) {
        return ali.Do(u"stone_donate"_s, { { u"stone_index"_s, u"1"_s }, { u"stone_donate"_s, amount } });
    };
    EXPECT_EQ(give(u"100"_s), u"clan stone donated"_s);
    EXPECT_EQ(give(u"21"_s), u"another goal"_s); // more than it needs would be lost
    EXPECT_EQ(give(u"20"_s), u"clan stone donated"_s);
    EXPECT_GT(sara.Do(u"stone_use"_s, { { u"stone_index"_s, u"1"_s } }).toLongLong(),
              Clock::Now().toSecsSinceEpoch());
}

TEST_F(ClansServerTest, ASeasonIsFoughtAndItsWholePrizeShared)
{
    const Player sara(u"sara"_s), ali(u"ali"_s), reza(u"reza"_s), mina(u"mina"_s);
    sara.Found(u"Nightingales"_s);
    ali.Join(sara);
    reza.Found(u"Thunder"_s);
    const auto passTo = [](const char *date) {
        Clock::Set(QDateTime::fromSecsSinceEpoch(Season().at(date).get<qint64>() + 1, Qt::UTC));
    };
    passTo("start_date");
    EXPECT_TRUE(AnyJson(sara.Do(u"session_status"_s)).at("active"));
    EXPECT_TRUE(AnyJson(sara.Ask(u"get_online_data"_s)).at("is_season_active")) << "the lobby needs it";
    EXPECT_EQ(mina.Do(u"create"_s, { { u"clan_name"_s, u"Late"_s }, { u"flag_index"_s, u"0"_s } }),
              u"create close"_s);
    Server::Database::Run("UPDATE clans SET level = 7");
    Fight(ali, reza, 3, 0); // he isn't a fighter yet
    EXPECT_EQ(sara.Own().at("score"), 0);
    EXPECT_EQ(sara.To(u"dueller"_s, ali), u"dueller"_s);
    EXPECT_EQ(ali.Do(u"check_limit"_s), u"ok"_s);
    Fight(ali, reza, 3, 1);
    EXPECT_GT(sara.Own().at("score"), 0);
    Server::Database::Run("UPDATE clans SET wars = 7"); // the number allowed per day at this level
    EXPECT_EQ(ali.Do(u"check_limit"_s), u"limit"_s);
    const QDateTime noon = Clock::Now();
    Clock::Set(noon.addSecs(12 * 3600)); // the day ends at midnight in Tehran
    EXPECT_EQ(ali.Do(u"check_limit"_s), u"ok"_s);
    Clock::Set(noon);
    const Json score = sara.Own().at("score");
    Fight(ali, reza, 3, 0); // wars beyond the limit don't count
    EXPECT_EQ(sara.Own().at("score"), score);
    EXPECT_EQ(AnyJson(sara.To(u"season_report"_s, ali)).at("win_count"), 1);

    Server::Database::Run("UPDATE clans SET wars = 0");
    Server::Database::Run("INSERT INTO clan_stones VALUES (?, 4, 1, 0, ?)",
                          TextOf(sara.Own(), "clan_id").toInt(), Clock::Now().toSecsSinceEpoch() + 60);
    Fight(ali, reza, 0, 3); // their shelter protects the score
    EXPECT_EQ(sara.Own().at("score"), score);
    EXPECT_EQ(AnyJson(sara.To(u"season_report"_s, ali)).at("results").at(0), "Mercy");

    const auto share = [&](int first, int second) {
        const auto part = [](const Player &to, int coins, int tickets) {
            return Json{ { "client_id", to.id.toStdString() },
                         { "gift", { { "coin", coins }, { "ticket", tickets } } } };
        };
        const Json parts{ part(sara, first, 500), part(ali, second, 0) };
        return sara.Ask(u"clan_seasons_reward"_s,
                        { { u"clan_rewards_data"_s, QString::fromStdString(parts.dump()) } });
    };
    EXPECT_EQ(share(50'000, 50'000), u"no prize"_s);
    passTo("end_date");
    EXPECT_EQ(share(50'000, 50'001), u"not the prize"_s);
    EXPECT_EQ(share(100'001, -1), u"no such part"_s);
    EXPECT_EQ(share(50'001, 49'999), u"gift ok"_s);
    EXPECT_EQ(share(50'001, 49'999), u"before"_s);
}

TEST_F(ClansServerTest, ACorrectedDateDelaysNoSeason)
{
    const QDateTime today = Clock::Now();
    Clock::Set(today.addYears(1));
    Season();
    Clock::Set(today);
    EXPECT_LT(Season().at("start_date"), today.addDays(7).toSecsSinceEpoch());
}

TEST_F(ClansServerTest, OnlyMembersJoinTheVoiceChatAndLeadersMute)
{
    const Player founder(u"sara"_s), admin(u"ali"_s), secondAdmin(u"reza"_s), member(u"mina"_s),
        stranger(u"dara"_s);
    founder.Found(u"Nightingales"_s);
    for (const Player *player : { &admin, &secondAdmin, &member })
        player->Join(founder);
    for (const Player *player : { &admin, &secondAdmin })
        EXPECT_EQ(founder.To(u"admin"_s, *player), u"admin"_s);

    const QString channel = TextOf(founder.Own(), "clan_id") + u"-voice"_s;
    const auto enters = [](const Player &player, const QString &where) {
        return Answered(Server::VoiceChannelEntered{ where, player.id }).allowed;
    };
    EXPECT_TRUE(enters(member, channel));
    EXPECT_FALSE(enters(stranger, channel));
    EXPECT_FALSE(enters(member, u"no room"_s));
    const auto maySilence = [&](const Player &player, const Player &other) {
        return Answered(Server::VoicePropertyChanged{ channel, player.id, other.id }).allowed;
    };
    EXPECT_TRUE(maySilence(founder, admin));
    EXPECT_TRUE(maySilence(admin, member));
    EXPECT_FALSE(maySilence(admin, secondAdmin));
    EXPECT_FALSE(maySilence(admin, founder));
    EXPECT_FALSE(maySilence(member, admin));
    EXPECT_FALSE(maySilence(stranger, member));
}
