#include "VipStatus.h"

#include "OwnPlayer.h"
#include "PendingClaims.h"
#include "TimedStatus.h"
#include "UserAudienceManager.h"
#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/EnumerableUtil.h"
#include "look/Phrase.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/PlayerPanels.h"
#include "player/reminders/NotificationsManager.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

struct VipData {
    int days = 0;
    VipType type = VipType::None;

    void Fields(FieldList &list) { list("days", days)("type", type); }
};

int Bonus(int value, int VipInfo::*percent)
{
    const auto &offers = VipStatus::Offers();
    if (VipStatus::VIP())
        return int(qint64(value) * (offers.front().*percent) / 100);
    const VipInfo *normal = EnumerableUtil::First(offers, &VipInfo::isVipm, true);
    return VipStatus::VIPm() && normal ? int(qint64(value) * (normal->*percent) / 100) : 0;
}

void Switch(bool plus, bool normal)
{
    PlayerData::Save(u"VIP"_s, int(plus));
    PlayerData::Save(u"VIPm"_s, int(normal));
}

void CheckRemainingVip(const VipData &vip)
{
    if (vip.days > 1) // reminds him a day before the end
        NotificationsManager::instance->SetNotification(u"Vip"_s, (vip.days - 1) * 24 * 60 * 60);
}

void TakeStatus(const VipData &vip)
{
    CheckRemainingVip(vip);
    qInfo().noquote() << u"VIP Type is %1 With %2 Days Duration"_s.arg(NameOf(vip.type)).arg(vip.days);
    if (vip.type == VipType::Plus || vip.type == VipType::Normal)
        Switch(vip.type == VipType::Plus && vip.days > 0, vip.type == VipType::Normal && vip.days > 0);
    VipStatus::creditTime = vip.days;
    if (vip.days < 1)
        UserAudienceManager::DropUserGroup(GroupType::vip);
    else if (vip.days <= 3) // the server writes to players whose subscription ends soon
        UserAudienceManager::SetUserGroup(GroupType::vip);
    VipStatus::SetVipUI();
}

void LoseStatus(const Post::Respond &)
{
    Switch(false, false);
    VipStatus::SetVipUI();
}

void ShowToast(const Words &words, bool isGood)
{
    if (PlayerPanels::instance)
        PlayerPanels::instance->OpenErrorPanel(words, isGood);
}

void SaveAndCheck()
{
    if (OwnPlayer::instance)
        OwnPlayer::instance->SaveOnline(VipStatus::CheckVip, VipStatus::CheckVip);
}

// Each claim is action, days, type, and whether the server checks them.
PendingClaims Claims("owed_vip", [](const QStringList &claim, const QString &key,
                                    const Post::Callback &onDone, const Post::Callback &onError) {
    Social::VIpAction(claim.at(0), claim.at(1), VipType(claim.at(2).toInt()), claim.at(3) == u"1", onDone,
                      onError, {}, key);
});

// Stores when the subscription began, by the server's clock.
void KeepBuyTime()
{
    const auto keep = [](const Post::Respond &respond) {
        if (const QDateTime time = StoredDate::FromText(respond.data); time.isValid())
            PlayerData::Save(u"vip_buy_time"_s, StoredDate::ToText(time));
        SaveAndCheck();
    };
    Social::GetServerTime(keep, [](const Post::Respond &) { SaveAndCheck(); }, TimedStatus::Timeout);
}

const StartStep start(StartAt::Vip, [] {
    if (Claims.IsEmpty() || !Social::HasAccount())
        VipStatus::CheckVip();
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

std::vector<VipInfo> &VipStatus::AllOffers()
{
    static auto offers = FromJson<std::vector<VipInfo>>(Authored(u"vip_offers"_s));
    return offers;
}

const std::vector<VipInfo> &VipStatus::Offers()
{
    return AllOffers();
}

bool VipStatus::VIP()
{
    return Preferences::Int(u"VIP"_s) == 1;
}

bool VipStatus::VIPm()
{
    return Preferences::Int(u"VIPm"_s) == 1;
}

int VipStatus::GetVipCoin(int value)
{
    return Bonus(value, &VipInfo::coinPersent);
}

int VipStatus::GetVipXp(int value)
{
    return Bonus(value, &VipInfo::xpPersent);
}

int VipStatus::GetVipCup(int value)
{
    return Bonus(value, &VipInfo::cupPersent);
}

QString VipStatus::DaysLeft()
{
    return TimedStatus::DaysLeft(creditTime, VIP() ? u"VIP+"_s : u"VIP"_s);
}

void VipStatus::CheckVip()
{
    if (!Social::HasAccount())
        return LoseStatus({});
    Social::VIpAction(u"get"_s, u""_s, VipType::None, false, TimedStatus::Reading<VipData>(TakeStatus),
                      LoseStatus, TimedStatus::Timeout);
}

void VipStatus::ActivateVip(int duration, VipType type, bool, bool serverSideCheck)
{
    const bool isPlus = type == VipType::Plus;
    if (!isPlus && type != VipType::Normal)
        return UserAudienceManager::DropUserGroup(GroupType::vip);

    const bool waits = !isPlus && VIP(); // the server counts these days after those of VIP+
    const bool extends = waits || (isPlus ? VIP() : VIPm());
    if (waits) {
        ShowToast({ u"Your VIP starts when VIP+ ends"_s,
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
        ShowToast(Phrase::NoInternet, false);
        finish();
    };
    Claims.Add(
        { extends ? u"set"_s : u"new"_s, QString::number(duration), QString::number(int(type)),
          QString::number(int(serverSideCheck)) },
        [=](const Post::Respond &) { finish(); }, fail);
    UserAudienceManager::DropUserGroup(GroupType::vip);
}

void VipStatus::SetVipUI()
{
    if (PlayerPanels::instance && PlayerPanels::instance->basePlayer)
        PlayerPanels::instance->basePlayer->SetVip(VIP(), VIPm());
    if (OwnPlayer::instance)
        emit OwnPlayer::instance->VipChanged();
}
