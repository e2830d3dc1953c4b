#include "VexaServicesSetting.h"

#include "core/config/Authored.h"
#include "core/util/EnumerableUtil.h"
#include "platform/records/AnyJson.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Device.h"
#include "platform/services/Preferences.h"

#include <algorithm>
#include <optional>

using namespace Qt::StringLiterals;

namespace {

std::optional<VexaServicesSetting> setting;

}

VexaServicesSetting &VexaServices::Setting()
{
    if (!setting)
        setting = FromJson<VexaServicesSetting>(Authored(u"VexaServicesSetting"_s));
    return *setting;
}

bool VexaServices::IsConnected()
{
    return Device::IsOnline(Setting().GetApiLinkThreadSafe(RequestType::getConfig));
}

void VexaServices::Reload()
{
    setting.reset();
}

void VexaServicesSetting::Fields(FieldList &list)
{
    list("serverUse", serverUse)("logLevel", logLevel)("offlineUrl", offlineUrl)("onlineUrl", onlineUrl);
    list("productToken", productToken)("timeout", timeout)("useHttpRetry", useHttpRetry);
    list("useNativeHttpBackendAndroid", useNativeHttpBackendAndroid);
    list("useNativeHttpBackendIos", useNativeHttpBackendIos)("httpRetryMaxAttempts", httpRetryMaxAttempts);
    list("httpRetryFirstJitterMinMs", httpRetryFirstJitterMinMs);
    list("httpRetryFirstJitterMaxMs", httpRetryFirstJitterMaxMs);
    list("httpRetryNextJitterMinMs", httpRetryNextJitterMinMs);
    list("httpRetryNextJitterMaxMs", httpRetryNextJitterMaxMs);
    list("publisher", publisher)("duelVersion", duelVersion);
    list("showAdLimitTimerDuration", showAdLimitTimerDuration)("api", api);
}

const VexaServicesSetting::ApiLink *VexaServicesSetting::Link(RequestType kind) const
{
    return EnumerableUtil::First(api, &ApiLink::requestType, kind);
}

QString VexaServicesSetting::Base(const ApiLink &link) const
{
    if (!link.server.isEmpty())
        return link.server;
    return serverUse == ServerType::online ? onlineUrl : offlineUrl;
}

QString VexaServicesSetting::GetApiLinkThreadSafe(RequestType kind) const
{
    const ApiLink *row = Link(kind);
    return row ? Base(*row) + row->link : u"null"_s;
}

QString VexaServicesSetting::GetApiLink(RequestType kind) const
{
    const ApiLink *row = Link(kind);
    if (!row)
        return u"null"_s;
    const QString game = AppInfo::Identifier().section(u'.', 2, 2) + u'/' + AppInfo::Version();
    return Base(*row) + row->link + game + (kind == RequestType::register_ ? QString() : u'/' + Uid());
}

bool VexaServicesSetting::NeedProductToken(RequestType kind)
{
    using enum RequestType;
    static constexpr RequestType Kinds[] = {
        register_,  getConfig,  onlineActive,   serverTime,   actionRoomData,        clan_seasons,
        clan_rules, game_rules, actionDuelData, get_counters, get_visitor_game_mode, just_talk_rules
    };
    return std::ranges::find(Kinds, kind) != std::end(Kinds);
}

// Bits 1 and 2 enable the level with that number, and 4 enables all.
bool VexaServicesSetting::IsLog(LogLevel level) const
{
    const int wanted = int(level);
    return logLevel & 4 || ((wanted == 1 || wanted == 2) && logLevel & wanted);
}

QString VexaServicesSetting::Uid()
{
    return Preferences::Text(u"client_id"_s, u"none"_s);
}

QString VexaServicesSetting::Get(const QString &key)
{
    return TextOf(AnyJson(Authored(u"VexaServicesSetting"_s)).at(key.toStdString()));
}
