#include "VexaNetworkFileStorage.h"

#include "DebugUtil.h"
#include "HttpUtil.h"
#include "VexaNetworkFileStorageException.h"
#include "core/config/Authored.h"
#include "platform/Clock.h"

#include <QTimeZone>

using FileStorage::HttpUtil;

namespace {

constexpr int TooManyBytes = 2 << 20;
constexpr int MaxRegistration = 365;              // days
constexpr int MaxLinkLifetime = 7 * 24 * 60 * 60; // seconds
constexpr auto Unless = VexaNetworkFileStorageException::Unless;

}

void VexaNetworkFileStorageException::Unless(bool holds, const char *operation, const char *message)
{
    if (!holds)
        throw FileStorage::DebugUtil::LogException<VexaNetworkFileStorage>(
            VexaNetworkFileStorageException(message), operation);
}

VexaNetworkFileStorageSettings &VexaNetworkFileStorage::Settings()
{
    static auto settings =
        FromJson<VexaNetworkFileStorageSettings>(Authored(QLatin1StringView(ServerSettingsFileName)));
    return settings;
}

void VexaNetworkFileStorage::Init(const QString &clientId, int expiredAtInDay,
                                  const std::function<void(const QString &)> &onDone, const OnError &onError)
{
    Unless(!clientId.isEmpty(), "Init", "clientId Cant Be NullOrEmpty");
    Unless(expiredAtInDay >= 1 && expiredAtInDay <= MaxRegistration, "Init", "expiredAtInDay Is Invalid");
    HttpUtil::Register(clientId, expiredAtInDay, onDone, onError);
}

void VexaNetworkFileStorage::CreateObject(const QByteArray &objectPayload, const QString &bucketName,
                                          const Properties &properties, int ttlInDay,
                                          const std::function<void(const ObjectInfo &)> &onDone,
                                          const OnError &onError)
{
    Unless(!objectPayload.isNull(), "CreateObject", "objectPayload Cant Be Null");
    Unless(objectPayload.size() < TooManyBytes, "CreateObject", "objectPayload Is Too Large");
    Unless(!bucketName.isEmpty(), "CreateObject", "bucketName Cant Be NullOrEmpty");
    Unless(ttlInDay > 0, "CreateObject", "ttlInDay Is Invalid");
    HttpUtil::CreateObject(objectPayload, bucketName, properties, ttlInDay, onDone, onError);
}

void VexaNetworkFileStorage::GetObjectInfo(const QString &objectId,
                                           const std::function<void(const ObjectInfo &)> &onDone,
                                           const OnError &onError)
{
    Unless(!objectId.isEmpty(), "GetObjectInfo", "objectId Cant Be NullOrEmpty");
    HttpUtil::GetObjectInfo(objectId, onDone, onError);
}

void VexaNetworkFileStorage::GetObjectFile(const QString &objectId, const QString &bucketName,
                                           int ttlInSecond,
                                           const std::function<void(const ObjectFile &)> &onDone,
                                           const OnError &onError)
{
    Unless(!objectId.isEmpty(), "GetObjectFile", "objectId Cant Be NullOrEmpty");
    Unless(!bucketName.isEmpty(), "GetObjectFile", "bucketName Cant Be NullOrEmpty");
    Unless(ttlInSecond >= 1 && ttlInSecond <= MaxLinkLifetime, "GetObjectFile", "ttlInSecond Is Invalid");
    HttpUtil::GetObjectFile(objectId, bucketName, ttlInSecond, onDone, onError);
}

void VexaNetworkFileStorage::FindObjects(const QString &bucketName, const Properties &properties, int skip,
                                         int limit,
                                         const std::function<void(const std::vector<ObjectInfo> &)> &onDone,
                                         const OnError &onError)
{
    Unless(!bucketName.isEmpty(), "FindObjects", "bucketName Cant Be NullOrEmpty");
    Unless(skip >= 0 && limit > 0, "FindObjects", "skip or limit Is Invalid");
    HttpUtil::FindObjects(bucketName, properties, skip, limit, onDone, onError);
}

QDateTime VexaNetworkFileStorage::GetLastServerTime()
{
    return LastServerTime ? QDateTime::fromMSecsSinceEpoch(LastServerTime, QTimeZone::utc()) : Clock::Now();
}

void VexaNetworkFileStorage::Dispose()
{
    ClientToken = {};
    LastServerTime = 0;
}
