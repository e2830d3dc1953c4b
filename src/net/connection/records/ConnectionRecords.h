#pragma once

#include "RoomReplies.h"
#include "VoiceRecords.h"

// Records of the session itself.

namespace VNRPlexoConnection {

struct ConnectPacket {
    QString AppToken;
    int AppVersion = 0;
    QString ClientId; // identifies a returning player

    void Fields(auto &list) { list("0", AppToken)("1", AppVersion)("2", ClientId); }
};

struct RemoteConfigPacket {
    int PingInterval = 0;   // milliseconds
    int PeerDefaultTtl = 0; // milliseconds without an answer until the connection counts as lost
    QString PlayerId;
    Nullable<RoomCacheResponsePacket> RoomCacheData; // the room that the player is still in
    Nullable<VoiceChannelCacheResponsePacket> VoiceChannelCache;
    quint32 TimeoutLimit = 0; // this and the next three are for UDP
    quint32 TimeoutMin = 0;
    quint32 TimeoutMax = 0;
    int LoopDelayTime = 0;

    void Fields(auto &list)
    {
        list("0", PingInterval)("1", PeerDefaultTtl)("2", PlayerId)("3", RoomCacheData);
        list("4", VoiceChannelCache)("10", TimeoutLimit)("11", TimeoutMin)("12", TimeoutMax);
        list("13", LoopDelayTime);
    }
};

struct MirrorPacket {
    QString CustomData; // the time when the ping was sent, in Unix milliseconds as decimal text

    void Fields(auto &list) { list("0", CustomData); }
};

// The codes of an ErrorPacket that refuses a connection.
NAMED_ENUM(ConnectErrorCodes, int, InternalError = -100, InvalidAppVersion = -101, InvalidAppToken = -102)

struct ErrorPacket {
    int Code = 0;
    QString Message;

    void Fields(auto &list) { list("0", Code)("1", Message); }
};

}
