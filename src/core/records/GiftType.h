#pragma once

#include "platform/records/Enumeration.h"

// The prizes of the wheel, by the names in the server's settings.
NAMED_ENUM(GiftType, int, None, SmallGold, MediumGold, LargeGold, Avatar, Lucky, BackCard, Spin, Xp, Ticket,
           VipPlus = 11, DonateTicket, StickerPack, FrontCard, DonateCoin = 19)
