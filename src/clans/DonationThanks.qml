import QtQuick
import Tavirel

// Thanks the player for a donation.
Popup {
    id: popup
    signal closeAsked()
    active: false
    anchors.fill: parent
    onBackAsked: closeAsked()
    onVisibleChanged: if (visible) rising.restart()

    Veil { share: 0.92; onTapped: popup.closeAsked() }
    SceneObject {
        id: thanks
        anchors.centerIn: parent; width: 620; height: 620
        NumberAnimation {
            id: rising
            target: thanks; property: "scale"; from: 0.5; to: 1; duration: 300; easing.type: Easing.OutBack
        }
        Picture {
            anchors.centerIn: parent; width: 900; height: 900
            source: "look/rays"; tint: Theme.gold; opacity: 0.45
        }
        Picture {
            anchors.centerIn: parent; width: 700; height: 700
            source: "particles/glow"; tint: Theme.glow; opacity: 0.6
        }
        Picture {
            x: 190; y: 130; width: 240; height: 240
            source: clanShop.donateGoal > 0 ? "stones/"
                + ["", "duels", "donations", "score", "shelter", "special"][clanShop.donateGoal]
                : "tokens/xp"
        }
        Gilded { x: 0; y: 380; width: 620; height: 120; text: Language.farsi ? "ممنون!" : "Thank you!" }
        Caption {
            x: 40; y: 500; width: 540; height: 50
            en: "The whole clan thanks you"; fa: "همهٔ اکیپ قدردان توست"
            font: Theme.row
        }
    }
}
