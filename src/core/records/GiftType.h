#pragma once

#include "platform/records/Enumeration.h"

// What the wheel can bring, as the server's settings call it.
NAMED_ENUM(GiftType, int, None, SmallGold, MediumGold, LargeGold, Avatar, Lucky, BackCard, Spin, Xp, Ticket,
           VipPlus = 11, DonateTicket, StickerPack, FrontCard, DonateCoin = 19)
