#include "GiftUtil.h"
#include "ShopManager.h"
#include "ShopPanel.h"
#include "core/records/PurchasePayloads.h"
#include "core/store/PlayerData.h"
#include "core/util/AppMetricaManager.h"
#include "core/util/EnumerableUtil.h"
#include "events/NewbieOfferManager.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "events/tournaments/TournamentManager.h"
#include "gift/GiftCard.h"
#include "look/Phrase.h"
#include "offers/DailyOffer.h"
#include "offers/SpecialOffer.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/UserAudienceManager.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/ShopOperations.h"
#include "shop/VipManager.h"
#include "social/chat/stickers/PreDefineChatManager.h"
#include "social/chat/stickers/StickerHelper.h"
#include "stage/Later.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

struct Bought {
    ShopManager &shop;
    QString id;
    ItemType type;
    const PurchasePayloadData *payload;
    QString booked; // as the analytics call it

    // What it brings is told by its payload, where it has one of this kind.
    template <class Data>
    const Data *As() const
    {
        return dynamic_cast<const Data *>(payload);
    }
};

// Each gives one kind of goods. False when the game doesn't know what was bought.
using Give = bool (*)(Bought &purchase);

// Some packs tell what kind of buyer the player is.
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

const Words Successful{ u"Successful Purchase"_s, u"خرید موفق"_s };

// What the buyer of the pack that was begun last has chosen to have with it.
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

// He may have paid for it after he had begun to buy another.
std::vector<ConfigItem> ChosenFor(const PackInfo &pack, const ShopManager &shop)
{
    const QString kept = Preferences::Text(ChoiceOf(pack));
    return kept.isEmpty() ? LastChosenFor(pack, shop) : FromJson<std::vector<ConfigItem>>(kept);
}

// Of a pack's contents, in the analytics.
QString BookOf(ItemType type)
{
    if (type == ItemType::Coin || type == ItemType::Lucky)
        return u"Solo"_s + NameOf(type);
    return type == ItemType::Ticket ? u"Ticket"_s : u"OfferPack"_s;
}

bool Pack(Bought &purchase)
{
    const PackInfo *pack = purchase.shop.FindPack(purchase.id);
    if (!pack)
        return false;
    std::vector<ConfigItem> things = ChosenFor(*pack, purchase.shop);
    const auto contents = pack->Contents();
    if (contents.empty()) // it isn't sold any longer
        return false;
    things.insert(things.end(), contents.begin(), contents.end());
    if (pack->type == ItemType::OfferPack && ShopPanel::instance->page->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu); // there he sees his new clothes
    const bool isPlain = pack->type == ItemType::Coin || pack->type == ItemType::Lucky;
    GiftUtil::GrantAndShow(
        things,
        { .resource = u"Shop"_s, .itemType = u"Shop"_s, .itemId = BookOf(pack->type), .vipBonus = false },
        isPlain ? Successful : GiftUtil::Congratulations());
    if (pack->ticket > 0 && pack->type != ItemType::DonateTicket)
        ShopManager::SaveLastTicketGet(pack->ticket);
    if (pack->tournamentPoint > 0)
        TournamentManager::instance->SetScoreWithoutPercent(pack->tournamentPoint,
                                                            u"Shop_"_s + NameOf(pack->type), true);
    if (pack->type == ItemType::DailyOfferPack)
        UserAudienceManager::RiseTo(normal_buyer, tiny_buyer);
    if (pack == DailyOffer::instance->Current()) // it may have been paid late, and today's is another
        DailyOffer::instance->End();
    for (const Audience &audience : Audiences) {
        if (pack->id == audience.pack)
            UserAudienceManager::RiseTo(audience.group, audience.first);
    }
    return true;
}

bool Vip(Bought &purchase)
{
    const VipInfo *offer = EnumerableUtil::First(VipManager::Offers(), &VipInfo::ID, purchase.id);
    if (!offer)
        return false;
    VipManager::ActivateVip(offer->validityDate, offer->isVipm ? VipType::Normal : VipType::Plus, true,
                            false);
    if (offer->isVipm || offer->validityDate == 15)
        UserAudienceManager::SetUserGroup(tiny_buyer);
    AppMetricaManager::ReportEvent(offer->isVipm ? u"PurchaseVIP"_s : u"PurchaseVIP+"_s);
    return true;
}

void BookThing(const QString &type, const QString &id)
{
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Cosmetic, 1,
                                        type, id);
}

bool Stickers(Bought &purchase)
{
    const auto *pack = purchase.As<StickerPurchasePayloadData>();
    const int id = pack ? pack->PackId : StickerHelper::CurrentPackToBuyId;
    if (id < 0)
        return false;
    purchase.booked = QString::number(id);
    StickerHelper::Instance->BuyStickerPackAfterPurchase(id);
    if (const auto *sticker = StickerHelper::Instance->Find(id))
        BookThing(u"Sticker"_s, NameOf(sticker->stickerType) + u'_' + purchase.booked);
    return true;
}

bool Phrases(Bought &purchase)
{
    const auto *pack = purchase.As<PreDefineChatPackPurchasePayloadData>();
    const int id = pack ? pack->PackId : PreDefineChatManager::CurrentPackToBuyId;
    if (id < 0)
        return false;
    purchase.booked = QString::number(id);
    PreDefineChatManager::Instance->GiveChatPackAfterPurchase(id);
    BookThing(u"ChatPack"_s, u"ChatPack_"_s + purchase.booked);
    return true;
}

bool Offer(Bought &purchase)
{
    return SpecialOffer::instance->GetOfferPackFromPayload(purchase.As<VexaOfferPayloadData>());
}

bool Card(Bought &purchase)
{
    return GiftCard::Instance->GiveGiftCardFromShop(purchase.As<GiftCardPayloadData>());
}

bool Tickets(Bought &purchase)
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
    UserAudienceManager::SetUserGroup(piggy_bank);
    return true;
}

bool Welcome(Bought &purchase)
{
    const auto offer = NewbieOfferManager::instance;
    if (const auto *paid = purchase.As<NewbieOfferPayloadData>())
        offer->GiveItems(*paid);
    else if (const NewbiePackage *package = offer->GetPackageBySku(purchase.id))
        offer->GiveItems(package->Payload());
    else
        return false;
    UserAudienceManager::SetUserGroup(newbie_offer);
    return true;
}

// A thing of another feature, whose value stands in the shop's entry.
template <const char *item>
bool Thing(Bought &purchase)
{
    const ShopStep *step = purchase.shop.FindStep(purchase.id);
    if (!step)
        return false;
    const QString name = QString::fromLatin1(item), value = step->Reward(name);
    GiftUtil::GrantAndShow({ { name, value.isEmpty() ? u"0"_s : value } }, { .resource = u"Shop"_s },
                           Successful);
    return true;
}

constexpr char Wheel[] = "gold_spin", Visitors[] = "profile_visitor";

// As it was when the player paid.
bool Booster(Bought &purchase)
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

struct Goods {
    ItemType type;
    const char *book; // in the analytics
    Give give;
};

constexpr Goods AllGoods[] = {
    { ItemType::Coin, "Coin", Pack },
    { ItemType::DailyOfferPack, "Pack", Pack },
    { ItemType::VexaOffer, "VexaOffer", Offer },
    { ItemType::Lucky, "Lucky", Pack },
    { ItemType::VIP, "VIP", Vip },
    { ItemType::OfferPack, "SpecialPack", Pack },
    { ItemType::Ticket, "Ticket", Pack },
    { ItemType::GiftCard, "GiftCard", Card },
    { ItemType::DonateTicket, "Ticket", Pack },
    { ItemType::VIPm, "VIPm", Vip },
    { ItemType::Sticker, "Sticker", Stickers },
    { ItemType::GoldenSpin, "Spin", Thing<Wheel> },
    { ItemType::PiggyBank, "Ticket", Tickets },
    { ItemType::NewbieOffer, "NewbieOffer", Welcome },
    { ItemType::ProfileVisitor, "Ingame", Thing<Visitors> },
    { ItemType::DonateCoin, "Ticket", Pack },
    { ItemType::ChatPack, "ChatPack", Phrases },
    { ItemType::TournamentBooster, "Tournament", Booster },
};

// The last purchases that were given: one that is told of twice is given once, on whatever device.
constexpr qsizetype MostGiven = 50;

QStringList GivenPurchases()
{
    return Preferences::Text(u"given_purchases"_s).split(u' ', Qt::SkipEmptyParts);
}

void KeepGiven(const QString &token)
{
    const QStringList given = GivenPurchases() << token;
    PlayerData::Save(u"given_purchases"_s,
                     given.mid(qMax(qsizetype(0), given.size() - MostGiven)).join(u' '));
}

void Apologise(const QString &id, ItemType type)
{
    qCritical().noquote() << u"Nothing could be given for %1 (%2)"_s.arg(id, NameOf(type));
    Panels::instance->OpenErrorPanel(Phrase::Error);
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

// All that it changes is kept in one frame, or nothing of it.
void ShopManager::ShopGiveItems(const QString &id, double price, const QString &token, ItemType itemType,
                                const PurchasePayloadData *payload)
{
    ForgetPending(*this);
    const QString mark = token + u'/' + id; // an order can hold several things
    if (GivenPurchases().contains(mark))
        return void(StartTask(Record(id, price, token))); // its first record was lost
    KeepGiven(mark);
    AppMetricaManager::ReportEvent(u"PurchaseSuccess"_s, id);

    bool given = false;
    const Goods &goods = *EnumerableUtil::First(AllGoods, &Goods::type, itemType);
    Bought purchase{ *this, id, itemType, payload, id };
    Guarded("ShopGiveItems", [&] { given = goods.give(purchase); });
    if (given)
        GameAnalyticsUtil::NewBusinessEvent(price, QLatin1StringView(goods.book), purchase.booked);
    else
        Apologise(id, itemType); // its record lets support find the payment
    if (PurchaseCount == 0)
        AppMetricaManager::ReportEvent(u"FirstPurchase"_s);
    AchievementManager::instance->CheckAchievement(AchievementType::Purchase, true);
    StartTask(Record(id, price, token));
    OwnPlayer::instance->SaveOnline();
}

// The server reminds of a payment until then: so it hears nothing while the goods couldn't be kept here.
Task ShopManager::Record(QString id, double price, QString token)
{
    co_await Run(Preferences::UntilKept());
    Social::Transaction(token, id, int(price), [=](const Post::Respond &) {
        AppMetricaManager::ReportRevenue(id, price, {}, {}, 1, token);
    });
}
