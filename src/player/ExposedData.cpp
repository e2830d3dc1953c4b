#include "ExposedData.h"

#include "AbTestManager.h"
#include "VerificationManager.h"
#include "VipStatus.h"
#include "core/records/ProfilePrivacy.h"
#include "core/store/PlayerData.h"
#include "core/util/JsonUtills.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"

using namespace Qt::StringLiterals;

namespace {

// A name is only shown to others if it consists of Latin letters, digits, "_" and "-".
QString PublicName()
{
    const QString id = PlayerData::OwnId();
    const QString name = Preferences::Text(u"name"_s, u"Guest_"_s + id.first(id.size() / 2));
    return StringExtensionsUtil::IsEnglishName(name) ? name : QString();
}
}

QString ExposedData(int level, bool isKing)
{
    const QString chats = Preferences::Text(u"private_chat_permissibility"_s);
    return JsonUtills::ToJson({
        { "client_id", PlayerData::OwnId() },
        { "name", PublicName() },
        { "boarder", level },
        { "avatar", Preferences::Int(u"avatarselected"_s, 43) },
        { "VIP", int(VipStatus::VIP()) },
        { "VIPm", int(VipStatus::VIPm()) },
        { "AB_TEST_TYPE", QString::number(int(AbTestManager::GetTestType())) },
        { "VERIFICATION_TYPE", int(VerificationManager::GetVerificationType()) },
        { "back_card", Preferences::Int(u"selectedbackcardid"_s, 3) },
        { "front_card", Preferences::Int(u"selectedfrontcardid"_s, 0) },
        { "achievements", Preferences::Text(u"Achievements"_s) },
        { "chamber_cups", Preferences::Text(u"chamber_cups"_s, u"[]"_s) },
        { "is_king", isKing },
        { "legendary_boarder", Preferences::Int(u"bought_border"_s, -1) },
        { "tournament_booster_multiplier", QString::number(OwnPlayer::TournamentBooster()) },
        { "fcm_token_new", Preferences::Text(u"fcm_token_new"_s) },
        { "vnn_token", Preferences::Text(u"vnn_token"_s) },
        { "private_chat_permissibility",
          int(EnumFrom<PrivateChatPermissibilityType>(chats).value_or(PrivateChatPermissibilityType::None)) },
    });
}
