#include "WhoSawMeManager.h"

#include "ProfileHelper.h"
#include "core/records/ReplyRecords.h"
#include "player/OwedDays.h"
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

const OwedDays Owed("owed_profile_visitor");
}

void WhoSawMeManager::Init()
{
    if (!Social::HasAccount())
        return;
    if (!Owed.First().isEmpty())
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
    Owed.Add(duration.isEmpty() ? ProfileVisitorDuration() : duration);
    if (!activating)
        StartTask(activating, Activate(true));
}

Task WhoSawMeManager::Activate(bool tells)
{
    const auto say = [tells](const Words &words) {
        if (tells)
            Panels::instance->OpenErrorPanel(words);
    };
    bool isActive = false;
    for (QString days = Owed.First(); !days.isEmpty(); days = Owed.First()) {
        const auto set = co_await Ask<QString>(Social::ProfileVisitAction, u"set"_s, days);
        if (!set && !set.IsRefused())
            co_return say({ u"Please Check internet Connection"_s, u"ارتباط با سرور برقرار نشد"_s });
        isActive |= bool(set);
        if (!set)
            qWarning("Days of visitors aren't due: %s", qPrintable(set.why.data));
        Owed.Settle();
    }
    if (!isActive)
        co_return say({ u"Something Went Wrong!"_s, u"خطایی رخ داد!"_s });
    say({ u"Your Subscription is activated"_s, u"اشتراک شما فعال شد"_s });
    ProfileHelper::Instance->UnlockWhoSawMe();
    GetRemainingTime();
}

#include "moc_WhoSawMeManager.cpp"
