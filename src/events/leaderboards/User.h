#pragma once

#include "platform/records/Record.h"

// A player's record; ToJson(user) writes it.
struct User {
    QString name = "";
    QString client_id = "";
    QString token = "";
    int score = 0;
    int coin = 0;
    int gem = 0;
    QString exposed_data = "";
    QString data = "";
    int invited = 0;
    QString invite_code = "";
    int lastLevel = 0;
    QString remote_data = "";
    QString ab_test = "";

    void Fields(auto &list)
    {
        list("name", name)("client_id", client_id)("token", token)("score", score)("coin", coin)("gem", gem);
        list("exposed_data", exposed_data)("data", data)("invited", invited)("invite_code", invite_code);
        list("lastLevel", lastLevel)("remote_data", remote_data)("ab_test", ab_test);
    }
};
