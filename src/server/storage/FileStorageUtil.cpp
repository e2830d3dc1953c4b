#include "FileStorageUtil.h"

#include "VexaNetworkFileStorageHelper.h"
#include "core/store/PlayerData.h"
#include "core/util/DebugUtil.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void FileStorageUtil::InitFileStorage(const std::function<void()> &onDone, const OnError &onError)
{
    VexaNetworkFileStorage::Settings().serverUrl = Preferences::Text(u"VNFS_URL"_s);
    constexpr int MaxDays = 365;
    VexaNetworkFileStorage::Init(
        PlayerData::OwnId(), MaxDays,
        [onDone](const QString &) {
            FileStorageInitialized = true;
            if (onDone)
                onDone();
        },
        [onError](const VexaNetworkFileStorageError &error) {
            FileStorageInitialized = false;
            if (onError)
                onError(error);
        });
}

void FileStorageUtil::SendVoiceMessage(const QByteArray &voice, const std::map<QString, QString> &properties,
                                       const OnSent &onDone, const OnError &onError)
{
    if (IsReadyFor("SendVoiceMessage"))
        VexaNetworkFileStorage::CreateObject(voice, QLatin1StringView(VoiceMessageBucket), properties,
                                             VoiceMessageTtl, onDone, onError);
}

void FileStorageUtil::SendVoiceReport(const QByteArray &voice, const OnSent &onDone, const OnError &onError)
{
    if (IsReadyFor("SendVoiceReport"))
        VexaNetworkFileStorage::CreateObject(voice, QLatin1StringView(VoiceReportBucket), {}, VoiceReportTtl,
                                             onDone, onError);
}

void FileStorageUtil::DownloadVoiceMessage(
    const QString &objectId, const QString &bucketId, const std::function<void(float)> &progress,
    const std::function<void(const std::shared_ptr<Mp3Stream> &)> &onDone, const OnError &onError)
{
    if (!IsReadyFor("DownloadVoiceMessage"))
        return;
    const auto tellProgress = [progress](int percent) {
        if (progress)
            progress(float(percent) / 100);
    };
    const auto open = [onDone](const QByteArray &content) {
        const auto voice = std::make_shared<Mp3Stream>(content);
        if (onDone)
            onDone(voice);
    };
    const auto tellFailure = [onError](const QString &reason) {
        if (onError)
            onError({ false, reason });
    };
    const auto download = [=](const VexaNetworkFileStorageObjectFile &file) {
        VexaNetworkFileStorageHelper::DownloadObjectFile(file, tellProgress, open, tellFailure);
    };
    VexaNetworkFileStorage::GetObjectFile(objectId, bucketId, VoiceMessageDownloadTtl, download, onError);
}

bool FileStorageUtil::IsReadyFor(const char *operation)
{
    if (!FileStorageInitialized)
        DebugUtil::LogError("FileStorageUtil", operation, u"FileStorage not initialized"_s);
    return FileStorageInitialized;
}
