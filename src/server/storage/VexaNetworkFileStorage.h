#pragma once

#include "FileStorageRecords.h"

#include <functional>

// Keeps players' files, such as what they have said, on a server and finds them again. Everything returns at
// once and calls back later, on the main thread; any callback may be left out. What can't be asked for throws
// a VexaNetworkFileStorageException instead.
class VexaNetworkFileStorage {
public:
    using ObjectInfo = VexaNetworkFileStorageObjectInfo;
    using ObjectFile = VexaNetworkFileStorageObjectFile;
    using Properties = Nullable<std::map<QString, QString>>;
    using OnError = std::function<void(const VexaNetworkFileStorageError &error)>;

    static constexpr const char *ServerSettingsFileName = "VexaNetworkFileStorageSettings";
    // Read when they are first asked for.
    static VexaNetworkFileStorageSettings &Settings();

    // Comes before everything else: the server then knows this device.
    static void Init(const QString &clientId, int expiredAtInDay,
                     const std::function<void(const QString &clientToken)> &onDone, const OnError &onError);
    static void CreateObject(const QByteArray &objectPayload, const QString &bucketName,
                             const Properties &properties, int ttlInDay,
                             const std::function<void(const ObjectInfo &)> &onDone, const OnError &onError);
    static void GetObjectInfo(const QString &objectId, const std::function<void(const ObjectInfo &)> &onDone,
                              const OnError &onError);
    static void GetObjectFile(const QString &objectId, const QString &bucketName, int ttlInSecond,
                              const std::function<void(const ObjectFile &)> &onDone, const OnError &onError);
    // Those that have all of these properties.
    static void FindObjects(const QString &bucketName, const Properties &properties, int skip, int limit,
                            const std::function<void(const std::vector<ObjectInfo> &)> &onDone,
                            const OnError &onError);

    // The device's own time until the server has said something.
    static QDateTime GetLastServerTime();
    static QString Version() { return QStringLiteral("1.0.0"); }
    static void Dispose();

    static inline QString ClientToken;       // null until the server knows this device
    static inline qint64 LastServerTime = 0; // milliseconds since 1970
};
