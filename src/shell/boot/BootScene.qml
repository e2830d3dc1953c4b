import QtQuick
import Tavirel

// The splash with its tip and the bar, until the main scene is ready.
Startup {
    id: boot
    anchors.fill: parent
    versionLbl: version
    tipsLbl: tip
    popup: popup

    Felt { }
    Skyline { }
    Picture { x: 250; y: parent.height * 0.17; width: 220; height: 220; source: "look/icon" }
    Picture { x: 80; y: parent.height * 0.17 + 236; width: 560; height: 166; source: Language.farsi ? "look/logo_fa" : "look/logo_en" }
    ProgressBar { x: 110; y: parent.height * 0.6; width: 500; height: 26; value: boot.progress }
    RtlLabel { id: tip; x: 70; y: parent.height * 0.6 + 50; width: parent.width - 140; height: 100; alignment: Qt.AlignHCenter | Qt.AlignTop; color: Theme.mist; font { pixelSize: 27; weight: Font.Medium } }
    Label { id: version; x: 20; y: parent.height - 54; width: 300; height: 34; color: Theme.mist; font { pixelSize: 20 } }

    UIPopup {
        id: popup
        anchors.fill: parent
        active: false
        titleLbl: title
        msgLbl: message
        acceptButton: accept
        cancelButton: cancel
        okButton: ok
        inputBox: input
        WholeWindow { Button { anchors.fill: parent; Rectangle { anchors.fill: parent; color: "#B304191B" } } }
        Panel { light: true; radius: 44; x: 50; y: (parent.height - 480) / 2; width: parent.width - 100; height: 480
            RtlLabel { id: title; y: 24; width: parent.width; height: 60; alignment: Qt.AlignCenter; color: Theme.ink; font { pixelSize: 38; weight: Font.ExtraBold } }
            RtlLabel { id: message; x: 36; y: 100; width: parent.width - 72; height: 210; alignment: Qt.AlignCenter; color: Theme.ink; font { pixelSize: 29; weight: Font.Medium } }
            InputField { id: input; x: 36; y: 270; width: parent.width - 72; height: 60; active: false }
            ActionButton { id: ok; x: 100; y: 340; width: parent.width - 200; en: popup.okText; fa: popup.okText; size: 34 }
            ActionButton { id: accept; x: 36; y: 340; width: 262; en: popup.okText; fa: popup.okText; size: 34 }
            ActionButton { id: cancel; x: 322; y: 340; width: 262; en: "Cancel"; fa: "نه"; face: Theme.mist; lip: Theme.faded; size: 34 }
        }
    }
}
