#include "AssetBundleHUD.h"

#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"

using namespace Qt::StringLiterals;

void AssetBundleHUD::DownloadProgress(const HttpUtil::ProgressData &progress, int assetIndex,
                                      int allAssetCount, const Words &name)
{
    const auto size = [](qint64 bytes, bool isFa) { return NumberExtensionsUtil::SizeSuffix(bytes, isFa); };
    emit Moves();
    SetActive(true);
    filled = (float(assetIndex) + progress.Progress) / float(allAssetCount);
    title->SetWords({ u"Downloading "_s + name.en, u"در حال دانلود "_s + name.fa });
    detail->SetWords(
        { size(progress.CurrentDownloadedSize, false) + u" of "_s + size(progress.MaxSize, false),
          size(progress.CurrentDownloadedSize, true) + u" از "_s + size(progress.MaxSize, true) });
}

#include "moc_AssetBundleHUD.cpp"
