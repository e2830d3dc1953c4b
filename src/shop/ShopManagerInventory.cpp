#include "ShopManager.h"

#include "ShopInfoData.h"
#include "core/store/PlayerData.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/EnumerableUtil.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "player/CardBack.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::ordered_json;

namespace {

// The types of items have different names for these fields.
template <class Item>
struct Kind {
    std::vector<Item> &items;
    int Item::*id;
    bool Item::*owned;
    bool Item::*selected;
};

Kind<BorderInfo> Borders(ShopManager &shop)
{
    return { shop.borderInfos, &BorderInfo::index, &BorderInfo::buyed, &BorderInfo::selected };
}

template <class Item>
Kind<Item> Clothing(std::vector<Item> &items)
{
    return { items, &Item::id, &Item::isBought, &Item::selected };
}

template <class Item>
void Take(const Kind<Item> &kind, const std::vector<int> &owned, int selected)
{
    for (Item &item : kind.items) {
        item.*kind.owned |= std::ranges::count(owned, item.*kind.id) > 0;
        item.*kind.selected = item.*kind.id == selected;
    }
}

// For cards, the catalogue's `owned` doesn't count. If none are stored, the player has the standard ones.
template <class Card>
void TakeCards(std::vector<Card> &cards, const std::vector<int> &owned, int selected, int standard)
{
    for (Card &card : cards)
        card.isBought = false;
    Take(Clothing(cards), owned.empty() ? std::vector{ standard } : owned, selected);
}

std::vector<int> ReadOwned(const Json &info, const char *key)
{
    std::vector<int> owned;
    for (const Json &stored : info.value(key, Json::array())) {
        if (stored.is_number_integer())
            owned.push_back(stored);
    }
    return owned;
}

// Keeps ids that this version doesn't know, so that no purchase is lost.
template <class Item>
void WriteOwned(Json &info, const char *key, const Kind<Item> &kind)
{
    std::vector<int> owned;
    for (const Item &item : kind.items) {
        if (item.*kind.owned)
            owned.push_back(item.*kind.id);
    }
    for (const int id : ReadOwned(info, key)) {
        if (!std::ranges::count(owned, id) && !std::ranges::count(kind.items, id, kind.id))
            owned.push_back(id);
    }
    info[key] = owned;
}

template <class Item>
void WriteSelected(Json &info, const char *key, const Kind<Item> &kind)
{
    for (const Item &item : kind.items) {
        if (item.*kind.selected)
            info[key] = item.*kind.id;
    }
}

Json StoredInfo()
{
    Json info = AnyJson<Json>(Preferences::Text(u"shop_info"_s, u"{}"_s));
    if (info.is_object())
        return info;
    qWarning("the stored items can't be read, so they are reset");
    return Json::object();
}

const char *ListOf(ShopItemType type)
{
    return type == ShopItemType::Avatar ? "AB" : type == ShopItemType::BackCard ? "BB" : "FC";
}

void StoreWorn(ShopItemType type, int id)
{
    if (type == ShopItemType::Avatar)
        PlayerData::Save(u"avatarselected"_s, id);
    else
        Preferences::SetInt(
            type == ShopItemType::BackCard ? u"selectedbackcardid"_s : u"selectedfrontcardid"_s, id);
}

}

std::vector<ClothingInfo *> ShopManager::Clothes(ShopItemType type)
{
    std::vector<ClothingInfo *> clothes;
    const auto add = [&](auto &items) {
        for (ClothingInfo &item : items)
            clothes.push_back(&item);
    };
    if (type == ShopItemType::Avatar)
        add(avatarInfo);
    else if (type == ShopItemType::BackCard)
        add(backCardsData);
    else if (type == ShopItemType::FrontCard)
        add(frontCardsData);
    return clothes;
}

ClothingInfo *ShopManager::FindClothing(ShopItemType type, int id)
{
    const auto clothes = Clothes(type);
    const auto found = std::ranges::find(clothes, id, &ClothingInfo::id);
    return found == clothes.end() ? nullptr : *found;
}

void ShopManager::Give(ShopItemType type, int id)
{
    ClothingInfo *item = FindClothing(type, id);
    if (!item)
        return KeepOwned(ListOf(type), id);
    item->isBought = true;
    Wear(type, id);
}

void ShopManager::Wear(ShopItemType type, int id)
{
    const ClothingInfo *chosen = FindClothing(type, id);
    if (!chosen || !chosen->isBought)
        return;
    for (ClothingInfo *item : Clothes(type))
        item->selected = item == chosen;
    StoreWorn(type, id);
    SaveShopData();
    ShowWorn();
    PlayerPanels::instance->SetProfileData(true);
    emit ClothesChanged();
}

bool ShopManager::SelectRewardedBorder(int index)
{
    BorderInfo *chosen = EnumerableUtil::First(borderInfos, &BorderInfo::index, index);
    if (!chosen)
        return false;
    chosen->buyed = true;
    for (BorderInfo &border : borderInfos)
        border.selected = &border == chosen;
    BorderShopPackSelectIndex = index;
    PlayerPanels::instance->SetLenBorder(index);
    SaveShopData();
    emit ClothesChanged();
    return true;
}

std::vector<int> ShopManager::OwnedIn(const char *list) const
{
    return ReadOwned(StoredInfo(), list);
}

void ShopManager::KeepOwned(const char *list, int id)
{
    Json info = StoredInfo();
    auto owned = ReadOwned(info, list);
    if (std::ranges::count(owned, id))
        return;
    owned.push_back(id);
    info[list] = owned;
    PlayerData::Save(u"shop_info"_s, QString::fromStdString(info.dump()));
    OwnPlayer::instance->SaveOnline();
}

void ShopManager::LoadShopData(bool isReload)
{
    const QString stored = Preferences::Text(u"shop_info"_s, u"{}"_s);
    if (stored == u"{}"_s)
        SaveShopData(); // the catalogue's items for new players
    else
        Guarded("LoadShopData", [&] { TakeInventory(FromJson<ShopInfoData>(stored)); });
    ShowWorn();
    emit ClothesChanged();
}

void ShopManager::TakeInventory(const ShopInfoData &info)
{
    for (const int id : info.PurchasedAvatars) { // adds unknown ones, so that he sees that he owns them
        if (!FindClothing(ShopItemType::Avatar, id))
            avatarInfo.push_back({ { .id = id, .type = Rarity::Legendary, .isUnique = true },
                                   AssetBundleManager::missingAvatar });
    }
    Take(Clothing(avatarInfo), info.PurchasedAvatars, info.SelectedAvatar);
    TakeCards(backCardsData, info.PurchasedBackCards, info.SelectedBackCard, 3);
    TakeCards(frontCardsData, info.PurchasedFrontCards, info.SelectedFrontCard, 0);
    Take(Borders(*this), info.PurchasedBorders, info.SelectedBorder);
    Preferences::SetInt(u"selectedbackcardid"_s, info.SelectedBackCard);
    Preferences::SetInt(u"selectedfrontcardid"_s, info.SelectedFrontCard);
}

void ShopManager::ShowWorn()
{
    const auto ui = PlayerPanels::instance;
    ui->basePlayer->avatarImage->SetSprite(AvatarUtil::GetSelectedAvatar());
    SetBackCards(Preferences::Int(u"selectedbackcardid"_s, 3));
}

// Keeps the order of the fields, and the lists of other features.
void ShopManager::SaveShopData(bool)
{
    Json info = StoredInfo();
    WriteSelected(info, "AS", Clothing(avatarInfo));
    if (BorderShopPackSelectIndex == -1)
        info.erase("LBS");
    else
        info["LBS"] = int(BorderShopPackSelectIndex);
    WriteSelected(info, "BS", Clothing(backCardsData));
    WriteSelected(info, "FS", Clothing(frontCardsData));
    WriteOwned(info, "AB", Clothing(avatarInfo));
    WriteOwned(info, "LBB", Borders(*this));
    for (const char *unknownHere : { "SPB", "CPB", "MB" })
        info.emplace(unknownHere, Json::array());
    WriteOwned(info, "BB", Clothing(backCardsData));
    WriteOwned(info, "FC", Clothing(frontCardsData));
    PlayerData::Save(u"shop_info"_s, QString::fromStdString(info.dump()));
    OwnPlayer::instance->SaveOnline();
}

void ShopManager::SetNormalBorder(bool canSave)
{
    BorderShopPackSelectIndex = -1;
    for (BorderInfo &border : borderInfos)
        border.selected = false;
    const auto ui = PlayerPanels::instance;
    ui->basePlayer->SetBorder(ui->OwnLook(), true);
    if (canSave)
        SaveShopData(true);
}

void ShopManager::SetBackCards(int cardID)
{
    CardBack::Set(CosmeticsUtil::GetBackCardSpriteById(backCardsData, cardID).Name());
}
