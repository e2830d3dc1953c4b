#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/http/HttpUtil.h"

class Say;

// Shows on the boot scene how far the content is fetched.
class AssetBundleHUD : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, title)
    SCENE_REF(Say, detail)        // how much of how much
    SCENE_VALUE(float, filled, 0) // of the bar

public:
    using SceneObject::SceneObject;

    void DownloadProgress(const HttpUtil::ProgressData &progress, int assetIndex, int allAssetCount,
                          const Words &name);

signals:
    void Moves();
};
