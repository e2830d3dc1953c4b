#include "GiftManager.h"

#include "ads/AdsManager.h"
#include "look/Phrase.h"
#include "platform/records/AnyJson.h"
#include "player/ExpManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/SaveUpload.h"
#include "server/api/Ask.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/ShopOperations.h"
#include "shop/GiftUtil.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const QString Opened = u"already owned"_s;
constexpr int MaxThanks = 999;

Words WhyNot(const QString &reason)
{
    if (reason == Opened)
        return { u"This code has already been used"_s, u"این کد قبلاً استفاده شده است"_s };
    if (reason == u"expired"_s)
        return { u"This code has expired"_s, u"وقت این کد گذشته است"_s };
    if (reason == u"limit reached"_s)
        return { u"This gift has run out"_s, u"این هدیه تمام شده است"_s };
    if (reason == u"wait"_s)
        return { u"Please wait a moment before the next code"_s, u"کمی صبر کن، بعد کد بعدی را وارد کن"_s };
    if (reason == u"too_many_codes"_s)
        return { u"Too many wrong codes. Try again tomorrow"_s,
                 u"کد اشتباه زیاد بود. فردا دوباره امتحان کن"_s };
    return { u"This code is wrong"_s, u"این کد اشتباه است"_s };
}

// Redeems the gifts of new levels in the main menu, once the server knows the level. If a request fails, the
// gift is retried after the next level or start.
Task OpenLevelGifts()
{
    for (QStringList owed = ExpManager::OwedGifts(); !owed.empty(); owed = ExpManager::OwedGifts()) {
        co_await Until([] { return PlayerPanels::instance->mainMenu->ActiveSelf(); });
        if (!co_await Ask<QString>(UploadSave))
            co_return;
        const auto ended = std::make_shared<bool>();
        GiftManager::GetGiftFromPush(owed.front(), {}, [=](GiftAnswer answer) {
            *ended = true;
            if (answer != GiftAnswer::None)
                ExpManager::TakeOwedGift();
        });
        co_await Until([=] { return *ended; });
        if (ExpManager::OwedGifts() == owed)
            co_return;
        co_await Until([] { return !GiftPanelUIHelper::instance->IsShowing(); });
    }
}

const StartStep start(StartAt::Profile, [] {
    const auto gifts = GiftManager::Instance;
    const auto openNew = [gifts, opening = std::make_shared<TaskHandle>()] {
        if (!*opening)
            gifts->StartTask(*opening, OpenLevelGifts());
    };
    OwnPlayer::ShowsGifts = [] { return GiftPanelUIHelper::instance->IsShowing(); };
    gifts->On(AdsManager::Instance, &AdsManager::GameRewardEarned, GiftManager::UltraGift);
    gifts->On(ExpManager::instance, &ExpManager::LevelSeen, openNew);
    openNew();
});

}

// The same code can be in several messages. If it is already being redeemed, all callers get the same result.
void GiftManager::Redeem(const QString &code, const QString &playerId, const Opening &onDone)
{
    auto &waiting = openings[code];
    waiting.push_back(onDone);
    if (waiting.size() == 1)
        StartTask(Open(code, playerId));
}

Task GiftManager::Open(QString code, QString playerId)
{
    const auto answer = co_await AskOnce<QString>(code, Social::ValidateGiftToken, code);
    const auto waiting = std::exchange(openings[code], {});
    GiftAnswer end = answer || answer.IsRefused() ? GiftAnswer::Refused : GiftAnswer::None;
    Guarded("Opening a gift", [&] {
        if (answer && GiveAnswered(*answer, playerId))
            end = GiftAnswer::Given;
    });
    for (const Opening &each : waiting)
        each(end, answer ? *answer : answer.why.data);
}

void GiftManager::GetGiftFromPush(const QString &giftCode, const QString &playerId, const Ended &onDone)
{
    const auto end = [onDone](GiftAnswer answer) {
        if (onDone)
            onDone(answer);
    };
    if (giftCode.isEmpty() || !Instance)
        return end(GiftAnswer::None);
    Instance->Redeem(giftCode, playerId, [end](GiftAnswer answer, const QString &why) {
        if (answer == GiftAnswer::Refused)
            Panels::instance->OpenErrorPanel(
                why == Opened ? Words{ u"This gift has already been used"_s, u"این هدیه قبلاً استفاده شده"_s }
                              : Words{ u"This gift has run out"_s, u"این هدیه تمام شده است"_s });
        else if (answer == GiftAnswer::None)
            Panels::instance->OpenErrorPanel(Phrase::NoInternet);
        end(answer);
    });
}

void GiftManager::GetGiftCode(const QString &code)
{
    if (opening || code.trimmed().isEmpty())
        return;
    opening = true;
    Redeem(code.trimmed(), u"GiftUI"_s, [this](GiftAnswer answer, const QString &why) {
        opening = false;
        Words problem;
        if (answer == GiftAnswer::None)
            problem = Phrase::NoInternet;
        else if (answer == GiftAnswer::Refused)
            problem = WhyNot(why);
        problemEn = problem.en;
        problemFa = problem.fa;
        if (answer == GiftAnswer::Given)
            emit opened();
    });
}

bool GiftManager::GiveAnswered(const QString &data, const QString &playerId)
{
    const auto answer = AnyJson(data);
    if (!answer.is_object() || !answer.contains("data"))
        return false;
    GiveReward(answer.at("data"), TextOf(answer, "version"), playerId);
    OwnPlayer::instance->SaveOnline();
    return true;
}

void GiftManager::GiveReward(const nlohmann::json &giftReward, const QString &itemID, const QString &playerId)
{
    GiftUtil::GrantAndShow(GiftUtil::ReadReward(giftReward), { .resource = u"giftReward"_s,
                                                               .itemType = u"Gift"_s,
                                                               .itemId = itemID,
                                                               .supporter = u"Gift"_s,
                                                               .giver = playerId });
}

void GiftManager::Gift(const Words &title, int value, const QString &resource)
{
    if (value <= MaxThanks)
        GiftUtil::GrantAndShow({ { u"coin"_s, QString::number(value) } },
                               { .resource = resource, .itemType = u"Gift"_s, .itemId = resource }, title);
}

void GiftManager::UltraGift()
{
    const auto manager = OwnPlayer::instance;
    manager->IncreaseCoin(manager->tableFee, u"UltraGift"_s, false, false, true, false);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Coin,
                                        float(manager->tableReward), u"Gift"_s, u"Double"_s);
}

#include "moc_GiftManager.cpp"
