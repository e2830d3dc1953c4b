#include "PaidRooms.h"

namespace {

constexpr int MaxRooms = 20;

}

bool PaidRooms::Contains(const QString &roomId) const
{
    return QString(ids).split(u' ', Qt::SkipEmptyParts).contains(roomId);
}

void PaidRooms::Add(const QString &roomId)
{
    if (!roomId.isEmpty() && !Contains(roomId))
        ids = (QString(ids) + u' ' + roomId).section(u' ', -MaxRooms);
}
