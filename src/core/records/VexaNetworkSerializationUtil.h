#pragma once

#include "core/util/DebugUtil.h"
#include "platform/records/CompressedText.h"
#include "platform/records/Record.h"

// The format of records in the properties of rooms and players, and in the saved offline game. Errors are
// logged, and the result is then empty.
class VexaNetworkSerializationUtil {
public:
    template <class T>
    static QString Serialize(const T &data, bool compress = true)
    {
        return Logged<QString>("Serialize", [&] {
            const QString json = ToJson(data);
            return compress ? Compress(json) : json;
        });
    }

    template <class T>
    static std::optional<T> Deserialize(const QString &data, bool compress = true)
    {
        return Logged<std::optional<T>>("Deserialize",
                                        [&] { return FromJson<T>(compress ? Decompress(data) : data); });
    }

private:
    template <class Result, class Job>
    static Result Logged(const char *operation, Job job)
    {
        try {
            return job();
        } catch (const std::exception &failure) {
            DebugUtil::LogException(failure, "VexaNetworkSerializationUtil", operation);
            return {};
        }
    }
};
