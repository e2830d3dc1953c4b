#include "OnlineWay.h"

OnlineWay &OnlineWay::Now()
{
    static OnlineWay way;
    return way;
}

void OnlineWay::SetOut(OnlineWay way)
{
    if (!way.map)
        way.map = Now().map;
    Now() = std::move(way);
}

void OnlineWay::End()
{
    SetOut({});
}
