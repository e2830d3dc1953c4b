#pragma once

#include "stage/content/AssetBundlePack.h"

#include <functional>

// Loads the stickers of a pack for screens outside a chat.
class StickerUtil {
public:
    using Pack = AssetBundlePack::StickerPack;

    // Calls `onData` at once if they are loaded. All callbacks are optional.
    static void InitStickerWithoutQueue(int packId, const std::function<void()> &onBeforeDownload,
                                        const std::function<void(const Pack &)> &onData,
                                        const std::function<void(const QString &)> &onError = nullptr);
};
