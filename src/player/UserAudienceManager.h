#pragma once

#include "platform/records/Enumeration.h"

// Groups of players to whom the server sends messages.
NAMED_ENUM(GroupType, int, offer, vip, wale, pop, clan_donater, predictor, tiny_buyer, normal_buyer,
           wale_buyer, big_wale_buyer, tiny_supporter, normal_supporter, great_supporter, visitor,
           sticker_normal, sticker_rare, sticker_epic, sticker_legendary, sticker_special, newbie_offer,
           piggy_bank)

class UserAudienceManager {
public:
    static void SetUserGroup(GroupType groupType);
    static void DropUserGroup(GroupType groupType);
    // Joins a group, and leaves the lower ones from `first` on.
    static void RiseTo(GroupType groupType, GroupType first);
};
