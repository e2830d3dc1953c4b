#pragma once

#include "VexaCacheManager.h"
#include "platform/ui/RawImage.h"

// Shows a picture from the web once it is downloaded, or a placeholder after an error.
class RawImageHelper : public RawImage {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, loading, false)

public:
    using RawImage::RawImage;

    void SetImage(const QString &url, CachedContent kind = CachedContent::Image); // nothing for an empty URL

protected:
    void Enabled() override { Look(); }

private:
    void Listen();
    void Look();

    QString _url;
    CachedContent _kind = CachedContent::Image;
    bool _isListening = false;
};
