#include "CityPrice.h"

#include "player/OwnPlayer.h"
#include "shop/GamePrice.h"

using namespace Qt::StringLiterals;
using enum SouvenirPriceType;

QString CityPrice::Currency() const
{
    return type == Ticket || type == DonateTicket ? u"ticket"_s : u"coin"_s;
}

bool CityPrice::IsFromSupport() const
{
    return type == DonateTicket || type == DonateCoin;
}

bool CityPrice::CanPay() const
{
    const auto player = OwnPlayer::instance;
    switch (type) {
    case DonateTicket:
        return player->CheckCanPayDonateTicketPrice(amount);
    case DonateCoin:
        return player->CheckCanPayDonateCoinPrice(amount);
    case Ticket:
        return player->CheckCanPayTicketPrice(amount, false);
    case Coin:
        return player->CheckCanPayCoinPrice(amount, false);
    case None:
        break;
    }
    return true;
}

void CityPrice::Pay(const QString &sink, const QString &itemId) const
{
    const auto player = OwnPlayer::instance;
    if (type == DonateTicket)
        player->DecreaseDonateTicket(amount, sink);
    else if (type == DonateCoin)
        player->DecreaseDonateCoin(amount, sink);
    else if (type != None)
        GamePrice{ amount, type == Ticket }.Pay(sink, u"Souvenir"_s, itemId);
}

void CityPrice::GiveBack(const QString &source) const
{
    const auto player = OwnPlayer::instance;
    if (type == DonateTicket)
        player->IncreaseTicketDonate(amount, source);
    else if (type == DonateCoin)
        player->IncreaseCoinDonate(amount, source);
    else if (type == Ticket)
        player->IncreaseTicket(float(amount), source, true);
    else if (type == Coin)
        player->IncreaseCoin(amount, source, false, false, true, false);
}
