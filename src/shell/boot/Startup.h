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

// Brings the game from a cold start to the main scene: the remote configuration, the gates for version,
// maintenance and bans (StartupGates.cpp), and the player's account. Whatever fails, it ends in the main
// scene or in a message with a way out.
class Startup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, versionLbl)
    SCENE_REF(RtlLabel, tipsLbl)
    SCENE_REF(UIPopup, popup)
    SCENE_REF(LogConsole, console)
    SCENE_REF(AssetBundleHUD, content) // while the game's content is fetched
    SCENE_VALUE(float, progress, 0)    // of the loading bar
    SCENE_VALUE(QString, splash, "")   // the season's own picture

public:
    static inline Ref<Startup> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;
    using Result = std::function<void(bool passed)>;

    std::optional<AppConfig> appConfig;
    // Whether the player was let in without a login: he lacks what today brings, and perhaps his own save.
    static inline bool isIncomplete = false;
    // With all servers together; the remote configuration alone takes up to five seconds of it.
    static inline std::chrono::milliseconds patience{ 6000 };

    // --- gates
    // Fills the settings of the features, too. An answer that can't be read changes nothing.
    bool ReadConfig(const QString &json);
    // With false the start has ended, and its popup stays.
    void ValidateConfig(const Result &result);
    void StoredBanGate(const Action &onDone);
    void LoginBanGate(const QString &reply, const Action &onDone);

protected:
    void Created() override;
    void Started() override;
    void Update(float seconds) override;

private:
    // A step that fails is logged, and the player enters without it.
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
    std::chrono::nanoseconds waited{}; // for servers, without the time in which the player reads
    bool isReached = false;            // a server has answered
    bool loadsContent = false;
    bool finished = false;
};
