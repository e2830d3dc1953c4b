#pragma once

#include "core/config/AppSetting.h"
#include "core/store/Stored.h"
#include "platform/SceneObject.h"
#include "stage/content/AssetBundlePack.h"

#include <deque>
#include <map>
#include <set>

struct PackToShow;

// All that the game knows of stickers: the packs, what they cost, which the player owns, and which he sends
// most. A pack that is needed and not here yet is fetched, one after the other.
class StickerHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    using Pack = AssetBundlePack::StickerPack;
    using Sticker = AssetBundlePack::StickerItem;

    static inline Ref<StickerHelper> Instance;
    using SceneObject::SceneObject;

    std::vector<Pack> stickerPacks;
    // While the player pays for it, over a new start as well: some stores only tell which kind he has paid
    // for.
    static inline Stored<int> CurrentPackToBuyId{ "sticker_pack_to_buy", -1, StoredWhere::DeviceOnly };

    void Init();
    Pack *Find(int packId); // null for an unknown one
    // What a message shows: the sticker, or what stands for a missing one while it is fetched. PacksChanged
    // tells when to look again.
    Sticker GetSticker(int stickerPackId, int stickerItemId);
    bool IsStickerMissing(int stickerPackId, int stickerItemId);

    // --- the shop
    QString GetStickerSkuByType(StickerType type) const;
    bool HaveStickerSku(const QString &sku) const { return GetStickerPriceBySku(sku).has_value(); }
    std::optional<int> GetStickerPriceBySku(const QString &sku) const;
    static constexpr AppSetting<bool> IsStickerVerificationEnabled{ "sticker_verification" };
    void BuyPack(int packId); // asks first
    void BuyStickerPackAfterPurchase(int stickerPackId);
    void Give(int packId);           // and tells him
    void SaveBoughtItem(int packId); // also of a gift
    void ApplyStickerPriceFromShopData();

    // --- what is sent most
    void AddToFavorite(int stickerPackId, int stickerItemId);
    Pack GetFavoriteStickersPack();

    // --- fetching: StickerTransfers.cpp
    bool IsStickerPackDownloaded(int stickerPackId) const;
    bool IsStickerPackLoaded(int stickerPackId);
    bool IsStickerPackDownloading(int stickerPackId) const { return transfers.contains(stickerPackId); }
    void QueueDownloadStickerPack(int stickerPackId); // or loads it, when it is on the device
    // At once, and with a word to the player unless it is automatic. `onEnd` runs when the stickers are
    // there, or with what went wrong.
    using Ended = std::function<void(const QString &error)>;
    void DownloadStickerItemWithoutQueue(int packId, bool automatic = false, Ended onEnd = nullptr);

    std::vector<PackToShow> PacksToShow();

signals:
    void PacksChanged();                         // also when a pack has arrived
    void PackBought(int packId);                 // or given
    void DownloadMoves(int packId, float share); // 0 to 1; -1 when it has failed

protected:
    void Created() override;

private:
    void LoadStickersConfigData();
    static void Prepare(Pack &pack);       // for whoever looks at one of its stickers, or wants to have it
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
    TaskHandle worker; // on it
    std::set<int> transfers;
};
