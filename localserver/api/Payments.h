#pragma once

#include "platform/records/Record.h"

#include <nlohmann/json.hpp>

namespace Server {

// A payment at the gateway, and what it is for.
struct Payment {
    enum State { Begun, Refused, Paid, Verified, Delivered };

    QString token; // the gateway's authority
    int amount = 0;
    QString description;
    QString callback; // where the payer goes next
    QString player;
    QString item_id;
    QString payload; // what an offer held
    int state = Begun;

    static Nullable<Payment> With(const QString &token);
    void SetState(State newState);
    nlohmann::json Told() const; // to the game
    void Fields(auto &list)
    {
        list("token", token)("amount", amount)("description", description)("callback", callback);
        list("player", player)("item_id", item_id)("payload", payload)("state", state);
    }
};

}
