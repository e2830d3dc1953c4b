#include "WhoSawMeManager.h"

#include "ProfileHelper.h"
#include "core/records/ReplyRecords.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "shop/ItemType.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "social/reminders/NotificationsManager.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::ProfileVisitors, [] { WhoSawMeManager::Instance->Init(); });

const QString Product = u"profile_visitor"_s;

// Purchases and presents, in days each, that the server hasn't answered yet.
const QString Owed = u"owed_profile_visitor"_s;

QStringList OwedDays()
{
    return Preferences::Text(Owed).split(u' ', Qt::SkipEmptyParts);
}

}

void WhoSawMeManager::Init()
{
    if (!Social::HasAccount())
        return;
    if (!OwedDays().empty())
        StartTask(activating, Activate(false));
    else
        GetRemainingTime();
}

void WhoSawMeManager::GetRemainingTime()
{
    StartTask(Remind());
}

Task WhoSawMeManager::Remind()
{
    constexpr int Day = 24 * 60 * 60;
    const auto held = co_await Ask<ProfileVisitSubscribe>(Social::ProfileVisitAction, u"get"_s, u"0"_s);
    if (held && held->Duration > 1)
        NotificationsManager::instance->SetNotification(u"ProfileVisitor"_s, (held->Duration - 1) * Day);
}

int WhoSawMeManager::GetProfileVisitorPrice()
{
    return ShopManager::GetPrice(Product);
}

float WhoSawMeManager::ProfileVisitorUsdPrice()
{
    const VexaProductData *product = VexaPay::GetProductDataWithId(Product);
    return product ? product->price : 0;
}

QString WhoSawMeManager::ProfileVisitorDuration()
{
    const ShopStep *step = ShopManager::instance->FindStep(Product);
    return step ? step->Reward(Product) : QString();
}

void WhoSawMeManager::Buy()
{
    ShopManager::instance->BuyItem(Product, ItemType::ProfileVisitor);
}

void WhoSawMeManager::SetProfileVisitorEnable(const QString &duration)
{
    const QString days = duration.isEmpty() ? ProfileVisitorDuration() : duration;
    Preferences::SetText(Owed, (OwedDays() << days).join(u' '));
    StartTask(activating, Activate(true));
}

// One by one: what the server refuses it has given already, and its answer was lost.
Task WhoSawMeManager::Activate(bool tells)
{
    const auto say = [tells](const Words &words) {
        if (tells)
            Panels::instance->OpenErrorPanel(words);
    };
    bool isActive = false;
    for (QStringList owed = OwedDays(); !owed.empty(); owed = OwedDays()) {
        const auto set = co_await Ask<QString>(Social::ProfileVisitAction, u"set"_s, owed.front());
        if (!set && !set.IsRefused())
            co_return say({ u"Please Check internet Connection"_s, u"ارتباط با سرور برقرار نشد"_s });
        isActive |= bool(set);
        if (!set)
            qWarning("Days of visitors aren't due: %s", qPrintable(set.why.data));
        owed = OwedDays();
        owed.removeFirst();
        Preferences::SetText(Owed, owed.join(u' '));
    }
    if (!isActive)
        co_return say({ u"Something Went Wrong!"_s, u"خطایی رخ داد!"_s });
    say({ u"Your Subscription is activated"_s, u"اشتراک شما فعال شد"_s });
    ProfileHelper::Instance->UnlockWhoSawMe();
    GetRemainingTime();
}

#include "moc_WhoSawMeManager.cpp"
