#include "VisitorsCellView.h"

#include "hokm/rooms/RoomOnlinePlayer.h"

void VisitorsCellView::SetData(const RoomOnlinePlayer &player)
{
    basePlayer->PlayerSetup(PlayerLook::Of(player), { .particles = false });
    if (isVoiceMember)
        voiceMemberUIHelper->Init(player.PlayerId);
}

#include "moc_VisitorsCellView.cpp"
