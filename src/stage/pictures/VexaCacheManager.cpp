#include "VexaCacheManager.h"

#include "TextureUtil.h"

using namespace std::chrono_literals;

void VexaCacheManager::Created()
{
    if (!Instance)
        Instance = this;
}

void VexaCacheManager::SetNotFoundImages(const Sprite &image, const Sprite &video, const Sprite &news)
{
    notFound = { { CachedContent::Image, image },
                 { CachedContent::Video, video },
                 { CachedContent::News, news } };
}

CacheState VexaCacheManager::GetTextureFromCache(const QString &url, CachedContent contentType,
                                                 Sprite &texture)
{
    texture = {};
    if (url.isEmpty())
        return CacheState::Invalid;
    if (const auto known = cache.find(url); known != cache.end()) {
        texture = known->second;
        return CacheState::Hit;
    }
    if (running.insert(url).second)
        StartTask(Download(url, contentType));
    return CacheState::Miss;
}

Task VexaCacheManager::Download(QString url, CachedContent contentType)
{
    const auto picture = co_await DownloadTextureAsync(url, 60s);
    running.erase(url);
    if (picture.texture) {
        cache[url] = picture.texture;
        emit OnDownloadDone(url);
        co_return;
    }
    qWarning("VexaCache Err: %s", qPrintable(picture.failure));
    if (contentType == CachedContent::None)
        co_return;
    cache.try_emplace(url, notFound[contentType]);
    emit OnDownloadFailed(url);
}

void VexaCacheManager::ClearCaches()
{
    cache.clear();
    running.clear();
}

#include "moc_VexaCacheManager.cpp"
