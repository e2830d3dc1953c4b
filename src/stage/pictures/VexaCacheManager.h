#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/records/Enumeration.h"
#include "platform/ui/Sprite.h"

#include <map>
#include <set>

NAMED_ENUM(CacheState, int, Invalid, Hit, Miss)
NAMED_ENUM(CachedContent, int, None, Image, Video, News)

// A cache for pictures from the web. Requests never block: if a picture is missing, it is downloaded, and a
// signal tells when to ask again. RawImageHelper does all that.
class VexaCacheManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<VexaCacheManager> Instance;
    using SceneObject::SceneObject;

    // Placeholders for pictures that can't be downloaded. They are used until the cache is cleared.
    void SetNotFoundImages(const Sprite &image, const Sprite &video, const Sprite &news);
    CacheState GetTextureFromCache(const QString &url, CachedContent contentType, Sprite &texture);
    void ClearCaches();

signals:
    void OnDownloadDone(const QString &url);
    void OnDownloadFailed(const QString &url); // a placeholder is available now

protected:
    void Created() override;

private:
    Task Download(QString url, CachedContent contentType);

    std::map<QString, Sprite> cache;
    std::set<QString> running;
    std::map<CachedContent, Sprite> notFound;
};
