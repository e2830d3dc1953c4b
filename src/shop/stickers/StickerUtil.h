#pragma once

#include "stage/content/AssetBundlePack.h"

#include <functional>

// Makes the stickers of a pack ready for whoever shows them outside a chat.
class StickerUtil {
public:
    using Pack = AssetBundlePack::StickerPack;

    // At once, when they are here. Any callback may be left out.
    static void InitStickerWithoutQueue(int packId, const std::function<void()> &onBeforeDownload,
                                        const std::function<void(const Pack &)> &onData,
                                        const std::function<void(const QString &)> &onError = nullptr);
};
