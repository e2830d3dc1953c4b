#include "ServerTest.h"

#include "localserver/Events.h"
#include "localserver/clans/Clans.h"
#include "localserver/voice/VoiceRights.h"

using namespace Qt::StringLiterals;
using namespace Server;

class VoicesTest : public ServerTest {
protected:
    static bool Enters(const OtherPlayer &player, const QString &channel)
    {
        bool allowed = false;
        Publish(VoiceChannelEntered{ channel, player.id, allowed });
        return allowed;
    }
    static bool MaySilence(const OtherPlayer &player, const OtherPlayer &other)
    {
        bool allowed = false;
        const QString channel = QString::number(ClanMember::Of(other.id)->clan) + u"-voice"_s;
        Publish(VoicePropertyChanged{ channel, player.id, other.id, allowed });
        return allowed;
    }
};

TEST_F(VoicesTest, OnlyMembersJoinAClansVoiceChatAndItsLeadersMute)
{
    const OtherPlayer founder(u"sara"_s), admin(u"ali"_s), secondAdmin(u"reza"_s), member(u"mina"_s),
        stranger(u"dara"_s);
    founder.Ask(
        u"clans"_s,
        { { u"action"_s, u"create"_s }, { u"clan_name"_s, u"Nightingales"_s }, { u"flag_index"_s, u"2"_s } });
    const int clan = ClanMember::Of(founder.id)->clan;
    for (const auto &[player, role] :
         { std::pair(&admin, 1), std::pair(&secondAdmin, 1), std::pair(&member, 0) })
        ClanMember{ .player = player->id, .clan = clan, .role = role }.Save();

    const QString channel = QString::number(clan) + u"-voice"_s;
    EXPECT_TRUE(Enters(member, channel));
    EXPECT_FALSE(Enters(stranger, channel));
    EXPECT_FALSE(Enters(member, u"no room"_s));
    EXPECT_TRUE(MaySilence(founder, admin));
    EXPECT_TRUE(MaySilence(admin, member));
    EXPECT_FALSE(MaySilence(admin, secondAdmin));
    EXPECT_FALSE(MaySilence(admin, founder));
    EXPECT_FALSE(MaySilence(member, admin));
    EXPECT_FALSE(MaySilence(stranger, member));
}
