#pragma once

#include "platform/Task.h"
#include "platform/ui/Sprite.h"

#include <chrono>
#include <optional>

// Downloads a picture within a task, and is cancelled with it:
//     const auto picture = co_await DownloadTextureAsync(url, 60s);
class [[nodiscard]] DownloadTextureAsync : public Wait {
public:
    struct Picture {
        Sprite texture;  // named after its URL, so that screens can use it; false after an error
        QString failure; // the reason for an error
    };

    // `timeout` applies to the connection, and to pauses during the download.
    DownloadTextureAsync(const QString &url, std::chrono::seconds timeout);

    Picture await_resume()
    {
        Pause::await_resume();
        return std::move(**coming);
    }

private:
    using Coming = std::shared_ptr<std::optional<Picture>>;
    explicit DownloadTextureAsync(const Coming &coming);

    Coming coming;
};
