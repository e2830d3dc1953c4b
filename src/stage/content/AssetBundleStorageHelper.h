#pragma once

#include "AssetBundlePack.h"
#include "platform/Ref.h"
#include "platform/Task.h"

#include <functional>

class AssetBundleHUD;
struct ChallengeStep;

// Keeps the packs of content that the server has for the game on the device. Those that the configuration
// lists are fetched at the start, where they are missing; a pack of stickers, when it is wanted.
class AssetBundleStorageHelper {
public:
    static inline QStringList versions; // packs that are a part of this version, and aren't loaded

    // For the task of the boot scene. Whatever fails, it ends: the pack is then fetched at the next start.
    static Task AssetConfig(Ref<AssetBundleHUD> hud);
    // All that are stored, whether they are listed or not.
    static void LoadAllDownloadedBundles();
    // Whether a stored pack should be replaced. An older game keeps what it has.
    static AssetBundleActionType CheckRevision(const ChallengeStep &step);

    // None when it can't be had.
    using OnStickers =
        std::function<void(const Nullable<AssetBundlePack::StickerPack> &pack, const QString &error)>;
    static Task IEDownloadStickerBundle(QString baseUrl, int packId, std::function<void(float)> inProgress,
                                        OnStickers onDone);
    static bool HasStickerBundle(int packId);
    static void IELoadStickerBundleAfterDownload(int packId, const OnStickers &onDone);
    // The one of the last start, if its file has one; before the first scene.
    static QString LoadSplash();
};
