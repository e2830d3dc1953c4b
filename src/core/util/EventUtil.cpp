#include "EventUtil.h"

#include "AppMetricaManager.h"
#include "core/config/VexaPaySettings.h"
#include "platform/records/Record.h"
#include "platform/services/Analytics.h"

using namespace Qt::StringLiterals;

void EventUtil::SendEvent(const QString &eventName)
{
    Analytics::Send(u"design"_s, ToJson(std::map<QString, QString>{ { u"event"_s, eventName } }));
    AppMetricaManager::ReportEvent(eventName, NameOf(VexaPaySettings::CurrentPurchaseType()));
}
