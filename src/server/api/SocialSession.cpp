#include "Social.h"
#include "core/store/PlayerData.h"
#include "core/text/Fa.h"
#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Analytics.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Device.h"
#include "platform/services/Preferences.h"

#include <QDebug>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

// Registers and logs in at the start. The device id works as the account's password, so it must never be
// logged.
struct Session {
    QString customDeviceId;
    std::function<void()> onComplete;
    Social::Callback onError;

    void Begin() const;
    void Registered(const Post::Respond &respond) const;
    void LoggedIn(const Post::Respond &respond, bool isNew) const;
    void Failed(const Post::Respond &respond) const;
};

void KeepToken(const QString &jwt)
{
    if (!jwt.isEmpty())
        Preferences::SetText(u"jwt_token"_s, jwt);
}

void KeepLogin(const Json &data, bool isNew)
{
    PlayerData::Save(u"invited"_s, TextOf(data.at("invited")).toInt());
    PlayerData::Save(u"invitecode"_s, TextOf(data.at("invite_code")));
    if (isNew) {
        qInfo().noquote() << u"Gem Init ========== >"_s + TextOf(data, "gem");
        PlayerData::Save(u"client_id"_s, TextOf(data.at("client_id")));
    } else {
        Preferences::SetText(u"spin"_s, TextOf(data.at("spin")));
        Preferences::SetText(u"viP"_s, TextOf(data.at("vip")));
    }
    if (!TextOf(data, "phone_number").isEmpty())
        Preferences::SetInt(u"sms_verified"_s, 1);
    for (const char *key :
         { "register_date", "piggy_bank_start_date", "piggy_bank_end_date", "piggy_bank_description" }) {
        if (data.contains(key))
            Preferences::SetText(QString::fromLatin1(key), TextOf(data, key));
    }
    PlayerData::InitialPrefsFromJson(TextOf(data.at("remote_data")));
}

void Session::Begin() const
{
    const bool isKnown = !PlayerData::OwnId().isEmpty() && Social::HasAccount();
    if (!isKnown)
        return Social::Register(
            customDeviceId, [self = *this](const auto &respond) { self.Registered(respond); },
            [self = *this](const auto &respond) { self.Failed(respond); });
    Social::Login([self = *this](const auto &respond) { self.LoggedIn(respond, false); },
                  [self = *this](const auto &respond) {
                      // The token was deleted, so this registers again.
                      respond.data == u"token_expired"_s ? self.Begin() : self.Failed(respond);
                  });
}

void Session::Registered(const Post::Respond &respond) const
{
    Guarded("Restoring the player's save", [&] {
        if (Preferences::Saved().empty())
            PlayerData::InitialPrefsFromJson(respond.data);
    });
    if (!respond.token.isEmpty())
        PlayerData::Save(u"token"_s, respond.token);
    KeepToken(respond.jwt);
    Social::Login([self = *this](const auto &answer) { self.LoggedIn(answer, true); },
                  [self = *this](const auto &answer) {
                      if (answer.data == u"register_required_fixture"_s)
                          Analytics::Send(u"register_required"_s);
                      self.Failed(answer);
                  });
}

void Session::LoggedIn(const Post::Respond &respond, bool isNew) const
{
    KeepToken(respond.jwt);
    Guarded("Reading the login's answer", [&] { KeepLogin(AnyJson(respond.data), isNew); });
    if (onComplete)
        onComplete();
}

void Session::Failed(const Post::Respond &respond) const
{
    Social::HandleError(respond);
    if (onError)
        onError(respond);
}

}

QString Social::UniqueIdentifier()
{
    return Device::Id();
}

bool Social::HasAccount()
{
    return !Preferences::Text(u"jwt_token"_s).isEmpty();
}

void Social::Register(const QString &customDeviceId, const Callback &onComplete, const Callback &onError)
{
    Post::Request(Kind::register_, By::Post, onComplete, onError, {},
                  { { u"version"_s, AppInfo::Version() },
                    { u"device_id"_s, customDeviceId.isEmpty() ? UniqueIdentifier() : customDeviceId } });
}

void Social::Login(const Callback &onComplete, const Callback &onError)
{
    if (HasAccount())
        return Post::Request(Kind::login, By::Put, onComplete, onError);
    Analytics::Send(u"login_without_token"_s);
    if (onError)
        onError({ u"no token"_s, u""_s, u"0"_s, u""_s, u""_s, u""_s });
}

void Social::RegisterAndLogin(const QString &customDeviceId, const std::function<void()> &onComplete,
                              const Callback &onError)
{
    Session{ customDeviceId, onComplete, onError }.Begin();
}

void Social::HandleError(const Post::Respond &respond)
{
    const Json why = AnyJson(respond.data);
    if (!why.is_object()) {
        qInfo().noquote() << u"The server refused: "_s + respond.data;
        return;
    }
    const QString reason = TextOf(why, "reason"), reasonEn = TextOf(why, "reason_en"),
                  type = TextOf(why, "ban_type");
    qInfo().noquote() << u"ban_status : "_s + Fa::faConvert(reason);
    qInfo().noquote() << u"ban_status En : "_s + reasonEn;
    qInfo().noquote() << u"banType : "_s + type;
    if (TextOf(why, "banned").compare(u"true"_s, Qt::CaseInsensitive) != 0)
        return;

    if (Preferences::Text(u"client_id_tmp"_s).isEmpty())
        Preferences::SetText(u"client_id_tmp"_s, TextOf(why, "client_id"));
    if (why.contains("reason"))
        Preferences::SetText(u"bann_status"_s, reason);
    if (why.contains("reason_en"))
        Preferences::SetText(u"bann_status_en"_s, reasonEn);
    Preferences::SetText(u"ban_type"_s, type.isEmpty() ? u"online_ban"_s : type);
    PlayerData::Save(u"banned"_s, u"true"_s);
}

bool Social::CheckNewDevice()
{
    const QString saved = Preferences::Text(u"google_save"_s);
    return !saved.isEmpty() && TextOf(AnyJson(saved).at("token")) != Preferences::Text(u"token"_s);
}
