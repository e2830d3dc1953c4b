#include "IntentUtil.h"

#include "ReferralUtil.h"
#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Preferences.h"
#include "platform/services/Share.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int ReferralPrefix = 5, GiftPrefix = 6;

bool IsSet(const QString &key)
{
    return Preferences::Int(key) == 1;
}

// Returns a parameter of the link, or an empty text. `prefix` is the length of the scheme.
QString ValueOf(const QString &link, int prefix, QStringView name)
{
    for (const auto &[key, value] : StringExtensionsUtil::ParseQueryString(QStringView(link).mid(prefix))) {
        if (key == name)
            return value;
    }
    return {};
}

// Keeps the first value: a later link doesn't replace it.
void KeepFromLaunchLink(const QString &key, int prefix, QStringView name)
{
    if (!Preferences::Text(key).isEmpty())
        return;
    const QString value = ValueOf(AppEvents::LaunchLink(), prefix, name);
    if (!value.isEmpty())
        PlayerData::Save(key, value);
}

}

void IntentUtil::CheckInvitation()
{
    CheckReferral(AppData::Int("referral_level", 2));
    CheckInviteGiftCode();
}

void IntentUtil::CheckReferral(int maxLevel)
{
    ReferralUtil::CheckReferral(maxLevel);
}

void IntentUtil::CheckInviteGiftCode()
{
    if (Preferences::Int(u"level"_s, 1) == 1 && !IsInstallGiftClaimed())
        KeepFromLaunchLink(u"install_gift_code"_s, GiftPrefix, u"invite_gift");
}

QString IntentUtil::GetInstallGiftCode()
{
    return Preferences::Text(u"install_gift_code"_s);
}

bool IntentUtil::IsInstallGiftClaimed()
{
    return IsSet(u"install_gift_code_claimed"_s);
}

void IntentUtil::SaveInstallGiftClaimed()
{
    PlayerData::Save(u"install_gift_code_claimed"_s, 1);
}

void IntentUtil::CheckGiftCode(const QString &intent,
                               const std::function<void(const QString &)> &onCheckGiftCode)
{
    const QString code = ValueOf(intent, GiftPrefix, u"gift_code");
    if (!code.isEmpty() && onCheckGiftCode)
        onCheckGiftCode(code);
}

void ReferralUtil::CheckReferral(int maxLevel)
{
    if (Preferences::Int(u"level"_s, 1) < maxLevel && !IsReferralInvited())
        KeepFromLaunchLink(u"referral_id"_s, ReferralPrefix, u"referral_id");
}

QString ReferralUtil::GetReferralId()
{
    return Preferences::Text(u"referral_id"_s);
}

bool ReferralUtil::IsReferralInvited()
{
    return IsSet(u"referral_invited"_s);
}

void ReferralUtil::SaveReferralInvited()
{
    PlayerData::Save(u"referral_invited"_s, 1);
}

bool ReferralUtil::IsReferralGiftClaimed()
{
    return IsSet(u"referral_gift_claimed"_s);
}

void ReferralUtil::SaveReferralGiftClaimed()
{
    PlayerData::Save(u"referral_gift_claimed"_s, 1);
}

void ReferralUtil::ShareReferralMessage(const QString &message)
{
    Share::Text(message);
}
