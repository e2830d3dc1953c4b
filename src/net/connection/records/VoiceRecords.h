#pragma once

#include "RoomRecords.h"

// Records of the voice server. A client can be in only one channel, so its requests don't name it.

namespace VNRPlexoConnection {

struct VoiceSubscribeRequest {
    QString ChannelName;

    void Fields(auto &list) { list("0", ChannelName); }
};

struct VoiceSubscribeResponse {
    QString ChannelName;
    QString MasterClientId;
    TextMap Properties;

    void Fields(auto &list) { list("0", ChannelName)("1", MasterClientId)("2", Properties); }
};

struct VoiceUnSubscribeRequest {
    void Fields(FieldList &) {}
};

struct VoiceUnsubscribeResponse {
    QString ChannelName;
    QString PlayerId; // who left

    void Fields(auto &list) { list("0", ChannelName)("1", PlayerId); }
};

struct VoiceSetOrUpdatePropertiesRequest {
    TextMap Properties;

    void Fields(auto &list) { list("0", Properties); }
};

struct VoiceSetOrUpdatePropertiesResponse {
    QString ChannelName;
    TextMap Properties; // the complete, current properties

    void Fields(auto &list) { list("0", ChannelName)("1", Properties); }
};

struct VoiceMasterClientSwitchResponse {
    QString ChannelName;
    QString MasterClientId;

    void Fields(auto &list) { list("0", ChannelName)("1", MasterClientId); }
};

struct VoicePublishDataRequest {
    Nullable<VNRPlexoConnection::SendOption> SendOption;
    QByteArray Data;

    void Fields(auto &list) { list("0", SendOption)("1", Data); }
};

struct VoicePublishDataResponse {
    QString ChannelName;
    QString SenderId;
    Nullable<VNRPlexoConnection::SendOption> SendOption;
    QByteArray Data;

    void Fields(auto &list) { list("0", ChannelName)("1", SenderId)("2", SendOption)("3", Data); }
};

// The channel that a returning player is still in.
struct VoiceChannelCacheResponsePacket {
    QString ChannelName;
    QString MasterClientId;
    TextList Subscribers;
    TextMap Properties;

    void Fields(auto &list)
    {
        list("0", ChannelName)("1", MasterClientId)("2", Subscribers)("3", Properties);
    }
};

}
