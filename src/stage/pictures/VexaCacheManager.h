#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"
#include "platform/ui/Sprite.h"

#include <map>
#include <set>

NAMED_ENUM(CacheState, int, Invalid, Hit, Miss)
NAMED_ENUM(CachedContent, int, None, Image, Video, News)

// Pictures by their addresses, each fetched once. Asking never waits: on a miss it comes by itself, and a
// signal tells when it is worth asking again. A RawImageHelper does all that.
class VexaCacheManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<VexaCacheManager> Instance;
    using SceneObject::SceneObject;

    // What stands for a picture that couldn't be had, until the cache is cleared.
    void SetNotFoundImages(const Sprite &image, const Sprite &video, const Sprite &news);
    CacheState GetTextureFromCache(const QString &url, CachedContent contentType, Sprite &texture);
    void ClearCaches();

signals:
    void OnDownloadDone(const QString &url);
    void OnDownloadFailed(const QString &url); // something stands for it now

protected:
    void Created() override;

private:
    Task Download(QString url, CachedContent contentType);

    std::map<QString, Sprite> cache;
    std::set<QString> running;
    std::map<CachedContent, Sprite> notFound;
};
