#include "Startup.h"

#include "core/config/AppData.h"
#include "core/records/ReplyRecords.h"
#include "core/text/LanguageManager.h"
#include "platform/records/AnyJson.h"
#include "platform/services/AppEvents.h"
#include "platform/services/AppInfo.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/main/GameManager.h"
#include "stage/popup/UIPopup.h"

using namespace Qt::StringLiterals;

namespace {

QString QuitText()
{
    return LanguageManager::Choose(u"Quit"_s, u"خروج"_s);
}

QString FineText()
{
    return LanguageManager::Choose(u"OK"_s, u"باشه"_s);
}

QString DownloadText()
{
    return LanguageManager::Choose(u"Download"_s, u"دریافت"_s);
}

QString UpdateTitle()
{
    return LanguageManager::Choose(u"Update"_s, u"به‌روزرسانی"_s);
}

// Unset if the server sends no list, or an invalid one.
std::optional<QStringList> ActiveVersions()
{
    const auto list = AnyJson(AppData::Text("active_version"));
    if (!list.is_array())
        return std::nullopt;
    QStringList versions;
    for (const auto &version : list)
        versions.append(version.is_string() ? QString::fromStdString(version) : QString());
    return versions;
}

QString MarketLink()
{
    return GameManager::GetMarketLink(VexaServices::Setting().CurrentPurchaseType());
}

bool ForThis(bool android, bool ios)
{
    return (AppInfo::platform == Platform::Android && android) || (AppInfo::platform == Platform::Ios && ios);
}

}

bool Startup::ReadConfig(const QString &json)
{
    AppConfig config;
    if (!json.isEmpty())
        Guarded("Reading the app configuration", [&] { config = FromDocument<AppConfig>(json); });
    if (config == AppConfig()) // nothing could be read
        return false;
    appConfig = config;
    activeAndForce = {};
    AppData::Clear();
    Guarded("Reading the settings", [&] {
        AppData::Load(config.data);
        activeAndForce = FromDocument<ActiveAndForce>(config.data);
    });
    return true;
}

QString Startup::AdminMessage() const
{
    return LanguageManager::Choose(AppData::Text("admin_message_en"), appConfig->changes);
}

bool Startup::VersionDepricated() const
{
    const auto versions = ActiveVersions();
    return versions && !versions->contains(AppInfo::Version());
}

bool Startup::CheckOptionalUpdate() const
{
    const QStringList versions = ActiveVersions().value_or(QStringList());
    return AppData::Text("optional_change") == u"true"_s && !versions.isEmpty() &&
           !versions.last().isEmpty() && !versions.last().contains(AppInfo::Version());
}

// The first rule that applies decides.
void Startup::ValidateConfig(const Result &result)
{
    if (!appConfig)
        return result(true);
    const bool closed =
        !appConfig->active || ForThis(!activeAndForce.active_android, !activeAndForce.active_ios);
    if (VersionDepricated())
        ShowUpdateNeeded();
    else if (closed)
        ShowClosed(AdminMessage());
    else if (CheckOptionalUpdate() && !MarketLink().isEmpty())
        return ShowUpdate(result);
    else if (appConfig->version != AppInfo::Version() && !appConfig->changes.isEmpty())
        return ShowNews(result);
    else
        return result(true);
    result(false);
}

void Startup::ShowUpdateNeeded()
{
    const QString link = MarketLink();
    popup->Show(
        LanguageManager::Choose(
            u"\n\n\nThis version is not available!\nPlease update the game."_s,
            u"\n\n\nاین نسخه در دسترس نیست!\nبازی را به‌روز کن."_s),
        UIPopup::Ballon, [link](bool) { link.isEmpty() ? AppEvents::Quit() : void(OpenUrl::Open(link)); },
        false, link.isEmpty() ? QuitText() : DownloadText(), UpdateTitle());
}

// The message stays open, so that a player who returns from the store can continue without the update.
void Startup::ShowUpdate(const Result &result)
{
    const auto later = [this, result] {
        if (appConfig->changes.isEmpty())
            result(true);
        else
            popup->Show(AdminMessage(), UIPopup::Ballon, [result](bool) { result(true); }, true, FineText());
    };
    popup->Show(
        AppData::Text(LanguageManager::IsFarsi() ? "optional_change_box" : "optional_change_box_en"),
        UIPopup::Question,
        [later, result](bool accepted) {
            if (!accepted)
                return later();
            OpenUrl::Open(MarketLink());
            result(false);
        },
        true, DownloadText(), UpdateTitle());
}

// An update is only forced if the platform's own flag is set, too.
void Startup::ShowNews(const Result &result)
{
    const QString link = AppData::Text(AppInfo::platform == Platform::Ios ? "ios_link" : "android_link");
    const auto goOn = [this, result] {
        popup->CloseWindows();
        result(true);
    };
    if (!appConfig->force && AppData::Text("option") == u"true"_s) {
        popup->Show(
            AdminMessage(), UIPopup::Question,
            [link, goOn](bool accepted) {
                if (accepted)
                    OpenUrl::Open(link);
                goOn();
            },
            true, LanguageManager::Choose(u"Let's Go"_s, u"بزن بریم"_s));
    } else if (appConfig->force && ForThis(activeAndForce.force_android, activeAndForce.force_ios)) {
        popup->Show(
            AdminMessage(), UIPopup::Ballon,
            [link](bool) { link.isEmpty() ? AppEvents::Quit() : void(OpenUrl::Open(link)); }, false,
            link.isEmpty() ? QuitText() : FineText());
    } else {
        popup->Show(AdminMessage(), UIPopup::Ballon, [goOn](bool) { goOn(); }, true, FineText());
    }
}

void Startup::ShowClosed(const QString &message)
{
    popup->Show(message, UIPopup::Ballon, [](bool) { AppEvents::Quit(); }, false, QuitText());
}

// Two running games would overwrite each other's data.
void Startup::ShowAlreadyOpen()
{
    popup->Show(
        LanguageManager::Choose(u"The game is already open in another window."_s,
                                u"بازی در پنجرهٔ دیگری باز است."_s),
        UIPopup::Ballon, [](bool) { AppEvents::Quit(); }, false, QuitText(),
        LanguageManager::Choose(u"Tavirel"_s, u"تاویرل"_s));
}

void Startup::StoredBanGate(const Action &onDone)
{
    LoginBanGate({}, onDone);
}

// The server's refusal contains the reason. Without one, a stored ban decides.
void Startup::LoginBanGate(const QString &reply, const Action &onDone)
{
    const ApiErrorResponse error = ApiErrorResponse::FromJson(reply).value_or(ApiErrorResponse());
    const bool stored = Preferences::Text(u"banned"_s, u"false"_s) != u"false"_s &&
                        Preferences::Text(u"ban_type"_s, u"ban"_s) == u"ban"_s;
    if (!stored && error.BanType != u"full_ban"_s)
        return onDone();
    const auto first = [](const QString &told, const QString &key) {
        return told.isEmpty() ? Preferences::Text(key) : told;
    };
    const QString reason = first(error.BanReason, u"bann_status"_s),
                  english = first(error.BanReasonEn, u"bann_status_en"_s);
    ShowClosed(u"%1\r\nid:%2"_s.arg(english.isEmpty() ? reason : LanguageManager::Choose(english, reason),
                                    Preferences::Text(u"client_id_tmp"_s)));
}
