#include "LoadBanner.h"

#include "platform/services/OpenUrl.h"
#include "platform/services/Web.h"
#include "platform/ui/Picture.h"
#include "platform/ui/RawImage.h"

#include <QImage>

using namespace Qt::StringLiterals;

void LoadBanner::GetImage()
{
    const QString address = url;
    if (address.isEmpty())
        return;
    Web::Send({ .url = address, .wholeLimit = 60'000 }, [self = Ref(this), address](const WebAnswer &answer) {
        const QImage image = QImage::fromData(answer.body);
        if (answer.failure != WebFailure::None || image.isNull())
            qWarning().noquote() << "LoadBanner Err:" << (image.isNull() ? u"no picture"_s : answer.reason);
        else if (self && self->url == address) {
            self->photo.Do([&](RawImage &photo) { photo.Show(image); });
            if (self->photo)
                return;
            self->img->tint = Qt::white;
            self->img->SetSprite(Sprite::FromImage(address, image));
        }
    });
}

void LoadBanner::GotoLink()
{
    const QString address = link;
    if (!address.isEmpty())
        OpenUrl::Open(address);
}

#include "moc_LoadBanner.cpp"
