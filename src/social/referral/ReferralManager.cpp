#include "ReferralManager.h"

#include "ReferralStepItem.h"
#include "core/config/AppSetting.h"
#include "core/text/LanguageManager.h"
#include "core/util/EventUtil.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "platform/records/AnyJson.h"
#include "platform/services/NativeBridge.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/launch/ReferralUtil.h"
#include "server/api/Ask.h"
#include "server/api/FriendOperations.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/Social.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/GiftUtil.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <algorithm>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 3;

const StartStep start(StartAt::Referral, [] { ReferralManager::Instance->Init(); });

}

void ReferralManager::Init()
{
    isLocked = OwnPlayer::instance->Level < FirstLevel;
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int level) {
        isLocked = level < FirstLevel;
        CheckCanCreateReferralGift();
    });
    CheckCanCreateReferralGift(); // the last request may have failed
    if (Social::HasAccount())
        StartTask(Fetch());
}

Task ReferralManager::Fetch()
{
    const auto found = co_await Ask<ReferralData>(Social::GetReferralData);
    if (!found)
        co_return;
    referralData = *found;
    for (ReferralDataItem &step : referralData->ReferralDataItems) {
        if (IdempotencyKey::IsOpen(step.GiftID)) // the server has handed it out, but the answer was lost
            step.Status = ReferralItemStatus::ReadyToClaim;
    }
    isShown = GetReferralStepsCount() > 0;
    ready = int(std::ranges::count(referralData->ReferralDataItems, ReferralItemStatus::ReadyToClaim,
                                   &ReferralDataItem::Status));
    ShowRewards();
    ShowSteps();
}

void ReferralManager::ShowRewards()
{
    for (const ReferralDataItem &step : referralData->ReferralDataItems) {
        const QStringList pictures = ReferralStepItem::PicturesOf(step);
        if (step.ItemID == u"double_avatar"_s) {
            firstAvatarReward = pictures[0];
            secondAvatarReward = pictures[1];
        } else if (step.ItemID == u"border"_s) {
            legendaryBorderReward = pictures[0];
        }
    }
}

void ReferralManager::ShowSteps()
{
    if (!grid)
        return;
    const int now = GetLevelIndex(), last = GetReferralStepsCount() - 1;
    std::vector<int> places(last + 1);
    std::iota(places.begin(), places.end(), 0);
    grid->Show<ReferralStepItem>(places, [this, now, last](ReferralStepItem &row, int place) {
        row.Init(place, referralData->ReferralDataItems.at(place), place < now, place == last);
    });
}

int ReferralManager::GetLevelIndex() const
{
    if (!referralData)
        return 0;
    const auto &steps = referralData->ReferralDataItems;
    return int(std::ranges::find(steps, ReferralItemStatus::NotCreated, &ReferralDataItem::Status) -
               steps.begin());
}

void ReferralManager::Open()
{
    if (isLocked)
        return Panels::instance->OpenErrorPanel(
            { u"You need level 3 to invite friends"_s, u"برای دعوت دوستانت باید به سطح 3 برسی"_s });
    Panels::instance->OpenPanel(panel);
    ShowSteps();
    StartTask(Refresh());
}

Task ReferralManager::Refresh()
{
    const LoadingPage page;
    const auto before = referralData;
    referralData = {};
    co_await Run(Fetch());
    if (referralData)
        co_return;
    referralData = before;
    Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

void ReferralManager::OnClickRefresh()
{
    refreshButton->usable = false;
    TimeManager::instance->AddTimer({ .timerName = u"ReferralPanelRefresh"_s,
                                      .timerDuration = refreshCoolDownTime,
                                      .onComplete = [this] { refreshButton->usable = true; } });
    StartTask(Refresh());
}

// Runs for the invited player, until the server has registered who has invited him.
void ReferralManager::CheckCanCreateReferralGift()
{
    const QString id = ReferralUtil::GetReferralId();
    if (isCreateReferralRequestRunning || OwnPlayer::instance->Level < FirstLevel || id.isEmpty() ||
        ReferralUtil::IsReferralInvited())
        return;
    isCreateReferralRequestRunning = true;
    StartTask(CreateReferralGift(id));
}

Task ReferralManager::CreateReferralGift(QString referralId)
{
    const auto created = co_await Ask<QString>(Social::CreateReferralGift, referralId);
    isCreateReferralRequestRunning = false;
    static const QStringList final{ u"invalid_ref_id"_s, u"referral_before"_s, u"not_found"_s };
    if (created || final.contains(created.why.data))
        ReferralUtil::SaveReferralInvited();
    if (created)
        EventUtil::SendEvent(u"Create_Referral"_s);
}

void ReferralManager::SendLink()
{
    static constexpr AppSetting<QString> inviteUrl{ "invite_url" };
    const QString site = inviteUrl().isEmpty() ? VexaServices::Setting().onlineUrl : inviteUrl();
    const QString link = (site.endsWith(u'/') ? site.chopped(1) : site) + u"/referral/check?ref_id="_s +
                         Preferences::Text(u"token"_s) + u"&lang="_s +
                         LanguageManager::Choose(u"en"_s, u"fa"_s);
    ReferralUtil::ShareReferralMessage(LanguageManager::Choose(
        u"Tavirel ♦️♠️\nInstall the game and collect rewards! 💯🎁\n\n%1\n\n"
        "Don't forget to reach level 3, so that I get my reward, too 😉✅"_s.arg(link),
        u"تاویرل♦️♠️\nبازی رو نصب کن و بلافاصله جایزه بگیر!💯🎁\n\n%1\n\nیادت نره به سطح 3 برسی تا منم جایزه‌م رو بگیرم 😉✅"_s
            .arg(link)));
    if (!NativeBridge::Has(u"com.vexa.gameservices.Bridge"_s))
        Panels::instance->ShowNotice(
            { u"Copied. Send it to your friend!"_s, u"کپی شد. برای دوستت بفرست!"_s });
}

void ReferralManager::TakeGift(const QString &giftId)
{
    StartTask(ClaimGift(giftId));
}

Task ReferralManager::ClaimGift(QString giftId)
{
    std::optional<LoadingPage> page(std::in_place);
    const auto answer = co_await AskOnce<QString>(giftId, Social::GetReferralGift, giftId);
    page.reset();
    const auto panels = Panels::instance;
    if (!answer && answer.why.data == u"expired"_s)
        co_return panels->OpenErrorPanel({ u"This reward has expired"_s, u"وقت این جایزه گذشته است"_s });
    if (!answer && answer.why.data == u"limit reached"_s)
        co_return panels->OpenErrorPanel({ u"This reward has run out"_s, u"این جایزه تمام شده است"_s });
    if (!answer)
        co_return panels->OpenErrorPanel(
            answer.IsRefused() ? Words{ u"This reward isn't valid"_s, u"این جایزه معتبر نیست"_s }
                               : Phrase::WentWrong);
    if (*answer == u"already owned"_s) {
        panels->OpenErrorPanel({ u"You've already collected this reward"_s,
                                 u"این جایزه را قبلاً گرفته‌ای"_s });
    } else {
        const auto gift = AnyJson(*answer);
        GiftUtil::GrantAndShow(
            GiftUtil::ReadReward(gift.at("data")),
            { .resource = u"giftReward"_s, .itemType = u"Gift"_s, .itemId = u"Referral"_s });
        OwnPlayer::instance->SaveOnline();
    }
    co_await Run(Fetch());
}

#include "moc_ReferralManager.cpp"
