#include "AndroidServices.h"

#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Files.h"
#include "platform/services/NativeBridge.h"
#include "server/settings/VexaServicesSetting.h"

#include <QBuffer>

using namespace Qt::StringLiterals;

namespace {

struct StorePages {
    PurchaseType store;
    const char *vote;
    const char *product;
    const char *developer;
    bool developerHasIdentifier = false;
};

constexpr StorePages Stores[] = {
    { PurchaseType::myket, "myketVotePageUri", "myketProductUri", "myketDeveloprtUri", true },
    { PurchaseType::cafebazaar, "bazaarVotePageUri", "bazaarProductUri", "bazaarDeveloprtUri" },
    { PurchaseType::vexaPay, "googleVotePageUri", "googleProductUri", "googleDeveloprtUri" },
};

const StorePages *Store()
{
    return EnumerableUtil::First(Stores, &StorePages::store, VexaServicesSetting::CurrentPurchaseType());
}

}

AndroidServices &AndroidServices::Instance()
{
    static AndroidServices services = [] {
        const VexaServicesSetting &setting = VexaServices::Setting();
        AndroidServices services;
        services.notificationServerUrl = setting.GetApiLink(RequestType::push);
        services.notificationConfirmUrl = setting.GetApiLink(RequestType::pushConfirm);
        services.notificationTimeInterval = VexaServicesSetting::Get(u"notificationTimeInterval"_s).toInt();
        return services;
    }();
    return services;
}

QString AndroidServices::Call(const QString &method, const QStringList &args)
{
    if (AppInfo::platform != Platform::Android)
        return {};
    return NativeBridge::Call(u"com.vexa.gameservices.Bridge"_s, method, args).value_or(QString());
}

void AndroidServices::OpenApps(const AppData &app)
{
    Call(u"OpenIntent"_s, { app.packageName, app.installedAppUri, app.appUrl, app.id });
}

void AndroidServices::OpenPage(const QString &key, intentAction action, bool withIdentifier)
{
    Call(u"OpenIntent"_s,
         { VexaServicesSetting::Get(key) + (withIdentifier ? AppInfo::Identifier() : QString()),
           NameOf(action) });
}

void AndroidServices::OpenVotePage()
{
    if (const StorePages *store = Store())
        OpenPage(QLatin1StringView(store->vote),
                 store->store == PurchaseType::vexaPay ? intentAction::view : intentAction::edit);
}

void AndroidServices::OpenProductPage()
{
    if (const StorePages *store = Store())
        OpenPage(QLatin1StringView(store->product), intentAction::view);
}

void AndroidServices::OpenDeveloperPage()
{
    if (const StorePages *store = Store())
        OpenPage(QLatin1StringView(store->developer), intentAction::view, store->developerHasIdentifier);
}

void AndroidServices::SetGameRunning(bool isRunning)
{
    Call(u"SetGameRunning"_s, { isRunning ? u"true"_s : u"false"_s });
}

void AndroidServices::StartNotificationListener()
{
    Call(u"StartPushListener"_s, { notificationServerUrl, notificationConfirmUrl, PlayerData::OwnId(),
                                   QString::number(notificationTimeInterval * qint64(1000)) });
}

QString AndroidServices::GetPushGift()
{
    return Call(u"GetGiftFromPush"_s, {});
}

void AndroidServices::Share(const QString &msg, const QString &path)
{
    Call(u"Share"_s, { msg, path });
}

void AndroidServices::Share(const QImage &shareImage, const QString &msg)
{
    static const QString File = u"shared.png"_s; // a fixed name, because a picture's own name may be a URL
    QByteArray picture;
    QBuffer buffer(&picture);
    if (shareImage.save(&buffer, "PNG") && Files::Write(File, picture))
        Share(msg.isNull() ? VexaServicesSetting::Get(u"shareMessage"_s) : msg, Files::PathOf(File));
    else
        qWarning("The picture to share could not be written");
}

QString AndroidServices::GetTextFromDownloads(const QString &fileName)
{
    return Call(u"GetTextFromDownloads"_s, { fileName });
}
