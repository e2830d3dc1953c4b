#include "IntentUtil.h"

#include "ReferralUtil.h"
#include "core/state/PlayerData.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int ReferralPrefix = 5, GiftPrefix = 6;

bool IsSet(const QString &key)
{
    return Preferences::Int(key) == 1;
}

}

QString IntentUtil::ValueOf(const QString &link, int prefix, QStringView name)
{
    for (const auto &[key, value] : StringExtensionsUtil::ParseQueryString(QStringView(link).mid(prefix))) {
        if (key == name)
            return value;
    }
    return {};
}

void IntentUtil::CheckReferral(int maxLevel)
{
    ReferralUtil::CheckReferral(maxLevel);
}

void IntentUtil::CheckInviteGiftCode()
{
    if (Preferences::Int(u"level"_s, 1) != 1 || IsInstallGiftClaimed() || !GetInstallGiftCode().isEmpty())
        return;
    const QString code = ValueOf(AppEvents::LaunchLink(), GiftPrefix, u"invite_gift");
    if (!code.isEmpty())
        PlayerData::Save(u"install_gift_code"_s, code);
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
    if (Preferences::Int(u"level"_s, 1) >= maxLevel || IsReferralInvited() || !GetReferralId().isEmpty())
        return;
    const QString id = IntentUtil::ValueOf(AppEvents::LaunchLink(), ReferralPrefix, u"referral_id");
    if (!id.isEmpty())
        PlayerData::Save(u"referral_id"_s, id);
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
