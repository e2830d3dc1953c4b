#include "Player.h"

#include "BasePlayer.h"
#include "HokmGameManger.h"
#include "SortCardRotation.h"
#include "WinCard.h"

HokmSeat &Player::Seat() const
{
    return HokmGameManger::Instance->seats.at(index);
}

#include "moc_Player.cpp"
