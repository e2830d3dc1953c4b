#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/http/HttpUtil.h"

class Caption;

// Shows the progress of downloads on the boot screen.
class AssetBundleHUD : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, title)
    SCENE_REF(Caption, detail)    // such as "3 / 12 MB"
    SCENE_VALUE(float, filled, 0) // of the bar, from 0 to 1

public:
    using SceneObject::SceneObject;

    void DownloadProgress(const HttpUtil::ProgressData &progress, int assetIndex, int allAssetCount,
                          const Words &name);

signals:
    void Moves();
};
