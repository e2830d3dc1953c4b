#include "ProfileClothing.h"

#include "ProfileHelper.h"
#include "core/util/CosmeticsUtil.h"
#include "player/AvatarUtil.h"
#include "shop/ShopManager.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

// Items that this version doesn't know get a placeholder.
void ProfileClothing::SetData(ShopItemType newType, int newId)
{
    type = newType;
    id = newId;
    const auto shop = ShopManager::instance;
    const ClothingInfo *info = shop->FindClothing(type, id);
    const bool isMine = ProfileHelper::Instance->isLocalPlayer;
    picture =
        (type == ShopItemType::Avatar     ? AvatarUtil::GetAvatarSpriteById(id)
         : type == ShopItemType::BackCard ? CosmeticsUtil::GetBackCardSpriteById(shop->backCardsData, id)
                                          : CosmeticsUtil::GetFrontCardSpriteById(shop->frontCardsData, id))
            .Name();
    selected = isMine && info && info->selected;
    canRemove = isMine && info && !info->selected && type == ShopItemType::Avatar;
    rarity = info ? int(info->type) : 0;
}

void ProfileClothing::OnClickSelect()
{
    if (!ProfileHelper::Instance->isLocalPlayer || selected)
        return;
    AudioManager::instance->PlayAudioEffect(AudioManager::selectItem);
    ShopManager::instance->Wear(type, id);
}

void ProfileClothing::OnClickRemove()
{
    if (!canRemove)
        return;
    PopupManager::instance->Confirm(
        { u"Delete this avatar?"_s, u"این چهره را حذف می‌کنی؟"_s },
        [avatar = id] { ProfileHelper::Instance->RemoveAvatar(avatar); });
}

#include "moc_ProfileClothing.cpp"
