#pragma once

#include "GamePrice.h"
#include "ShopCatalogue.h"
#include "core/records/CardInfo.h"
#include "core/store/Stored.h"
#include "payments/PaymentRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "player/AvatarUtil.h"

#include <array>
#include <optional>

// A legendary border: what it costs, and what else comes with it.
struct BorderInfo {
    int index = 0;
    int price = 0; // in tickets
    int coinPrice = 0;
    int itemCount = 0;
    int minCap = 0;
    int discount = 0;
    int coinDiscount = 0;
    bool buyed = false;
    bool selected = false;
    bool newItem = false;
    int vipBonuce = 0;
    bool hasVip = false;
    bool canShow = false;
    bool hasVerification = false;
    int verificationTime = 0;
    bool hasTournamentPoint = false;
    int tournamentPointAmount = 0;
    int minLevel = 0;
    BorderBuyType buyType = BorderBuyType::Coin;

    // In tickets, or in coins: what it costs now, and how many percent less that is.
    GamePrice Price(bool isTicket) const;
    int Reduction(bool isTicket) const;
};

class LoadingPage;
struct PurchasePayloadData;
struct ShopInfoData;
struct VipInfo;

// What the game sells, and what of it the player owns and wears. Its operations stand in one file a topic:
// ShopManager, -Goods, -Inventory, -Prices, -Purchase.
class ShopManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, canRestore, true)  // there is a button for purchases that never arrived
    SCENE_VALUE(float, restoreFilled, 1) // and it can be pressed again at 1

public:
    static inline Ref<ShopManager> instance;
    using SceneObject::SceneObject;

    // --- the purchase that is under way
    Stored<int> BoughtItemType{ "bought_item_type", 0, StoredWhere::DeviceOnly };
    Stored<int> OfferType{ "offer_type", 0, StoredWhere::DeviceOnly };
    Stored<QString> ItemID{ "item_id", "", StoredWhere::DeviceOnly };
    Stored<QString> ZarinAutohority{ "zarin_autohority", "", StoredWhere::DeviceOnly };
    Stored<QString> NextPay_ID{ "next_pay_id", "", StoredWhere::DeviceOnly };
    Stored<int> NextPay_Order_ID{ "next_pay_order_id", -1, StoredWhere::DeviceOnly };
    Stored<QString> IdPay_id{ "id_pay_id", "", StoredWhere::DeviceOnly };
    Stored<QString> IdPay_Order_id{ "idPay_order_id", "", StoredWhere::DeviceOnly };

    // --- chosen for a pack that holds one of several
    Stored<int> BuyGiftCount{ "buy_gift_count", 0 };
    Stored<int> PurchaseCount{ "purchase_count", 0 };
    Stored<int> BorderShopPackSelectIndex{ "bought_border", -1 }; // and worn; -1 is the level's border
    Stored<int> AvatarShopPackSelectIndex{ "bought_avatar", 0, StoredWhere::DeviceOnly };
    Stored<int> BackCardShopPackSelectIndex{ "bought_Back_Card", 0, StoredWhere::DeviceOnly };
    Stored<bool> buyAvatar{ "buy_avatar", false, StoredWhere::DeviceOnly }; // which of them the pack holds
    Stored<bool> buyBackCard{ "buy_back_card", false, StoredWhere::DeviceOnly };
    Stored<int> AvatarSpecialOfferSelectIndex{ "avatar_special_offer_select_index", 0,
                                               StoredWhere::DeviceOnly };
    Stored<int> StickerPackSpecialOfferSelectIndex{ "sticker_pack_special_offer_select_index", -1,
                                                    StoredWhere::DeviceOnly };
    Stored<int> BackCardSpecialOfferSelectIndex{ "back_card_special_offer_select_index", 0,
                                                 StoredWhere::DeviceOnly };

    // --- counters and waits
    Stored<int> OfferAvailabilityTime{ "offer_availability_time", 0, StoredWhere::DeviceOnly };
    Stored<int> FreeCoinCounter{ "free_coin_counter", 0, StoredWhere::DeviceOnly };
    Stored<QDateTime> FreeCoinStartTimer{ "free_coin_start_timer", {}, StoredWhere::DeviceOnly };
    Stored<QDateTime> FreeCoinEndTimer{ "free_coin_end_timer", {}, StoredWhere::DeviceOnly };

    // The last tickets that were given: how many, and when.
    static std::vector<std::array<QString, 2>> Buyed_items();
    static void SaveLastTicketGet(int value);

    // --- buying for money: ShopManagerPurchase.cpp
    void KeepChoice(const PackInfo &pack); // of clothes, for whenever it is paid
    // Leads the player to his payment. Without a price it takes that of the catalogue, without a market the
    // one that the build is made for. The payload comes back with the purchase; what `itemInfo` says the
    // server checks first.
    void BuyItem(const QString &id, ItemType itemType, int offertype = 0, int giftCardCost = -1,
                 const QString &payload = {}, MarketType marketType = MarketType::None,
                 const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo = std::nullopt);
    void BuyVIP(const VipInfo &vipInfo, const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo);
    static int GetPrice(const QString &id);               // 0 for an unknown one
    static ItemType GetBoughtItemType(const QString &id); // Coin for an unknown one
    // What was paid and never arrived. The button says so when there is none.
    Q_INVOKABLE void CheckLastPurchases();
    // Waits until the player is back from wherever he pays.
    static Task CheckIosBackToGameAfterPurchase(std::function<void()> action);
    // What a store abroad asks, in its own money.
    void UpdateUsdPricesWithGetProduct();
    void UpdateUsdPricesUI();

    // --- what is for sale
    std::vector<Shop> shopping_center;
    std::vector<PackInfo> packs; // for money, in the order in which they are shown
    const Shop *FindShop(QStringView name) const;
    const ShopStep *FindStep(QStringView id) const; // in any of them
    const PackInfo *FindPack(QStringView id) const;
    void GetShopData();
    void LoadBorderInfos();

    // --- what was paid for
    // Gives the goods of a finished purchase, once for each token, and tells the server.
    void ShopGiveItems(const QString &id, double price, const QString &token, ItemType itemType,
                       const PurchasePayloadData *payload = nullptr);

    // --- clothes: what is owned and worn
    std::vector<AvatarInfo> &avatarInfo = AvatarUtil::All;
    std::vector<BackCardInfo> backCardsData;
    std::vector<FrontCardInfo> frontCardsData;
    std::vector<BorderInfo> borderInfos;
    std::vector<ClothingInfo *> Clothes(ShopItemType type); // avatars, back or front cards
    ClothingInfo *FindClothing(ShopItemType type, int id);
    void Give(ShopItemType type, int id); // it is the player's, and he wears it
    void Wear(ShopItemType type, int id);
    bool SelectRewardedBorder(int index); // the same for a border; false when there is none like it
    // What another feature owns, or a later version of the game: "SPB" are stickers, "CPB" phrases, "MB"
    // songs.
    void KeepOwned(const char *list, int id);
    std::vector<int> OwnedIn(const char *list) const;

    void Init();
    void LoadShopData(bool isReload);
    void SaveShopData(bool canReset = false);
    void SetNormalBorder(bool canSave); // in place of a legendary one
    void SetBackCards(int cardID);      // of all cards on the table

signals:
    void PacksChanged(); // in price or contents
    void ClothesChanged();
    void TournamentChanged(); // it runs now, or no longer: what is sold brings points for it

protected:
    void Created() override;

private:
    void InitVexaPayCallbacks();
    Task RestorePurchases();
    Task Purchase(VexaProduct product, std::optional<VexaPurchaseItemInfo> itemInfo);
    Task Record(QString id, double price, QString token); // that the player has what he has paid for
    void OnInitializationEvent(const VexaInitializationEvent &event);
    void OnPurchaseSucceededEvent(const VexaPurchase &purchase);
    void OnFailedEvent(const VexaPurchaseError &error);
    std::shared_ptr<LoadingPage> purchasePage; // while the player pays
    bool isRestoringAlone = false;             // then nobody waits for the answer

    void ReadCatalogue();
    void TakeInventory(const ShopInfoData &info);
    void ShowWorn();
};
