#pragma once

#include <QString>

namespace Server {

// What a player may do in a channel.
struct ChannelRights {
    bool reads = false;
    bool writes = false;
    bool removes = false; // messages of other players

    static ChannelRights Of(const QString &player, const QString &channel);
};

// Published for every channel that isn't public: the feature that it belongs to, such as the clans, sets the
// player's rights.
struct ChannelEntered {
    QString channel, player;
    ChannelRights rights = {};
};

// Published when a player leaves the group that a channel belongs to.
struct ChannelLeft {
    QString channel, player;
};

// Administrators moderate the public chats. Every game gets their ids with its settings.
bool IsChatAdmin(const QString &player);

}
