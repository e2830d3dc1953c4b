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

CacheState VexaCacheManager::GetTextureFromCache(const QString &url, VexaCinemaContentType type,
                                                 Sprite &texture)
{
    static const std::map<VexaCinemaContentType, CachedContent> kinds{
        { VexaCinemaContentType::Image, CachedContent::Image },
        { VexaCinemaContentType::Video, CachedContent::Video },
        { VexaCinemaContentType::News, CachedContent::News }
    };
    const auto kind = kinds.find(type);
    return GetTextureFromCache(url, kind == kinds.end() ? CachedContent::None : kind->second, texture);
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
    if (contentType != CachedContent::None)
        cache.try_emplace(url, notFound[contentType]);
}

void VexaCacheManager::ClearCaches()
{
    cache.clear();
    running.clear();
}

#include "moc_VexaCacheManager.cpp"
