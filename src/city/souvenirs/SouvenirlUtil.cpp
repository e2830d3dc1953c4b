#include "SouvenirlUtil.h"

#include "SouvenirManager.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>

AssetBundlePack::Souvenir SouvenirlUtil::GetSouvenirById(int id)
{
    const auto &all = SouvenirManager::instance->souvenirsData;
    const auto found = std::ranges::find(all, id, &AssetBundlePack::Souvenir::id);
    if (found != all.end())
        return *found;
    AssetBundlePack::Souvenir unknown;
    unknown.id = id;
    unknown.sprite = AssetBundleManager::missingSouvenirIcon.Name();
    return unknown;
}
