#include "PackCell.h"

#include "TournamentBadgeHelper.h"
#include "core/util/NumberExtensionsUtil.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"

using namespace Qt::StringLiterals;

namespace {

TournamentBadgeType BadgeOf(ItemType type)
{
    switch (type) {
    case ItemType::Coin:
        return TournamentBadgeType::ShopCoin;
    case ItemType::Ticket:
        return TournamentBadgeType::ShopTicket;
    case ItemType::DonateCoin:
        return TournamentBadgeType::ShopDonateCoin;
    case ItemType::DonateTicket:
        return TournamentBadgeType::ShopDonateTicket;
    default:
        return TournamentBadgeType::None;
    }
}

QString Number(int amount)
{
    return amount > 0 ? NumberExtensionsUtil::Grouped(amount) : QString();
}

}

void PackCell::Init(const PackInfo &pack)
{
    id = pack.id;
    kind = NameOf(pack.type);
    picture = pack.picture;
    nameEn = pack.name.en;
    nameFa = pack.name.fa;
    coins = Number(pack.coin);
    tickets = Number(pack.ticket);
    luckyCards = Number(pack.lucky);
    vipDays = Number(pack.vip);
    badgeDays = Number(pack.greenVerification);
    newAvatar = !pack.avatarRange.isEmpty() && ShopPanel::PickNewAvatar(pack.avatarRange) >= 0;
    newBackCard = pack.backCard && ShopPanel::PickNewBackCard() >= 0;
    amount = Number(pack.ticket ? pack.ticket : pack.coin ? pack.coin : pack.lucky);
    more = pack.realTicket > 0 ? int(qint64(pack.ticket) * 100 / pack.realTicket) - 100 : pack.discount;
    const Words price = PayUtil::PriceWords(pack.price, pack.usdPrice);
    priceEn = price.en;
    priceFa = price.fa;
    before = PayUtil::FullPriceText(pack.realPrice, pack.usdPrice);
    discount = pack.discount;
    tournamentBadgeHelper.Do(
        [&](TournamentBadgeHelper &badge) { badge.Init(BadgeOf(pack.type), pack.tournamentPoint); });
}

void PackCell::Shop()
{
    ShopPanel::instance->BuyPack(id);
}

#include "moc_PackCell.cpp"
