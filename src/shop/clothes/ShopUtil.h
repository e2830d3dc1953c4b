#pragma once

#include "core/records/ShopRecords.h"

// Stores the clothes that were drawn for the player: those for sale, and those for watching ads. They are
// valid for a day by the server's time.
class ShopUtil {
public:
    static std::optional<ShopItem> TryGetShopItemData(ShopItemType type);
    static void SaveShopItemData(const ShopItem &item);
    static void RemoveItemDataById(ShopItemType type, int id);

    static std::optional<ShopFreeData> LoadFreeData(FreeShopPackageType type);
    static void SaveFreeItemData(const std::vector<ShopFreeItemData> &items, FreeShopPackageType type);
    static void RemoveFreeItemDataById(FreeShopPackageType type, int id);

    static bool IsOfToday(const QDateTime &saved);
};
