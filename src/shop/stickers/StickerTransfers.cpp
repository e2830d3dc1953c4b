#include "StickerHelper.h"

#include "stage/Panels.h"
#include "stage/content/AssetBundleStorageHelper.h"

#include <QDebug>

using namespace Qt::StringLiterals;

bool StickerHelper::IsStickerPackDownloaded(int stickerPackId) const
{
    return AssetBundleStorageHelper::HasStickerBundle(stickerPackId);
}

bool StickerHelper::IsStickerPackLoaded(int stickerPackId)
{
    const Pack *pack = Find(stickerPackId);
    return pack && pack->contentType == StickerContentType::Bundle;
}

void StickerHelper::QueueDownloadStickerPack(int stickerPackId)
{
    if (!Find(stickerPackId) || IsStickerPackLoaded(stickerPackId) ||
        std::ranges::count(queue, stickerPackId))
        return;
    queue.push_back(stickerPackId);
    if (!worker)
        StartTask(worker, DownloadInQueue());
}

// One pack after the other.
Task StickerHelper::DownloadInQueue()
{
    while (!queue.empty()) {
        co_await NextFrame(); // the caller may be building a list
        const int packId = queue.front();
        queue.pop_front();
        co_await Run(Fetch(packId, true, nullptr));
    }
}

void StickerHelper::DownloadStickerItemWithoutQueue(int packId, bool automatic, Ended onEnd)
{
    StartTask(Fetch(packId, automatic, std::move(onEnd)));
}

Task StickerHelper::Fetch(int packId, bool automatic, Ended onEnd)
{
    const Pack *pack = Find(packId);
    if (!pack || IsStickerPackLoaded(packId) || transfers.contains(packId))
        co_return;
    if (pack->contentType != StickerContentType::URL || pack->baseUrl.isEmpty()) {
        qWarning("sticker pack %d has no download address", packId);
        co_return;
    }
    transfers.insert(packId);
    const auto done = [=, this](const Nullable<Pack> &loaded, const QString &error) {
        transfers.erase(packId);
        if (loaded)
            OnStickerDownloadDone(*loaded, automatic);
        else
            OnStickerDownloadError(packId, error, automatic);
        if (onEnd)
            onEnd(loaded ? QString() : error.isEmpty() ? u"Load Failed"_s : error);
    };
    if (IsStickerPackDownloaded(packId))
        AssetBundleStorageHelper::IELoadStickerBundleAfterDownload(packId, done);
    else
        co_await Run(AssetBundleStorageHelper::IEDownloadStickerBundle(
            pack->baseUrl, packId, [=, this](float share) { emit DownloadMoves(packId, share); }, done));
}

void StickerHelper::OnStickerDownloadDone(Pack pack, bool automatic)
{
    Pack &known = *Find(pack.id);
    pack.bought = known.bought;
    Prepare(pack);
    known = pack;
    ApplyStickerPriceFromShopData();
    if (!automatic)
        Panels::instance->ShowNotice({ u"The sticker pack \"%1\" is ready"_s.arg(known.nameEn),
                                       u"بستهٔ استیکر «%1» آماده است"_s.arg(known.nameFa) });
    emit PacksChanged();
}

void StickerHelper::OnStickerDownloadError(int packId, const QString &error, bool automatic)
{
    qWarning().noquote() << u"Sticker Pack %1 Err : %2"_s.arg(packId).arg(error);
    if (!automatic)
        Panels::instance->ShowNotice({ u"The stickers couldn't be downloaded. Please try again."_s,
                                       u"استیکرها دانلود نشد، دوباره امتحان کن"_s });
    emit DownloadMoves(packId, -1); // retried when the player sees the pack again
}
