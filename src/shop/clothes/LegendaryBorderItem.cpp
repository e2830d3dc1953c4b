#include "LegendaryBorderItem.h"

#include "ClothesShop.h"
#include "core/util/EnumerableUtil.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/UIPrestige.h"
#include "shop/packs/TournamentBadgeHelper.h"

using namespace Qt::StringLiterals;

namespace {

const BorderInfo *FindBorder(int index)
{
    return EnumerableUtil::First(ShopManager::instance->borderInfos, &BorderInfo::index, index);
}
}

void LegendaryBorderItem::InitBorder(int index)
{
    borderIndex = index;
    picture = FindBorder(index) ? u"borders/legendary%1"_s.arg(index) : QString();
}

void LegendaryBorderItem::Init(int index)
{
    InitBorder(index);
    const BorderInfo *border = FindBorder(index);
    if (!border)
        return;
    bought = border->buyed;
    selected = border->selected;
    newItem = border->newItem;
    soldOut = border->itemCount < 1 && !border->buyed;
    itemCount = !border->buyed && border->itemCount <= border->minCap ? border->itemCount : 0;
    vipDays = border->vipBonuce;
    badgeDays = border->verificationTime;
    minLevel = OwnPlayer::instance->Level < border->minLevel ? border->minLevel : 0;
    const auto offer = [&](const auto &price, bool isTicket, BorderBuyType other) {
        price.SetActive(border->buyType != other && !soldOut);
        price.Do([&](UIPrestige &box) { box.Init(*border, isTicket); });
    };
    offer(inTickets, true, BorderBuyType::Coin);
    offer(inCoins, false, BorderBuyType::Ticket);
    ToggleTournamentPointUI(border->hasTournamentPoint);
}

void LegendaryBorderItem::ToggleTournamentPointUI(bool state)
{
    const BorderInfo *border = FindBorder(borderIndex);
    tournamentBadgeHelper.Do([&](TournamentBadgeHelper &badge) {
        badge.Init(TournamentBadgeType::LegendaryBorder, state && border ? border->tournamentPointAmount : 0);
    });
}

void LegendaryBorderItem::InitForProfile(int index, int clientLevel, bool isLocalPlayer)
{
    InitBorder(index);
    const auto &borders = ShopManager::instance->borderInfos;
    if (index == -1)
        picture = ExpManager::LevelAt(clientLevel).border;
    const BorderInfo *worn = EnumerableUtil::First(borders, &BorderInfo::selected, true);
    selected = isLocalPlayer && (worn ? worn->index == index : index == -1);
}

void LegendaryBorderItem::LookAt()
{
    ShopPanel::instance->LookAtBorder(borderIndex);
}

void LegendaryBorderItem::SelectItemWithTicket()
{
    ClothesShop::ChoiceBorder(borderIndex, true);
}

void LegendaryBorderItem::SelectItemWithCoin()
{
    ClothesShop::ChoiceBorder(borderIndex, false);
}

void LegendaryBorderItem::SelectBorderFromProfile()
{
    if (OnClick)
        OnClick(borderIndex);
}

#include "moc_LegendaryBorderItem.cpp"
