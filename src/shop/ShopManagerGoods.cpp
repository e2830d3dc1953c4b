#include "GiftUtil.h"
#include "Goods.h"
#include "ShopManager.h"
#include "ShopPanel.h"
#include "core/records/PurchasePayloads.h"
#include "core/store/PlayerData.h"
#include "core/util/AppMetricaManager.h"
#include "core/util/EnumerableUtil.h"
#include "gift/GiftCard.h"
#include "offers/DailyOffer.h"
#include "offers/SpecialOffer.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/UserAudienceManager.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/ShopOperations.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

// Buying some packs assigns the player to a group of buyers.
struct Audience {
    QLatin1StringView pack;
    GroupType group;
    GroupType first;
};

using enum GroupType;

constexpr Audience Audiences[] = {
    { "ticket_n_small"_L1, tiny_buyer, tiny_buyer },
    { "ticket_n_medium"_L1, tiny_buyer, tiny_buyer },
    { "ticket_n_big"_L1, tiny_buyer, tiny_buyer },
    { "ticket_n_s_small"_L1, normal_buyer, tiny_buyer },
    { "ticket_n_s_medium"_L1, wale_buyer, tiny_buyer },
    { "ticket_n_s_big"_L1, big_wale_buyer, tiny_buyer },
    { "donate_ticket_small"_L1, tiny_supporter, tiny_supporter },
    { "donate_ticket_medium"_L1, normal_supporter, tiny_supporter },
    { "donate_ticket_big"_L1, great_supporter, tiny_supporter },
    { "donate_coin_small"_L1, tiny_supporter, tiny_supporter },
    { "donate_coin_medium"_L1, normal_supporter, tiny_supporter },
    { "donate_coin_big"_L1, great_supporter, tiny_supporter },
};

const Words Successful{ u"Purchase successful"_s, u"خرید موفق"_s };

// Returns the items that were chosen for the last pack whose purchase was started.
std::vector<ConfigItem> LastChosenFor(const PackInfo &pack, const ShopManager &shop)
{
    const bool isOffer = pack.type == ItemType::OfferPack;
    std::vector<ConfigItem> chosen;
    if (pack.type == ItemType::DailyOfferPack || (isOffer && shop.buyAvatar))
        chosen.push_back({ u"avatar"_s, QString::number(shop.AvatarShopPackSelectIndex) });
    if (isOffer && shop.buyBackCard)
        chosen.push_back({ u"back_card"_s, QString::number(shop.BackCardShopPackSelectIndex) });
    return chosen;
}

QString ChoiceOf(const PackInfo &pack)
{
    return u"chosen_"_s + pack.id;
}

// The payment may arrive after another purchase was started, so each pack's choice is stored.
std::vector<ConfigItem> ChosenFor(const PackInfo &pack, const ShopManager &shop)
{
    const QString kept = Preferences::Text(ChoiceOf(pack));
    return kept.isEmpty() ? LastChosenFor(pack, shop) : FromJson<std::vector<ConfigItem>>(kept);
}

// The name for the analytics.
QString BookOf(ItemType type)
{
    if (type == ItemType::Coin || type == ItemType::Lucky)
        return u"Solo"_s + NameOf(type);
    return type == ItemType::Ticket ? u"Ticket"_s : u"OfferPack"_s;
}

bool GivePack(Bought &purchase)
{
    const ShopManager &shop = *ShopManager::instance;
    const PackInfo *pack = shop.FindPack(purchase.id);
    if (!pack)
        return false;
    std::vector<ConfigItem> things = ChosenFor(*pack, shop);
    const auto contents = pack->Contents();
    if (contents.empty()) // no longer sold
        return false;
    things.insert(things.end(), contents.begin(), contents.end());
    if (pack->type == ItemType::OfferPack && ShopPanel::instance->page->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu); // where he sees his new items
    const bool isPlain = pack->type == ItemType::Coin || pack->type == ItemType::Lucky;
    GiftUtil::GrantAndShow(
        things,
        { .resource = u"Shop"_s, .itemType = u"Shop"_s, .itemId = BookOf(pack->type), .vipBonus = false },
        isPlain ? Successful : GiftUtil::Congratulations());
    if (pack->ticket > 0 && pack->type != ItemType::DonateTicket)
        ShopManager::SaveLastTicketGet(pack->ticket);
    if (pack->tournamentPoint > 0)
        GiftUtil::Grant({ { u"tournament_point"_s, QString::number(pack->tournamentPoint) } },
                        { .points = u"Shop_"_s + NameOf(pack->type) });
    if (pack->type == ItemType::DailyOfferPack)
        UserAudienceManager::RiseTo(normal_buyer, tiny_buyer);
    if (pack == DailyOffer::instance->Current()) // a late payment may be for an earlier offer
        DailyOffer::instance->End();
    for (const Audience &audience : Audiences) {
        if (pack->id == audience.pack)
            UserAudienceManager::RiseTo(audience.group, audience.first);
    }
    return true;
}

bool GiveVip(Bought &purchase)
{
    const VipInfo *offer = EnumerableUtil::First(VipManager::Offers(), &VipInfo::ID, purchase.id);
    if (!offer)
        return false;
    VipManager::ActivateVip(offer->validityDate, offer->isVipm ? VipType::Normal : VipType::Plus, true,
                            false);
    ShopPanel::instance->vipPanel->SetActive(false);
    if (offer->isVipm || offer->validityDate == 15)
        UserAudienceManager::SetUserGroup(tiny_buyer);
    AppMetricaManager::ReportEvent(offer->isVipm ? u"PurchaseVIP"_s : u"PurchaseVIP+"_s);
    return true;
}

bool GiveOffer(Bought &purchase)
{
    return SpecialOffer::instance->GetOfferPackFromPayload(purchase.As<VexaOfferPayloadData>());
}

bool GiveGiftCard(Bought &purchase)
{
    return GiftCard::Instance->GiveGiftCardFromShop(purchase.As<GiftCardPayloadData>());
}

const Goods Own[] = {
    { ItemType::Coin, "Coin", GivePack },
    { ItemType::DailyOfferPack, "Pack", GivePack },
    { ItemType::VexaOffer, "VexaOffer", GiveOffer },
    { ItemType::Lucky, "Lucky", GivePack },
    { ItemType::VIP, "VIP", GiveVip },
    { ItemType::OfferPack, "SpecialPack", GivePack },
    { ItemType::Ticket, "Ticket", GivePack },
    { ItemType::GiftCard, "GiftCard", GiveGiftCard, { .product = u"gift_card"_s } },
    { ItemType::DonateTicket, "Ticket", GivePack },
    { ItemType::VIPm, "VIPm", GiveVip },
    { ItemType::DonateCoin, "Ticket", GivePack },
};

// The last delivered purchases, so that none is delivered twice, even on another device.
constexpr qsizetype MaxGiven = 50;

QStringList GivenPurchases()
{
    return Preferences::Text(u"given_purchases"_s).split(u' ', Qt::SkipEmptyParts);
}

void KeepGiven(const QString &token)
{
    const QStringList given = GivenPurchases() << token;
    PlayerData::Save(u"given_purchases"_s, given.mid(qMax(qsizetype(0), given.size() - MaxGiven)).join(u' '));
}

void Apologise(const QString &id, ItemType type)
{
    qCritical().noquote() << u"The purchase of %1 (%2) couldn't be delivered"_s.arg(id, NameOf(type));
    Panels::instance->OpenErrorPanel({ u"Your purchase couldn't be delivered. Please write to us."_s,
                                       u"خریدت به دستت نرسید، به ما پیام بده"_s });
}

void ForgetPending(ShopManager &shop)
{
    for (Stored<QString> *key :
         { &shop.ZarinAutohority, &shop.IdPay_id, &shop.IdPay_Order_id, &shop.NextPay_ID, &shop.ItemID })
        *key = u""_s;
    shop.NextPay_Order_ID = -1;
}

}

void ShopManager::KeepChoice(const PackInfo &pack)
{
    if (pack.type == ItemType::DailyOfferPack || pack.type == ItemType::OfferPack)
        Preferences::SetText(ChoiceOf(pack), ToJson(LastChosenFor(pack, *this)));
}

// All changes are stored in the same frame, so that closing the game can't separate them.
void ShopManager::ShopGiveItems(const QString &id, double price, const QString &token, ItemType itemType,
                                const PurchasePayloadData *payload)
{
    ForgetPending(*this);
    const QString mark = token + u'/' + id; // an order can contain several products
    if (GivenPurchases().contains(mark))
        return void(StartTask(Record(id, price, token))); // the first report was lost
    KeepGiven(mark);
    AppMetricaManager::ReportEvent(u"PurchaseSuccess"_s, id);

    bool given = false;
    const Goods &goods = Goods::All().at(itemType);
    Bought purchase{ id, payload, id };
    Guarded("ShopGiveItems", [&] { given = goods.give(purchase); });
    if (given)
        GameAnalyticsUtil::NewBusinessEvent(price, QLatin1StringView(goods.book), purchase.booked);
    else
        Apologise(id, itemType); // reported anyway, so that support can find the payment
    if (PurchaseCount == 0)
        AppMetricaManager::ReportEvent(u"FirstPurchase"_s);
    AchievementManager::instance->CheckAchievement(AchievementType::Purchase, true);
    StartTask(Record(id, price, token));
    OwnPlayer::instance->SaveOnline();
}

// The server repeats a purchase until it is reported, so this waits until the items are stored on the device.
Task ShopManager::Record(QString id, double price, QString token)
{
    co_await Run(Preferences::UntilSaved());
    Social::Transaction(token, id, int(price), [=](const Post::Respond &) {
        AppMetricaManager::ReportRevenue(id, price, {}, {}, 1, token);
    });
}
