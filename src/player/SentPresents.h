#pragma once

#include "core/records/ReplyRecords.h"
#include "hokm/rooms/RoomTypes.h"
#include "look/Words.h"
#include "server/api/Post.h"

#include <functional>

// What the player gives to another one. It is taken from him at once, and sent until the server has answered,
// over any number of starts: so it arrives once, and is paid for once. What the server refuses is his again.
class SentPresents {
public:
    struct Present {
        QString receiver, message;
        int amount = 0;
        DonationType type = DonationType::None; // else words for a birthday, which cost so many tickets
        DonateGiftCardType from = DonateGiftCardType::Birthday;
    };

    static void Send(const Present &present, const QString &sink, const Post::Callback &onDone,
                     const Post::Callback &onError);
    static void SendAgain(); // with a new start
    // Filled by who counts what the player has given, in whichever start it arrives.
    static inline std::function<void(const Present &present)> Arrived;
    // Whether a failure leaves it on its way. Then the player is told that it comes later.
    static bool IsOnItsWay(const Post::Respond &why);
    static Words Later();
};
