#include "ProfileHelper.h"

#include "ProfileClothing.h"
#include "core/util/CosmeticsUtil.h"
#include "events/leaderboards/ProfileStrip.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/PlayerPanels.h"
#include "shop/ShopInfoData.h"
#include "shop/ShopManager.h"
#include "shop/clothes/LegendaryBorderItem.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

void ShowOwned(ProfileStrip &strip, ShopItemType type, const std::vector<int> &owned, int worn)
{
    const int place = int(std::ranges::find(owned, worn) - owned.begin());
    strip.ShowFrom<ProfileClothing>(
        owned, [type](ProfileClothing &cell, int id) { cell.SetData(type, id); }, place);
}

}

void ProfileHelper::InitClothes(const ShopInfoData &clothes, int level)
{
    ShowOwned(*avatars, ShopItemType::Avatar, clothes.PurchasedAvatars, clothes.SelectedAvatar);
    ShowOwned(*backCards, ShopItemType::BackCard, clothes.PurchasedBackCards, clothes.SelectedBackCard);
    ShowOwned(*frontCards, ShopItemType::FrontCard, clothes.PurchasedFrontCards, clothes.SelectedFrontCard);
    ShowSelectedCards(clothes.SelectedBackCard, clothes.SelectedFrontCard);

    std::vector<int> owned;
    const int known = int(ShopManager::instance->borderInfos.size());
    std::ranges::copy_if(clothes.PurchasedBorders, std::back_inserter(owned),
                         [known](int index) { return index >= 0 && index < known; });
    owned.push_back(-1);
    borders->ShowFrom<LegendaryBorderItem>(
        owned,
        [this, level](LegendaryBorderItem &cell, int index) {
            cell.InitForProfile(index, level, isLocalPlayer);
            cell.OnClick = [this](int chosen) { SelectLegendaryBorder(chosen); };
        },
        int(std::ranges::find(owned, clothes.SelectedBorder) - owned.begin()));
}

void ProfileHelper::ShowSelectedCards(int backCard, int frontCard)
{
    const auto shop = ShopManager::instance;
    selectedBackCard = CosmeticsUtil::GetBackCardSpriteById(shop->backCardsData, backCard).Name();
    selectedFrontCard = CosmeticsUtil::GetFrontCardSpriteById(shop->frontCardsData, frontCard).Name();
}

// Called when the player has changed what he wears.
void ProfileHelper::ClothesChanged()
{
    if (!panel->ActiveSelf() || phase != Shown || !isLocalPlayer)
        return;
    const auto shop = ShopManager::instance;
    const auto worn = [&](ShopItemType type) {
        for (const ClothingInfo *item : shop->Clothes(type)) {
            if (item->selected)
                return item->id;
        }
        return 0;
    };
    player->avatarImage->SetSprite(AvatarUtil::GetSelectedAvatar());
    player->SetBorder(PlayerPanels::instance->OwnLook(), true);
    ShowSelectedCards(worn(ShopItemType::BackCard), worn(ShopItemType::FrontCard));
    for (const auto &strip : { avatars, borders, backCards, frontCards })
        strip->list->RefreshCells();
}

void ProfileHelper::SelectLegendaryBorder(int index)
{
    if (!isLocalPlayer)
        return;
    AudioManager::instance->PlayAudioEffect(AudioManager::changeBorder);
    if (index >= 0) {
        ShopManager::instance->SelectRewardedBorder(index);
    } else {
        ShopManager::instance->SetNormalBorder(true);
        ClothesChanged();
    }
}

void ProfileHelper::RemoveAvatar(int id)
{
    const auto shop = ShopManager::instance;
    ClothingInfo *avatar = shop->FindClothing(ShopItemType::Avatar, id);
    if (!avatar || avatar->selected)
        return;
    avatar->isBought = false;
    shop->SaveShopData();
    std::vector<int> left;
    int worn = 0;
    for (const ClothingInfo *each : shop->Clothes(ShopItemType::Avatar)) {
        if (each->isBought || each->selected)
            left.push_back(each->id);
        if (each->selected)
            worn = each->id;
    }
    ShowOwned(*avatars, ShopItemType::Avatar, left, worn);
}
