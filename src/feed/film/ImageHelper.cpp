#include "ImageHelper.h"

#include "feed/CinemaManager.h"
#include "platform/ui/RawImage.h"
#include "stage/LazyScreen.h"
#include "stage/pictures/TextureUtil.h"

using namespace std::chrono_literals;

void ImageHelper::LoadImage(const QString &url)
{
    panel->SetActive(true);
    image->Show(QImage());
    loading = true;
    StartTask(running, Load(url));
}

Task ImageHelper::Load(QString url)
{
    const auto picture = co_await DownloadTextureAsync(url, 60s);
    loading = false;
    if (picture.texture) {
        image->Show(picture.texture);
        co_return;
    }
    qWarning("VexaCinema ImageHelper Err: %s", qPrintable(picture.failure));
    panel->SetActive(false);
    CinemaManager::TellFailure();
}

void ImageHelper::Close()
{
    StopTask(running);
    loading = false;
    panel->SetActive(false);
}

#include "moc_ImageHelper.cpp"
