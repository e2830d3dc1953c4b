#pragma once

#include "core/config/AppConfig.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <chrono>
#include <functional>
#include <optional>

class AssetBundleHUD;
class Label;
class LogConsole;
class RtlLabel;
class SceneLoad;
class UIPopup;
struct RemoteConfig;

// Leads from a cold start to the main scene: the remote configuration, the checks for version, maintenance
// and bans (StartupGates.cpp), and the player's account. Whatever fails, it ends in the main scene or in a
// message with a way out.
class Startup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, versionLbl)
    SCENE_REF(RtlLabel, tipsLbl)
    SCENE_REF(UIPopup, popup)
    SCENE_REF(LogConsole, console)
    SCENE_REF(AssetBundleHUD, content) // shown during the download of content
    SCENE_VALUE(float, progress, 0)    // of the loading bar
    SCENE_VALUE(QString, splash, "")   // the season's picture

public:
    static inline Ref<Startup> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;
    using Result = std::function<void(bool passed)>;

    std::optional<AppConfig> appConfig;
    // Whether the player entered without a login. Today's data and perhaps his own save are then missing.
    static inline bool isIncomplete = false;
    // The timeout for all servers together. The remote configuration takes up to five seconds of it.
    static inline std::chrono::milliseconds timeout{ 6000 };

    // --- gates
    // Also reads the features' settings. Returns false, and changes nothing, if the response can't be read.
    bool ReadConfig(const QString &json);
    // Passes false if the start ends here. Its message then stays open.
    void ValidateConfig(const Result &result);
    void StoredBanGate(const Action &onDone);
    void LoginBanGate(const QString &reply, const Action &onDone);

protected:
    void Created() override;
    void Started() override;
    void Update(float seconds) override;

private:
    // Runs a step of the start. If it fails, this is logged, and the player enters without it.
    void Go(const Action &step);
    void Enter();
    void OnRemoteConfigsReceived(const RemoteConfig &remoteConfig);
    void CheckStatus(const std::map<QString, QString> &values);
    void LoggingSession();
    void OnConfigReceived(const QString &json);
    void RegisterAndLogin();
    void OnLoggedIn();
    void StopAsking();
    void Finish();
    Task LoadContent();
    void LoadScene();

    bool VersionDepricated() const;
    bool CheckOptionalUpdate() const;
    void ShowUpdateNeeded();
    void ShowUpdate(const Result &result);
    void ShowNews(const Result &result);
    void ShowClosed(const QString &message);
    void ShowAlreadyOpen();
    QString AdminMessage() const;

    ActiveAndForce activeAndForce;
    std::shared_ptr<SceneLoad> load;
    std::chrono::steady_clock::time_point lastFrame;
    std::chrono::nanoseconds waited{}; // for servers, except while a message is open
    bool isReached = false;            // a server has answered
    bool loadsContent = false;
    bool finished = false;
};
