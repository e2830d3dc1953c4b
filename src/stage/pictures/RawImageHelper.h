#pragma once

#include "VexaCacheManager.h"
#include "platform/ui/RawImage.h"

// Shows a picture from the web as soon as it is here, or what stands for one that can't be had.
class RawImageHelper : public RawImage {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, loading, false)

public:
    using RawImage::RawImage;

    void SetImage(const QString &url, CachedContent kind = CachedContent::Image); // none for an empty address

protected:
    void Enabled() override { Look(); }

private:
    void Listen();
    void Look();

    QString _url;
    CachedContent _kind = CachedContent::Image;
    bool _isListening = false;
};
