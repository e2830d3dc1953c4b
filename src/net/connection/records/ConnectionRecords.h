#pragma once

#include "RoomReplies.h"
#include "VoiceRecords.h"

// What a session itself exchanges with the server.

namespace VNRPlexoConnection {

struct ConnectPacket {
    QString AppToken;
    int AppVersion = 0;
    QString ClientId; // by which the server knows a returning player

    void Fields(auto &list) { list("0", AppToken)("1", AppVersion)("2", ClientId); }
};

struct RemoteConfigPacket {
    int PingInterval = 0;   // milliseconds
    int PeerDefaultTtl = 0; // the silence, in milliseconds, after which the link counts as lost
    QString PlayerId;
    Nullable<RoomCacheResponsePacket> RoomCacheData; // what the player is still in
    Nullable<VoiceChannelCacheResponsePacket> VoiceChannelCache;
    quint32 TimeoutLimit = 0; // these four are for the links over UDP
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
    QString CustomData; // when the ping left, Unix milliseconds as decimal text

    void Fields(auto &list) { list("0", CustomData); }
};

// Why a server lets nobody in, as the code of an ErrorPacket.
NAMED_ENUM(ConnectErrorCodes, int, InternalError = -100, InvalidAppVersion = -101, InvalidAppToken = -102)

struct ErrorPacket {
    int Code = 0;
    QString Message;

    void Fields(auto &list) { list("0", Code)("1", Message); }
};

}
