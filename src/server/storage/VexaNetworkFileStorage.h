#pragma once

#include "FileStorageRecords.h"

#include <functional>

// Stores players' files, such as voice messages, on a server. Everything is asynchronous and calls back on
// the main thread; all callbacks are optional. Invalid arguments throw a VexaNetworkFileStorageException.
class VexaNetworkFileStorage {
public:
    using ObjectInfo = VexaNetworkFileStorageObjectInfo;
    using ObjectFile = VexaNetworkFileStorageObjectFile;
    using Properties = Nullable<std::map<QString, QString>>;
    using OnError = std::function<void(const VexaNetworkFileStorageError &error)>;

    static constexpr const char *ServerSettingsFileName = "VexaNetworkFileStorageSettings";
    // Read on first use.
    static VexaNetworkFileStorageSettings &Settings();

    // Registers this device. Must be called before everything else.
    static void Init(const QString &clientId, int expiredAtInDay,
                     const std::function<void(const QString &clientToken)> &onDone, const OnError &onError);
    static void CreateObject(const QByteArray &objectPayload, const QString &bucketName,
                             const Properties &properties, int ttlInDay,
                             const std::function<void(const ObjectInfo &)> &onDone, const OnError &onError);
    static void GetObjectInfo(const QString &objectId, const std::function<void(const ObjectInfo &)> &onDone,
                              const OnError &onError);
    static void GetObjectFile(const QString &objectId, const QString &bucketName, int ttlInSecond,
                              const std::function<void(const ObjectFile &)> &onDone, const OnError &onError);
    // Finds the files that have all of these properties.
    static void FindObjects(const QString &bucketName, const Properties &properties, int skip, int limit,
                            const std::function<void(const std::vector<ObjectInfo> &)> &onDone,
                            const OnError &onError);

    // The local time until the server has answered once.
    static QDateTime GetLastServerTime();
    static QString Version() { return QStringLiteral("1.0.0"); }
    static void Dispose();

    static inline QString ClientToken;       // null before Init()
    static inline qint64 LastServerTime = 0; // milliseconds since 1970
};
