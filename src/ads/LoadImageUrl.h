#pragma once

#include "LoadBanner.h"

// Stays black until the picture is loaded.
class LoadImageUrl : public LoadBanner {
    Q_OBJECT
    QML_ELEMENT

public:
    using LoadBanner::LoadBanner;

    void GetImage() override;
};
