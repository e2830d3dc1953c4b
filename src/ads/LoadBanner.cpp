#include "LoadBanner.h"

#include "AdsManager.h"
#include "platform/services/OpenUrl.h"
#include "platform/ui/Picture.h"
#include "platform/ui/RawImage.h"
#include "stage/pictures/TextureUtil.h"

using namespace std::chrono_literals;

// AdsManager runs the task, because a hidden item can't.
void LoadBanner::GetImage()
{
    const QString address = url;
    if (!address.isEmpty())
        AdsManager::Instance->StartTask(Fetch(this, address));
}

Task LoadBanner::Fetch(Ref<LoadBanner> banner, QString address)
{
    const auto picture = co_await DownloadTextureAsync(address, 60s);
    if (!picture.texture) {
        qWarning("LoadBanner Err: %s", qPrintable(picture.failure));
        co_return;
    }
    if (!banner || banner->url != address)
        co_return; // shows another picture by now
    banner->photo.Do([&](RawImage &photo) { photo.Show(picture.texture); });
    if (banner->photo)
        co_return;
    banner->img->tint = Qt::white;
    banner->img->SetSprite(picture.texture);
}

void LoadBanner::GotoLink()
{
    const QString address = link;
    if (!address.isEmpty())
        OpenUrl::Open(address);
}

#include "moc_LoadBanner.cpp"
