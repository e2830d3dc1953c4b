#include "ShopShelf.h"

#include "PackCell.h"
#include "VipPack.h"
#include "player/OwnPlayer.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"
#include "shop/clothes/ClothesShop.h"
#include "shop/clothes/ClothingCell.h"
#include "shop/clothes/LegendaryBorderItem.h"

using namespace Qt::StringLiterals;

void ShopShelf::Created()
{
    const auto refill = [this] {
        if (ActiveInScene())
            Fill();
    };
    On(ShopManager::instance, &ShopManager::PacksChanged, refill);
    On(ShopManager::instance, &ShopManager::ClothesChanged, refill);
    On(OwnPlayer::instance, &OwnPlayer::VipChanged, [=, this] {
        if (kind.value() == u"VIP"_s)
            refill();
    });
}

void ShopShelf::Fill()
{
    const auto shop = ShopManager::instance;
    for (const auto &old : Children())
        Destroy(old);
    if (const auto type = EnumFrom<ItemType>(kind.value()); type && *type != ItemType::VIP) {
        for (const PackInfo &pack : shop->packs) {
            if (pack.type == *type)
                Add<PackCell>(pack);
        }
    } else if (const auto clothes = EnumFrom<ShopItemType>(kind.value())) {
        for (const int id : earned ? ClothesShop::Earned(*clothes) : ClothesShop::Today(*clothes))
            Add<ClothingCell>(std::pair(*clothes, id));
    } else if (kind.value() == u"Border"_s) {
        for (const int index : ClothesShop::Borders())
            Add<LegendaryBorderItem>(index);
    } else {
        for (const VipInfo &offer : VipManager::Offers())
            Add<VipPack>(offer);
    }
    count = int(Children().size());
}

#include "moc_ShopShelf.cpp"
