#pragma once

#include "core/records/CardInfo.h"

#include <optional>

// The catalogue of avatars. The shop marks those that are for sale, owned and selected.
class AvatarUtil {
public:
    static inline std::vector<AvatarInfo> All;

    static Sprite GetAvatarSpriteById(int id);
    static Sprite GetSelectedAvatar(); // the player's own
    static AvatarInfo *Find(int id);
    // For an unknown id, returns either an avatar with a placeholder picture or nothing.
    static std::optional<AvatarInfo> GetAvatarById(int id, bool defaultIsMissing);
    static bool HaveThisAvatar(int id) { return Find(id); }
    static void SetThisAvatarIdToBought(int id);
    static const AvatarInfo &PickAiRandomAvatar(); // throws if none is marked for them
};
