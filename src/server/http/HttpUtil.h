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

    // Downloads a file into memory. A task can wait for the end, by then one of the callbacks has run:
    //     co_await Until(HttpUtil::DownloadFile(...));
    // Progress is told only of files whose size is known. Any callback may be left out.
    static std::function<bool()> DownloadFile(const QString &url, std::chrono::milliseconds connectTimeout,
                                              std::chrono::milliseconds stallTimeout,
                                              std::function<void(const ProgressData &)> onProgress,
                                              std::function<void(const QByteArray &)> onDone,
                                              std::function<void(const QString &reason)> onError);
};
