#include "VoiceRights.h"

#include "hokm/rooms/RoomMetaData.h"
#include "localserver/Events.h"
#include "localserver/api/RealTime.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "platform/records/CompressedText.h"

using namespace Qt::StringLiterals;
using namespace Server;

// Each game has a voice channel for its players, and one for its spectators.

namespace {

const QString OfVisitors = u"_VISITOR"_s;

const Listener<VoiceChannelEntered> entered([](VoiceChannelEntered &asked) {
    const bool isOfVisitors = asked.channel.endsWith(OfVisitors);
    const QString room = isOfVisitors ? asked.channel.chopped(OfVisitors.size()) : asked.channel;
    if (!RealTime::rooms || !RealTime::rooms->Rooms.Has(room) ||
        !RealTime::rooms->Rooms.PeopleOf(room).contains(asked.player))
        return;
    const auto &properties = RealTime::rooms->Rooms.PropertiesOf(room);
    const auto written = properties.find(u"room_meta_data"_s);
    if (written == properties.end())
        return;
    const auto game = FromJson<RoomMetaData>(Decompress(written->second));
    const bool isSeated = std::ranges::any_of(
        game.OrderedRoomOnlinePlayers, [&](const auto &player) { return player.PlayerId == asked.player; });
    if (isOfVisitors != isSeated)
        asked.allowed = isOfVisitors ? game.HaveVisitorVoice : game.HavePlayerVoice;
});

}
