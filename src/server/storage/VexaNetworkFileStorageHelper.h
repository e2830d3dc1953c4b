#pragma once

#include "HttpUtil.h"

// Downloads a stored file by its link, and converts it. All callbacks are optional; without a file or a link,
// it throws a VexaNetworkFileStorageException.
class VexaNetworkFileStorageHelper {
public:
    using File = Nullable<VexaNetworkFileStorageObjectFile>;
    using OnProgress = std::function<void(int percent)>;
    using OnError = std::function<void(const QString &reason)>;

    static void DownloadObjectFile(const File &file, const OnProgress &onProgress,
                                   const std::function<void(const QByteArray &)> &onDone,
                                   const OnError &onError);
    static void DownloadTextureObjectFile(const File &file, const OnProgress &onProgress,
                                          const std::function<void(const QImage &)> &onDone,
                                          const OnError &onError);
    static void DownloadAudioClipObjectFile(const File &file, AudioType audioType, bool isCompressed,
                                            const OnProgress &onProgress,
                                            const std::function<void(const AudioClip &)> &onDone,
                                            const OnError &onError);
    static void DownloadAssetBundleObjectFile(const File &file, const OnProgress &onProgress,
                                              const std::function<void(const Bundles::Files &)> &onDone,
                                              const OnError &onError);
};
