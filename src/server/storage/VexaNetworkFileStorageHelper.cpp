#include "VexaNetworkFileStorageHelper.h"

#include "VexaNetworkFileStorageException.h"

using FileStorage::HttpUtil;

namespace {

const VexaNetworkFileStorageObjectFile &Checked(const VexaNetworkFileStorageHelper::File &file,
                                                const char *operation)
{
    VexaNetworkFileStorageException::Unless(bool(file), operation, "file Cant Be Null");
    VexaNetworkFileStorageException::Unless(!file->URL.isEmpty(), operation, "file url Cant Be NullOrEmpty");
    return *file;
}

}

void VexaNetworkFileStorageHelper::DownloadObjectFile(const File &file, const OnProgress &onProgress,
                                                      const std::function<void(const QByteArray &)> &onDone,
                                                      const OnError &onError)
{
    HttpUtil::DownloadFile(Checked(file, "DownloadObjectFile"), onProgress, onDone, onError);
}

void VexaNetworkFileStorageHelper::DownloadTextureObjectFile(
    const File &file, const OnProgress &onProgress, const std::function<void(const QImage &)> &onDone,
    const OnError &onError)
{
    HttpUtil::DownloadTextureObjectFile(Checked(file, "DownloadTextureObjectFile"), onProgress, onDone,
                                        onError);
}

void VexaNetworkFileStorageHelper::DownloadAudioClipObjectFile(
    const File &file, AudioType audioType, bool isCompressed, const OnProgress &onProgress,
    const std::function<void(const AudioClip &)> &onDone, const OnError &onError)
{
    HttpUtil::DownloadAudioClipObjectFile(Checked(file, "DownloadAudioClipObjectFile"), audioType,
                                          isCompressed, onProgress, onDone, onError);
}

void VexaNetworkFileStorageHelper::DownloadAssetBundleObjectFile(
    const File &file, const OnProgress &onProgress, const std::function<void(const Bundles::Files &)> &onDone,
    const OnError &onError)
{
    HttpUtil::DownloadAssetBundleObjectFile(Checked(file, "DownloadAssetBundleObjectFile"), onProgress,
                                            onDone, onError);
}
