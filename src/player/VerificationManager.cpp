#include "VerificationManager.h"

#include "GameManager.h"
#include "HeldStatus.h"
#include "OwedDays.h"
#include "core/store/PlayerData.h"
#include "player/UIManager.h"
#include "server/api/Ask.h"
#include "stage/StartStep.h"
#include "table/BasePlayer.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Verification, [] { VerificationManager::CheckVerification(false); });

const OwedDays Owed("owed_green_verification");
TaskHandle claiming;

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
    if (!ignoreUpdate && GameManager::instance)
        GameManager::instance->SaveOnline([] { qInfo("CheckVerification: Save Done"); });
}

void AskForStatus(bool ignoreUpdate);

Task ClaimOwed(bool ignoreUpdate)
{
    for (QString days = Owed.First(); !days.isEmpty(); days = Owed.First()) {
        const auto counted =
            co_await Ask<QString>(Social::VerificationAction, u"set"_s, days, int(VerificationType::Green));
        if (!counted && !counted.IsRefused())
            break;
        Owed.Settle();
    }
    AskForStatus(ignoreUpdate);
}

// What he is entitled to stays as it was.
void HideBadge(const Post::Respond &)
{
    VerificationManager::SetVerifyImage(VerificationType::None);
}

void AskForStatus(bool ignoreUpdate)
{
    const auto take = [=](const VerificationResponse &badge) { TakeStatus(badge, ignoreUpdate); };
    Social::VerificationAction(u"get"_s, u""_s, 0, HeldStatus::Reading<VerificationResponse>(take), HideBadge,
                               HeldStatus::Patience);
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
    return HeldStatus::DaysLeft(GetVerificationDurationInDays(), u"Verify"_s);
}

void VerificationManager::CheckVerification(bool ignoreUpdate)
{
    if (!Social::HasAccount())
        return HideBadge({});
    if (Owed.First().isEmpty())
        AskForStatus(ignoreUpdate);
    else if (!claiming)
        GameManager::instance->StartTask(claiming, ClaimOwed(ignoreUpdate));
}

void VerificationManager::SetVerification(int days, bool ignoreUpdate)
{
    if (days > 0)
        Owed.Add(QString::number(days));
    CheckVerification(ignoreUpdate);
}

void VerificationManager::SetVerifyImage(VerificationType type)
{
    if (UIManager::instance && UIManager::instance->basePlayer)
        UIManager::instance->basePlayer->SetVerifyImage(int(type));
}
