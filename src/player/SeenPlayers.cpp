#include "SeenPlayers.h"

#include <QCache>

namespace {

QCache<QString, PlayerLook> &Latest()
{
    static QCache<QString, PlayerLook> looks(300);
    return looks;
}

}

void SeenPlayers::Remember(const PlayerLook &look)
{
    if (!look.playerId.isEmpty())
        Latest().insert(look.playerId, new PlayerLook(look));
}

PlayerLook SeenPlayers::Of(const QString &playerId)
{
    const PlayerLook *look = Latest().object(playerId);
    return look ? *look : PlayerLook{ .playerId = playerId };
}
