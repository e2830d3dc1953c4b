import QtQuick
import Tavirel

// The splash screen with a tip and the progress bar, until the main scene is ready.
Startup {
    id: boot
    anchors.fill: parent
    versionLbl: version
    tipsLbl: tip
    popup: popup
    console: log
    content: content

    Felt { }
    Skyline { visible: !boot.splash }
    Picture {
        active: !!source
        y: (parent.height - height) / 2; width: 720; height: 1560
        source: boot.splash
    }
    Picture { x: 250; y: parent.height * 0.17; width: 220; height: 220; source: "look/icon" }
    Picture {
        x: 80; y: parent.height * 0.17 + 236; width: 560; height: 166
        source: Language.farsi ? "look/logo_fa" : "look/logo_en"
    }
    Caption {
        active: !content.active
        x: Theme.from(114, width, parent.width); y: bar.y - 46; width: 390; height: 40
        alignment: Theme.start; maxLines: 1
        en: "Loading"; fa: "در حال بارگذاری"
        color: Theme.mist; font: Theme.note
    }
    NumberLabel {
        x: Theme.from(516, width, parent.width); y: bar.y - 46; width: 90; height: 40
        alignment: Language.farsi ? Qt.AlignLeft : Qt.AlignRight
        text: Math.round(bar.value * 100) + "%"
        color: Theme.ivory; font: Theme.label
    }
    ProgressBar {
        id: bar
        x: 110; y: parent.height * 0.6; width: 500; height: 26
        glides: content.active; value: content.active ? content.filled : boot.progress
    }
    AssetBundleHUD {
        id: content
        active: false
        x: 60; y: parent.height * 0.6 + 160; width: parent.width - 120; height: 80
        title: contentTitle
        detail: contentDetail
        Caption {
            id: contentTitle
            width: parent.width; height: 40
            maxLines: 1; shrinks: true; font: Theme.label
        }
        Caption {
            id: contentDetail
            y: 40; width: parent.width; height: 34
            maxLines: 1; color: Theme.mist; font: Theme.note
        }
    }
    RtlLabel {
        id: tip
        x: 70; y: parent.height * 0.6 + 50; width: parent.width - 140; height: 100
        alignment: Qt.AlignHCenter | Qt.AlignTop; color: Theme.mist; font: Theme.text
    }
    NumberLabel {
        id: version
        x: 20; y: parent.height - 54; width: 300; height: 34
        color: Theme.mist; font: Theme.note
    }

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
        Veil { }
        SceneObject {
            id: card

            property real lift: 0

            readonly property real around: 330 + (input.active ? 90 : 0) // all but the message

            width: 632; height: Math.min(Math.max(420, message.implicitHeight + around), boot.height - 60)
            anchors { centerIn: parent; verticalCenterOffset: lift }

            Plate { anchors.fill: parent; radius: 44; color: Theme.paper; lower: Theme.paperEnd; shadow: 26 }
            Plate {
                width: parent.width; height: 108
                radius: 44; lowerRadius: 0; color: Qt.lighter(Theme.felt, 1.25); lower: Theme.felt
            }
            RtlLabel {
                id: title
                x: 30; width: parent.width - 60; height: 108
                alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ivory; font: Theme.title
            }
            ScrollView {
                id: view
                x: 44; y: 132; width: card.width - 88; height: card.height - card.around
                content: SceneObject {
                    width: view.width; height: message.height
                    RtlLabel {
                        id: message
                        width: parent.width; height: implicitHeight
                        alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.text
                    }
                }
            }
            InputBox { id: input; x: 36; y: parent.height - 250; width: parent.width - 72 }
            ActionButton {
                id: ok
                x: 116; y: parent.height - 148; width: 400; height: 108
                text: popup.okText
            }
            ActionButton {
                id: accept
                x: Language.farsi ? 326 : 40; y: ok.y; width: 266; height: 108
                text: popup.okText
            }
            ActionButton {
                id: cancel
                x: Language.farsi ? 40 : 326; y: ok.y; width: 266; height: 108
                face: Theme.quiet
                en: "Not now"; fa: "الان نه"
            }
        }
        ParallelAnimation {
            id: opening
            NumberAnimation {
                target: card; property: "lift"; from: 70; to: 0; duration: 230; easing.type: Easing.OutBack
            }
            NumberAnimation { target: card; property: "opacity"; from: 0; to: 1; duration: 160 }
        }
        onVisibleChanged: if (visible) opening.restart()
    }

    LogConsole {
        id: log
        anchors.fill: parent
        active: false
        text: lines
        Label {
            id: lines
            x: 8; y: 8; width: parent.width - 16; height: parent.height - 16
            alignment: Qt.AlignLeft | Qt.AlignBottom; color: Theme.soft; font: Theme.small
        }
    }
}
