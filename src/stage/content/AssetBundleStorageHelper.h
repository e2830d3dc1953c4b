#pragma once

#include "AssetBundlePack.h"
#include "platform/Ref.h"
#include "platform/Task.h"

#include <functional>

class AssetBundleHUD;
struct ChallengeStep;

// Stores downloaded content on the device. Packs listed in the configuration are downloaded at the start, if
// they are missing; sticker packs when they are needed.
class AssetBundleStorageHelper {
public:
    static inline QStringList versions; // packs that are built into this version

    // Called by the boot scene. Also ends after errors: the pack is then downloaded at the next start.
    static Task AssetConfig(Ref<AssetBundleHUD> hud);
    // Loads all stored packs, even if they aren't listed any more.
    static void LoadAllDownloadedBundles();
    // Whether a stored pack should be replaced. An older version of the game keeps its pack.
    static AssetBundleActionType CheckRevision(const ChallengeStep &step);

    // `pack` is null after an error.
    using OnStickers =
        std::function<void(const Nullable<AssetBundlePack::StickerPack> &pack, const QString &error)>;
    static Task IEDownloadStickerBundle(QString baseUrl, int packId, std::function<void(float)> inProgress,
                                        OnStickers onDone);
    static bool HasStickerBundle(int packId);
    static void IELoadStickerBundleAfterDownload(int packId, const OnStickers &onDone);
    // The splash screen of the last loaded pack that has one. Called before the first scene.
    static QString LoadSplash();
};
