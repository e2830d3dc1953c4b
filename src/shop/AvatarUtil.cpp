#include "AvatarUtil.h"

#include "ShopManager.h"
#include "platform/Random.h"
#include "shell/content/AssetBundleManager.h"

#include <algorithm>

AvatarInfo *AvatarUtil::Find(int id)
{
    auto &all = ShopManager::instance->avatarInfo;
    const auto found = std::ranges::find(all, id, &AvatarInfo::id);
    return found == all.end() ? nullptr : &*found;
}

Sprite AvatarUtil::GetAvatarSpriteById(int id)
{
    const AvatarInfo *avatar = Find(id);
    return avatar ? avatar->sprite : AssetBundleManager::missingAvatar;
}

Sprite AvatarUtil::GetSelectedAvatar()
{
    const auto &all = ShopManager::instance->avatarInfo;
    const auto selected = std::ranges::find(all, true, &AvatarInfo::selected);
    return selected == all.end() ? AssetBundleManager::missingAvatar : selected->sprite;
}

void AvatarUtil::SetThisAvatarIdToBought(int id)
{
    if (AvatarInfo *avatar = Find(id))
        avatar->buyed = true;
}

const AvatarInfo &AvatarUtil::PickAiRandomAvatar()
{
    std::vector<const AvatarInfo *> fitting;
    for (const AvatarInfo &avatar : ShopManager::instance->avatarInfo) {
        if (avatar.useForBot)
            fitting.push_back(&avatar);
    }
    return *fitting.at(size_t(Random::Int(0, int(fitting.size()))));
}
