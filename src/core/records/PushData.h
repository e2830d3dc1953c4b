#pragma once

#include "platform/records/Record.h"

// What one player can tell the game of another: an invitation to his table, a request, a plain notice, that
// he is here, or a gift.
NAMED_ENUM(NotifType, int, game, invite, normal, online, gift, auction, alarm)

// What a push brings along: the way to a friend's table, a gift, a link. Numbers travel as texts.
struct PushData {
    QString map;
    QString room_id;
    QString room_name;
    QString pass;
    QString win_condition;
    QString room_fee;
    QString gift;
    QString link;
    QString msg_type; // what it is about: the name of a NotifType, or a kind of the server's own
    QString sender_id;
    QString players_count;

    void Fields(auto &list)
    {
        list("map", map)("room_id", room_id)("room_name", room_name)("pass", pass);
        list("win_condition", win_condition)("room_fee", room_fee)("gift", gift)("link", link);
        list("msg_type", msg_type)("sender_id", sender_id)("players_count", players_count);
    }
};
