#pragma once

#include <QString>

namespace Server {

// Told when an administrator has banned somebody.
struct PlayerBanned {
    QString player;
};

}
