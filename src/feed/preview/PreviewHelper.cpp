#include "PreviewHelper.h"

#include "CinemaSnapScroll.h"
#include "ads/NativeBanner.h"
#include "feed/CinemaManager.h"
#include "feed/ContentHelper.h"
#include "platform/ui/RawImage.h"
#include "stage/film/VideoController.h"
#include "stage/pictures/TextureUtil.h"

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

constexpr int AdvertPlace = 2;

}

void PreviewModeHelper::Init(const VexaCinemaContentScroller &scroller)
{
    for (const VexaCinemaContent &content : scroller.Contents)
        Instantiate<PreviewHelper>(card, previewHelperParent)->Init(content);
    const auto advert = Instantiate<NativeBanner>(adCard, previewHelperParent);
    advert->SetSiblingIndex(AdvertPlace);
    On(advert, &SceneObject::ActiveChanged, [this] { carousel->UpdateChildren(); });
    SetActive(true);
    carousel->UpdateChildren();
}

void PreviewHelper::Created()
{
    AddClick([this] { OnClick(); });
    On(previewVideo, &VideoController::OnPrepared, [this] { loading = false; });
    On(previewVideo, &VideoController::OnError, [this] { Miss(); });
}

void PreviewHelper::Init(const VexaCinemaContent &content)
{
    _preview = content;
    titleEn = content.TitleEn;
    titleFa = content.TitleFa;
    isLink = content.ContentType == VexaCinemaContentType::ExternalLink;
    GetData();
}

// The file extension tells whether it is a picture or a video.
void PreviewHelper::GetData()
{
    if (!_preview.Id || !ActiveInScene() || std::exchange(isPreparing, true))
        return;
    const QString url = isLink ? _preview.PreviewURL : _preview.ContentURL;
    const QString ending = url.section(u'.', -1);
    missing = false;
    loading = true;
    if (ending == u"jpg"_s || ending == u"png"_s)
        StartTask(Download(url));
    else if (ending == u"mp4"_s || ending == u"3gp"_s || ending == u"m4v"_s)
        previewVideo->PrepareForUrl(url);
    else
        Miss();
}

Task PreviewHelper::Download(QString url)
{
    const auto picture = co_await DownloadTextureAsync(url, 60s);
    if (!picture.texture) {
        qWarning("VexaCinema PreviewHelper Err: %s", qPrintable(picture.failure));
        co_return Miss();
    }
    loading = false;
    previewImage->Show(picture.texture);
}

void PreviewHelper::Miss()
{
    loading = false;
    missing = true;
    isPreparing = false;
}

// Hidden cards neither load nor play.
void PreviewHelper::Disabled()
{
    isPreparing = false;
    previewVideo->Stop();
}

void PreviewHelper::OnClick()
{
    if (!isLink)
        return;
    CinemaManager::Instance->StartTask(ContentHelper::SendSeen(_preview.Id, nullptr));
    ContentHelper::Open(_preview);
}

#include "moc_PreviewHelper.cpp"
