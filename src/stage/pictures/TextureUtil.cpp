#include "TextureUtil.h"

#include "platform/services/Bundles.h"
#include "server/http/VexaHttpClient.h"
#include "server/settings/ServerAddress.h"

#include <QBuffer>
#include <QImageReader>

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxSide = 4096; // pixels

// Only pixel formats: an SVG could refer to local files.
bool IsPicture(QByteArray content)
{
    QBuffer buffer(&content);
    QImageReader reader(&buffer);
    const QByteArray format = reader.format();
    const QSize size = reader.size();
    return !format.isEmpty() && !format.startsWith("svg") && size.width() <= MaxSide &&
           size.height() <= MaxSide && !reader.read().isNull();
}

}

DownloadTextureAsync::DownloadTextureAsync(const Coming &coming)
    : Wait(AfterUpdate, [coming] { return coming->has_value(); }), coming(coming)
{
}

DownloadTextureAsync::DownloadTextureAsync(const QString &url, std::chrono::seconds timeout)
    : DownloadTextureAsync(std::make_shared<std::optional<Picture>>())
{
    // Stored compressed. The pixels, which take much more memory, exist only while the picture is visible.
    const auto done = [coming = coming, url](const VexaHttpClient::DownloadResponse &response) {
        if (!IsPicture(response.data))
            return void(*coming = Picture{ {}, u"cant Load Texture"_s });
        Bundles::Add(url, response.data);
        *coming = Picture{ Sprite(url), {} };
    };
    const auto failed = [coming = coming](const VexaHttpClient::Error &error) {
        *coming = Picture{ {}, error.errorType == HttpErrorType::Timeout ? u"Timeout"_s : error.message };
    };
    VexaHttpClient::DownloadBytes(ServerAddress(url).toString(), {}, timeout, timeout,
                                  VexaHttpClient::RequestClass::TextureDownload, nullptr, done, failed);
}
