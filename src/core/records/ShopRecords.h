#pragma once

#include "ModelTypes.h"
#include "platform/records/Record.h"

// What the shop keeps on this device.

struct ShopFreeItemData {
    int ID = 0;
    int ADCount = 0;

    void Fields(auto &list) { list("1", ID)("2", ADCount); }
    bool operator==(const ShopFreeItemData &) const = default;
};

// The items of one package that are earned by watching ads.
struct ShopFreeData {
    std::vector<ShopFreeItemData> ItemData;
    QDateTime SaveTime; // by the server's clock

    void Fields(auto &list) { list("1", ItemData)("2", SaveTime); }
    bool operator==(const ShopFreeData &) const = default;
};

// The day's choice of one kind.
struct ShopItem {
    ShopItemType ItemType = ShopItemType::None;
    std::vector<int> Indexes;
    QDateTime SaveTime;

    void Fields(auto &list) { list("1", ItemType)("2", Indexes)("3", SaveTime); }
    bool operator==(const ShopItem &) const = default;
};

struct ShopItemList {
    std::vector<ShopItem> ShopItems;

    void Fields(auto &list) { list("1", ShopItems); }
    bool operator==(const ShopItemList &) const = default;
};
