#pragma once

#include <QString>

namespace Server {

// Asked for every voice channel, when somebody wants to come in and while he is there: whoever it belongs to,
// such as a clan, says whether he may.
struct VoiceChannelEntered {
    const QString &channel, &player;
    bool &allowed;
};

// Asked for every property that somebody wants to set there.
struct VoicePropertyChanged {
    const QString &channel, &player, &key;
    bool &allowed;
};

}
