#include "OwnPlayer.h"

#include "ExpManager.h"
#include "GameAnalyticsUtil.h"
#include "VipStatus.h"
#include "core/store/PlayerData.h"
#include "look/Label.h"
#include "look/Phrase.h"
#include "platform/ui/Clips.h"
#include "player/PlayerPanels.h"

using namespace Qt::StringLiterals;

namespace {

int WithVip(int exp)
{
    return int(std::min<qint64>(qint64(exp) + VipStatus::GetVipXp(exp), INT_MAX));
}

// The differences between the player's four currencies.
struct Currency {
    Stored<int> OwnPlayer::*balance;
    const AppSetting<int> *cap;
    const AppSetting<int> *largestGrant; // null if unlimited
    QString lastGet, lastPay, resource;
    Words tooBig, notEnough;
};

const Currency Coins{ &OwnPlayer::Coin,   &OwnPlayer::MaxTotalCoin, nullptr, u"last_coin_get"_s,
                      u"last_coin_pay"_s, u"coin_resource"_s,       {},      Phrase::NotEnoughCoins };
const Currency Tickets{ &OwnPlayer::Ticket,
                        &OwnPlayer::MaxTotalTicket,
                        &OwnPlayer::MaxTicket,
                        u"last_ticket_get"_s,
                        u"last_ticket_pay"_s,
                        u"ticket_resource"_s,
                        { u"That's too many tickets"_s, u"این تعداد بلیت زیاد است"_s },
                        Phrase::NotEnoughTickets };
// Both amounts of a donation currency are saved as the last gain.
const Currency DonateTickets{ &OwnPlayer::TicketDonate,
                              &OwnPlayer::MaxTotalDonateTicket,
                              &OwnPlayer::MaxDonateTicket,
                              u"last_donate_ticket_get"_s,
                              u"last_donate_ticket_get"_s,
                              u"donate_ticket_resource"_s,
                              { u"That's too many donation tickets"_s, u"این تعداد بلیت حامی زیاد است"_s },
                              Phrase::NotEnoughDonationTickets };
const Currency DonateCoins{ &OwnPlayer::CoinDonate,
                            &OwnPlayer::MaxTotalDonateCoin,
                            &OwnPlayer::MaxDonateCoin,
                            u"last_donate_coin_get"_s,
                            u"last_donate_coin_get"_s,
                            u"donate_coin_resource"_s,
                            { u"That's too many donation coins"_s, u"این تعداد سکهٔ حامی زیاد است"_s },
                            Phrase::NotEnoughDonationCoins };

void KeepLast(const Currency &currency, const QString &key, auto value, const QString &resource)
{
    PlayerData::Save(key, value);
    PlayerData::Save(currency.resource, resource);
}

bool IsTooBig(const Currency &currency, double value)
{
    if (value <= (*currency.largestGrant)())
        return false;
    PlayerPanels::instance->OpenErrorPanel(currency.tooBig);
    return true;
}

// Anything above the cap is lost.
void Add(OwnPlayer &manager, const Currency &currency, qint64 value)
{
    const qint64 sum = int(manager.*currency.balance) + value;
    manager.*currency.balance = int(std::clamp<qint64>(sum, 0, std::max(0, (*currency.cap)())));
    PlayerPanels::instance->CkeckMaxResources();
}

void Spend(OwnPlayer &manager, const Currency &currency, int value, const QString &sink)
{
    const qint64 rest = qint64(manager.*currency.balance) - value;
    manager.*currency.balance = int(std::clamp<qint64>(rest, 0, INT_MAX));
    PlayerPanels::instance->CkeckMaxResources();
    KeepLast(currency, currency.lastPay, value, sink);
}

bool CanPay(const Currency &currency, bool enough)
{
    if (!enough)
        PlayerPanels::instance->OpenErrorPanel(currency.notEnough);
    return enough;
}

}

void OwnPlayer::IncreaseCoin(int value, const QString &resource, bool checkVIP, bool justVIP, bool applyCoin,
                             bool canApply, Action onDone)
{
    const int before = Coin, bonus = checkVIP ? VipStatus::GetVipCoin(value) : 0;
    const qint64 gain = qint64(bonus) + (justVIP ? 0 : value);
    if (applyCoin) {
        coinTemp = before;
        if (bonus > 0)
            GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Coin,
                                                float(bonus), u"VIP"_s,
                                                VipStatus::VIP() ? u"VIP"_s : u"VIPm"_s);
        Add(*this, Coins, gain);
    }
    KeepLast(Coins, Coins.lastGet, value, resource);
    if (canApply && applyCoin)
        return;
    const auto ui = PlayerPanels::instance;
    if (applyCoin ? Coin != before : gain > 0)
        ui->StartTask(ui->SetCoin(value, onDone));
    else if (onDone)
        onDone();
    MapActivate();
}

void OwnPlayer::IncreaseTicket(float value, const QString &resource, bool applyTicket, Action onDone)
{
    if (applyTicket) {
        if (IsTooBig(Tickets, value))
            return;
        ticketTemp = Ticket;
        Add(*this, Tickets, int(value));
        KeepLast(Tickets, Tickets.lastGet, double(value), resource);
    } else {
        ticketTemp = std::max(ticketTemp, Ticket - int(value)); // the last value shown may be outdated
    }
    MapActivate();
    const auto ui = PlayerPanels::instance;
    ui->StartTask(ui->SetTicket(int(value), onDone));
}

void OwnPlayer::IncreaseTicketSilence(float value, const QString &resource)
{
    if (IsTooBig(Tickets, value))
        return;
    ticketTemp = Ticket;
    Add(*this, Tickets, int(value));
    KeepLast(Tickets, Tickets.lastGet, double(value), resource);
}

void OwnPlayer::IncreaseTicketDonate(int value, const QString &source)
{
    if (IsTooBig(DonateTickets, value))
        return;
    Add(*this, DonateTickets, value);
    PlayerPanels::instance->SetTicketDonate();
    KeepLast(DonateTickets, DonateTickets.lastGet, value, source);
}

void OwnPlayer::IncreaseCoinDonate(int value, const QString &source)
{
    if (IsTooBig(DonateCoins, value))
        return;
    Add(*this, DonateCoins, value);
    PlayerPanels::instance->SetCoinDonate();
    KeepLast(DonateCoins, DonateCoins.lastGet, value, source);
}

void OwnPlayer::DecreaseCoin(int value, const QString &sink)
{
    Spend(*this, Coins, value, sink);
    PlayerPanels::instance->SetCoin();
    MapActivate();
}

void OwnPlayer::DecreaseTicket(int value, const QString &sink)
{
    Spend(*this, Tickets, value, sink);
    PlayerPanels::instance->SetTicket();
    MapActivate();
}

void OwnPlayer::DecreaseDonateTicket(int value, const QString &sink)
{
    Spend(*this, DonateTickets, value, sink);
    PlayerPanels::instance->SetTicketDonate();
}

void OwnPlayer::DecreaseDonateCoin(int value, const QString &sink)
{
    Spend(*this, DonateCoins, value, sink);
    PlayerPanels::instance->SetCoinDonate();
}

void OwnPlayer::IncreaseLucky(int value)
{
    Lucky = int(std::clamp<qint64>(qint64(Lucky) + value, 0, INT_MAX));
}

void OwnPlayer::DecreaseLucky()
{
    Lucky = std::max(0, Lucky - 1);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink, GameAnalyticsCurrencyType::Lucky, 1,
                                        u"Ingame"_s, u"Lucky"_s);
}

void OwnPlayer::IncreaseCup(int value)
{
    if (Level < LeaderboardLevel())
        return;
    const qint64 sum = qint64(ScoreOnline) + value + VipStatus::GetVipCup(value);
    ScoreOnline = int(std::min<qint64>(sum, INT_MAX));
}

void OwnPlayer::IncreaseExp(int value, Action onDone)
{
    emit Achieved(u"exp"_s, WithVip(value));
    ExpManager::instance->IncreaseExp(WithVip(value), std::move(onDone));
}

void OwnPlayer::OweExp(int value)
{
    emit Achieved(u"exp"_s, WithVip(value));
    ExpManager::instance->Owe(WithVip(value));
}

bool OwnPlayer::CheckCanPayCoinPrice(int price, bool openStore)
{
    const bool can = CanPay(Coins, price <= 0 || Coin >= price);
    if (!can && openStore)
        PlayerPanels::instance->OpenPopup(PlayerPanels::instance->notEnoughMoney);
    return can;
}

bool OwnPlayer::CheckCanPayTicketPrice(int price, bool openStore)
{
    const int blocked = TicketBlock;
    const bool can = CanPay(Tickets, price <= 0 || (blocked >= 0 && Ticket - blocked >= price));
    if (!can && openStore)
        PlayerPanels::instance->OpenPopup(PlayerPanels::instance->notEnoughTickets);
    return can;
}

bool OwnPlayer::CheckCanPayDonateTicketPrice(int price)
{
    return CanPay(DonateTickets, price <= 0 || TicketDonate >= price);
}

bool OwnPlayer::CheckCanPayDonateCoinPrice(int price)
{
    return CanPay(DonateCoins, price <= 0 || CoinDonate >= price);
}

void OwnPlayer::GetUiCup(const QString &mode, const QString &tableName, int ticketReward, int onlineXp,
                         bool isDraw, bool isTicketFee, bool applyCoin, bool canApplyCoin, Action onDone)
{
    StartTask(
        GiveRewards({ mode, tableName, ticketReward, onlineXp, isDraw, isTicketFee, applyCoin, canApplyCoin },
                    std::move(onDone)));
}

namespace {

// Shows won or lost cups until the animation ends.
Task ShowCups(Optional<Clips> panel, Optional<Label> label, QString text)
{
    label.Do([&](Label &shown) { shown.SetText(text); });
    panel.Do([](Clips &clips) {
        clips.SetActive(true);
        clips.PlayFromStart();
    });
    co_await Until([panel] { return !panel || !panel->IsPlaying(); });
    panel.SetActive(false);
}

}

// The next game may start while the cups are shown, so everything is read from this table before.
Task OwnPlayer::GiveRewards(GameRewards given, Action onDone)
{
    const bool offline = given.mode == u"offline"_s, isVipOnly = tableReward == 0;
    const int coins = isVipOnly ? tableFee : tableReward;
    const auto ui = PlayerPanels::instance;
    co_await Run(ShowCups(ui->cupRewardPanel.OrNull(), ui->cupRewardTextPanel.OrNull(),
                          u"+%1"_s.arg(tableCup + VipStatus::GetVipCup(tableCup))));

    const Action next = [=, this] {
        if (offline)
            ExpManager::instance->GiveOwed(onDone);
        else
            IncreaseExp(given.onlineXp, onDone);
    };
    if (offline)
        IncreaseCoin(coins, given.tableName, true, isVipOnly, given.applyCoin, given.canApplyCoin, next);
    else if (!given.isDraw || given.isTicketFee)
        IncreaseTicket(float(given.ticketReward), given.tableName, false, next);
    else
        IncreaseCoin(given.ticketReward, given.tableName, true, false, given.applyCoin, given.canApplyCoin,
                     next);
}

void OwnPlayer::GetClanExp(bool win, int onlineXp)
{
    if (DoublesClanCups())
        tableCup *= 2;
    StartTask(GiveClanRewards(win, onlineXp));
}

Task OwnPlayer::GiveClanRewards(bool win, int onlineXp)
{
    const auto ui = PlayerPanels::instance;
    co_await Run(ShowCups(ui->clanCupRewardPanel, ui->clanCupRewardTextPanel,
                          (win ? u"+%1"_s : u"-%1"_s).arg(tableCup)));
    IncreaseExp(onlineXp);
}
