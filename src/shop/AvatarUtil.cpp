#include "AvatarUtil.h"

#include "ShopManager.h"
#include "core/util/EnumerableUtil.h"
#include "stage/content/AssetBundleManager.h"

AvatarInfo *AvatarUtil::Find(int id)
{
    return EnumerableUtil::First(ShopManager::instance->avatarInfo, &AvatarInfo::id, id);
}

Sprite AvatarUtil::GetAvatarSpriteById(int id)
{
    const AvatarInfo *avatar = Find(id);
    return avatar ? avatar->sprite : AssetBundleManager::missingAvatar;
}

Sprite AvatarUtil::GetSelectedAvatar()
{
    const auto *selected =
        EnumerableUtil::First(ShopManager::instance->avatarInfo, &AvatarInfo::selected, true);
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
    for (const AvatarInfo &avatar : ShopManager::instance->avatarInfo) {
        if (avatar.useForBot)
            fitting.push_back(&avatar);
    }
    return *EnumerableUtil::PickRandom(fitting);
}
