#pragma once

#include "core/records/ModelTypes.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneObject.h"

#include <optional>
#include <vector>

struct PackToShow;

// The phrases that players send instead of writing. They come in packs, as stickers do.
class PreDefineChatManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    struct PreDefineChatItem {
        int id = 0;
        int packId = -1;
        Words message;
    };

    struct PreDefineChatPack {
        int id = 0;
        bool isBought = false;
        Words name;
        int price = 0; // in what it is paid with
        float usdPrice = 0;
        PreDefineChatPaymentType preDefineChatPaymentType = PreDefineChatPaymentType::None;
        QString sku;
        VerificationType verificationType = VerificationType::None; // the badge that a buyer needs
        std::vector<PreDefineChatItem> preDefineChatItems;
    };

    static inline Ref<PreDefineChatManager> Instance;
    using SceneObject::SceneObject;

    std::vector<PreDefineChatPack> preDefineChatPacks;
    // While the player pays for it, over a new start as well.
    static inline Stored<int> CurrentPackToBuyId{ "chat_pack_to_buy", -1, StoredWhere::DeviceOnly };

    void Init();
    PreDefineChatPack *Find(int packId); // null for an unknown one

    // --- the shop
    bool IsChatPackSKU(const QString &sku) const;
    std::optional<int> PriceOf(const QString &sku) const;
    void ApplyChatPackUsdPriceFromShopData();
    void SelectChatPack(int packId); // to buy it: asks first
    void GiveChatPackAfterPurchase(int chatPackId);
    void SetChatPackToBought(int id); // without more
    void SaveBoughtItem(int packId);  // also of a gift

    // --- what is sent most
    void AddToFavorite(int chatPackId, int chatItemId);
    PreDefineChatPack GetFavoriteChatsPack();

    std::vector<PackToShow> PacksToShow();

signals:
    void PacksChanged();
    void PackBought(int packId); // or given

protected:
    void Created() override { Instance = this; }

private:
    void BuyChatPackWithInGameMoney(const PreDefineChatPack &pack);
    void BuyChatPackWithHardMoney(const PreDefineChatPack &pack);
};
