#include "AssetBundlePack.h"

namespace {

void CardFields(FieldList &list, ClothingInfo &card)
{
    list("id", card.id)("type", card.type)("price", card.price)("isBought", card.isBought);
    list("selected", card.selected)("vip", card.vip)("video", card.video)("newItem", card.newItem);
    list("ticketFee", card.ticketFee)("isAvailableForNewPackage", card.isAvailableForNewPackage);
    list("isUnique", card.isUnique);
}

template <class Item, class Key>
void Join(std::vector<Item> &list, const std::vector<Item> &items, Key key)
{
    AssetBundlePack::MergeInto(list, items, key, key);
}

}

AssetBundlePack::Avatar::operator AvatarInfo() const
{
    return { { .id = avatarId,
               .type = avatarType,
               .price = avatarPrice,
               .isBought = avatarBought,
               .selected = avatarSelected,
               .vip = avatarVip,
               .video = avatarVideo,
               .newItem = avatarNewItem,
               .ticketFee = avatarTicketFee,
               .isUnique = avatarUnique },
             avatarSprite };
}

AssetBundlePack::BackCard::operator BackCardInfo() const
{
    return { *this, sprite };
}

AssetBundlePack::FrontCard::operator FrontCardInfo() const
{
    return { *this,
             { frontSprites.begin(), frontSprites.end() },
             { khalSprites.begin(), khalSprites.end() } };
}

void AssetBundlePack::Reset()
{
    *this = { .themeModel = std::move(themeModel) };
}

void AssetBundlePack::Merge(const AssetBundlePack &other)
{
    Join(avatars, other.avatars, &Avatar::avatarId);
    Join(mapBackgroundSprites, other.mapBackgroundSprites, &MapSprite::spriteId);
    Join(mapIconSprites, other.mapIconSprites, &MapSprite::spriteId);
    Join(mapIconHotSprites, other.mapIconHotSprites, &MapSprite::spriteId);
    Join(mapParticles, other.mapParticles, &MapParticle::particleId);
    Join(stickerPacks, other.stickerPacks, &StickerPack::id);
    Join(cups, other.cups, &Cup::id);
    Join(souvenirs, other.souvenirs, &Souvenir::id);
    Join(backCards, other.backCards, &BackCard::id);
    Join(frontCards, other.frontCards, &FrontCard::id);
    if (!other.mainGameMusic.isEmpty())
        mainGameMusic = other.mainGameMusic;
    if (!other.splashScreen.isEmpty())
        splashScreen = other.splashScreen;
    if (other.themeModel)
        themeModel = other.themeModel;
}

void AssetBundlePack::Avatar::Fields(FieldList &list)
{
    list("avatarId", avatarId)("avatarType", avatarType)("avatarSprite", avatarSprite);
    list("avatarPrice", avatarPrice)("avatarBought", avatarBought)("avatarSelected", avatarSelected);
    list("avatarVip", avatarVip)("avatarVideo", avatarVideo)("avatarNewItem", avatarNewItem);
    list("avatarTicketFee", avatarTicketFee)("avatarUnique", avatarUnique);
}

void AssetBundlePack::BackCard::Fields(FieldList &list)
{
    CardFields(list, *this);
    list("sprite", sprite);
}

void AssetBundlePack::FrontCard::Fields(FieldList &list)
{
    CardFields(list, *this);
    list("frontSprites", frontSprites)("khalSprites", khalSprites);
}

void AssetBundlePack::StickerItem::Fields(FieldList &list)
{
    list("id", id)("packId", packId)("sprite", sprite)("stickerEnumType", stickerEnumType)("emoji", emoji);
}

void AssetBundlePack::StickerPack::Fields(FieldList &list)
{
    list("id", id)("nameEn", nameEn)("nameFa", nameFa)("price", price)("usdPrice", usdPrice);
    list("isFree", isFree)("bought", bought)("ticketFee", ticketFee)("baseUrl", baseUrl);
    list("stickerType", stickerType)("contentType", contentType)("verificationType", verificationType);
    list("stickerItems", stickerItems);
}

void AssetBundlePack::Cup::Fields(FieldList &list)
{
    list("id", id)("sprite", sprite)("cupType", cupType)("cupLevelType", cupLevelType);
    list("descriptionEn", descriptionEn)("descriptionFa", descriptionFa);
}

void AssetBundlePack::Souvenir::Fields(FieldList &list)
{
    list("enable", enable)("id", id)("price", price)("maxCap", maxCap)("remainingCap", remainingCap);
    list("nameFa", nameFa)("nameEn", nameEn)("descriptionEn", descriptionEn)("descriptionFa", descriptionFa);
    list("sprite", sprite)("priceType", priceType);
}

void AssetBundlePack::ThemeModel::Fields(FieldList &list)
{
    list("canApplyTheme", canApplyTheme)("spritePool", spritePool);
    list("instantiatableObjectPool", instantiatableObjectPool);
}

void AssetBundlePack::Fields(FieldList &list)
{
    list("version", version)("avatars", avatars)("backCards", backCards)("frontCards", frontCards);
    list("mapBackgroundSprites", mapBackgroundSprites)("mapIconSprites", mapIconSprites);
    list("mapIconHotSprites", mapIconHotSprites)("mapParticles", mapParticles)("stickerPacks", stickerPacks);
    list("cups", cups)("souvenirs", souvenirs)("splashScreen", splashScreen);
    list("mainGameMusic", mainGameMusic)("themeModel", themeModel);
}
