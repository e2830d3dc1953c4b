#include "VexaNetworkNotification.h"

#include "net/services/ServiceLog.h"
#include "platform/Clock.h"
#include "platform/Guarded.h"
#include "platform/MainThread.h"
#include "platform/services/Device.h"

using namespace Qt::StringLiterals;

namespace VexaNetworkNotificationPlexo {

namespace {

constexpr char Bridge[] = "VexaNetworkNotification";
constexpr char Builder[] = "VexaNetworkNotificationBuilder";

// Only used on the main thread.
std::optional<VexaNetworkNotificationConfiguration> configuration;
std::shared_ptr<NotificationPlugin> instance;
bool isAvailable = false;
int started = 0; // number of the plug-in, to ignore late events of earlier ones

// Nothing is logged without a configuration, or if its LogType isn't set.
ServiceLog Log()
{
    const LogType type = configuration ? configuration->NotificationBuilder->LogType : LogType{};
    return ServiceLog(type == LogType{} ? LogType::None : type);
}

[[noreturn]] void Fail(const char *callingClass, const char *callingMethod, const char *message)
{
    Log().LogException(callingClass, callingMethod, QString::fromLatin1(message));
    throw VexaNetworkNotificationException(QString::fromLatin1(message));
}

// Passes an event to the main thread. Exceptions stay there: on the plug-in's thread, they would end the
// game.
template <class Job>
void Deliver(int start, Job job)
{
    MainThread::Post([start, job] {
        if (configuration && start == started)
            job(*configuration->NotificationBuilder);
    });
}

NotificationPlugin::RegisterListener RegisterListener(int start)
{
    const auto tell = [start](const RegisterResult &result) {
        Deliver(start, [result](const VexaNetworkNotificationBuilder &builder) {
            isAvailable |= result.IsSuccess;
            if (builder.OnRegisterResultReceived)
                builder.OnRegisterResultReceived(result);
        });
    };
    return { [tell](const QString &token) { tell({ .IsSuccess = true, .ClientToken = token }); },
             [tell](const QString &error) { tell({ .Error = error }); } };
}

NotificationPlugin::NotificationListener NotificationListener(int start)
{
    return { [start](const QString &notifications) {
        Guarded("Reading push notices", [&] {
            for (const Notification &each : FromJson<std::vector<Notification>>(notifications))
                Deliver(start, [each](const VexaNetworkNotificationBuilder &builder) {
                    if (builder.OnNotificationReceived)
                        builder.OnNotificationReceived(each);
                });
        });
    } };
}

}

VexaNetworkNotificationConfiguration::VexaNetworkNotificationConfiguration(
    std::shared_ptr<VexaNetworkNotificationBuilder> builder)
    : NotificationBuilder(std::move(builder))
{
    if (!NotificationBuilder)
        Fail("VexaNetworkNotificationConfiguration", "Constructor", "notificationBuilder Cant Be Null");
}

VexaNetworkNotificationConfiguration VexaNetworkNotificationBuilder::Build()
{
    const std::pair<bool, const char *> rules[] = {
        { !BaseAddress.isEmpty(), "baseAddress Cant Be NullOrEmpty" },
        { !ProductClientToken.isEmpty(), "productClientToken Cant Be NullOrEmpty" },
        { !ClientId.isEmpty(), "clientId Cant Be NullOrEmpty" },
        { CheckInterval >= 1, "interval Must GreaterEqual 1 Second" },
        { ExpiredAt >= 1 && ExpiredAt <= 365, "days Must Between 1-365 days" },
        { bool(OnRegisterResultReceived), "registerResultCallback Cant Be Null" },
        { bool(OnNotificationReceived), "notificationCallback Cant Be Null" },
    };
    for (const auto &[holds, otherwise] : rules) {
        if (!holds)
            Fail(Builder, "Build", otherwise);
    }
    DeviceId = Device::Id();
    CheckInterval *= 1000;
    return VexaNetworkNotificationConfiguration(std::make_shared<VexaNetworkNotificationBuilder>(*this));
}

void VexaNetworkNotification::ConfigurationInstance(
    std::optional<VexaNetworkNotificationConfiguration> newConfiguration)
{
    if (!newConfiguration)
        Fail(Bridge, "ConfigurationInstance", "Configuration Cant Be Null");
    configuration = std::move(newConfiguration);
    ++started;
    if (!NotificationPlugin::GetInstance) {
        Log().LogNormal(Bridge, "ConfigurationInstance", u"VexaNetwork Notification \"SandBox\" Started!"_s);
        isAvailable = true;
        return;
    }
    const VexaNetworkNotificationBuilder &builder = *configuration->NotificationBuilder;
    instance = NotificationPlugin::GetInstance();
    instance->InitVexaNetworkNotification({ builder.BaseAddress, builder.ProductClientToken, builder.ClientId,
                                            builder.DeviceId, builder.CheckInterval, builder.ExpiredAt },
                                          RegisterListener(started), NotificationListener(started));
    Log().LogNormal(Bridge, "ConfigurationInstance",
                    u"VexaNetwork Notification "_s + Version() + u" Started!"_s);
}

void VexaNetworkNotification::Dispose(bool disposeBackgroundTasks)
{
    isAvailable = false;
    configuration.reset();
    if (const auto plugin = std::exchange(instance, nullptr))
        disposeBackgroundTasks ? plugin->Dispose() : plugin->Stop();
}

QString VexaNetworkNotification::Version()
{
    if (!NotificationPlugin::GetInstance)
        return u"SandBox"_s;
    if (!instance)
        Fail(Bridge, "Version", "You Must Configure First");
    return instance->GetVersion();
}

std::shared_ptr<VexaNetworkNotificationBuilder> VexaNetworkNotification::GetConfigurationBuilder()
{
    return configuration ? configuration->NotificationBuilder : nullptr;
}

bool VexaNetworkNotification::IsReady()
{
    return isAvailable;
}

QDateTime VexaNetworkNotification::GetLastServerTime()
{
    if (!NotificationPlugin::GetInstance)
        return Clock::Now();
    if (!instance)
        Fail(Bridge, "GetLastServerTime", "You Must Configure First");
    const qint64 time = instance->GetServerTime();
    if (time == -1)
        Fail(Bridge, "GetLastServerTime", "You Must Register First And Received First Update");
    return QDateTime::fromMSecsSinceEpoch(time, Qt::UTC);
}

}
