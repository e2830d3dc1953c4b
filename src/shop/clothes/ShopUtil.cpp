#include "ShopUtil.h"

#include "core/store/StoredRecord.h"
#include "core/util/EnumerableUtil.h"
#include "platform/Guarded.h"
#include "platform/services/Preferences.h"
#include "player/TimeManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 Day = 24 * 60 * 60;

const QString Items = u"shop_items"_s;

QString KeyOf(FreeShopPackageType type)
{
    return u"free_shop_package_"_s + NameOf(type);
}

void Keep(const ShopFreeData &data, FreeShopPackageType type)
{
    Preferences::SetText(KeyOf(type), ToDocument(data));
}

}

std::optional<ShopItem> ShopUtil::TryGetShopItemData(ShopItemType type)
{
    const auto list = StoredRecord<ShopItemList>(Items);
    const ShopItem *found = EnumerableUtil::First(list.ShopItems, &ShopItem::ItemType, type);
    return found ? std::optional(*found) : std::nullopt;
}

void ShopUtil::SaveShopItemData(const ShopItem &item)
{
    auto list = StoredRecord<ShopItemList>(Items);
    if (ShopItem *old = EnumerableUtil::First(list.ShopItems, &ShopItem::ItemType, item.ItemType))
        *old = item;
    else
        list.ShopItems.push_back(item);
    Preferences::SetText(Items, ToDocument(list));
}

void ShopUtil::RemoveItemDataById(ShopItemType type, int id)
{
    auto item = TryGetShopItemData(type);
    if (item && std::erase(item->Indexes, id))
        SaveShopItemData(*item);
}

std::optional<ShopFreeData> ShopUtil::LoadFreeData(FreeShopPackageType type)
{
    std::optional<ShopFreeData> data;
    const QString stored = Preferences::Text(KeyOf(type));
    if (!stored.isEmpty())
        Guarded("Reading the clothes for ads", [&] { data = FromDocument<ShopFreeData>(stored); });
    return data;
}

void ShopUtil::SaveFreeItemData(const std::vector<ShopFreeItemData> &items, FreeShopPackageType type)
{
    Keep({ items, TimeManager::ServerTime() }, type);
}

void ShopUtil::RemoveFreeItemDataById(FreeShopPackageType type, int id)
{
    auto data = LoadFreeData(type);
    if (data && std::erase_if(data->ItemData, [id](const ShopFreeItemData &item) { return item.ID == id; }))
        Keep(*data, type);
}

bool ShopUtil::IsOfToday(const QDateTime &saved)
{
    return saved.isValid() && TimeManager::SecondsSince(saved) < Day;
}
