#include "TournamentBoosterManager.h"

#include "TournamentBoosterUIHelper.h"
#include "TournamentManager.h"
#include "TournamentUIHelper.h"
#include "core/records/PurchasePayloads.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Phrase.h"
#include "platform/Clock.h"
#include "player/OwnPlayer.h"
#include "player/SentPresents.h"
#include "player/TimeManager.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "server/api/Social.h"
#include "shop/GiftKind.h"
#include "shop/Goods.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int Soon = 600; // seconds before the booster ends

const QString Duration = u"tournamentBoosterDuration"_s, FinishSoon = u"tournamentBoosterFinishSoon"_s,
              Packs = u"tournament_booster"_s;

const StartStep start(StartAt::TournamentBoosters, [] {
    OwnPlayer::TournamentBooster = TournamentBoosterManager::GetBoosterMultiplier;
    TournamentBoosterManager::instance->Init();
});

bool Give(const QString &value, const GrantSource &)
{
    const auto [duration, multiplier] = TournamentBoosterManager::Read(value);
    TournamentBoosterManager::instance->BuyBooster(duration, multiplier);
    return true;
}

const GiftKind gift(GiftItem::tournament_booster, Give);

// Gives the booster as it was at the time of the purchase.
bool GiveBought(Bought &purchase)
{
    purchase.booked = u"Booster_"_s + purchase.id;
    const auto boosters = TournamentBoosterManager::instance;
    if (const auto *sold = purchase.As<TournamentBoosterPayloadData>())
        boosters->BuyBooster(sold->Duration, sold->Multiplier);
    else if (const TournamentBoosterInfo *info = boosters->GetPackageBySku(purchase.id))
        boosters->BuyBooster(info->duration, info->multiplier);
    else
        return false;
    return true;
}

const Goods goods(ItemType::TournamentBooster, "Tournament", GiveBought, { .shop = Packs });

TournamentBoosterInfo ReadOffer(const ShopStep &step)
{
    TournamentBoosterInfo info{ .price = step.price.toInt(),
                                .id = step.id,
                                .nameEn = step.name.section(u'_', 0, 0),
                                .nameFa = step.name.section(u'_', -1) };
    if (const QString booster = step.Reward(Packs); !booster.isEmpty())
        std::tie(info.duration, info.multiplier) = TournamentBoosterManager::Read(booster);
    return info;
}

}

std::pair<float, float> TournamentBoosterManager::Read(const QString &booster)
{
    const auto hours = StringExtensionsUtil::ToDouble(booster.section(u'_', 0, 0)),
               multiplier = StringExtensionsUtil::ToDouble(booster.section(u'_', 1));
    if (!hours || !multiplier)
        throw std::invalid_argument("the booster can't be read");
    return { float(*hours), float(*multiplier) };
}

void TournamentBoosterManager::Init()
{
    GetBoosterPacksData();
    GetBoosterPacksConfig();
    GetUsdPrices();
    On(ShopManager::instance, &ShopManager::PacksChanged, [this] { GetUsdPrices(); });
    if (!QString(waiting).isEmpty() && Social::HasAccount())
        StartTask(Activate(false));
}

// Boosters that can't be read aren't sold.
void TournamentBoosterManager::GetBoosterPacksData()
{
    tournamentBoosterInfos.clear();
    const Shop *shop = ShopManager::instance->FindShop(Packs);
    if (!shop)
        return qInfo("tournament_booster Key Not Found");
    for (const ShopStep &step : shop->steps)
        Guarded("GetBoosterPacksData", [&] { tournamentBoosterInfos.push_back(ReadOffer(step)); });
}

void TournamentBoosterManager::GetBoosterPacksConfig()
{
    const Challenge *config = Challenge::Find(OwnPlayer::instance->GameData, u"tournament_booster_config");
    if (!config)
        return qInfo("tournament_booster_config Key Not Found In GameData");
    for (const ChallengeStep &step : config->steps) {
        auto *info = EnumerableUtil::First(tournamentBoosterInfos, &TournamentBoosterInfo::id, step.name);
        const auto enable = ChallengeStepUtil::TryGetWinConditionItemIntValue(step, u"enable");
        if (info && enable)
            info->enable = *enable == 1;
    }
}

void TournamentBoosterManager::GetUsdPrices()
{
    if (!PayUtil::IsForeignStore())
        return;
    for (TournamentBoosterInfo &info : tournamentBoosterInfos) {
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(info.id))
            info.usdPrice = product->price;
    }
}

const TournamentBoosterInfo *TournamentBoosterManager::GetPackageBySku(const QString &sku) const
{
    return EnumerableUtil::First(tournamentBoosterInfos, &TournamentBoosterInfo::id, sku);
}

float TournamentBoosterManager::GetBoosterMultiplier()
{
    const bool isActive = instance && instance->response && instance->response->IsActive();
    return isActive ? instance->response->Multiplier : 0;
}

int TournamentBoosterManager::SecondsLeft() const
{
    return GetBoosterMultiplier() > 0 ? Clock::SecondsUntil(endsAt) : 0;
}

void TournamentBoosterManager::CheckTournamentBoosterState()
{
    StartTask(checking, Check());
}

Task TournamentBoosterManager::Check()
{
    if (!response) {
        const auto told =
            co_await Ask<TournamentBoosterResponse>(Social::DoTournamentBoosterAction, u"get"_s, 0.0f, 0.0f);
        if (!told && told.why.data != u"not_found"_s)
            co_return;
        if (told) {
            response = *told;
            CountDownBoosterDuration();
        }
    }
    ShowOnAvatar();
    if (GetBoosterMultiplier() == 0)
        Offer();
}

void TournamentBoosterManager::Offer()
{
    if (EnumerableUtil::First(tournamentBoosterInfos, &TournamentBoosterInfo::enable, true))
        tournamentBoosterUIHelper->InitBoostersPanel();
}

// Stored before the request, because it has already been paid for.
void TournamentBoosterManager::BuyBooster(float duration, float multiplier)
{
    waiting = (QString(waiting) + u" %1_%2"_s.arg(duration).arg(multiplier)).trimmed();
    if (!isActivating)
        StartTask(Activate(true));
}

Task TournamentBoosterManager::Activate(bool isNew)
{
    const std::optional<LoadingPage> page(isNew ? std::optional<LoadingPage>(std::in_place) : std::nullopt);
    isActivating = true;
    while (!QString(waiting).isEmpty()) {
        const auto [duration, multiplier] = Read(QString(waiting).section(u' ', 0, 0));
        const auto told = co_await Ask<TournamentBoosterResponse>(Social::DoTournamentBoosterAction, u"set"_s,
                                                                  duration, multiplier);
        if (!told) {
            qWarning().noquote() << "BuyBooster Err :" << told.why.data;
            if (isNew)
                Panels::instance->OpenErrorPanel(told.IsRefused() ? Phrase::WentWrong
                                                                  : SentPresents::Later());
        }
        if (!told && !told.IsRefused())
            break; // retried after the next start
        waiting = QString(waiting).section(u' ', 1);
        if (!told)
            continue;
        response = *told;
        CountDownBoosterDuration();
    }
    isActivating = false;
    tournamentBoosterUIHelper->CloseAndDisableBoosterPanel();
    co_await Run(Check());
    OwnPlayer::instance->SaveOnline();
}

// Called again for another booster, which may have extended the time.
void TournamentBoosterManager::CountDownBoosterDuration()
{
    TimeManager::instance->RemoveTimer(Duration, false, false);
    TimeManager::instance->RemoveTimer(FinishSoon, false, false);
    if (!response->IsActive())
        return;
    const int seconds = int(response->RemainingTime().count());
    endsAt = Clock::Deadline(seconds);
    TimeManager::instance->AddTimer(
        { .timerName = Duration, .timerDuration = seconds, .onComplete = [this] { Expire(); } });
    ScheduleBoosterFinishSoonPopup();
}

void TournamentBoosterManager::ScheduleBoosterFinishSoonPopup()
{
    const int seconds = SecondsLeft() - Soon;
    if (seconds <= 0)
        return;
    TimeManager::instance->AddTimer(
        { .timerName = FinishSoon, .timerDuration = seconds, .onComplete = [] {
             TournamentUIHelper::instance->Tell(
                 { u"Your booster will expire in ten minutes! Hurry, don't miss the tournament!"_s,
                   u"شتاب‌دهنده‌ات ده دقیقهٔ دیگر تمام می‌شود! بدو که از تورنومنت جا نمانی!"_s });
         } });
    NotificationsManager::instance->SetNotification(u"tournamentBooster"_s, seconds);
}

void TournamentBoosterManager::Expire()
{
    response->RemainingHours = 0;
    TournamentUIHelper::instance->Tell(
        { u"Your booster has expired. You can renew it."_s,
          u"وقت شتاب‌دهنده‌ات تمام شد. می‌توانی تمدیدش کنی."_s });
    if (TournamentManager::isTournamentRunning())
        Offer();
    ShowOnAvatar();
    OwnPlayer::instance->SaveOnline();
}

void TournamentBoosterManager::ShowOnAvatar()
{
    tournamentBoosterUIHelper->ShowMark();
}

#include "moc_TournamentBoosterManager.cpp"
