#pragma once

#include "FeedRecords.h"
#include "stage/pictures/VexaCacheManager.h"

class EnumUtil {
public:
    // What stands for the picture of such a piece when it can't be had.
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
