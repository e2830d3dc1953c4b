#include "UIPrestige.h"

#include "core/util/NumberExtensionsUtil.h"

#include "ShopManager.h"

void UIPrestige::Init(const BorderInfo &borderInfo, bool inTickets)
{
    const auto text = [](int amount) { return NumberExtensionsUtil::Grouped(amount); };
    const int full = inTickets ? borderInfo.price : borderInfo.coinPrice;
    isTicket = inTickets;
    discount = borderInfo.buyed ? 0 : borderInfo.Reduction(inTickets);
    realPrice = discount > 0 ? text(full) : QString();
    currentPrice = text(discount > 0 ? borderInfo.Price(inTickets).amount : full);
}

#include "moc_UIPrestige.cpp"
