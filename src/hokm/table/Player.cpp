#include "Player.h"

#include "BasePlayer.h"
#include "SortCardRotation.h"
#include "WinCard.h"
#include "hokm/flow/HokmGameManger.h"

HokmSeat &Player::Seat() const
{
    return HokmGameManger::Instance->seats.at(index);
}

#include "moc_Player.cpp"
