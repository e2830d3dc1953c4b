#pragma once

#include "platform/records/Record.h"

// The settings of the file storage: assets/config/VexaNetworkFileStorageSettings.json.
struct VexaNetworkFileStorageSettings {
    QString serverUrl; // without a trailing slash
    QString clientToken;
    int maxRetries = 0; // for requests without an answer
    int timeout = 0;    // seconds

    void Fields(auto &list)
    {
        list("serverUrl", serverUrl)("clientToken", clientToken)("maxRetries", maxRetries)("timeout",
                                                                                           timeout);
    }
};

// A stored file.
struct VexaNetworkFileStorageObjectInfo {
    QString Id;
    QString ObjectId;
    qint64 ObjectSize = 0; // bytes
    QString ObjectBucket;
    QString CreatorId;
    QString ProductId;
    qint64 ObjectTtl = 0; // seconds
    std::map<QString, QString> Properties;
    QDateTime ExpiredAt;
    QDateTime CreatedAt;

    void Fields(auto &list)
    {
        list("_id", Id)("obj_id", ObjectId)("obj_size", ObjectSize)("obj_bucket", ObjectBucket);
        list("uploader_client", CreatorId)("product", ProductId)("ttl", ObjectTtl)("properties", Properties);
        list("expired_at", ExpiredAt)("created_at", CreatedAt);
    }
};

// A temporary link for downloading a file.
struct VexaNetworkFileStorageObjectFile {
    QString Id;
    qint64 Size = 0; // bytes
    QString BucketName;
    QString CreatorId;
    QString URL;
    qint64 Ttl = 0; // seconds

    void Fields(auto &list)
    {
        list("id", Id)("size", Size)("bucket_name", BucketName)("uploader_client", CreatorId);
        list("url", URL)("ttl", Ttl);
    }
};

struct VexaNetworkFileStorageError {
    bool Status = false;
    QString Message;

    void Fields(auto &list) { list("status", Status)("message", Message); }
};

template <class T>
struct VexaNetworkFileStorageResponseData {
    T Result{};
    qint64 ServerTime = 0; // milliseconds since 1970

    void Fields(auto &list) { list("result", Result)("server_time", ServerTime); }
};

template <class T>
struct VexaNetworkFileStorageResponse {
    bool Status = false;
    Nullable<VexaNetworkFileStorageResponseData<T>> Data;

    void Fields(auto &list) { list("status", Status)("data", Data); }
};
