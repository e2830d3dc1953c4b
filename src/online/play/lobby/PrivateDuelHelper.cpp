#include "PrivateDuelHelper.h"

#include "look/FetchedList.h"
#include "platform/Unbuilt.h"
#include "platform/ui/Picture.h"
#include "stage/Later.h"

void PrivateDuelItem::Init(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    UNBUILT("PrivateDuelItem::Init");
}

void PrivateDuelItem::OnClickStartBtn()
{
    UNBUILT("PrivateDuelItem::OnClickStartBtn");
}

void PrivateDuelHelper::Open()
{
    UNBUILT("PrivateDuelHelper::Open");
}

void PrivateDuelHelper::StartDuel(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    UNBUILT("PrivateDuelHelper::StartDuel");
}

#include "moc_PrivateDuelHelper.cpp"
