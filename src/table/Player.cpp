#include "Player.h"

#include "HokmGameManger.h"
#include "SortCardRotation.h"
#include "WinCard.h"
#include "player/BasePlayer.h"

HokmSeat &Player::Seat() const
{
    return HokmGameManger::Instance->seats.at(index);
}

#include "moc_Player.cpp"
