#pragma once

#include "LoadBanner.h"

// One that is black until its picture has come.
class LoadImageUrl : public LoadBanner {
    Q_OBJECT
    QML_ELEMENT

public:
    using LoadBanner::LoadBanner;

    void GetImage() override;
};
