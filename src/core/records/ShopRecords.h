#pragma once

#include "ModelTypes.h"
#include "platform/records/Record.h"

// What the shop stores on this device.

struct ShopFreeItemData {
    int ID = 0;
    int ADCount = 0;

    void Fields(auto &list) { list("1", ID)("2", ADCount); }
    bool operator==(const ShopFreeItemData &) const = default;
};

// Items of a package that the player gets by watching ads.
struct ShopFreeData {
    std::vector<ShopFreeItemData> ItemData;
    QDateTime SaveTime; // in server time

    void Fields(auto &list) { list("1", ItemData)("2", SaveTime); }
    bool operator==(const ShopFreeData &) const = default;
};

// The offers of the day of one kind.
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
