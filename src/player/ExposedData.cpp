#include "ExposedData.h"

#include "VerificationManager.h"
#include "VipManager.h"
#include "core/records/ProfilePrivacy.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;
using Json = nlohmann::ordered_json;

namespace {

// Others see a name only when it is made of Latin letters, digits, "_" and "-".
QString PublicName()
{
    const QString id = Preferences::Text(u"client_id"_s);
    const QString name = Preferences::Text(u"name"_s, u"Guest_"_s + id.first(id.size() / 2));
    return StringExtensionsUtil::IsEnglishName(name) ? name : QString();
}

// A stored list or object travels as itself, everything else as a text.
Json Stored(const QString &key, const QString &standard = {})
{
    const QString text = Preferences::Text(key, standard);
    const Json value = AnyJson<Json>(text);
    return value.is_structured() ? value : Json(text.toStdString());
}

}

QString ExposedData(int level, bool isKing)
{
    const auto number = [](int value) { return std::to_string(value); };
    const QString chats = Preferences::Text(u"private_chat_permissibility"_s);
    const Json exposed = {
        { "client_id", Preferences::Text(u"client_id"_s).toStdString() },
        { "name", PublicName().toStdString() },
        { "boarder", number(level) },
        { "avatar", number(Preferences::Int(u"avatarselected"_s, 43)) },
        { "VIP", number(VipManager::VIP()) },
        { "VIPm", number(VipManager::VIPm()) },
        { "AB_TEST_TYPE", "0" },
        { "VERIFICATION_TYPE", number(int(VerificationManager::GetVerificationType())) },
        { "back_card", number(Preferences::Int(u"selectedbackcardid"_s, 3)) },
        { "front_card", number(Preferences::Int(u"selectedfrontcardid"_s, 0)) },
        { "achievements", Stored(u"Achievements"_s) },
        { "chamber_cups", Stored(u"chamber_cups"_s, u"[]"_s) },
        { "is_king", isKing ? "True" : "False" },
        { "legendary_boarder", number(Preferences::Int(u"bought_border"_s, -1)) },
        { "tournament_booster_multiplier", "0" },
        { "fcm_token_new", Preferences::Text(u"fcm_token_new"_s).toStdString() },
        { "vnn_token", Preferences::Text(u"vnn_token"_s).toStdString() },
        { "private_chat_permissibility", number(int(EnumFrom<PrivateChatPermissibilityType>(chats).value_or(
                                             PrivateChatPermissibilityType::None))) },
    };
    return QString::fromStdString(exposed.dump());
}
