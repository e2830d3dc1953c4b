#include "StickerUtil.h"

#include "StickerHelper.h"

using namespace Qt::StringLiterals;

void StickerUtil::InitStickerWithoutQueue(int packId, const std::function<void()> &onBeforeDownload,
                                          const std::function<void(const Pack &)> &onData,
                                          const std::function<void(const QString &)> &onError)
{
    const auto stickers = StickerHelper::Instance;
    const auto end = [=](const QString &error) {
        if (!error.isEmpty() && onError)
            onError(error);
        else if (error.isEmpty() && onData)
            onData(*stickers->Find(packId));
    };
    if (stickers->IsStickerPackLoaded(packId))
        return end({});
    const bool isHere = stickers->IsStickerPackDownloaded(packId);
    if (isHere && stickers->IsStickerPackDownloading(packId))
        return end(u"Load Failed"_s);
    if (!isHere && onBeforeDownload)
        onBeforeDownload();
    stickers->DownloadStickerItemWithoutQueue(packId, true, end);
}
