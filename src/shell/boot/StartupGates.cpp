#include "Startup.h"

#include "core/config/AppData.h"
#include "core/state/GameManager.h"
#include "core/text/LanguageManager.h"
#include "platform/services/AppInfo.h"
#include "platform/services/AppEvents.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/popup/UIPopup.h"

#include <QCoreApplication>

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

QString Quit()
{
    return LanguageManager::Choose(u"Quit"_s, u"خروج"_s);
}

QString Fine()
{
    return LanguageManager::Choose(u"OK"_s, u"بسيار عالي"_s);
}

QStringList ActiveVersions()
{
    const auto list = nlohmann::json::parse(AppData::Text("active_version").toStdString(), nullptr, false);
    QStringList versions;
    for (const auto &version : list) {
        if (version.is_string())
            versions.append(QString::fromStdString(version));
    }
    return versions;
}

}

// An answer that can't be read counts as none, and doesn't replace a good one.
void Startup::TakeConfig(const QString &json, bool keep)
{
    appConfig.reset();
    AppData::Clear();
    if (json.isEmpty())
        return;
    Guarded(this, [&] {
        const AppConfig config = FromJson<AppConfig>(json);
        AppData::Load(config.data);
        appConfig = config;
        if (keep)
            Preferences::SetText(u"appConfig"_s, ToJson(config));
    });
}

QString Startup::AdminMessage() const
{
    return LanguageManager::Choose(AppData::Text("admin_message_en"), appConfig->changes);
}

QString Startup::GetMarketLink()
{
    return GameManager::GetMarketLink(VexaServices::Setting().CurrentPurchaseType());
}

bool Startup::VersionDepricated() const
{
    const QStringList versions = ActiveVersions();
    return !versions.isEmpty() && !versions.contains(AppInfo::Version());
}

bool Startup::CheckOptionalUpdate() const
{
    const QStringList versions = ActiveVersions();
    return AppData::Text("optional_change") == u"true"_s && !versions.isEmpty() &&
           !versions.last().contains(AppInfo::Version());
}

void Startup::ValidateConfig(const std::function<void(bool passed)> &result)
{
    const QString link = GetMarketLink();
    if (!appConfig) {
        result(true);
    } else if (VersionDepricated()) {
        popup->Show(
            LanguageManager::Choose(u"This version is not available!\nPlease update the game."_s,
                                    u"این نسخه در دسترس نیست!\nلطفا بروز رسانی کنید."_s),
            UIPopup::Ballon, [link](bool) { link.isEmpty() ? AppEvents::Quit() : void(OpenUrl::Open(link)); },
            false, link.isEmpty() ? Quit() : LanguageManager::Choose(u"Download"_s, u"دریافت"_s),
            LanguageManager::Choose(u"Update"_s, u"بروزرسانی"_s));
        result(false);
    } else if (!appConfig->active) {
        ShowClosed(AdminMessage());
        result(false);
    } else if (CheckOptionalUpdate() && !link.isEmpty()) {
        ShowUpdate(result);
    } else if (appConfig->version != AppInfo::Version() &&
               !appConfig->changes.isEmpty()) {
        ShowNews(result);
    } else {
        result(true);
    }
}

void Startup::ShowUpdate(const std::function<void(bool)> &result)
{
    const auto later = [this, result] {
        popup->CloseWindows();
        if (appConfig->changes.isEmpty())
            result(true);
        else
            popup->Show(AdminMessage(), UIPopup::Ballon, [result](bool) { result(true); }, true, Fine());
    };
    popup->Show(
        AppData::Text(LanguageManager::IsFarsi() ? "optional_change_box" : "optional_change_box_en"),
        UIPopup::Question,
        [later, result](bool accepted) {
            if (!accepted)
                return later();
            OpenUrl::Open(GetMarketLink());
            result(false);
        },
        true, LanguageManager::Choose(u"Download"_s, u"دریافت"_s),
        LanguageManager::Choose(u"Update"_s, u"بروزرسانی"_s));
}

// A forced update is one of the phones' stores: on a desktop the start goes on.
void Startup::ShowNews(const std::function<void(bool)> &result)
{
    const QString link = AppData::Text("android_link");
    const bool offersLink = AppData::Text("option") == u"true"_s && !appConfig->force;
    popup->Show(
        AdminMessage(), offersLink ? UIPopup::Question : UIPopup::Ballon,
        [this, offersLink, link, result](bool accepted) {
            popup->CloseWindows();
            if (offersLink && accepted)
                OpenUrl::Open(link);
            result(true);
        },
        true, offersLink ? LanguageManager::Choose(u"Let's Go"_s, u"بزن بریم"_s) : Fine());
}

void Startup::ShowClosed(const QString &message)
{
    popup->Show(message, UIPopup::Ballon, [](bool) { AppEvents::Quit(); }, false, Quit());
}

void Startup::StoredBanGate(const Action &onDone)
{
    LoginBanGate({}, onDone);
}

void Startup::LoginBanGate(const QString &reply, const Action &onDone)
{
    ApiErrorResponse error;
    if (reply.startsWith(u'{'))
        Guarded(this, [&] { error = FromJson<ApiErrorResponse>(reply); });
    const bool stored = Preferences::Text(u"banned"_s, u"false"_s) != u"false"_s &&
                        Preferences::Text(u"ban_type"_s, u"ban"_s) == u"ban"_s;
    if (!stored && error.ban_type != u"full_ban"_s)
        return onDone();
    const auto first = [](const QString &told, const QString &key) {
        return told.isEmpty() ? Preferences::Text(key) : told;
    };
    const QString reason = first(error.reason, u"bann_status"_s),
                  english = first(error.reason_en, u"bann_status_en"_s);
    ShowClosed(u"%1\r\nid:%2"_s.arg(english.isEmpty() ? reason : LanguageManager::Choose(english, reason),
                                    Preferences::Text(u"client_id_tmp"_s)));
}
