#include "VipManager.h"

#include "GameManager.h"
#include "HeldStatus.h"
#include "OwedClaims.h"
#include "UserAudienceManager.h"
#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/services/Preferences.h"
#include "player/UIManager.h"
#include "shop/PayUtil.h"
#include "shop/ShopCatalogue.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "social/reminders/NotificationsManager.h"
#include "stage/StartStep.h"
#include "table/BasePlayer.h"

using namespace Qt::StringLiterals;

namespace {

struct VipData {
    int days = 0;
    VipType type = VipType::None;

    void Fields(FieldList &list) { list("days", days)("type", type); }
};

const VipInfo *vipToBuy = nullptr;

std::vector<VipInfo> &AllOffers()
{
    static auto offers = FromJson<std::vector<VipInfo>>(Authored(u"vip_offers"_s));
    return offers;
}

int Bonus(int value, int VipInfo::*percent)
{
    const auto &offers = VipManager::Offers();
    if (VipManager::VIP())
        return int(qint64(value) * (offers.front().*percent) / 100);
    const VipInfo *normal = EnumerableUtil::First(offers, &VipInfo::isVipm, true);
    return VipManager::VIPm() && normal ? int(qint64(value) * (normal->*percent) / 100) : 0;
}

void Switch(bool plus, bool normal)
{
    PlayerData::Save(u"VIP"_s, int(plus));
    PlayerData::Save(u"VIPm"_s, int(normal));
}

void CheckRemainingVip(const VipData &vip)
{
    if (vip.days > 1) // a day before the end
        NotificationsManager::instance->SetNotification(u"Vip"_s, (vip.days - 1) * 24 * 60 * 60);
}

void TakeStatus(const VipData &vip)
{
    CheckRemainingVip(vip);
    qInfo().noquote() << u"VIP Type is %1 With %2 Days Duration"_s.arg(NameOf(vip.type)).arg(vip.days);
    if (vip.type == VipType::Plus || vip.type == VipType::Normal)
        Switch(vip.type == VipType::Plus && vip.days > 0, vip.type == VipType::Normal && vip.days > 0);
    VipManager::creditTime = vip.days;
    if (vip.days < 1)
        UserAudienceManager::DropUserGroup(GroupType::vip);
    else if (vip.days <= 3) // the server writes to those whose subscription ends soon
        UserAudienceManager::SetUserGroup(GroupType::vip);
    VipManager::SetVipUI();
}

void LoseStatus(const Post::Respond &)
{
    Switch(false, false);
    VipManager::SetVipUI();
}

void ShowError(const Words &words)
{
    if (UIManager::instance)
        UIManager::instance->OpenErrorPanel(words);
}

void RefuseSecond()
{
    ShowError({ u"You Cannot Purchase VIP When VIP+ Activated"_s,
                u"امکان خرید VIP درصورت فعال بودن VIP+ وجود ندارد"_s });
}

void SaveAndCheck()
{
    if (GameManager::instance)
        GameManager::instance->SaveOnline(VipManager::CheckVip, VipManager::CheckVip);
}

// Action, days, type, and whether the server checks them.
OwedClaims Claims("owed_vip", [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
                                 const Post::Callback &onError) {
    Social::VIpAction(claim.at(0), claim.at(1), VipType(claim.at(2).toInt()), claim.at(3) == u"1", onDone,
                      onError, {}, key);
});

// When it began, by the server's clock.
void KeepBuyTime()
{
    const auto keep = [](const Post::Respond &respond) {
        if (const QDateTime time = StoredDate::FromText(respond.data); time.isValid())
            PlayerData::Save(u"vip_buy_time"_s, StoredDate::ToText(time));
        SaveAndCheck();
    };
    Social::GetServerTime(keep, [](const Post::Respond &) { SaveAndCheck(); }, HeldStatus::Patience);
}

const StartStep start(StartAt::Vip, [] {
    if (Claims.IsEmpty() || !Social::HasAccount())
        VipManager::CheckVip();
    else
        Claims.AskAgain(KeepBuyTime);
});
}

void VipInfo::Fields(FieldList &list)
{
    list("ID", ID)("price", price)("usdPrice", usdPrice)("coinPersent", coinPersent)("xpPersent", xpPersent);
    list("cupPersent", cupPersent)("validityDate", validityDate)("isVipm", isVipm);
    list("desEn", desEn)("desEnCafe", desEnCafe)("desFa", desFa)("desFaCafe", desFaCafe);
}

const std::vector<VipInfo> &VipManager::Offers()
{
    return AllOffers();
}

void VipManager::TakeOffer(const ShopStep &step)
{
    VipInfo *offer = EnumerableUtil::First(AllOffers(), &VipInfo::ID, step.id);
    if (!offer)
        return;
    const auto take = [](int &field, const QString &text) {
        field = StringExtensionsUtil::ToInt(text).value_or(field);
    };
    take(offer->price, step.price);
    take(offer->coinPersent, step.Reward(u"coin"));
    take(offer->xpPersent, step.Reward(u"xp"));
    take(offer->cupPersent, step.Reward(u"cup"));
    take(offer->validityDate, step.Reward(offer->isVipm ? u"vipm" : u"vip"));
}

void VipManager::TakeUsdPrices()
{
    for (VipInfo &offer : AllOffers()) {
        const VexaProductData *product = VexaPay::GetProductDataWithId(offer.ID);
        if (!product)
            continue;
        offer.usdPrice = product->price;
        if (&offer == &AllOffers().front())
            PayUtil::isoCurrency = product->isoCode;
    }
}

bool VipManager::VIP()
{
    return Preferences::Int(u"VIP"_s) == 1;
}

bool VipManager::VIPm()
{
    return Preferences::Int(u"VIPm"_s) == 1;
}

int VipManager::GetVipCoin(int value)
{
    return Bonus(value, &VipInfo::coinPersent);
}

int VipManager::GetVipXp(int value)
{
    return Bonus(value, &VipInfo::xpPersent);
}

int VipManager::GetVipCup(int value)
{
    return Bonus(value, &VipInfo::cupPersent);
}

QString VipManager::DaysLeft()
{
    return HeldStatus::DaysLeft(creditTime, VIP() ? u"VIP+"_s : u"VIP"_s);
}

void VipManager::CheckVip()
{
    if (!Social::HasAccount())
        return LoseStatus({});
    Social::VIpAction(u"get"_s, u""_s, VipType::None, false, HeldStatus::Reading<VipData>(TakeStatus),
                      LoseStatus, HeldStatus::Patience);
}

void VipManager::ActivateVip(int duration, VipType type, bool, bool serverSideCheck)
{
    const bool isPlus = type == VipType::Plus;
    if (!isPlus && type != VipType::Normal)
        return UserAudienceManager::DropUserGroup(GroupType::vip);

    const bool waits = !isPlus && VIP(); // the server counts its days once those of VIP+ are over
    const bool extends = waits || (isPlus ? VIP() : VIPm());
    if (waits) {
        if (UIManager::instance)
            UIManager::instance->OpenErrorPanel(
                { u"Your VIP starts when VIP+ ends"_s,
                  u"VIP تو بعد از پایان VIP+ شروع می‌شود"_s },
                true);
    } else {
        const int days = duration == -1 && vipToBuy ? vipToBuy->validityDate : duration;
        if (extends)
            creditTime += days;
        PlayerData::Save(u"vip_duration"_s, extends ? Preferences::Int(u"vip_duration"_s) + days : days);
        Switch(isPlus, !isPlus);
    }

    const auto finish = extends ? SaveAndCheck : KeepBuyTime;
    const auto fail = [=](const Post::Respond &why) {
        qInfo().noquote() << (extends ? u"VIpActionSET, Err: "_s : u"VIpActionNEW, Err: "_s) + why.data;
        ShowError({ u"Please Check internet Connection"_s, u"ارتباط با سرور برقرار نشد"_s });
        finish();
    };
    Claims.Add(
        { extends ? u"set"_s : u"new"_s, QString::number(duration), QString::number(int(type)),
          QString::number(int(serverSideCheck)) },
        [=](const Post::Respond &) { finish(); }, fail);
    UserAudienceManager::DropUserGroup(GroupType::vip);
}

void VipManager::SetVipUI()
{
    if (UIManager::instance && UIManager::instance->basePlayer)
        UIManager::instance->basePlayer->SetVip(VIP(), VIPm());
    if (ShopManager::instance)
        emit ShopManager::instance->VipChanged();
}

void VipManager::BuyVIP(const QString &id)
{
    const VipInfo *offer = EnumerableUtil::First(Offers(), &VipInfo::ID, id);
    if (!offer || offer->price == 0)
        return ShowError({ u"Product not available"_s, u"محصول در دسترس نیست"_s });
    if (offer->isVipm && VIP())
        return RefuseSecond();
    vipToBuy = offer;
    const QString days = offer->isVipm ? u"vipm"_s : u"vip"_s;
    ShopManager::instance->BuyVIP(*offer, { { .Id = offer->ID,
                                              .marketType = PayUtil::GetMarketType(),
                                              .Items = { { days, offer->validityDate } } } });
}
