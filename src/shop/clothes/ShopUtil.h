#pragma once

#include "core/records/ShopRecords.h"

// What was drawn for the player: a day's offers of each kind, and what he can earn by watching. By the
// server's clock it holds for a day.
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
