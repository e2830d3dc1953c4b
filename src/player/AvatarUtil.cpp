#include "AvatarUtil.h"

#include "core/util/EnumerableUtil.h"
#include "stage/content/AssetBundleManager.h"

AvatarInfo *AvatarUtil::Find(int id)
{
    return EnumerableUtil::First(All, &AvatarInfo::id, id);
}

std::optional<AvatarInfo> AvatarUtil::GetAvatarById(int id, bool defaultIsMissing)
{
    if (const AvatarInfo *avatar = Find(id))
        return *avatar;
    if (!defaultIsMissing)
        return std::nullopt;
    AvatarInfo missing;
    missing.id = id;
    missing.sprite = AssetBundleManager::missingAvatar;
    return missing;
}

Sprite AvatarUtil::GetAvatarSpriteById(int id)
{
    return GetAvatarById(id, true)->sprite;
}

Sprite AvatarUtil::GetSelectedAvatar()
{
    const auto *selected = EnumerableUtil::First(All, &AvatarInfo::selected, true);
    return selected ? selected->sprite : AssetBundleManager::missingAvatar;
}

void AvatarUtil::SetThisAvatarIdToBought(int id)
{
    if (AvatarInfo *avatar = Find(id))
        avatar->isBought = true;
}

const AvatarInfo &AvatarUtil::PickAiRandomAvatar()
{
    std::vector<const AvatarInfo *> fitting;
    for (const AvatarInfo &avatar : All) {
        if (avatar.useForBot)
            fitting.push_back(&avatar);
    }
    return *EnumerableUtil::PickRandom(fitting);
}
