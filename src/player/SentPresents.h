#pragma once

#include "core/records/ReplyRecords.h"
#include "hokm/rooms/RoomTypes.h"
#include "look/Words.h"
#include "server/api/Post.h"

#include <functional>

// Presents from the player to others. He pays at once, and the present is sent until the server answers,
// across restarts, so that it arrives and is paid for exactly once. If the server refuses it, he gets his
// payment back.
class SentPresents {
public:
    struct Present {
        QString receiver, message;
        int amount = 0;
        DonationType type = DonationType::None; // None: a birthday message that costs this many tickets
        DonateGiftCardType from = DonateGiftCardType::Birthday;
    };

    static void Send(const Present &present, const QString &sink, const Post::Callback &onDone,
                     const Post::Callback &onError);
    static void SendAgain(); // at the next start
    // Called when a present has arrived, possibly after a restart, for features that count them.
    static inline std::function<void(const Present &present)> Arrived;
    // Whether it will be sent again after this failure. The player is then told so with Later().
    static bool IsOnItsWay(const Post::Respond &why);
    static Words Later();
};
