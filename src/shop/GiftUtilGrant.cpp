#include "GiftUtil.h"
#include "ShopManager.h"
#include "core/records/ReplyRecords.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/leaderboards/HonorChamberManager.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "events/tournaments/TournamentManager.h"
#include "events/wheel/UISpin.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"
#include "player/AvatarUtil.h"
#include "player/DiamondManager.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwedClaims.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "server/api/CityOperations.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "social/chat/stickers/PreDefineChatManager.h"
#include "social/chat/stickers/StickerHelper.h"
#include "social/profile/WhoSawMeManager.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

#include <QUrl>

using namespace Qt::StringLiterals;

// Each function gives one kind of thing, and tells whether the player has got it.
namespace {

bool Coins(int value, const GrantSource &source)
{
    OwnPlayer::instance->IncreaseCoin(value, source.resource, source.vipBonus, false, true, false);
    return true;
}

bool Tickets(int value, const GrantSource &source)
{
    OwnPlayer::instance->IncreaseTicket(float(value), source.resource, true);
    return value <= OwnPlayer::MaxTicket();
}

bool LuckyCards(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseLucky(value);
    return true;
}

bool Experience(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseExp(value);
    return true;
}

template <VipType type>
bool Subscription(int days, const GrantSource &source)
{
    VipManager::ActivateVip(days, type, true, source.serverSideCheck);
    return true;
}

bool GreenBadge(int days, const GrantSource &)
{
    VerificationManager::SetVerification(days, false);
    return true;
}

// The server counts what supporters are given.
void CountSupport(const GrantSource &source, const QString &what, const QString &item)
{
    if (!source.supporter.isEmpty())
        Social::Transaction(source.supporter + u"_Donate_"_s + what, item, 0);
}

bool SupporterTickets(int value, const GrantSource &source)
{
    CountSupport(source, u"Ticket"_s, u"donate_ticket_small"_s);
    OwnPlayer::instance->IncreaseTicketDonate(value, source.resource);
    return value <= OwnPlayer::MaxDonateTicket();
}

bool SupporterCoins(int value, const GrantSource &source)
{
    CountSupport(source, u"Coin"_s, u"donate_coin_small"_s);
    OwnPlayer::instance->IncreaseCoinDonate(value, source.resource);
    return value <= OwnPlayer::MaxDonateCoin();
}

template <ShopItemType type>
bool Clothing(int id, const GrantSource &)
{
    ShopManager::instance->Give(type, id);
    return true;
}

bool TwoAvatars(const QString &value, const GrantSource &)
{
    const auto first = StringExtensionsUtil::ToInt(value.section(u'-', 0, 0));
    const auto second = StringExtensionsUtil::ToInt(value.section(u'-', 1));
    if (!first || !second)
        return false;
    ShopManager::instance->Give(ShopItemType::Avatar, *first);
    ShopManager::instance->Give(ShopItemType::Avatar, *second);
    return true;
}

bool Border(int index, const GrantSource &)
{
    return ShopManager::instance->SelectRewardedBorder(index);
}

// What only has to be remembered until its feature reads it.
template <const char *list>
bool Owned(int id, const GrantSource &)
{
    ShopManager::instance->KeepOwned(list, id);
    return true;
}

constexpr char Songs[] = "MB";

bool StickerPack(int id, const GrantSource &)
{
    const auto *pack = StickerHelper::Instance->Find(id);
    if (pack && pack->bought)
        Panels::instance->OpenErrorPanel({ u"Sticker Purchased Before!"_s, u"استیکر قبلا خریداری شده!"_s });
    else
        StickerHelper::Instance->Give(id);
    return true;
}

bool PhrasePack(int id, const GrantSource &)
{
    const auto *pack = PreDefineChatManager::Instance->Find(id);
    const auto ui = Panels::instance;
    if (pack && pack->isBought) {
        ui->OpenErrorPanel({ u"Purchased Before!"_s, u"قبلا خریداری شده!"_s });
        return true;
    }
    PreDefineChatManager::Instance->SaveBoughtItem(id);
    if (pack)
        ui->OpenErrorPanel(
            { u"\"%1\" for your chats"_s.arg(pack->name.en), u"«%1» برای گفتگوهایت"_s.arg(pack->name.fa) },
            true);
    return true;
}

bool Cups(int value, const GrantSource &)
{
    OwnPlayer::instance->IncreaseCup(value);
    return true;
}

bool CupOfHonour(int id, const GrantSource &)
{
    return HonorChamberManager::AddNewCup(id);
}

bool TournamentPoints(int value, const GrantSource &source)
{
    const QString offer = u"VexaOffer"_s;
    TournamentManager::instance->SetScoreWithoutPercent(value, source.itemId == offer ? offer : u"GiftCode"_s,
                                                        true);
    return true;
}

bool Booster(const QString &value, const GrantSource &)
{
    const auto [duration, multiplier] = TournamentBoosterManager::Read(value);
    TournamentBoosterManager::instance->BuyBooster(duration, multiplier);
    return true;
}

bool Visitors(int days, const GrantSource &)
{
    WhoSawMeManager::Instance->SetProfileVisitorEnable(days > 0 ? QString::number(days) : QString());
    return true;
}

bool GoldenSpin(int, const GrantSource &)
{
    UISpin::instance->DoSpinGold();
    return true;
}

bool FreeSpin(int, const GrantSource &)
{
    SpinManager::instance->GiveFreeSpin();
    return true;
}

// They lie on the player's account on the makers' website.
bool Diamonds(int value, const GrantSource &)
{
    const auto tell = [](const Words &words) {
        if (OnlineUIHelper::Instance)
            Panels::instance->ShowNotice(words);
    };
    DiamondManager::AddDiamond(
        u"giftCode"_s, value,
        [tell](const AddDiamondResponse &) {
            tell({ u"Your diamonds are added to website profile"_s,
                   u"الماس های شما به حساب کاربری شما در وبسایت اضافه شد"_s });
        },
        [tell](const QString &why) {
            if (why == u"phone_number_missing"_s)
                tell({ u"Please register your phone number in settings"_s,
                       u"لطفا شماره موبایل خود را در تنظیمات ثبت کنید"_s });
            else
                tell({ u"Your diamonds withrawal has an issue, contact admin"_s,
                       u"واریز الماس های شما با مشکل مواجه شده است، به ادمین مراجعه کنید"_s });
        });
    return true;
}

// From whom, whatever he is called, which, and whether he stays unknown.
const OwedClaims OwedSouvenirs("owed_gift_souvenirs", [](const QStringList &claim, const QString &key,
                                                         const Post::Callback &onDone,
                                                         const Post::Callback &onError) {
    Social::ApplySouvenir(QUrl::fromPercentEncoding(claim.at(0).toUtf8()), claim.at(1), claim.at(2) == u"1",
                          onDone, onError, std::chrono::seconds(60), key);
});

const StartStep start(StartAt::Souvenirs, [] {
    if (Social::HasAccount())
        OwedSouvenirs.AskAgain([] {});
});

// An id, and behind it perhaps "_anonymous".
bool Souvenir(const QString &value, const GrantSource &source)
{
    const auto id = StringExtensionsUtil::ToInt(value.section(u'_', 0, 0));
    if (!id)
        return false;
    const QString giver = source.giver.isEmpty() ? u"GiftUI"_s : source.giver;
    OwedSouvenirs.Add(
        { QString::fromLatin1(QUrl::toPercentEncoding(giver)), QString::number(*id),
          QString::number(int(value.section(u'_', 1) == u"anonymous"_s)) },
        [id](const Post::Respond &) { qInfo("Souvenir %d applied", *id); },
        [id](const Post::Respond &why) {
            qWarning("Souvenir %d not applied, err: %s", *id, qPrintable(why.data));
        });
    return true;
}

// A value below `least` stands for none.
template <int least, auto give>
bool Number(const QString &value, const GrantSource &source)
{
    const auto number = StringExtensionsUtil::ToInt(value);
    return number && *number >= least && give(*number, source);
}

using enum GiftRewardType;
using Money = GameAnalyticsCurrencyType;

struct Kind {
    QLatin1StringView item;
    GiftRewardType line; // of the gift panel; `none` isn't mentioned there
    Money money;         // for the analytics
    bool (*give)(const QString &value, const GrantSource &source);
};

// In the order in which a gift's things are given.
constexpr Kind Kinds[] = {
    { "avatar"_L1, avatar, {}, Number<0, Clothing<ShopItemType::Avatar>> },
    { "coin"_L1, coin, Money::Coin, Number<1, Coins> },
    { "ticket"_L1, ticket, Money::Ticket, Number<1, Tickets> },
    { "lucky"_L1, lucky, Money::Lucky, Number<1, LuckyCards> },
    { "xp"_L1, xp, {}, Number<1, Experience> },
    { "cup"_L1, cup, {}, Number<1, Cups> },
    { "vip"_L1, vip, {}, Number<1, Subscription<VipType::Plus>> },
    { "vipm"_L1, none, {}, Number<1, Subscription<VipType::Normal>> },
    { "ticket_donate"_L1, ticket_donate, {}, Number<1, SupporterTickets> },
    { "coin_donate"_L1, coin_donate, {}, Number<1, SupporterCoins> },
    { "sticker_pack"_L1, sticker_pack, {}, Number<0, StickerPack> },
    { "chat_pack"_L1, none, {}, Number<0, PhrasePack> },
    { "chamber_cup"_L1, chamber_cup, {}, Number<0, CupOfHonour> },
    { "double_avatar"_L1, double_avatar, {}, TwoAvatars },
    { "border"_L1, border, {}, Number<0, Border> },
    { "back_card"_L1, back_card, {}, Number<0, Clothing<ShopItemType::BackCard>> },
    { "front_card"_L1, front_card, {}, Number<0, Clothing<ShopItemType::FrontCard>> },
    { "green_verification"_L1, green_verification, {}, Number<0, GreenBadge> },
    { "tournament_point"_L1, none, {}, Number<0, TournamentPoints> },
    { "diamond"_L1, diamond, {}, Number<0, Diamonds> },
    { "profile_visitor"_L1, profile_visitor, {}, Number<0, Visitors> },
    { "music"_L1, music, {}, Number<0, Owned<Songs>> },
    { "tournament_booster"_L1, tournament_booster, {}, Booster },
    { "gold_spin"_L1, none, {}, Number<0, GoldenSpin> },
    { "souvenir"_L1, souvenir, {}, Souvenir },
    { "NormalSpin"_L1, NormalSpin, {}, Number<0, FreeSpin> },
};

void Record(const Kind &kind, const GrantSource &source, const QString &value)
{
    if (!source.itemType.isEmpty() && kind.money != Money())
        GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, kind.money, value.toFloat(),
                                            source.itemType, source.itemId);
    if (source.record.isEmpty())
        return;
    const QString other = u"invalid"_s;
    if (kind.line == coin_donate)
        Social::AddClientResource(other, source.record);
    else
        Social::AddClientResource(source.record, other);
}

}

std::vector<GiftPanelReward> GiftUtil::Grant(const std::vector<ConfigItem> &things, const GrantSource &source)
{
    std::vector<GiftPanelReward> given;
    for (const auto &[item, value] : things) {
        const auto kind = std::ranges::find_if(Kinds, [&](const Kind &each) { return item == each.item; });
        if (kind == std::end(Kinds)) {
            qWarning("The game has nothing called %s to give", qPrintable(item));
            continue;
        }
        Guarded("Giving a reward", [&] {
            if (!kind->give(value, source))
                return;
            Record(*kind, source, value);
            if (kind->line != none)
                given.push_back({ kind->line, value });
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
    if (given.empty() && onSkip)
        onSkip(); // there will be no panel to close
    else if (std::ranges::none_of(things, [](const auto &thing) { return thing.item == u"gold_spin"_s; }))
        GiftPanelUIHelper::instance->Init(given, title, std::move(onSkip)); // else the wheel covers it
}

std::vector<ConfigItem> GiftUtil::ReadReward(const nlohmann::json &reward)
{
    std::vector<ConfigItem> things;
    for (const Kind &kind : Kinds) {
        if (const QString value = TextOf(reward, kind.item.data()); !value.isEmpty())
            things.push_back({ kind.item, value });
    }
    return things;
}

Words GiftUtil::Congratulations()
{
    return { u"Congratulations"_s, u"مبارکت باشه"_s };
}
