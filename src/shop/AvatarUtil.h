#pragma once

#include "platform/ui/Sprite.h"

struct AvatarInfo;

// Finds avatars in the shop's catalogue.
class AvatarUtil {
public:
    static Sprite GetAvatarSpriteById(int id);
    static Sprite GetSelectedAvatar(); // the player's own
    static AvatarInfo *Find(int id);
    static bool HaveThisAvatar(int id) { return Find(id); }
    static void SetThisAvatarIdToBought(int id);
    static const AvatarInfo &PickAiRandomAvatar(); // throws when there is none for computer players
};
