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

// A legendary border, with its prices and what is included.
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

    // The current price in tickets or coins, and its discount in percent.
    GamePrice Price(bool isTicket) const;
    int Reduction(bool isTicket) const;
};

class LoadingPage;
struct PurchasePayloadData;
struct ShopInfoData;
struct VipInfo;

// What the game sells, and what the player owns and wears. The implementation is split by topic: ShopManager,
// ShopManagerGoods, ShopManagerInventory, ShopManagerPrices, ShopManagerPurchase.
class ShopManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, canRestore, true)  // shows the button to restore purchases
    SCENE_VALUE(float, restoreFilled, 1) // below 1 while it can't be pressed again

public:
    static inline Ref<ShopManager> instance;
    using SceneObject::SceneObject;

    // --- the current purchase
    Stored<int> BoughtItemType{ "bought_item_type", 0, StoredWhere::DeviceOnly };
    Stored<int> OfferType{ "offer_type", 0, StoredWhere::DeviceOnly };
    Stored<QString> ItemID{ "item_id", "", StoredWhere::DeviceOnly };
    Stored<QString> ZarinAutohority{ "zarin_autohority", "", StoredWhere::DeviceOnly };
    Stored<QString> NextPay_ID{ "next_pay_id", "", StoredWhere::DeviceOnly };
    Stored<int> NextPay_Order_ID{ "next_pay_order_id", -1, StoredWhere::DeviceOnly };
    Stored<QString> IdPay_id{ "id_pay_id", "", StoredWhere::DeviceOnly };
    Stored<QString> IdPay_Order_id{ "idPay_order_id", "", StoredWhere::DeviceOnly };

    // --- counters, and the items chosen for packs
    Stored<int> BuyGiftCount{ "buy_gift_count", 0 };
    Stored<int> PurchaseCount{ "purchase_count", 0 };
    Stored<int> BorderShopPackSelectIndex{ "bought_border", -1 }; // the worn one; -1 is the level's border
    Stored<int> AvatarShopPackSelectIndex{ "bought_avatar", 0, StoredWhere::DeviceOnly };
    Stored<int> BackCardShopPackSelectIndex{ "bought_Back_Card", 0, StoredWhere::DeviceOnly };
    Stored<bool> buyAvatar{ "buy_avatar", false, StoredWhere::DeviceOnly }; // whether the pack contains one
    Stored<bool> buyBackCard{ "buy_back_card", false, StoredWhere::DeviceOnly };
    Stored<int> AvatarSpecialOfferSelectIndex{ "avatar_special_offer_select_index", 0,
                                               StoredWhere::DeviceOnly };
    Stored<int> StickerPackSpecialOfferSelectIndex{ "sticker_pack_special_offer_select_index", -1,
                                                    StoredWhere::DeviceOnly };
    Stored<int> BackCardSpecialOfferSelectIndex{ "back_card_special_offer_select_index", 0,
                                                 StoredWhere::DeviceOnly };

    // --- counters and timers
    Stored<int> OfferAvailabilityTime{ "offer_availability_time", 0, StoredWhere::DeviceOnly };
    Stored<int> FreeCoinCounter{ "free_coin_counter", 0, StoredWhere::DeviceOnly };
    Stored<QDateTime> FreeCoinStartTimer{ "free_coin_start_timer", {}, StoredWhere::DeviceOnly };
    Stored<QDateTime> FreeCoinEndTimer{ "free_coin_end_timer", {}, StoredWhere::DeviceOnly };

    // The last tickets that were given: their numbers and times.
    static std::vector<std::array<QString, 2>> Buyed_items();
    static void SaveLastTicketGet(int value);

    // --- buying for money: ShopManagerPurchase.cpp
    void KeepChoice(const PackInfo &pack); // stores the chosen items until the pack is paid
    // Starts a payment. By default, the price is that of the catalogue, and the market is that of this build.
    // The payload is returned with the purchase. The server checks `vexaPurchaseItemInfo` first.
    void BuyItem(const QString &id, ItemType itemType, int offertype = 0, int giftCardCost = -1,
                 const QString &payload = {}, MarketType marketType = MarketType::None,
                 const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo = std::nullopt);
    void BuyVIP(const VipInfo &vipInfo, const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo);
    static int GetPrice(const QString &id);               // 0 if unknown
    static ItemType GetBoughtItemType(const QString &id); // Coin if unknown
    // Restores purchases that were paid, but not delivered. Tells the player if there are none.
    Q_INVOKABLE void CheckLastPurchases();
    // Waits until the player has returned from the payment.
    static Task CheckIosBackToGameAfterPurchase(std::function<void()> action);
    // Prices in the currency of a foreign store.
    void UpdateUsdPricesWithGetProduct();
    void UpdateUsdPricesUI();

    // --- what is for sale
    std::vector<Shop> shopping_center;
    std::vector<PackInfo> packs; // for money, in the order of the shop
    const Shop *FindShop(QStringView name) const;
    const ShopStep *FindStep(QStringView id) const; // in any shop
    const PackInfo *FindPack(QStringView id) const;
    void GetShopData();
    void LoadBorderInfos();

    // --- delivery
    void ShopGiveItems(const QString &id, double price, const QString &token, ItemType itemType,
                       const PurchasePayloadData *payload = nullptr);

    // --- clothes, which are avatars, card backs and card faces: owned and worn ones
    std::vector<AvatarInfo> &avatarInfo = AvatarUtil::All;
    std::vector<BackCardInfo> backCardsData;
    std::vector<FrontCardInfo> frontCardsData;
    std::vector<BorderInfo> borderInfos;
    std::vector<ClothingInfo *> Clothes(ShopItemType type); // all of one type
    ClothingInfo *FindClothing(ShopItemType type, int id);
    void Give(ShopItemType type, int id); // the player owns and wears it
    void Wear(ShopItemType type, int id);
    bool SelectRewardedBorder(int index); // the same for a border; returns false if it is unknown
    // Items of other features or later versions: "SPB" for stickers, "CPB" for phrases, "MB" for songs.
    void KeepOwned(const char *list, int id);
    std::vector<int> OwnedIn(const char *list) const;

    void Init();
    void LoadShopData(bool isReload);
    void SaveShopData(bool canReset = false);
    void SetNormalBorder(bool canSave); // instead of a legendary one
    void SetBackCards(int cardID);      // for all cards on the table

signals:
    void PacksChanged(); // in price or contents
    void ClothesChanged();
    void TournamentChanged(); // it has started or ended, which changes the points for purchases

protected:
    void Created() override;

private:
    void InitVexaPayCallbacks();
    Task RestorePurchases();
    Task Purchase(VexaProduct product, std::optional<VexaPurchaseItemInfo> itemInfo);
    Task Record(QString id, double price, QString token); // reports the delivery
    void OnInitializationEvent(const VexaInitializationEvent &event);
    void OnPurchaseSucceededEvent(const VexaPurchase &purchase);
    void OnFailedEvent(const VexaPurchaseError &error);
    std::shared_ptr<LoadingPage> purchasePage; // while the player pays
    bool isRestoringAlone = false;             // at the start, so errors aren't shown

    void ReadCatalogue();
    void TakeInventory(const ShopInfoData &info);
    void ShowWorn();
};
