#pragma once

#include "platform/records/Record.h"

// The kinds of notices that one player's game can send to another's. `online` tells that he is online.
NAMED_ENUM(NotifType, int, game, invite, normal, online, gift, auction, alarm)

// The data of a push: an invitation to a table, a gift, a link. Numbers are sent as texts.
struct PushData {
    QString map;
    QString room_id;
    QString room_name;
    QString pass;
    QString win_condition;
    QString room_fee;
    QString gift;
    QString link;
    QString msg_type; // the name of a NotifType, or a type that only the server sends
    QString sender_id;
    QString players_count;

    void Fields(auto &list)
    {
        list("map", map)("room_id", room_id)("room_name", room_name)("pass", pass);
        list("win_condition", win_condition)("room_fee", room_fee)("gift", gift)("link", link);
        list("msg_type", msg_type)("sender_id", sender_id)("players_count", players_count);
    }
};
