#pragma once

#include "platform/records/Record.h"

namespace Server {

// Told when an administrator has banned somebody.
struct PlayerBanned {
    QString player;
};

// Told when he has taken a part of the game from him.
struct PlayerRestricted {
    QString player;
};

// What keeps a player from a part of the game: "mute_chat", "mute_full" (voice as well), "disable_chat"
// (which he doesn't even see) or "online_ban". An empty kind is none.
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
