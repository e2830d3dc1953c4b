#pragma once

#include "core/records/ModelTypes.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneObject.h"

#include <optional>
#include <vector>

struct PackToShow;

// Phrases that players can send instead of typing. They are sold in packs, like stickers.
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
        int price = 0; // in the currency of preDefineChatPaymentType
        float usdPrice = 0;
        PreDefineChatPaymentType preDefineChatPaymentType = PreDefineChatPaymentType::None;
        QString sku;
        VerificationType verificationType = VerificationType::None; // the badge that a buyer needs
        std::vector<PreDefineChatItem> preDefineChatItems;
    };

    static inline Ref<PreDefineChatManager> Instance;
    using SceneObject::SceneObject;

    std::vector<PreDefineChatPack> preDefineChatPacks;
    // The pack that is being paid for, stored because the payment may arrive after a restart.
    static inline Stored<int> CurrentPackToBuyId{ "chat_pack_to_buy", -1, StoredWhere::DeviceOnly };

    void Init();
    PreDefineChatPack *Find(int packId); // null if unknown

    // --- the shop
    bool IsChatPackSKU(const QString &sku) const;
    std::optional<int> PriceOf(const QString &sku) const;
    void ApplyChatPackUsdPriceFromShopData();
    void SelectChatPack(int packId); // buys it after a confirmation
    void GiveChatPackAfterPurchase(int chatPackId);
    void SetChatPackToBought(int id); // without storing it
    void SaveBoughtItem(int packId);  // also for gifts

    // --- the most used phrases
    void AddToFavorite(int chatPackId, int chatItemId);
    PreDefineChatPack GetFavoriteChatsPack();

    std::vector<PackToShow> PacksToShow();

signals:
    void PacksChanged();
    void PackBought(int packId); // also for gifts

protected:
    void Created() override { Instance = this; }

private:
    void BuyChatPackWithInGameMoney(const PreDefineChatPack &pack);
    void BuyChatPackWithHardMoney(const PreDefineChatPack &pack);
};
