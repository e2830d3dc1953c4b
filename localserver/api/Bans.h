#pragma once

#include "platform/records/Record.h"

namespace Server {

// Published when an administrator has banned a player.
struct PlayerBanned {
    QString player;
};

// Published when an administrator has restricted a player.
struct PlayerRestricted {
    QString player;
};

// A restriction of one player: "mute_chat", "mute_full" (voice too), "disable_chat" (the chat is hidden from
// him) or "online_ban". Empty for none.
struct Restriction {
    QString kind = "";
    QString reason = "";
    QString reason_en = "";
    qint64 until = 0; // seconds since 1970

    static Restriction Of(const QString &player);
    bool IsFromChat() const;
    bool IsFromRooms() const { return kind == QStringLiteral("online_ban"); }
    void Fields(auto &list) { list("kind", kind)("reason", reason)("reason_en", reason_en)("until", until); }
};
}
