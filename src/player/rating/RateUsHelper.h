#pragma once

#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class InputField;
class Later;

// Asks the player, after a won online game and at most every five days, how he likes it here. All stars lead
// to the store, fewer to a letter to the makers.
class RateUsHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int maxChar MEMBER maxChar CONSTANT)
    SCENE_REF(Later, rateUsPanel)
    SCENE_REF(Later, getSupportReportPanel)
    SCENE_REF(InputField, messageInputField) // of the letter, once it is built
    SCENE_VALUE(int, stars, 5)               // that are chosen

public:
    static inline Ref<RateUsHelper> Instance;
    using SceneObject::SceneObject;

    static constexpr int minChar = 10, maxChar = 300; // of the letter

    Stored<int> RateStatus{ "is_rate_before", 0, StoredWhere::DeviceOnly };
    Stored<int> CanShowRateUs{ "can_show_rate_us", 0, StoredWhere::DeviceOnly };
    Stored<QDateTime> LastShowRateUsTime{ "last_show_rate_us", {}, StoredWhere::DeviceOnly };

    static bool IsRateUsEnabled();
    static bool CanShowRate();           // in the store that this build is made for
    Q_INVOKABLE static bool IsOffered(); // in the settings

    void CheckRatingPanel();              // after a won online game: asks when its result has been read
    void Postpone() { StopTask(asking); } // until the next one
    void ShowRatingPanel(bool alwaysShow);
    Q_INVOKABLE void OpenRatingPanel();
    Q_INVOKABLE void OnClickSkip();
    Q_INVOKABLE void OnClickGetHelpBtn(); // sends the letter
    Q_INVOKABLE void OnClickConfirmBtn();

protected:
    void Created() override { Instance = this; }

private:
    Task IEShowRatingPanel();
    void Show();
    void Hide(const Ref<Later> &popup);
    bool OpenStore(const QString &package, const QString &action, const QString &page, const Words &missing);
    Task SendReport(QString text);
    Task HideRatingPanel(); // after a while

    TaskHandle C_CloseRatingPanel, asking, sending;
};
