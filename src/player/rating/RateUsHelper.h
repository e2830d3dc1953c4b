#pragma once

#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class InputField;
class LazyScreen;

// Asks the player to rate the game, after a won online game and at most every five days. Five stars lead to
// the store, fewer to a message to the developers.
class RateUsHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int maxChar MEMBER maxChar CONSTANT)
    SCENE_REF(LazyScreen, rateUsPanel)
    SCENE_REF(LazyScreen, getSupportReportPanel)
    SCENE_REF(InputField, messageInputField) // set when the message popup is created
    SCENE_VALUE(int, stars, 5)               // selected

public:
    static inline Ref<RateUsHelper> Instance;
    using SceneObject::SceneObject;

    static constexpr int minChar = 10, maxChar = 300; // characters in a message

    Stored<int> RateStatus{ "is_rate_before", 0, StoredWhere::DeviceOnly };
    Stored<int> CanShowRateUs{ "can_show_rate_us", 0, StoredWhere::DeviceOnly };
    Stored<QDateTime> LastShowRateUsTime{ "last_show_rate_us", {}, StoredWhere::DeviceOnly };

    static bool IsRateUsEnabled();
    static bool CanShowRate();           // whether the store of this build is available
    Q_INVOKABLE static bool IsOffered(); // whether the settings offer it

    void CheckRatingPanel();              // after a won online game; waits until its result is closed
    void Postpone() { StopTask(asking); } // until the next won game
    void ShowRatingPanel(bool alwaysShow);
    Q_INVOKABLE void OpenRatingPanel();
    Q_INVOKABLE void OnClickSkip();
    Q_INVOKABLE void OnClickGetHelpBtn(); // sends the message
    Q_INVOKABLE void OnClickConfirmBtn();

protected:
    void Created() override { Instance = this; }

private:
    Task IEShowRatingPanel();
    void Show();
    bool OpenStore(const QString &package, const QString &action, const QString &page, const Words &missing);
    Task SendReport(QString text);
    Task HideRatingPanel(); // after a delay

    TaskHandle C_CloseRatingPanel, asking, sending;
};
