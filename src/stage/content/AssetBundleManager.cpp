#include "AssetBundleManager.h"

#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

namespace {

const StartStep start(StartAt::Content, [] {
    const AssetBundlePack &pack = AssetBundleManager::assetBundlePack;
    for (const auto &[id, sprite] : pack.mapIconSprites)
        AssetBundleManager::mapIcons.Add(id, sprite);
    for (const auto &[id, sprite] : pack.mapIconHotSprites)
        AssetBundleManager::hotIcons.Add(id, sprite);
    for (const auto &[id, picture] : pack.mapParticles)
        AssetBundleManager::mapParticles.Add(id, picture);
    for (const auto &[id, sprite] : pack.mapBackgroundSprites)
        AssetBundleManager::mapBackgrounds.Add(id, sprite);
    if (!pack.mainGameMusic.isEmpty())
        AudioManager::instance->ChangeMainMusic(pack.mainGameMusic, 1);
});

}

Sprite ArtList::Find(const QString &id) const
{
    if (const auto found = loaded.find(id); found != loaded.end())
        return found->second;
    const QString own = folder + u'/' + id;
    return Sprite::Exists(own) ? Sprite(own) : missing;
}
