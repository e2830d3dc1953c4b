#include "VexaTools.h"

#include "core/store/PlayerData.h"
#include "platform/services/AppInfo.h"
#include "platform/services/NativeBridge.h"
#include "server/settings/VexaServicesSetting.h"

using namespace Qt::StringLiterals;

// Opens the publisher's store, except for builds from Google Play, where the payment method decides.
void VexaTools::RateUs()
{
    if (AppInfo::platform != Platform::Android)
        return;
    const auto open = [this](const QString &page, const QString &action) {
        Call(u"OpenIntent"_s, { page + AppInfo::Identifier(), action });
    };
    const Publisher publisher = VexaServices::Setting().publisher;
    const PurchaseType payments = VexaPaySettings::CurrentPurchaseType();
    if (publisher == Publisher::cafebazaar)
        open(bazaarVotePageUri, u"edit"_s);
    else if (publisher == Publisher::googlePlay && payments == PurchaseType::googlePlay)
        open(googleVotePageUri, u"view"_s);
    else if (publisher == Publisher::googlePlay && payments == PurchaseType::myket)
        open(myketVotePageUri, u"view"_s);
    PlayerData::Save(u"rateus"_s, 1);
}

void VexaTools::OpenApps(const App &app)
{
    Call(u"OpenIntent"_s, { app.packageName, app.installedAppUri, app.appUrl, app.id });
}

void VexaTools::Call(const QString &method, const QStringList &args)
{
    if (AppInfo::platform == Platform::Android)
        NativeBridge::Call(u"com.vexa.gameservices.Bridge"_s, method, args);
}

#include "moc_VexaTools.cpp"
