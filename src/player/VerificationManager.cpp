#include "VerificationManager.h"

#include "OwnPlayer.h"
#include "PendingClaims.h"
#include "TimedStatus.h"
#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/PlayerPanels.h"
#include "server/api/Ask.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

PendingClaims Claims("owed_verification", [](const QStringList &claim, const QString &key,
                                             const Post::Callback &onDone, const Post::Callback &onError) {
    Social::VerificationAction(u"set"_s, claim.at(0), int(VerificationType::Green), onDone, onError, {}, key);
});

const StartStep start(StartAt::Verification, [] {
    const auto check = [] { VerificationManager::CheckVerification(false); };
    Social::HasAccount() ? Claims.AskAgain(check) : check();
});

struct VerificationResponse {
    int duration = 0; // days left
    VerificationType type = VerificationType::None;

    void Fields(FieldList &list) { list("duration", duration)("type", type); }
};

void TakeStatus(const VerificationResponse &badge, bool ignoreUpdate)
{
    qInfo().noquote() << u"CheckVerification: Type is %1 and Duration Is %2 Days"_s.arg(NameOf(badge.type))
                             .arg(badge.duration);
    Preferences::SetInt(u"VERIFICATION_DURATION"_s, badge.duration);
    PlayerData::Save(u"VERIFICATION_TYPE"_s, badge.duration < 1 ? 0 : int(badge.type));
    VerificationManager::SetVerifyImage(VerificationManager::GetVerificationType());
    if (!ignoreUpdate && OwnPlayer::instance)
        OwnPlayer::instance->SaveOnline([] { qInfo("CheckVerification: Save Done"); });
}

// Only hides the badge: its rights stay.
void HideBadge(const Post::Respond &)
{
    VerificationManager::SetVerifyImage(VerificationType::None);
}
}

VerificationType VerificationManager::GetVerificationType()
{
    return GetVerificationDurationInDays() < 1 ? VerificationType::None
                                               : VerificationType(Preferences::Int(u"VERIFICATION_TYPE"_s));
}

int VerificationManager::GetVerificationDurationInDays()
{
    return Preferences::Int(u"VERIFICATION_DURATION"_s);
}

QString VerificationManager::DaysLeft()
{
    return TimedStatus::DaysLeft(GetVerificationDurationInDays(),
                                 LanguageManager::Choose(u"your badge"_s, u"تیک"_s));
}

void VerificationManager::CheckVerification(bool ignoreUpdate)
{
    if (!Social::HasAccount())
        return HideBadge({});
    const auto take = [=](const VerificationResponse &badge) { TakeStatus(badge, ignoreUpdate); };
    Social::VerificationAction(u"get"_s, u""_s, 0, TimedStatus::Reading<VerificationResponse>(take),
                               HideBadge, TimedStatus::Timeout);
}

void VerificationManager::SetVerification(int days, bool ignoreUpdate)
{
    if (days < 1)
        return CheckVerification(ignoreUpdate);
    Claims.Add({ QString::number(days) }, [=](const Post::Respond &) { CheckVerification(ignoreUpdate); });
}

void VerificationManager::SetVerifyImage(VerificationType type)
{
    if (PlayerPanels::instance && PlayerPanels::instance->basePlayer)
        PlayerPanels::instance->basePlayer->SetVerifyImage(int(type));
}
