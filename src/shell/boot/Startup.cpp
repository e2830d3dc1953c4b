#include "Startup.h"

#include "LogConsole.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "core/util/EnumerableUtil.h"
#include "guide/rules/GameRulesManager.h"
#include "look/Label.h"
#include "look/Language.h"
#include "look/Popup.h"
#include "look/RtlLabel.h"
#include "look/Words.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/services/AppEvents.h"
#include "platform/services/AppInfo.h"
#include "platform/services/CrashReports.h"
#include "platform/services/Device.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/PlayerPanels.h"
#include "player/TimeManager.h"
#include "player/launch/IntentUtil.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "server/remoteconfig/VexaNetworkRemoteConfig.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/main/GameManager.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/AssetBundleHUD.h"
#include "stage/content/AssetBundleStorageHelper.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/UIPopup.h"

#include <QTimeZone>

using namespace Qt::StringLiterals;

namespace {

using Values = std::map<QString, QString>;

QString RandomTip()
{
    const auto tip = EnumerableUtil::PickRandom(FromJson<std::vector<Words>>(Authored(u"tips"_s)));
    return LanguageManager::Choose(tip.en, tip.fa);
}

int NumberAt(const Values &values, const char *key)
{
    bool fine = false;
    const int number = values.at(QLatin1StringView(key)).toInt(&fine);
    if (!fine)
        throw std::invalid_argument(std::string(key) + " isn't a number");
    return number;
}

// Stores the address of each service.
void KeepAddresses(const Values &values)
{
    static const std::pair<const char *, const char *> keys[] = {
        { "VNN_URL", "VNN_URL" },
        { "VNFS_URL", "VNFS_URL" },
        { "CHAT_SERVER_ADDRESS", "CHAT_ADDRESS" },
        { "VOICE_SERVER_ADDRESSES", "VOICE_ADDRESSES" },
        { "VN_URL", "VN_URL" },
        { "VN_HOKM_URL", "VN_HOKM_URL" },
        { "VN_DUEL_URL", "VN_DUEL_URL" },
        { "REALTIME_SERVER_ADDRESS", "REALTIME_SERVER_ADDRESS" },
        { "HOKM_SERVER_ADDRESS", "HOKM_SERVER_ADDRESS" },
        { "DUEL_SERVER_ADDRESS", "DUEL_SERVER_ADDRESS" },
    };
    for (const auto &[from, to] : keys)
        Preferences::SetText(QLatin1StringView(to), values.at(QLatin1StringView(from)));
    Preferences::SetInt(u"VN_PROTOCOL"_s, NumberAt(values, "VN_PROTOCOL"));
}

void ApplyHttpSettings(const Values &values)
{
    auto &setting = VexaServices::Setting();
    setting.useNativeHttpBackendAndroid = values.at(u"NATIVE_HTTP_ANDROID"_s) == u"1"_s;
    setting.useNativeHttpBackendIos = values.at(u"NATIVE_HTTP_IOS"_s) == u"1"_s;
    setting.useHttpRetry = values.at(u"RETRY_REQUESTS_ENABLED"_s) == u"1"_s;
    setting.httpRetryMaxAttempts = NumberAt(values, "RETRY_REQUESTS_MAX_ATTEMPTS");
    setting.httpRetryFirstJitterMinMs = NumberAt(values, "RETRY_REQUESTS_FIRST_JITTER_MIN_MS");
    setting.httpRetryFirstJitterMaxMs = NumberAt(values, "RETRY_REQUESTS_FIRST_JITTER_MAX_MS");
    setting.httpRetryNextJitterMinMs = NumberAt(values, "RETRY_REQUESTS_NEXT_JITTER_MIN_MS");
    setting.httpRetryNextJitterMaxMs = NumberAt(values, "RETRY_REQUESTS_NEXT_JITTER_MAX_MS");
}

// These must not be kept if the server doesn't send them this time.
void ForgetEarlierAnswers()
{
    for (const char *key : { "CHAT_ADDRESS", "VOICE_ADDRESSES", "VN_PROTOCOL", "piggy_bank_start_date",
                             "piggy_bank_end_date", "piggy_bank_description" })
        Preferences::Remove(QString::fromLatin1(key));
}

// The server enables crash reports for all players, or for single ones.
void SetUpCrashReports()
{
    const QString player = PlayerData::OwnId();
    if (!player.isEmpty())
        CrashReports::Identify(player);
    if (AppData::Int("sentry_enabled") != 1 && Preferences::Int(u"sentry_enabled"_s) != 1)
        CrashReports::Close();
}

void SendStatistics()
{
    if (!VexaServices::IsConnected())
        return;
    const Device::Facts device = Device::About();
    Social::ActionUserStatistics(u"set"_s, device.model, device.name, device.type, device.graphicsName,
                                 device.graphicsVendor, device.system, device.processors, device.frequency);
}

// Seconds until the next try. Doubled each time, because the server may answer that request, but no other.
constexpr float FirstRest = 10;
float rest = FirstRest;

// Whether a restart would disturb nobody: the player is idle in the main menu, or has long been idle
// elsewhere.
bool DisturbsNobody()
{
    constexpr float Long = 60 * 60;
    const auto ui = PlayerPanels::instance;
    const bool isAtHome =
        ui->mainMenu->ActiveInScene() && !Popup::IsOpen() && !GameRulesManager::instance->panel->ActiveSelf();
    return AppEvents::SecondsIdle() >= (isAtHome ? FirstRest : Long) && !ui->table->ActiveSelf() &&
           !VexaNetworkVoice::IsSubscribed() && !LoadingPanelHelper::instance->ActiveSelf() &&
           !ExpManager::instance->IsGiving();
}

// Restarts once the server answers and the player isn't disturbed.
Task StartAgain()
{
    do
        co_await Seconds(rest);
    while (!DisturbsNobody() || !co_await Ask<QString>(Social::GetServerTime) || !DisturbsNobody());
    rest *= 2;
    Scenes::Load(u"BootScene"_s);
}

// Restarts after midnight, because offers, birthdays and events only change at a start, and many players
// never close the game.
void AwaitNextDay()
{
    constexpr int Surely = 60;
    const QDateTime now = TimeManager::ServerTime().toTimeZone(Clock::Zone());
    const auto left = now.secsTo(now.date().addDays(1).startOfDay(now.timeZone()));
    TimeManager::instance->AddTimer({ .timerName = u"NextDay"_s,
                                      .timerDuration = int(left) + Surely,
                                      .onComplete = [] { GameManager::instance->StartTask(StartAgain()); } });
}

const StartStep again(StartAt::LastLogin, [] {
    if (Startup::isIncomplete)
        GameManager::instance->StartTask(StartAgain());
    else
        AwaitNextDay();
});

// Ignores responses that arrive after the start is over.
template <class Job>
auto WhileHere(Startup *startup, Job job)
{
    return [here = Ref<Startup>(startup), job](const auto &...answer) {
        if (here)
            job(answer...);
    };
}

}

void Startup::Created()
{
    instance = this;
    Language::SetFarsi(LanguageManager::IsFarsi());
    AudioManager::RestoreVolumes();
    Guarded("Loading the splash", [this] { splash = AssetBundleStorageHelper::LoadSplash(); });
}

// The main scene loads while the servers are asked.
void Startup::Started()
{
    versionLbl->SetText(AppInfo::Version());
    Guarded("Showing a tip", [this] { tipsLbl->SetText(RandomTip()); });
    lastFrame = std::chrono::steady_clock::now();
    if (Preferences::AreLocked())
        return ShowAlreadyOpen();
    load = Scenes::LoadInBackground(u"MainGame"_s);
    isIncomplete = true;
    ForgetEarlierAnswers();
    VexaNetworkRemoteConfig::Get(
        WhileHere(this, [this](const RemoteConfig &config) { OnRemoteConfigsReceived(config); }),
        WhileHere(this, [this](const QString &) { Go([this] { LoggingSession(); }); }));
}

void Startup::Update(float seconds)
{
    const float goal = finished ? 1 : load && load->Progress() > 0 ? 0.8f : 0.5f;
    if (progress < goal)
        progress = std::min(goal, progress + seconds * 2.5f);

    const auto now = std::chrono::steady_clock::now(), before = std::exchange(lastFrame, now);
    constexpr std::chrono::milliseconds Frame{ 100 }; // a longer one was spent on loading scenes
    if (!finished && !popup->ActiveInScene() &&
        (waited += std::min<std::chrono::steady_clock::duration>(now - before, Frame)) > timeout)
        StopAsking();
}

// Gives up on the servers, because late responses would change data that the player already uses.
void Startup::StopAsking()
{
    waited = {};
    VexaHttpClient::Abandon();
    loadsContent ? LoadScene() : Enter();
}

// A stored ban counts even if the servers can't be reached.
void Startup::Enter()
{
    Guarded(this, [this] { StoredBanGate([this] { Finish(); }); });
}

void Startup::Go(const Action &step)
{
    bool done = false;
    Guarded(this, [&] {
        step();
        done = true;
    });
    if (!done)
        Enter();
}

// Throws if a value is missing. This is then called again with the game's own configuration.
void Startup::OnRemoteConfigsReceived(const RemoteConfig &remoteConfig)
{
    const Values &values = remoteConfig.Properties;
    for (const char *key : { "FIRST_MSG", "FIRST_MSG_EN", "STATUS", "ANDROID_LINK_URL", "IOS_LINK_URL" })
        values.at(QLatin1StringView(key));
    KeepAddresses(values);
    ApplyHttpSettings(values);
    VexaServices::Setting().onlineUrl = values.at(u"BASE_URL"_s);
    isReached = remoteConfig.Version != u"Local"_s;
    Go([&] { CheckStatus(values); });
}

void Startup::CheckStatus(const Values &values)
{
    const auto text = [&](const char *key) { return values.at(QLatin1StringView(key)); };
    const QString message = LanguageManager::Choose(text("FIRST_MSG_EN"), text("FIRST_MSG"));
    const QString link = AppInfo::platform == Platform::Android ? text("ANDROID_LINK_URL")
                         : AppInfo::platform == Platform::Ios   ? text("IOS_LINK_URL")
                                                                : QString();
    if (text("STATUS") == u"CLOSED"_s && !text("FIRST_MSG").isEmpty())
        return ShowClosed(message);
    if (text("STATUS") != u"LINK"_s || link.isEmpty())
        return LoggingSession();
    popup->Show(
        message, UIPopup::Ballon,
        [link](bool) {
            OpenUrl::Open(link);
            AppEvents::Quit();
        },
        false, LanguageManager::Choose(u"Let's Go"_s, u"بزن بریم"_s));
}

void Startup::LoggingSession()
{
    if (VexaServices::IsConnected()) // no retries if the remote configuration wasn't reached
        return Post::Request(
            RequestType::getConfig, RequestMethods::Get,
            WhileHere(this,
                      [this](const Post::Respond &respond) { Go([&] { OnConfigReceived(respond.data); }); }),
            WhileHere(this, [this](const Post::Respond &) { Enter(); }), {}, {},
            { .retryMode = isReached ? Post::RetryMode::UseApiSetting : Post::RetryMode::Disabled });
    ReadConfig(Preferences::Text(u"appConfig"_s));
    ValidateConfig([this](bool passed) {
        if (passed)
            Enter();
    });
}

void Startup::OnConfigReceived(const QString &json)
{
    if (!ReadConfig(json))
        return Enter();
    Preferences::SetText(u"appConfig"_s, ToJson(*appConfig));
    TimeManager::TakeServerTime(appConfig->server_time);
    ValidateConfig([this](bool passed) {
        if (passed)
            Go([this] { RegisterAndLogin(); });
    });
}

void Startup::RegisterAndLogin()
{
    Social::RegisterAndLogin({}, WhileHere(this, [this] { Go([this] { OnLoggedIn(); }); }),
                             WhileHere(this, [this](const Post::Respond &respond) {
                                 isIncomplete = !Reply<QString>(respond).IsRefused();
                                 Go([&] { LoginBanGate(respond.data, [this] { Finish(); }); });
                             }));
}

void Startup::OnLoggedIn()
{
    isIncomplete = false;
    rest = FirstRest;
    PlayerData::Save(u"banned"_s, u"false"_s);
    if (Preferences::Int(u"console"_s) == 1)
        console->Listen();
    Preferences::SetInt(u"console"_s, 0);
    IntentUtil::CheckInvitation();
    Finish();
}

void Startup::Finish()
{
    Guarded("Setting up the crash reports", SetUpCrashReports);
    Guarded("Sending the statistics", SendStatistics);
    if (!std::exchange(loadsContent, true))
        StartTask(LoadContent());
}

// The timeout starts again whenever the download makes progress.
Task Startup::LoadContent()
{
    waited = {};
    On(content, &AssetBundleHUD::Moves, [this] { waited = {}; });
    co_await Run(AssetBundleStorageHelper::AssetConfig(content));
    LoadScene();
}

void Startup::LoadScene()
{
    if (!std::exchange(finished, true))
        load->Activate();
}

#include "moc_Startup.cpp"
