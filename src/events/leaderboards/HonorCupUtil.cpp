#include "HonorCupUtil.h"

#include "HonorChamberManager.h"
#include "core/util/EnumerableUtil.h"
#include "stage/content/AssetBundleManager.h"

AssetBundlePack::Cup HonorCupUtil::GetHonorCupById(int id)
{
    AssetBundlePack::Cup unknown;
    unknown.id = id;
    unknown.sprite = AssetBundleManager::missingCupIcon.Name();
    return EnumerableUtil::FirstOr(HonorChamberManager::instance->cupData, &AssetBundlePack::Cup::id, id,
                                   unknown);
}

Sprite HonorCupUtil::GetHonorCupSpriteById(int id)
{
    return Sprite(GetHonorCupById(id).sprite);
}
