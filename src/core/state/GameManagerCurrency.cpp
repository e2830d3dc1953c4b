#include "GameManager.h"

#include "PlayerData.h"
#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/status/ExpManager.h"
#include "core/status/VipManager.h"
#include "look/Label.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

namespace {

// What differs between the player's four currencies.
struct Currency {
    Stored<int> GameManager::*balance;
    int (GameManager::*cap)() const;
    int (GameManager::*largestGrant)() const;
    QString lastGet, lastPay, resource;
    QString tooBigEn, tooBigFa, notEnoughEn, notEnoughFa;
};

const Currency Coins{ &GameManager::Coin,
                      &GameManager::MaxTotalCoin,
                      nullptr,
                      u"last_coin_get"_s,
                      u"last_coin_pay"_s,
                      u"coin_resource"_s,
                      {},
                      {},
                      u"You don't have enough coin!"_s,
                      u"!ﺪﯾﺭﺍﺪﻧ ﯽﻓﺎﮐ ﻪﮑﺳ ﺎﻤﺷ"_s };
const Currency Tickets{ &GameManager::Ticket,
                        &GameManager::MaxTotalTicket,
                        &GameManager::MaxTicket,
                        u"last_ticket_get"_s,
                        u"last_ticket_pay"_s,
                        u"ticket_resource"_s,
                        u"It's a big Ticket"_s,
                        u"ﺖﺳﺍ ﺩﺎﯾﺯ ﺖﯿﻠﺑ ﯽﺘﻓﺎﯾﺭﺩ ﺭﺍﺪﻘﻣ"_s,
                        u"You don't have enough ticket!"_s,
                        u"!ﺪﯾﺭﺍﺪﻧ ﯽﻓﺎﮐ ﻂﯿﻠﺑ ﺎﻤﺷ"_s };
const Currency DonateTickets{ &GameManager::TicketDonate,
                              &GameManager::MaxTotalDonateTicket,
                              &GameManager::MaxDonateTicket,
                              u"last_donate_ticket_get"_s,
                              u"last_donate_ticket_get"_s,
                              u"donate_ticket_resource"_s,
                              u"It's a big Donate's Ticket"_s,
                              u"ﺖﺳﺍ ﺩﺎﯾﺯ ﯽﻣﺎﺣ ﺖﯿﻠﺑ ﯽﺘﻓﺎﯾﺭﺩ ﺭﺍﺪﻘﻣ"_s,
                              u"You don't have enough donate ticket!"_s,
                              u"!ﺪﯾﺭﺍﺪﻧ ﯽﻓﺎﮐ ﯽﻣﺎﺣ ﻂﯿﻠﺑ ﺎﻤﺷ"_s };
const Currency DonateCoins{ &GameManager::CoinDonate,
                            &GameManager::MaxTotalDonateCoin,
                            &GameManager::MaxDonateCoin,
                            u"last_donate_coin_get"_s,
                            u"last_donate_coin_get"_s,
                            u"donate_coin_resource"_s,
                            u"It's a big Donate's Coin"_s,
                            u"ﺖﺳﺍ ﺩﺎﯾﺯ ﯽﻣﺎﺣ ﻪﮑﺳ ﯽﺘﻓﺎﯾﺭﺩ ﺭﺍﺪﻘﻣ"_s,
                            u"You don't have enough donate coin!"_s,
                            u"!ﺪﯾﺭﺍﺪﻧ ﯽﻓﺎﮐ ﯽﻣﺎﺣ ﻪﮑﺳ ﺎﻤﺷ"_s };

void Note(const Currency &currency, const QString &key, int value, const QString &resource)
{
    PlayerData::Save(key, value);
    PlayerData::Save(currency.resource, resource);
}

bool IsTooBig(GameManager &manager, const Currency &currency, int value)
{
    if (!currency.largestGrant || value <= (manager.*currency.largestGrant)())
        return false;
    UIManager::instance->OpenErrorPanel(currency.tooBigEn, currency.tooBigFa);
    return true;
}

// Up to the cap; what is more is lost.
void Add(GameManager &manager, const Currency &currency, int value)
{
    const qint64 sum = qint64(manager.*currency.balance) + value;
    manager.*currency.balance = int(std::min<qint64>(sum, (manager.*currency.cap)()));
    UIManager::instance->CkeckMaxResources();
}

void Spend(GameManager &manager, const Currency &currency, int value, const QString &sink)
{
    manager.*currency.balance = std::max(0, manager.*currency.balance - value);
    UIManager::instance->CkeckMaxResources();
    Note(currency, currency.lastPay, value, sink);
}

bool CanPay(const Currency &currency, bool enough)
{
    if (!enough)
        UIManager::instance->OpenErrorPanel(currency.notEnoughEn, currency.notEnoughFa);
    return enough;
}

}

void GameManager::IncreaseCoin(int value, const QString &resource, bool checkVIP, bool justVIP,
                               bool applyCoin, bool canApply, Action onDone)
{
    const int before = Coin;
    if (applyCoin) {
        coinTemp = before;
        const int bonus = checkVIP ? VipManager::GetVipCoin(value) : 0;
        Add(*this, Coins, bonus + (justVIP ? 0 : value));
    }
    Note(Coins, Coins.lastGet, value, resource);
    if (canApply && applyCoin)
        return;
    const auto ui = UIManager::instance;
    if (Coin != before || !applyCoin)
        ui->StartTask(ui->SetCoin(value, onDone));
    else if (onDone)
        onDone();
    MapActivate();
}

void GameManager::IncreaseTicket(float value, const QString &resource, bool applyTicket, Action onDone)
{
    if (applyTicket) {
        if (IsTooBig(*this, Tickets, int(value)))
            return;
        ticketTemp = Ticket;
        Add(*this, Tickets, int(value));
        Note(Tickets, Tickets.lastGet, int(value), resource);
    }
    MapActivate();
    const auto ui = UIManager::instance;
    ui->StartTask(ui->SetTicket(int(value), onDone));
}

void GameManager::IncreaseTicketSilence(float value, const QString &resource)
{
    if (IsTooBig(*this, Tickets, int(value)))
        return;
    ticketTemp = Ticket;
    Add(*this, Tickets, int(value));
    Note(Tickets, Tickets.lastGet, int(value), resource);
}

void GameManager::IncreaseTicketDonate(int value, const QString &source)
{
    if (IsTooBig(*this, DonateTickets, value))
        return;
    Add(*this, DonateTickets, value);
    UIManager::instance->SetTicketDonate();
    Note(DonateTickets, DonateTickets.lastGet, value, source);
}

void GameManager::IncreaseCoinDonate(int value, const QString &source)
{
    if (IsTooBig(*this, DonateCoins, value))
        return;
    Add(*this, DonateCoins, value);
    UIManager::instance->SetCoinDonate();
    Note(DonateCoins, DonateCoins.lastGet, value, source);
}

void GameManager::DecreaseCoin(int value, const QString &sink)
{
    Spend(*this, Coins, value, sink);
    UIManager::instance->SetCoin();
    MapActivate();
}

void GameManager::DecreaseTicket(int value, const QString &sink)
{
    Spend(*this, Tickets, value, sink);
    UIManager::instance->SetTicket();
    MapActivate();
}

void GameManager::DecreaseDonateTicket(int value, const QString &sink)
{
    Spend(*this, DonateTickets, value, sink);
    UIManager::instance->SetTicketDonate();
}

void GameManager::DecreaseDonateCoin(int value, const QString &sink)
{
    Spend(*this, DonateCoins, value, sink);
    UIManager::instance->SetCoinDonate();
}

void GameManager::IncreaseLucky(int value)
{
    Lucky += value;
    UIManager::instance->SetLucky();
}

void GameManager::DecreaseLucky()
{
    Lucky = std::max(0, Lucky - 1);
    UIManager::instance->SetLucky();
}

void GameManager::IncreaseCup(int value)
{
    if (Level >= AppData::Int("lb_level", 5))
        ScoreOnline += value + VipManager::GetVipCup(value);
}

void GameManager::IncreaseExp(int value, Action onDone)
{
    UNBUILT("ChallengeManager::CheckChallengeWinConditions");
    ExpManager::instance->IncreaseExp(value + VipManager::GetVipXp(value), std::move(onDone));
}

bool GameManager::CheckCanPayCoinPrice(int price, bool openStore)
{
    const bool can = CanPay(Coins, price <= 0 || Coin >= price);
    if (!can && openStore)
        UIManager::instance->OpenPopup(UIManager::instance->notEnoughMoney);
    return can;
}

bool GameManager::CheckCanPayTicketPrice(int price, bool openStore)
{
    const int blocked = TicketBlock;
    const bool can = CanPay(Tickets, price <= 0 || (blocked >= 0 && Ticket - blocked >= price));
    if (!can && openStore)
        UIManager::instance->OpenPopup(UIManager::instance->notEnoughTickets);
    return can;
}

bool GameManager::CheckCanPayDonateTicketPrice(int price)
{
    return CanPay(DonateTickets, price <= 0 || TicketDonate >= price);
}

bool GameManager::CheckCanPayDonateCoinPrice(int price)
{
    return CanPay(DonateCoins, price <= 0 || CoinDonate >= price);
}

void GameManager::GetUiCup(const QString &mode, const QString &tableName, int ticketReward, int onlineXp,
                           bool isDraw, bool isTicketFee, bool applyCoin, bool canApplyCoin, Action onDone)
{
    StartTask(
        GiveRewards({ mode, tableName, ticketReward, onlineXp, isDraw, isTicketFee, applyCoin, canApplyCoin },
                    std::move(onDone)));
}

Task GameManager::GiveRewards(GameRewards given, Action onDone)
{
    const auto ui = UIManager::instance;
    ui->cupRewardTextPanel->SetText(u"+%1"_s.arg(tableCup + VipManager::GetVipCup(tableCup)));
    ui->cupRewardPanel->SetActive(true);
    ui->cupRewardPanel->PlayFromStart();
    co_await Until([ui] { return !ui->cupRewardPanel->IsPlaying(); });
    ui->cupRewardPanel->SetActive(false);

    const bool offline = given.mode == u"offline"_s;
    const int exp = offline ? tableExp : given.onlineXp;
    const Action next = [this, exp, onDone] { IncreaseExp(exp, onDone); };
    if (offline)
        IncreaseCoin(tableReward ? tableReward : tableFee, given.tableName, true, tableReward == 0,
                     given.applyCoin, given.canApplyCoin, next);
    else if (!given.isDraw || given.isTicketFee)
        IncreaseTicket(float(given.ticketReward), given.tableName, false, next);
    else
        IncreaseCoin(given.ticketReward, given.tableName, true, false, given.applyCoin, given.canApplyCoin,
                     next);
}
