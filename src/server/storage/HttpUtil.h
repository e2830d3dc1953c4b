#pragma once

#include "AudioClip.h"
#include "VexaNetworkFileStorage.h"
#include "platform/services/Bundles.h"

#include <QImage>

namespace FileStorage {

// The requests to the file storage. Their arguments must be valid.
class HttpUtil {
public:
    using ObjectInfo = VexaNetworkFileStorageObjectInfo;
    using ObjectFile = VexaNetworkFileStorageObjectFile;
    using Properties = VexaNetworkFileStorage::Properties;
    using OnError = VexaNetworkFileStorage::OnError;
    using OnProgress = std::function<void(int percent)>;
    using OnFailure = std::function<void(const QString &reason)>;

    static void Register(const QString &clientId, int expiredAt,
                         const std::function<void(const QString &)> &onResponse, const OnError &onError);
    static void CreateObject(const QByteArray &payload, const QString &bucketName,
                             const Properties &properties, int ttlInDay,
                             const std::function<void(const ObjectInfo &)> &onResponse,
                             const OnError &onError);
    static void GetObjectInfo(const QString &objectId,
                              const std::function<void(const ObjectInfo &)> &onResponse,
                              const OnError &onError);
    static void GetObjectFile(const QString &objectId, const QString &bucketName, int ttlInSecond,
                              const std::function<void(const ObjectFile &)> &onResponse,
                              const OnError &onError);
    static void FindObjects(const QString &bucketName, const Properties &properties, int skip, int limit,
                            const std::function<void(const std::vector<ObjectInfo> &)> &onResponse,
                            const OnError &onError);

    static void DownloadFile(const ObjectFile &file, const OnProgress &onProgress,
                             const std::function<void(const QByteArray &)> &onResponse,
                             const OnFailure &onError);
    static void DownloadTextureObjectFile(const ObjectFile &file, const OnProgress &onProgress,
                                          const std::function<void(const QImage &)> &onResponse,
                                          const OnFailure &onError);
    static void DownloadAudioClipObjectFile(const ObjectFile &file, AudioType audioType, bool isCompressed,
                                            const OnProgress &onProgress,
                                            const std::function<void(const AudioClip &)> &onResponse,
                                            const OnFailure &onError);
    static void DownloadAssetBundleObjectFile(const ObjectFile &file, const OnProgress &onProgress,
                                              const std::function<void(const Bundles::Files &)> &onResponse,
                                              const OnFailure &onError);
};

}
