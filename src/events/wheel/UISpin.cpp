#include "UISpin.h"

#include "ads/AdsManager.h"
#include "ads/VideoAddHelper.h"
#include "core/config/AppData.h"
#include "core/util/AppMetricaManager.h"
#include "look/Phrase.h"
#include "platform/GameTime.h"
#include "platform/Random.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/GiftKind.h"
#include "shop/Goods.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

#include <QEasingCurve>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t Fields = 8;
constexpr int GoldenFromLevel = 6;
constexpr float TurnSeconds = 4.5f;

const QString Golden = u"gold_spin"_s; // the product's id

const StartStep start(StartAt::Spin, [] {
    const auto wheel = UISpin::instance;
    wheel->On(ShopManager::instance, &ShopManager::PacksChanged, [wheel] { wheel->SetGoldenSpinUIPrices(); });
});

const GiftKind gift(GiftItem::gold_spin, GiftKind::Number(0, [](int, const GrantSource &) {
                        UISpin::instance->DoSpinGold();
                        return true;
                    }));
const Goods goods(ItemType::GoldenSpin, "Spin", Goods::GiveAsListed, { .product = Golden });

// Two stores don't allow tickets as a prize. Items that the player already owns are left out, too.
bool MayLieOnWheel(const SpinGifInfo &gift, bool hasSpin)
{
    const Publisher publisher = VexaServices::Setting().publisher;
    const bool noTickets = publisher == Publisher::cafebazaar || publisher == Publisher::myket;
    return gift.Reward() != GiftRewardType::none && (gift.giftType != GiftType::Spin || hasSpin) &&
           (gift.giftType != GiftType::Ticket || !noTickets) &&
           !GiftUtil::IsOwned(gift.Reward(), gift.giftAmount);
}

}

void UISpin::OpenSpin()
{
    PlayerPanels::instance->OpenPanel(panel);
    if (!panel->ActiveSelf() || isTurning)
        return;
    hasTurned = isOnHisWay = false;
    SetUp();
}

// Golden spins are used first.
void UISpin::SetUp()
{
    const auto manager = SpinManager::instance;
    const bool golden = manager->GoldenSpins > 0;
    isOffer = false;
    ShowWheel(golden, !golden && manager->HasFreeSpin());
    canTurn = Now().isReady && (golden || manager->HasFreeSpin() || manager->WatchedSpins > 0);
    SetGoldenSpinUIPrices();
    canBuy = !golden && ShopManager::GetPrice(Golden) > 0 && AppData::Flag("golden_spin") &&
             OwnPlayer::instance->Level >= GoldenFromLevel;
    canWatch = mayWatch && !golden && Now().isReady && !canTurn && AdsManager::Instance->available;
}

void UISpin::ShowWheel(bool golden, bool hasSpin)
{
    const auto manager = SpinManager::instance;
    isGolden = golden;
    turn = 0;
    if (!Now().isReady || GiftUtil::IsOwned(Winner().Reward(), Winner().giftAmount)) // bought meanwhile
        SpinInit(golden ? manager->goldenGiftInfo : manager->giftInfo, hasSpin);
    for (size_t field = 0; field < Now().gifts.size(); ++field)
        ShowField(field);
}

void UISpin::SetGoldenSpinUIPrices()
{
    const int price = ShopManager::GetPrice(Golden);
    const VexaProductData *product =
        PayUtil::IsForeignStore() ? VexaPay::GetProductDataWithId(Golden) : nullptr;
    const Words words = PayUtil::PriceWords(price, product ? product->price : 0);
    priceEn = words.en;
    priceFa = words.fa;
}

// A gift is only repeated if there are fewer gifts than fields.
std::vector<SpinGifInfo> UISpin::DrawFields(const std::vector<SpinGifInfo> &table, bool hasSpin)
{
    std::vector<SpinGifInfo> allowed, pool, drawn;
    std::ranges::copy_if(table, std::back_inserter(allowed),
                         [=](const SpinGifInfo &gift) { return MayLieOnWheel(gift, hasSpin); });
    while (!allowed.empty() && drawn.size() < Fields) {
        if (pool.empty())
            pool = allowed;
        const auto next = pool.begin() + Random::Int(0, int(pool.size()));
        drawn.push_back(*next);
        pool.erase(next);
    }
    return drawn;
}

size_t UISpin::DrawWinner(const std::vector<SpinGifInfo> &gifts)
{
    size_t field = 0;
    while (gifts.at(field).chance < Random::Int(0, 101))
        field = (field + 1) % gifts.size();
    return field;
}

void UISpin::SpinInit(const std::vector<SpinGifInfo> &table, bool hasSpin)
{
    Drawn &now = Now();
    now.gifts = DrawFields(table, hasSpin);
    now.isReady = !now.gifts.empty();
    if (!now.isReady)
        return;
    now.winner = DrawWinner(now.gifts);
    if (const QString begun = KeptGift(); !begun.isEmpty())
        Guarded("The wheel's gift", [&] { now.gifts.at(now.winner) = FromJson<SpinGifInfo>(begun); });
}

Stored<QString> &UISpin::KeptGift() const
{
    return isGolden ? SpinManager::instance->GoldenGift : SpinManager::instance->NormalGift;
}

void UISpin::ShowField(size_t field)
{
    const SpinGifInfo &gift = Now().gifts.at(field);
    const auto &tile = fields.at(field);
    if (!tile->Show({ gift.Reward(), QString::number(gift.giftAmount) }))
        return;
    if (gift.giftType == GiftType::MediumGold)
        tile->picture->SetSource(u"treasures/coins2"_s);
    else if (gift.giftType == GiftType::LargeGold)
        tile->picture->SetSource(u"treasures/coins3"_s);
}

void UISpin::Spin()
{
    if (isTurning || !canTurn)
        return;
    if (!VexaServices::IsConnected())
        return PlayerPanels::instance->OpenErrorPanel(Phrase::NoInternet);
    StartTask(Turn());
}

Task UISpin::Turn()
{
    isTurning = true;
    canTurn = false;
    canWatch = false;
    Now().isReady = false;
    hasTurned = !isGolden;
    KeptGift() = ToJson(Winner());
    AudioManager::instance->PlayBackAudioEffect(AudioManager::spin);
    const float end = 4 * 360 - 45 * float(Now().winner);
    const QEasingCurve curve(QEasingCurve::OutQuart);
    const double begin = GameTime::Now();
    while (GameTime::Now() < begin + TurnSeconds) {
        turn = end * float(curve.valueForProgress((GameTime::Now() - begin) / TurnSeconds));
        co_await NextFrame();
    }
    turn = end;
    co_await Seconds(0.7f);
    isTurning = false;
    GiveGift(Winner());
}

void UISpin::GiveGift(const SpinGifInfo &won)
{
    const auto manager = SpinManager::instance;
    const bool wasGolden = isGolden, wasWatched = !wasGolden && !manager->HasFreeSpin();
    KeptGift() = QString();
    if (wasGolden)
        manager->GoldenSpins -= 1;
    if (wasWatched)
        manager->WatchedSpins -= 1;
    if (!wasGolden && !wasWatched) {
        manager->SetLastSpinTime();
        mayWatch = true;
    }
    manager->ShowWay();
    AppMetricaManager::ReportEvent(wasGolden ? u"GoldenSpin"_s : u"NormalSpin"_s);
    SaveGift(won, wasGolden, [=, this] {
        if (panel->ActiveSelf() && !isTurning)
            SetUp();
        if (wasGolden || !mayWatch)
            return;
        VideoAddHelper::Instance->ShowPopupAds(won.giftType, false,
                                               [this, won] { SaveGift(won, false, nullptr); });
    });
}

// Uploads the save at once, because the player may continue on another device.
void UISpin::SaveGift(const SpinGifInfo &won, bool isGolden, std::function<void()> onSeen)
{
    const QString amount = QString::number(won.giftAmount);
    const GiftRewardType reward = won.Reward();
    const bool isCounted = reward != GiftRewardType::coin && reward != GiftRewardType::ticket;
    GiftUtil::GrantAndShow(
        { { NameOf(reward), amount } },
        { .resource = u"Spin"_s,
          .itemType = u"Spin"_s,
          .itemId = isGolden ? u"GoldSpin"_s : u"NormalSpin"_s,
          .record = isCounted ? u"Spin_%1_%2"_s.arg(NameOf(won.giftType), amount) : QString(),
          .supporter = u"Spin"_s,
          .serverSideCheck = true },
        GiftUtil::Congratulations(), std::move(onSeen));
    OwnPlayer::instance->SaveOnline();
}

void UISpin::WatchAndSpin()
{
    if (!canWatch || isTurning)
        return;
    canWatch = mayWatch = false;
    AdsManager::RequestVideoAd(
        { u"spin"_s },
        [this] {
            SpinManager::instance->WatchedSpins += 1;
            SpinManager::instance->ShowWay();
            StartTask(TurnWatched());
        },
        VideoAddHelper::TellNoVideo);
}

Task UISpin::TurnWatched()
{
    co_await Seconds(0.5f);
    if (!panel->ActiveSelf() || isTurning)
        co_return; // the spin stays available
    SetUp();
    Spin();
}

void UISpin::BuyGoldenSpin()
{
    ShopManager::instance->BuyItem(Golden, ItemType::GoldenSpin);
}

// Shows the golden wheel's gifts before the player pays.
void UISpin::LookAtGolden()
{
    if (isTurning || !canBuy || isOffer || SpinManager::instance->goldenGiftInfo.empty())
        return;
    hasTurned = false;
    isOffer = true;
    canTurn = false;
    canWatch = false;
    ShowWheel(true, false);
    AudioManager::instance->PlayBackAudioEffect(AudioManager::goldenSpin);
}

// After a spin, the player sees the golden wheel once before he returns to the main menu.
void UISpin::Leave()
{
    if (isTurning)
        return;
    if (isOffer && !isOnHisWay)
        return SetUp(); // back to the silver wheel
    isOnHisWay = hasTurned;
    if (isOnHisWay)
        LookAtGolden();
    if (!isOnHisWay || !isOffer)
        PlayerPanels::instance->OpenPanel(PlayerPanels::instance->mainMenu);
}

void UISpin::DoSpinGold()
{
    SpinManager::instance->GoldenSpins += 1;
    SpinManager::instance->ShowWay();
    StartTask(TurnGold());
}

Task UISpin::TurnGold()
{
    co_await Until([this] { return !isTurning && !PlayerPanels::instance->table->ActiveSelf(); });
    OpenSpin();
    AudioManager::instance->PlayBackAudioEffect(AudioManager::goldenSpin);
    co_await Seconds(1.5f);
    Spin();
}

#include "moc_UISpin.cpp"
