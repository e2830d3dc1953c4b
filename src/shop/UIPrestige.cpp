#include "UIPrestige.h"

#include "ShopManager.h"
#include "look/Label.h"
#include "player/UIManager.h"

using namespace Qt::StringLiterals;

void UIPrestige::Init(const BorderInfo &borderInfo, bool isTicket)
{
    buy->SetActive(true);
    ticketImageObj->SetActive(isTicket);
    coinImageObj->SetActive(!isTicket);
    CheckDiscount(borderInfo, isTicket);
}

void UIPrestige::CheckDiscount(const BorderInfo &borderInfo, bool isTicket)
{
    const int full = isTicket ? borderInfo.price : borderInfo.coinPrice;
    const int percent = borderInfo.Reduction(isTicket);
    discountIcon->SetActive(percent > 0);
    realPriceIcon->SetActive(percent > 0);
    discountText->SetText(u"%1 %"_s.arg(percent));
    realPriceText->SetText(UIManager::SetNut(QString::number(full)));
    currentPriceText->SetText(UIManager::SetNut(QString::number(borderInfo.Price(isTicket).amount)));
}

#include "moc_UIPrestige.cpp"
