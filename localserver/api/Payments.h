#pragma once

#include "platform/records/Record.h"

#include <nlohmann/json.hpp>

namespace Server {

// A payment at the gateway, and the purchase that it is for.
struct Payment {
    enum State { Begun, Refused, Paid, Verified, Delivered };

    QString token; // given by the gateway
    int amount = 0;
    QString description;
    QString callback; // where the gateway sends the player afterwards
    QString player;
    QString item_id;
    QString payload; // from the game: for example, what the offer contained
    int state = Begun;

    static Nullable<Payment> With(const QString &token);
    void SetState(State newState);
    nlohmann::json AsJson() const; // for the game
    void Fields(auto &list)
    {
        list("token", token)("amount", amount)("description", description)("callback", callback);
        list("player", player)("item_id", item_id)("payload", payload)("state", state);
    }
};

}
