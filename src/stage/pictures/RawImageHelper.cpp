#include "RawImageHelper.h"

void RawImageHelper::SetImage(const QString &url, CachedContent kind)
{
    _url = url;
    _kind = kind;
    Listen();
    Look();
}

void RawImageHelper::Listen()
{
    if (std::exchange(_isListening, true))
        return;
    const auto look = [this](const QString &url) {
        if (url == _url)
            Look();
    };
    On(VexaCacheManager::Instance, &VexaCacheManager::OnDownloadDone, look);
    On(VexaCacheManager::Instance, &VexaCacheManager::OnDownloadFailed, look);
}

void RawImageHelper::Look()
{
    if (!_isListening) // nothing was requested
        return;
    Sprite texture;
    loading = VexaCacheManager::Instance->GetTextureFromCache(_url, _kind, texture) == CacheState::Miss;
    Show(texture);
}

#include "moc_RawImageHelper.cpp"
