#include "PiggyBankManager.h"

#include "core/store/StoredDate.h"
#include "core/util/EnumerableUtil.h"
#include "guide/tutorial/TutorialHelper.h"
#include "look/Countdown.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/TimeManager.h"
#include "player/UserAudienceManager.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"
#include "shop/GiftUtil.h"
#include "shop/Goods.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 10;
constexpr qint64 Day = 24 * 60 * 60;

const QString Timer = u"PiggyBankTimer"_s;

const StartStep start(StartAt::PiggyBank, [] { PiggyBankManager::instance->Init(); });

bool GiveBought(Bought &purchase)
{
    const auto bank = PiggyBankManager::instance;
    const PiggyStepInfo *step = bank->FindStep(purchase.id);
    if (!step)
        return false;
    const int tickets = step->targetTicket;
    bank->BuyDone();
    GiftUtil::GrantAndShow({ { u"ticket"_s, QString::number(tickets) } },
                           { .resource = purchase.id, .itemType = u"Shop"_s, .itemId = u"PiggyBank"_s });
    ShopManager::SaveLastTicketGet(tickets);
    UserAudienceManager::SetUserGroup(GroupType::piggy_bank);
    return true;
}

const Goods goods(ItemType::PiggyBank, "Ticket", GiveBought, { .shop = u"piggy_bank"_s });

}

void PiggyBankManager::Init()
{
    DisablePiggyBank();
    LoadPiggyInfos();
    LoadPiggyPrice();
    On(ShopManager::instance, &ShopManager::PacksChanged, [this] {
        LoadPiggyPrice();
        ShowTickets(tickets);
    });
    On(TutorialHelper::Instance, &TutorialHelper::Introduces, [this] { CanShowPiggyBank = false; });
    On(PlayerPanels::instance, &PlayerPanels::TicketsCome, [this] { PlayPiggyBankIncreaseAnim(); });
    if (OwnPlayer::instance->Level >= FirstLevel && !stepInfos.empty())
        StartTask(CheckTime());
}

void PiggyBankManager::LoadPiggyInfos()
{
    stepInfos.clear();
    const Challenge *bank = Challenge::Find(OwnPlayer::instance->GameData, u"piggy_bank");
    if (!bank)
        return qWarning("piggyBank Key Not Found In GameData");
    descriptionEn = bank->description.section(u'_', 0, 0);
    descriptionFa = bank->description.section(u'_', -1);
    for (const ChallengeStep &step : bank->steps) {
        const auto number = [&](QStringView item) {
            return ChallengeStepUtil::TryGetWinConditionItemIntValue(step, item).value_or(0);
        };
        stepInfos.push_back({ .id = step.name,
                              .description = Words::Halves(step.description),
                              .targetTicket = number(u"target_ticket"),
                              .realPrice = number(u"real_price") });
    }
    std::erase_if(stepInfos, [](const PiggyStepInfo &step) { return step.targetTicket < 1; });
    std::ranges::sort(stepInfos, {}, &PiggyStepInfo::targetTicket);
}

void PiggyBankManager::LoadPiggyPrice()
{
    for (PiggyStepInfo &step : stepInfos) {
        if (const ShopStep *sold = ShopManager::instance->FindStep(step.id)) {
            step.price = sold->price.toInt();
            step.discountPercent = sold->discount.toInt();
        }
        if (!PayUtil::IsForeignStore())
            continue;
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(step.id))
            step.usdPrice = product->price;
    }
}

Task PiggyBankManager::CheckTime()
{
    const auto now = co_await Ask<QString>(TimeManager::AwaitServerTime);
    serverTime = now ? StoredDate::FromText(*now) : QDateTime();
    if (!serverTime.isValid() || !CanUsePiggyBank())
        co_return;
    const qint64 left = serverTime.secsTo(endTime);
    if (left > Day)
        NotificationsManager::instance->SetNotification(u"PiggyBank"_s, int(left - Day));
    endsAt = Clock::Deadline(left);
    TimeManager::instance->AddTimer(
        { .timerName = Timer, .timerDuration = int(left), .onComplete = [this] { DisablePiggyBank(); } });
    const int days = int(left / Day) + 1;
    daysLeft = days <= 3 ? days : 0;
    CurrentPiggyBankTicket = qMin(int(CurrentPiggyBankTicket), MaxPiggyBankTicket());
    ShowTickets(CurrentPiggyBankTicket);
    open = true;
}

// Available between the two dates from the login, until the player has bought it.
bool PiggyBankManager::CanUsePiggyBank()
{
    startTime = StoredDate::FromText(Preferences::Text(u"piggy_bank_start_date"_s));
    endTime = StoredDate::FromText(Preferences::Text(u"piggy_bank_end_date"_s));
    if (!startTime.isValid() || !endTime.isValid() || serverTime >= endTime || serverTime < startTime)
        return false;
    const QDateTime last = LastPiggyBankTime, bought = LastBuyPiggyBank;
    if (last.isValid() && last != startTime)
        CurrentPiggyBankTicket = 0; // a new bank has started
    if (bought.isValid() && bought >= startTime)
        return false;
    LastPiggyBankTime = startTime;
    return true;
}

void PiggyBankManager::DisablePiggyBank()
{
    open = false;
    if (piggyBankPanel->ActiveSelf())
        PlayerPanels::instance->OpenPanel(PlayerPanels::instance->mainMenu);
    TimeManager::instance->RemoveTimer(Timer, false, false);
}

int PiggyBankManager::MaxPiggyBankTicket() const
{
    return stepInfos.empty() ? 0 : stepInfos.back().targetTicket;
}

int PiggyBankManager::CalculatePiggyTicket(int mapReward, int piggyTicketPercent) const
{
    const int room = open ? MaxPiggyBankTicket() - CurrentPiggyBankTicket : 0;
    return room > 0 ? int(qMin(qint64(mapReward) * piggyTicketPercent / 100, qint64(room))) : 0;
}

int PiggyBankManager::AddTicketToBank(int mapReward, int piggyTicketPercent)
{
    const int more = CalculatePiggyTicket(mapReward, piggyTicketPercent);
    if (more <= 0)
        return 0;
    CurrentPiggyBankTicket += more;
    CanShowPiggyBank = true;
    return more;
}

void PiggyBankManager::PlayPiggyBankIncreaseAnim()
{
    const auto ui = PlayerPanels::instance;
    if (open && std::exchange(CanShowPiggyBank, false))
        ui->StartTask(ui->Obj3D(ui->ticket3D, targetPiggyTicket, 5, nullptr));
}

const PiggyStepInfo *PiggyBankManager::FindStep(const QString &id) const
{
    return EnumerableUtil::First(stepInfos, &PiggyStepInfo::id, id);
}

const PiggyStepInfo *PiggyBankManager::Reached(int count) const
{
    const PiggyStepInfo *reached = nullptr;
    for (const PiggyStepInfo &step : stepInfos) {
        if (step.targetTicket <= count)
            reached = &step;
    }
    return reached;
}

void PiggyBankManager::OpenPiggyBankPanel()
{
    PlayerPanels::instance->OpenPanel(piggyBankPanel);
    if (!piggyBankPanel->ActiveSelf())
        return;
    timeText->Start(Clock::SecondsUntil(endsAt));
    ShowTickets(tickets);
    StopTask(rising);
    if (tickets < CurrentPiggyBankTicket)
        StartTask(rising, RaiseTickets());
}

// Counts up to the current number of tickets.
Task PiggyBankManager::RaiseTickets()
{
    constexpr int Steps = 40;
    const int from = tickets, to = CurrentPiggyBankTicket;
    co_await Seconds(1);
    for (int step = 1; step <= Steps; ++step) {
        ShowTickets(from + (to - from) * step / Steps);
        co_await Seconds(0.05f);
    }
}

void PiggyBankManager::ShowTickets(int count)
{
    tickets = count;
    filled = stepInfos.empty() ? 0 : float(count) / float(MaxPiggyBankTicket());
    const PiggyStepInfo *reached = Reached(count);
    const auto next =
        std::ranges::find_if(stepInfos, [=](const auto &step) { return step.targetTicket > count; });
    missing = next == stepInfos.end() ? 0 : next->targetTicket - count;
    canBuy = reached && count == CurrentPiggyBankTicket; // only once the price matches
    for (size_t place = 0; place < marks.size(); ++place) {
        const auto &mark = marks.at(place);
        mark->SetActive(place < stepInfos.size());
        if (!mark->ActiveSelf())
            continue;
        const PiggyStepInfo &step = stepInfos.at(place);
        mark->tickets = step.targetTicket;
        mark->discount = step.discountPercent;
        mark->reached = step.targetTicket <= count;
        mark->current = &step == reached;
    }
    ShowReached(reached);
    if (!stepInfos.empty())
        ShowOffer(reached ? *reached : stepInfos.front());
}

void PiggyBankManager::ShowReached(const PiggyStepInfo *step)
{
    static const Words names[] = { { u"first"_s, u"اول"_s },
                                   { u"second"_s, u"دوم"_s },
                                   { u"last"_s, u"آخر"_s } };
    const size_t place = step ? size_t(step - stepInfos.data()) : std::size(names);
    const Words name = place < std::size(names) ? names[place] : Words();
    reachedEn = step ? u"You've reached the %1 step"_s.arg(name.en) : QString();
    reachedFa = step ? u"به پلهٔ %1 قلک رسیدی"_s.arg(name.fa) : QString();
}

void PiggyBankManager::ShowOffer(const PiggyStepInfo &step)
{
    const Words price = PayUtil::PriceWords(step.price, step.usdPrice);
    priceEn = price.en;
    priceFa = price.fa;
    offered = step.targetTicket;
    stepEn = step.description.en;
    stepFa = step.description.fa;
    discount = step.discountPercent;
    before = PayUtil::FullPriceText(step.realPrice, step.usdPrice, 1 + float(step.discountPercent) / 100);
}

void PiggyBankManager::OnClickBuyButton()
{
    const PiggyStepInfo *step = Reached(CurrentPiggyBankTicket);
    if (!open || !step)
        return;
    chosenBank = startTime;
    ShopManager::instance->BuyItem(
        step->id, ItemType::PiggyBank, 0, -1, {}, MarketType::None,
        VexaPurchaseItemInfo{ step->id, PayUtil::GetMarketType(), { { u"ticket"_s, step->targetTicket } } });
}

void PiggyBankManager::BuyDone()
{
    // A payment can arrive late, when the next bank has already started.
    const QDateTime paid = chosenBank;
    if (paid.isValid() && paid != StoredDate::FromText(Preferences::Text(u"piggy_bank_start_date"_s)))
        return;
    DisablePiggyBank();
    CurrentPiggyBankTicket = 0;
    tickets = 0;
    LastBuyPiggyBank = TimeManager::ServerTime(); // in case the game closes before the response
    StartTask(KeepPurchase());
}

Task PiggyBankManager::KeepPurchase()
{
    const auto now = co_await Ask<QString>(Social::GetServerTime);
    if (const QDateTime time = now ? StoredDate::FromText(*now) : QDateTime(); time.isValid())
        LastBuyPiggyBank = time;
    OwnPlayer::instance->SaveOnline();
}

#include "moc_PiggyBankManager.cpp"
