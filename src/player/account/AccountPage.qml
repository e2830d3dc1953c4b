import QtQuick
import Tavirel

// The account: it can be secured with a phone number, and deleted at the end of the page.
Page {
    id: page
    Component.onCompleted: {
        account.phoneNumberInput = number.field
        account.codeNumberInput = code.field
        account.counterTxt = counter
        account.own = look
    }
    en: "Account"; fa: "حساب"

    readonly property bool asksNumber: account.step === SmsManager.Number && !account.isVerified
    readonly property bool asksCode: account.step === SmsManager.Code
    readonly property bool asksOther: account.step === SmsManager.OtherAccount

    Plate {
        x: 20; y: 96; width: 680; height: page.asksNumber || page.asksCode ? 486 : page.asksOther ? 486 : 236
        radius: 48; color: Theme.paper; lower: Theme.paperEnd; shadow: 18
    }
    Picture {
        x: 160; y: -120; width: 400; height: 400
        source: "particles/glow"; tint: Theme.glow; opacity: 0.5
    }
    AvatarFrame { id: portrait; x: 272; y: 20; width: 176; height: 176; plate: false }
    PlayerView { id: look; frame: portrait }

    component Title: Caption {
        x: 60; y: 206; width: 600; height: 52
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
    }
    component Why: Caption {
        x: 50; y: 258; width: 620; height: 40
        color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
    }

    SceneObject {
        active: account.isVerified && !page.asksCode && !page.asksOther
        Title { en: "Your game is safe"; fa: "بازی‌ات در امان است" }
        Why {
            en: "Your phone number brings it back on any device."
            fa: "با شماره‌ات روی هر دستگاهی پیدایش می‌کنی."
        }
    }
    SceneObject {
        active: page.asksNumber
        Title { en: "Never lose your game"; fa: "بازی‌ات هیچ‌وقت گم نمی‌شود" }
        Why {
            en: "Your phone number brings it back on any device."
            fa: "با شماره‌ات روی هر دستگاهی پیدایش می‌کنی."
        }
        InputBox {
            id: number
            x: 50; y: 318; width: 620
            icon: "phone"
            hintEn: "0912 345 67 89"; hintFa: "۰۹۱۲ ۳۴۵ ۶۷ ۸۹"
            field { allowed: "0-9۰-۹ "; maxLength: 16; font: Theme.heading }
            onSubmitted: account.SubmitPhoneNumber()
        }
        ActionButton {
            x: 50; y: 426; width: 620; height: 118
            en: "Send me a code"; fa: "کد را بفرست"
            onClicked: account.SubmitPhoneNumber()
        }
    }
    SceneObject {
        active: page.asksCode
        Title {
            en: account.isRecovery ? "Enter the recovery code" : "Enter the verification code"
            fa: account.isRecovery ? "کد بازیابی حساب را وارد کن"
                : "کد تأیید شماره‌ات را وارد کن"
        }
        Countdown {
            id: counter
            x: 60; y: 262; width: 600; height: 40
            alignment: Qt.AlignCenter; color: Theme.pomegranate; font: Theme.label
        }
        InputBox {
            id: code
            x: 50; y: 318; width: 620
            icon: "lock"
            field { allowed: "0-9۰-۹"; maxLength: 8; font: Theme.title }
            onSubmitted: account.SubmitCode()
        }
        Rows {
            x: 50; y: 426; across: true; spacing: 16; mirrored: Language.farsi
            ActionButton {
                width: 380; height: 118
                en: "Confirm"; fa: "تأیید"
                onClicked: account.SubmitCode()
            }
            ActionButton {
                width: 224; height: 118
                face: Theme.quiet; font: Theme.row
                en: "New number"; fa: "شماره‌ای دیگر"
                onClicked: account.ResetAndCloseSmsVerificationPanel()
            }
        }
    }
    SceneObject {
        active: page.asksOther
        Title { en: "You've played before"; fa: "قبلاً بازی کرده‌ای" }
        Caption {
            x: 60; y: 262; width: 600; height: 118
            en: "This number already has an account. Move it here with everything in it? "
                + "It will replace this one."
            fa: "این شماره حساب دارد. با هر چه دارد به اینجا می‌آید و جای این حساب را می‌گیرد."
            color: Theme.faded; maxLines: 3; shrinks: true; font: Theme.text
        }
        Rows {
            x: 50; y: 426; across: true; spacing: 16; mirrored: Language.farsi
            ActionButton {
                width: 380; height: 118
                en: "Move it here"; fa: "بیاورش اینجا"
                onClicked: account.RecoverAccount()
            }
            ActionButton {
                width: 224; height: 118
                face: Theme.quiet; font: Theme.row
                en: "Cancel"; fa: "لغو"
                onClicked: account.ResetAndCloseSmsVerificationPanel()
            }
        }
    }

    Rows {
        x: 20; y: page.asksNumber || page.asksCode || page.asksOther ? 606 : 356; spacing: 12
        ListRow {
            width: 680
            icon: "person"
            en: "ID " + account.clientId; fa: "شناسه " + account.clientId
            subEn: "Friends can find you with it"; subFa: "دوستانت با آن پیدایت می‌کنند"
            onClicked: account.CopyId()
            IconButton { icon: "copy"; onClicked: account.CopyId() }
        }
        SwitchRow {
            width: 680
            icon: "bell"
            en: "Reminders on this device"; fa: "یادآوری روی این دستگاه"
            toggle.on: account.reminders; toggle.onClicked: account.SwitchReminders()
        }
        ListRow {
            active: rating.IsOffered()
            width: 680
            icon: "star"
            en: "Enjoying the game?"; fa: "از بازی خوشت آمده؟"
            onClicked: rating.OpenRatingPanel()
            Icon { name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist }
        }
    }
    Button {
        active: account.canDelete
        x: 20; y: page.height - 112 - 134; width: 680; height: 104
        onClicked: account.OnClickDeleteAccount()
        Plate {
            anchors.fill: parent
            radius: 28; color: "#3A1A26"; edge: Theme.pomegranateDeep; edgeWidth: 2
        }
        Icon { x: Theme.from(24, width, 680); y: 28; name: "trash"; size: 48; tone: Theme.blush }
        Caption {
            x: Theme.from(94, 540, 680); y: 0; width: 540; height: 104
            alignment: Theme.start | Qt.AlignVCenter
            en: "Delete my account"; fa: "حسابم را پاک کن"
            color: Theme.blush; maxLines: 1; font: Theme.row
        }
    }
}
