#pragma once

#include "VexaNetworkFileStorage.h"
#include "platform/services/Mp3Stream.h"

// Voice messages of the chat and recordings in reports, as MP3 files in the file storage. Check
// FileStorageInitialized before use, and call InitFileStorage if it's false.
class FileStorageUtil {
public:
    using ObjectInfo = VexaNetworkFileStorageObjectInfo;
    using OnError = VexaNetworkFileStorage::OnError;
    using OnSent = std::function<void(const ObjectInfo &)>;

    static constexpr const char *VoiceReportBucket = "voice-objects";
    static constexpr const char *VoiceMessageBucket = "voice-messages";
    static constexpr int VoiceReportTtl = 24;          // days
    static constexpr int VoiceMessageTtl = 30;         // days
    static constexpr int VoiceMessageDownloadTtl = 60; // seconds that the link is valid

    static inline bool FileStorageInitialized = false;

    // All callbacks are optional.
    static void InitFileStorage(const std::function<void()> &onDone, const OnError &onError);
    static void SendVoiceMessage(const QByteArray &voice, const std::map<QString, QString> &properties,
                                 const OnSent &onDone, const OnError &onError);
    static void SendVoiceReport(const QByteArray &voice, const OnSent &onDone, const OnError &onError);
    static void DownloadVoiceMessage(const QString &objectId, const QString &bucketId,
                                     const std::function<void(float fraction)> &progress,
                                     const std::function<void(const std::shared_ptr<Mp3Stream> &)> &onDone,
                                     const OnError &onError);

private:
    static bool IsReadyFor(const char *operation);
};
