#include "GiftKind.h"
#include "ShopManager.h"
#include "core/records/ReplyRecords.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"
#include "player/AvatarUtil.h"
#include "player/DiamondManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

// Each function gives one type of reward, and returns whether the player has got it.
namespace {

bool GiveCoins(int value, const GrantSource &source)
{
    OwnPlayer::instance->IncreaseCoin(value, source.resource, source.vipBonus, false, true, false);
    return true;
}

bool GiveTickets(int value, const GrantSource &source)
{
    OwnPlayer::instance->IncreaseTicket(float(value), source.resource, true);
    return value <= OwnPlayer::MaxTicket();
}

bool GiveLuckyCards(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseLucky(value);
    return true;
}

bool GiveExperience(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseExp(value);
    return true;
}

template <VipType type>
bool GiveSubscription(int days, const GrantSource &source)
{
    VipManager::ActivateVip(days, type, true, source.serverSideCheck);
    return true;
}

bool GiveGreenBadge(int days, const GrantSource &)
{
    VerificationManager::SetVerification(days, false);
    return true;
}

// Donation coins and tickets are also reported to the server.
void CountSupport(const GrantSource &source, const QString &what, const QString &item)
{
    if (!source.supporter.isEmpty())
        Social::Transaction(source.supporter + u"_Donate_"_s + what, item, 0);
}

bool GiveSupporterTickets(int value, const GrantSource &source)
{
    CountSupport(source, u"Ticket"_s, u"donate_ticket_small"_s);
    OwnPlayer::instance->IncreaseTicketDonate(value, source.resource);
    return value <= OwnPlayer::MaxDonateTicket();
}

bool GiveSupporterCoins(int value, const GrantSource &source)
{
    CountSupport(source, u"Coin"_s, u"donate_coin_small"_s);
    OwnPlayer::instance->IncreaseCoinDonate(value, source.resource);
    return value <= OwnPlayer::MaxDonateCoin();
}

bool GiveTwoAvatars(const QString &value, const GrantSource &)
{
    const auto first = StringExtensionsUtil::ToInt(value.section(u'-', 0, 0));
    const auto second = StringExtensionsUtil::ToInt(value.section(u'-', 1));
    if (!first || !second)
        return false;
    ShopManager::instance->Give(ShopItemType::Avatar, *first);
    ShopManager::instance->Give(ShopItemType::Avatar, *second);
    return true;
}

bool GiveBorder(int index, const GrantSource &)
{
    return ShopManager::instance->SelectRewardedBorder(index);
}

bool GiveCups(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseCup(value);
    return true;
}

// Diamonds are added to the player's account on the website.
bool GiveDiamonds(int value, const GrantSource &)
{
    const auto tell = [](const Words &words) {
        if (ShopManager::instance) // the main scene still exists
            Panels::instance->ShowNotice(words);
    };
    DiamondManager::AddDiamond(
        u"giftCode"_s, value,
        [tell](const AddDiamondResponse &) {
            tell({ u"Your gems have been added to your account on the website"_s,
                   u"الماس‌هایت به حسابت در وب‌سایت اضافه شد"_s });
        },
        [tell](const QString &why) {
            if (why == u"phone_number_missing"_s)
                tell(
                    { u"Register your phone number in the settings to get your gems"_s,
                      u"برای گرفتن الماس‌هایت شمارهٔ موبایلت را در تنظیمات ثبت کن"_s });
            else
                tell({ u"Your gems couldn't be transferred. Please write to us."_s,
                       u"الماس‌هایت منتقل نشد، به ما پیام بده"_s });
        });
    return true;
}

std::vector<GiftUtil::Item> Clothes(ShopItemType type)
{
    std::vector<GiftUtil::Item> items;
    for (const ClothingInfo *each : ShopManager::instance->Clothes(type))
        items.push_back({ each->id, each->isBought });
    return items;
}

GiftKind Clothing(GiftItem item, ShopItemType type, std::function<Sprite(int id)> picture)
{
    const auto give = [type](int id, const GrantSource &) {
        ShopManager::instance->Give(type, id);
        return true;
    };
    return { item,
             GiftKind::Number(0, give),
             { .items = [type] { return Clothes(type); }, .picture = std::move(picture) } };
}

std::vector<GiftUtil::Item> Borders()
{
    std::vector<GiftUtil::Item> items;
    for (const BorderInfo &border : ShopManager::instance->borderInfos)
        items.push_back({ border.index, border.buyed });
    return items;
}

const GiftKind Kinds[] = {
    { GiftItem::coin, GiftKind::Number(1, GiveCoins) },
    { GiftItem::ticket, GiftKind::Number(1, GiveTickets) },
    { GiftItem::lucky, GiftKind::Number(1, GiveLuckyCards) },
    { GiftItem::xp, GiftKind::Number(1, GiveExperience) },
    { GiftItem::cup, GiftKind::Number(1, GiveCups) },
    { GiftItem::vip, GiftKind::Number(1, GiveSubscription<VipType::Plus>) },
    { GiftItem::vipm, GiftKind::Number(1, GiveSubscription<VipType::Normal>) },
    { GiftItem::ticket_donate, GiftKind::Number(1, GiveSupporterTickets) },
    { GiftItem::coin_donate, GiftKind::Number(1, GiveSupporterCoins) },
    { GiftItem::green_verification, GiftKind::Number(0, GiveGreenBadge) },
    { GiftItem::diamond, GiftKind::Number(0, GiveDiamonds) },
    Clothing(GiftItem::avatar, ShopItemType::Avatar, AvatarUtil::GetAvatarSpriteById),
    Clothing(GiftItem::back_card, ShopItemType::BackCard,
             [](int id) {
                 return CosmeticsUtil::GetBackCardSpriteById(ShopManager::instance->backCardsData, id);
             }),
    Clothing(GiftItem::front_card, ShopItemType::FrontCard,
             [](int id) {
                 return CosmeticsUtil::GetFrontCardSpriteById(ShopManager::instance->frontCardsData, id);
             }),
    { GiftItem::double_avatar, GiveTwoAvatars, { .picture = AvatarUtil::GetAvatarSpriteById } },
    { GiftItem::border,
      GiftKind::Number(0, GiveBorder),
      { .items = Borders,
        .picture = [](int index) { return Sprite(u"borders/legendary%1"_s.arg(index)); } } },
};

void BookGift(GiftItem item, const GrantSource &source, const QString &value)
{
    using Money = GameAnalyticsCurrencyType;
    static const std::map<GiftItem, Money> money{ { GiftItem::coin, Money::Coin },
                                                  { GiftItem::ticket, Money::Ticket },
                                                  { GiftItem::lucky, Money::Lucky } };
    if (const auto found = money.find(item); found != money.end() && !source.itemType.isEmpty())
        GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, found->second, value.toFloat(),
                                            source.itemType, source.itemId);
    if (source.record.isEmpty())
        return;
    const QString other = u"invalid"_s;
    if (item == GiftItem::coin_donate)
        Social::AddClientResource(other, source.record);
    else
        Social::AddClientResource(source.record, other);
}

}

std::vector<GiftPanelReward> GiftUtil::Grant(const std::vector<ConfigItem> &things, const GrantSource &source)
{
    std::vector<GiftPanelReward> given;
    for (const auto &[item, value] : things) {
        const GiftKind *kind = GiftKind::Of(item);
        if (!kind) {
            qWarning("Unknown reward: %s", qPrintable(item));
            continue;
        }
        Guarded("Giving a reward", [&] {
            if (!kind->give(value, source))
                return;
            BookGift(kind->item, source, value);
            if (const auto line = EnumFrom<GiftRewardType>(item)) // the panel doesn't show other types
                given.push_back({ *line, value });
        });
    }
    return given;
}

std::vector<GiftPanelReward> GiftUtil::Grant(GiftRewardType type, int value, const GrantSource &source)
{
    return Grant({ { NameOf(type), QString::number(value) } }, source);
}

void GiftUtil::GrantAndShow(const std::vector<ConfigItem> &things, const GrantSource &source,
                            const Words &title, std::function<void()> onSkip)
{
    const auto given = Grant(things, source);
    const auto isTurn = [](const auto &thing) { return thing.item == u"gold_spin"_s; };
    if (!given.empty() && std::ranges::none_of(things, isTurn)) // the wheel would cover the panel
        GiftPanelUIHelper::instance->Init(given, title, std::move(onSkip));
    else if (onSkip)
        onSkip(); // no panel will be closed
}

std::vector<ConfigItem> GiftUtil::ReadReward(const nlohmann::json &reward)
{
    std::vector<ConfigItem> things;
    for (const auto &[item, kind] : GiftKind::All()) {
        const QString name = NameOf(item);
        if (const QString value = TextOf(reward, name.toLatin1().constData()); !value.isEmpty())
            things.push_back({ name, value });
    }
    return things;
}

Words GiftUtil::Congratulations()
{
    return { u"Congratulations"_s, u"مبارکت باشد"_s };
}
