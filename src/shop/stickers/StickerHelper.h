#pragma once

#include "core/config/AppSetting.h"
#include "core/store/Stored.h"
#include "platform/SceneObject.h"
#include "stage/content/AssetBundlePack.h"

#include <deque>
#include <map>
#include <set>

struct PackToShow;

// All sticker packs: their prices, which of them the player owns, and the stickers that he uses most. Missing
// packs are downloaded one after the other when they are needed.
class StickerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using Pack = AssetBundlePack::StickerPack;
    using Sticker = AssetBundlePack::StickerItem;

    static inline Ref<StickerHelper> Instance;
    using SceneObject::SceneObject;

    std::vector<Pack> stickerPacks;
    // The pack that is being paid for, stored because the payment may arrive after a restart, and because
    // some stores only report the pack's rarity.
    static inline Stored<int> CurrentPackToBuyId{ "sticker_pack_to_buy", -1, StoredWhere::DeviceOnly };

    void Init();
    Pack *Find(int packId); // null if unknown
    // Returns the sticker for a message. If it is missing, returns a placeholder and downloads the pack, and
    // PacksChanged is emitted later.
    Sticker GetSticker(int stickerPackId, int stickerItemId);
    bool IsStickerMissing(int stickerPackId, int stickerItemId);

    // --- the shop
    QString GetStickerSkuByType(StickerType type) const;
    bool HaveStickerSku(const QString &sku) const { return GetStickerPriceBySku(sku).has_value(); }
    std::optional<int> GetStickerPriceBySku(const QString &sku) const;
    static constexpr AppSetting<bool> IsStickerVerificationEnabled{ "sticker_verification" };
    void BuyPack(int packId); // after a confirmation
    void BuyStickerPackAfterPurchase(int stickerPackId);
    void Give(int packId);           // also tells the player
    void SaveBoughtItem(int packId); // also for gifts
    void ApplyStickerPriceFromShopData();

    // --- the most used stickers
    void AddToFavorite(int stickerPackId, int stickerItemId);
    Pack GetFavoriteStickersPack();

    // --- downloads: StickerTransfers.cpp
    bool IsStickerPackDownloaded(int stickerPackId) const;
    bool IsStickerPackLoaded(int stickerPackId);
    bool IsStickerPackDownloading(int stickerPackId) const { return transfers.contains(stickerPackId); }
    void QueueDownloadStickerPack(int stickerPackId); // or loads it, if it is on the device
    // Starts at once, and tells the player the result unless `automatic`. `onEnd` gets an error or an empty
    // text.
    using Ended = std::function<void(const QString &error)>;
    void DownloadStickerItemWithoutQueue(int packId, bool automatic = false, Ended onEnd = nullptr);

    std::vector<PackToShow> PacksToShow();

signals:
    void PacksChanged();                         // also after a download
    void PackBought(int packId);                 // also for gifts
    void DownloadMoves(int packId, float share); // 0 to 1; -1 if it has failed

protected:
    void Created() override;

private:
    void LoadStickersConfigData();
    static void Prepare(Pack &pack);       // applies the settings for badges
    void BuyStickerPack(const Pack &pack); // for coins or tickets
    void ButItem(const Pack &pack);        // for money
    Task DownloadInQueue();
    Task Fetch(int packId, bool automatic, Ended onEnd);
    void OnStickerDownloadDone(Pack pack, bool automatic);
    void OnStickerDownloadError(int packId, const QString &error, bool automatic);

    struct Price {
        QString sku;
        int price = 0;
    };
    std::map<StickerType, Price> prices;
    std::deque<int> queue;
    TaskHandle worker; // downloads the queue
    std::set<int> transfers;
};
