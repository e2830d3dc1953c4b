#include "Goods.h"

#include "GiftUtil.h"
#include "ShopManager.h"
#include "core/util/EnumerableUtil.h"

using namespace Qt::StringLiterals;

namespace {

std::map<ItemType, Goods> &Kinds()
{
    static std::map<ItemType, Goods> kinds;
    return kinds;
}

}

Goods::Goods(ItemType type, const char *book, Give give, Sale sale)
    : book(book), give(std::move(give)), sale(std::move(sale))
{
    Kinds().emplace(type, *this);
}

const std::map<ItemType, Goods> &Goods::All()
{
    return Kinds();
}

bool Goods::Sells(const QString &id) const
{
    const Shop *shop = sale.shop.isEmpty() ? nullptr : ShopManager::instance->FindShop(sale.shop);
    return (!id.isEmpty() && id == sale.product) ||
           (shop && EnumerableUtil::First(shop->steps, &ShopStep::id, id));
}

bool Goods::GiveAsListed(Bought &purchase)
{
    const ShopStep *step = ShopManager::instance->FindStep(purchase.id);
    if (!step)
        return false;
    const QString value = step->Reward(purchase.id);
    GiftUtil::GrantAndShow({ { purchase.id, value.isEmpty() ? u"0"_s : value } }, { .resource = u"Shop"_s },
                           { u"Purchase successful"_s, u"خرید موفق"_s });
    return true;
}
