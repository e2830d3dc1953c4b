#pragma once

#include "core/records/CardInfo.h"

#include <optional>

// The catalogue of avatars, in which the shop marks what is for sale, owned and worn.
class AvatarUtil {
public:
    static inline std::vector<AvatarInfo> All;

    static Sprite GetAvatarSpriteById(int id);
    static Sprite GetSelectedAvatar(); // the player's own
    static AvatarInfo *Find(int id);
    // One with a placeholder's picture, or none, where the id is unknown.
    static std::optional<AvatarInfo> GetAvatarById(int id, bool defaultIsMissing);
    static bool HaveThisAvatar(int id) { return Find(id); }
    static void SetThisAvatarIdToBought(int id);
    static const AvatarInfo &PickAiRandomAvatar(); // throws when there is none for computer players
};
