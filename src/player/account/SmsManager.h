#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class InputField;
class Label;
class LazyScreen;

// The player's account: secured by his phone number, recovered with it on another device, and deleted. `step`
// is what the page asks for next.
class SmsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(LazyScreen, farewell) // shows what a deleted account loses
    // --- set by the page when it is created
    SCENE_REF(InputField, phoneNumberInput)
    SCENE_REF(InputField, codeNumberInput)
    SCENE_REF(Label, counterTxt) // the time until the code expires
    SCENE_REF(BasePlayer, own)

public:
    enum Step { Number, Code, OtherAccount };
    Q_ENUM(Step)
    SCENE_VALUE(Step, step, Number)
    SCENE_VALUE(bool, isRecovery, false) // the code recovers another account on this device
    SCENE_VALUE(bool, isVerified, false)
    SCENE_VALUE(bool, canDelete, false)
    SCENE_VALUE(QString, clientId, "")
    SCENE_VALUE(QString, coins, "") // these would be lost with the account
    SCENE_VALUE(QString, tickets, "")
    SCENE_VALUE(QString, level, "")
    SCENE_VALUE(bool, reminders, true) // shown on the player's desktop

public:
    static inline Ref<SmsManager> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void Open();
    Q_INVOKABLE void CopyId();
    Q_INVOKABLE void SwitchReminders();
    Q_INVOKABLE void SubmitPhoneNumber();
    Q_INVOKABLE void SubmitCode();
    Q_INVOKABLE void RecoverAccount();
    Q_INVOKABLE void OnClickDeleteAccount();
    Q_INVOKABLE void DeleteAccount(); // asks for confirmation
    Q_INVOKABLE void ResetAndCloseSmsVerificationPanel();

signals:
    void NumberIsVerified(const QString &number);

protected:
    void Created() override;

private:
    QString PhoneNumber() const; // with Latin digits
    bool CheckNumber() const;    // shows an error if it is invalid
    Task SendSms();
    Task SendRecovery();
    Task RequestChangeEmail();
    Task CheckCode(QString code);
    Task CheckRecoveryCode(QString code);
    Task CheckChangedEmail(QString code);
    Task Delete();
    void StartCountdown(qint64 expireTime);
    void Verified(const QString &number);
    void TellMoved();

    QString phoneNumber; // of the last code
    bool isTellingMoved = false;
};
