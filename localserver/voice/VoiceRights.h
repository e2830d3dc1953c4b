#pragma once

#include <QString>

namespace Server {

// Published when a player enters a voice channel, and regularly while he is in it. The feature that the
// channel belongs to, such as the clans, allows it.
struct VoiceChannelEntered {
    QString channel, player;
    bool allowed = false;
};

// Published when a player wants to set a property of a voice channel.
struct VoicePropertyChanged {
    QString channel, player, key;
    bool allowed = false;
};

}
