#pragma once

#include <QByteArray>
#include <QString>

#include <chrono>
#include <functional>

class HttpUtil {
public:
    struct ProgressData {
        float Progress = 0; // 0 to 1
        qint64 CurrentDownloadedSize = 0;
        qint64 MaxSize = 0;
    };

    // Downloads a file into memory. The returned function tells whether it has ended, after one of the
    // callbacks was called:
    //     co_await Until(HttpUtil::DownloadFile(...));
    // Progress is reported only if the file's size is known. All callbacks are optional.
    static std::function<bool()> DownloadFile(const QString &url, std::chrono::milliseconds connectTimeout,
                                              std::chrono::milliseconds stallTimeout,
                                              std::function<void(const ProgressData &)> onProgress,
                                              std::function<void(const QByteArray &)> onDone,
                                              std::function<void(const QString &reason)> onError);
};
