#include "AssetBundleManager.h"

Sprite ArtList::Find(const QString &id) const
{
    if (const auto found = loaded.find(id); found != loaded.end())
        return found->second;
    const QString own = folder + u'/' + id;
    return Sprite::Exists(own) ? Sprite(own) : missing;
}
