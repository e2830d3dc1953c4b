#pragma once

#include "AppConfig.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <optional>

class Label;
class RtlLabel;
class SceneLoad;
class UIPopup;
struct RemoteConfig;

// Brings the game from a cold start to the main scene: remote settings, the gates for version, maintenance
// and bans, and the player's account. Whatever fails, it ends in the main scene or in a clear message.
class Startup : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, versionLbl)
    SCENE_REF(RtlLabel, tipsLbl)
    SCENE_REF(UIPopup, popup)
    SCENE_VALUE(float, progress, 0) // of the loading bar

public:
    static inline Ref<Startup> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    std::optional<AppConfig> appConfig;

    // Exposed for the gates' own tests.
    void ValidateConfig(const std::function<void(bool passed)> &result);
    static QString GetMarketLink();

protected:
    void Created() override;
    void Started() override;
    void Update(float seconds) override;

private:
    // --- the way through the start
    void OnRemoteConfigsReceived(const RemoteConfig &remoteConfig);
    void LoggingSession();
    void RegisterAndLogin();
    void Finish();
    void LoadScene();

    // --- gates
    void TakeConfig(const QString &json, bool keep);
    bool VersionDepricated() const;
    bool CheckOptionalUpdate() const;
    void ShowUpdate(const std::function<void(bool)> &result);
    void ShowNews(const std::function<void(bool)> &result);
    void StoredBanGate(const Action &onDone);
    void LoginBanGate(const QString &reply, const Action &onDone);
    void ShowClosed(const QString &message);
    QString AdminMessage() const;

    std::shared_ptr<SceneLoad> load;
    bool finished = false;
};
