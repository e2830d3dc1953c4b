#include "SpinManager.h"

#include "core/config/Challenge.h"
#include "core/store/StoredDate.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "server/api/Social.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/GiftKind.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 2;
constexpr qint64 Day = 24 * 60 * 60;

const QString Free = u"spin"_s; // "1" if the login has granted one
const QString Next = u"NextSpin"_s;

const StartStep start(StartAt::Spin, [] { SpinManager::instance->CheckSpin(); });

const GiftKind gift(GiftItem::NormalSpin, GiftKind::Number(0, [](int, const GrantSource &) {
                        SpinManager::instance->GiveFreeSpin();
                        return true;
                    }));

}

GiftRewardType SpinGifInfo::Reward() const
{
    using enum GiftRewardType;
    switch (giftType) {
    case GiftType::SmallGold:
    case GiftType::MediumGold:
    case GiftType::LargeGold:
        return coin;
    case GiftType::Avatar:
        return avatar;
    case GiftType::Lucky:
        return lucky;
    case GiftType::BackCard:
        return back_card;
    case GiftType::Spin:
        return NormalSpin;
    case GiftType::Xp:
        return xp;
    case GiftType::Ticket:
        return ticket;
    case GiftType::VipPlus:
        return vip;
    case GiftType::DonateTicket:
        return ticket_donate;
    case GiftType::StickerPack:
        return sticker_pack;
    case GiftType::FrontCard:
        return front_card;
    case GiftType::DonateCoin:
        return coin_donate;
    default:
        return none;
    }
}

void SpinManager::CheckSpin()
{
    giftInfo = LoadSpinData(u"spin_normal");
    goldenGiftInfo = LoadSpinData(u"spin_gold");
    isFree = OwnPlayer::instance->Level >= FirstLevel && Preferences::Text(Free) == u"1"_s && !IsUsedUp();
    ShowWay();
    if (isUntold)
        StartTask(TellServer());
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int) {
        if (!isFree && !IsUsedUp())
            StartTask(checking, CheckSpinTime());
    });
    if (const qint64 passed = SinceLast(); !isFree && passed < Day)
        AwaitNext(Day - passed);
}

// More than a day if there was none.
qint64 SpinManager::SinceLast() const
{
    const QDateTime last = LastSpinTime;
    return last.isValid() ? TimeManager::SecondsSince(last) : 2 * Day;
}

// The game may have been closed before the server was told of today's spin.
bool SpinManager::IsUsedUp() const
{
    return isUntold && SinceLast() < Day;
}

void SpinManager::AwaitNext(qint64 seconds)
{
    constexpr int Later = 5; // seconds, because the server's clock may be behind
    TimeManager::instance->RemoveTimer(Next, false, false);
    TimeManager::instance->AddTimer({ .timerName = Next,
                                      .timerDuration = int(seconds) + Later,
                                      .onComplete = [this] { StartTask(checking, CheckSpinTime()); } });
}

Task SpinManager::CheckSpinTime()
{
    const auto told = std::make_shared<Reply<QString>>();
    co_await Run(AskUntilAnswered(Social::GetSpin, told));
    if (!*told || **told != u"1"_s || OwnPlayer::instance->Level < FirstLevel)
        co_return;
    isFree = true;
    Preferences::SetText(Free, u"1"_s);
    ShowWay();
}

Task SpinManager::TellServer()
{
    co_await Seconds(1); // until everything that is uploaded has been loaded
    Upload();
}

// The scene may be destroyed before the response.
void SpinManager::Upload()
{
    OwnPlayer::instance->SaveOnline([self = Ref(this)] {
        if (self)
            self->isUntold = 0;
    });
}

void SpinManager::ShowWay()
{
    open = VexaServices::IsConnected() && (isFree || WatchedSpins > 0 || GoldenSpins > 0);
}

std::vector<SpinGifInfo> SpinManager::LoadSpinData(QStringView record)
{
    std::vector<SpinGifInfo> gifts;
    for (const ChallengeStep &step : Challenge::StepsOf(OwnPlayer::instance->GameData, record)) {
        const auto name = ChallengeStepUtil::TryGetWinConditionItemValue(step, u"type");
        const auto type = name ? EnumFrom<GiftType>(*name) : std::nullopt;
        if (!type) {
            qWarning().noquote() << u"Type [%1] is Not Defined on GiftType Enum"_s.arg(
                name.value_or(QString()));
            continue;
        }
        SpinGifInfo gift{ .giftType = *type };
        const auto amount = ChallengeStepUtil::TryGetWinConditionItemValue(step, u"amount");
        gift.giftAmount = GiftUtil::DrawAmount(gift.Reward(), amount.value_or(QString()));
        gift.chance = qMax(0, ChallengeStepUtil::TryGetWinConditionItemIntValue(step, u"chance").value_or(0));
        gifts.push_back(gift);
    }
    return gifts;
}

void SpinManager::GiveFreeSpin()
{
    WatchedSpins += 1;
    ShowWay();
}

void SpinManager::SetLastSpinTime()
{
    isFree = false;
    Preferences::SetText(Free, u"0"_s);
    isUntold = 1;
    ShowWay();
    AwaitNext(Day);
    StartTask(KeepSpinTime());
}

Task SpinManager::KeepSpinTime()
{
    LastSpinTime = TimeManager::ServerTime(); // in case the game closes before the response
    const auto now = co_await Ask<QString>(Social::GetServerTime);
    if (const QDateTime time = now ? StoredDate::FromText(*now) : QDateTime(); time.isValid())
        LastSpinTime = time;
    ServerTime = QDateTime(LastSpinTime);
    NotificationsManager::instance->SetNotification(u"spin"_s);
    Upload();
}

#include "moc_SpinManager.cpp"
