#pragma once

#include "FeedRecords.h"
#include "stage/pictures/VexaCacheManager.h"

class EnumUtil {
public:
    // Returns which placeholder to show if the item's picture can't be loaded.
    static CachedContent ToCacheContentType(VexaCinemaContentType type)
    {
        switch (type) {
        case VexaCinemaContentType::Image:
            return CachedContent::Image;
        case VexaCinemaContentType::Video:
            return CachedContent::Video;
        case VexaCinemaContentType::News:
            return CachedContent::News;
        default:
            return CachedContent::None;
        }
    }
};
