#include "WhoSawMeManager.h"

#include "core/records/ReplyRecords.h"
#include "events/leaderboards/ProfileStrip.h"
#include "look/Phrase.h"
#include "player/ClientData.h"
#include "player/PendingClaims.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "shop/GiftKind.h"
#include "shop/Goods.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "social/chat/ChatManager.h"
#include "social/friends/Friend.h"
#include "social/friends/UiFriendRequest.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::ProfileVisitors, [] { WhoSawMeManager::Instance->Init(); });

const QString Product = u"profile_visitor"_s;

const GiftKind gift(GiftItem::profile_visitor, GiftKind::Number(0, [](int days, const GrantSource &) {
                        WhoSawMeManager::Instance->SetProfileVisitorEnable(days > 0 ? QString::number(days)
                                                                                    : QString());
                        return true;
                    }));
const Goods goods(ItemType::ProfileVisitor, "Ingame", Goods::GiveAsListed, { .product = Product });

const PendingClaims Owed("owed_profile_visitor",
                         [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
                            const Post::Callback &onError) {
                             Social::ProfileVisitAction(u"set"_s, claim.at(0), onDone, onError, {}, key);
                         });
}

void WhoSawMeManager::Init()
{
    On(ShopManager::instance, &ShopManager::PacksChanged, [this] { ShowPrice(); });
    if (Social::HasAccount())
        Owed.AskAgain([] { Instance->GetRemainingTime(); });
}

// Administrators see the visitors of all profiles.
void WhoSawMeManager::Show(const client_data &player, bool isOwn)
{
    const bool isAdmin = ChatManager::instance->IsChatAdmin();
    ShowPrice();
    const bool hasPrice = !priceEn.value().isEmpty();
    isForSale = isOwn && !isAdmin && !player.canShowVisitors && hasPrice;
    isShown = isAdmin || (isOwn && (player.canShowVisitors || hasPrice));
    std::vector<Friend> shown;
    for (const ClientExposedData &each : player.Visitors)
        shown.push_back({ .client_name = each.ClientName,
                          .avatar = each.AvatarIndex,
                          .client_level = each.BorderLevelIndex,
                          .client_id = each.ClientId,
                          .legendary = each.LegendaryBoarderIndex,
                          .verificationType = each.VerificationType });
    visitors->ShowFrom<UiFriendRequest>(shown,
                                        [](UiFriendRequest &row, const Friend &each) { row.Init(each); });
}

void WhoSawMeManager::ShowPrice()
{
    const int price = GetProfileVisitorPrice();
    const float usd = ProfileVisitorUsdPrice();
    const bool hasPrice = PayUtil::IsUsdPayment() ? usd > 0 : price > 0;
    const Words words = hasPrice ? PayUtil::PriceWords(price, usd) : Words();
    priceEn = words.en;
    priceFa = words.fa;
    days = ProfileVisitorDuration();
}

void WhoSawMeManager::GetRemainingTime()
{
    StartTask(Remind());
}

Task WhoSawMeManager::Remind()
{
    constexpr int Day = 24 * 60 * 60, MaxDays = 3660; // the longest reminder, in days
    const auto held = co_await Ask<ProfileVisitSubscribe>(Social::ProfileVisitAction, u"get"_s, u"0"_s);
    if (held && held->Duration > 1)
        NotificationsManager::instance->SetNotification(u"ProfileVisitor"_s,
                                                        std::min(held->Duration - 1, MaxDays) * Day);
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
    const auto done = [=](const Post::Respond &) {
        Panels::instance->ShowNotice({ u"Your subscription is active"_s, u"اشتراکت فعال شد"_s });
        Instance->isForSale = false;
        Instance->GetRemainingTime();
    };
    const auto failed = [=](const Post::Respond &why) {
        Panels::instance->OpenErrorPanel(Reply<QString>(why).IsRefused() ? Phrase::WentWrong
                                                                         : Phrase::NoInternet);
    };
    Owed.Add({ duration.isEmpty() ? ProfileVisitorDuration() : duration }, done, failed);
}

#include "moc_WhoSawMeManager.cpp"
