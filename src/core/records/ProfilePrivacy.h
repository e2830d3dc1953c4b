#pragma once

#include "platform/records/Enumeration.h"

// Who can see a part of the player's profile.
NAMED_ENUM(ProfileFriendsVisibilityType, int, None, Public, Private)
// Who can write to him.
NAMED_ENUM(PrivateChatPermissibilityType, int, None, All, FriendsOnly)
