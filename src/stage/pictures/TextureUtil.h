#pragma once

#include "platform/Task.h"
#include "platform/ui/Sprite.h"

#include <chrono>
#include <optional>

// Fetches a picture inside a task, and ends with it: who is gone hears nothing.
//     const auto picture = co_await DownloadTextureAsync(url, 60s);
class [[nodiscard]] DownloadTextureAsync : public Wait {
public:
    struct Picture {
        Sprite texture;  // named after its address, where screens find it, too; false without one
        QString failure; // why
    };

    // `timeout` holds for the connection, and between two pieces of the answer.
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
