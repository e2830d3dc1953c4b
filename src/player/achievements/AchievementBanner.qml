import QtQuick
import Tavirel

// Slides in from above when an achievement reaches a new level.
AchievementManager {
    anchors.fill: parent
    achivementPanel: banner
    achivementImg: medal

    Clips {
        id: banner
        anchors.horizontalCenter: parent.horizontalCenter
        y: 130; width: 520; height: 130; active: false
        Plate {
            anchors.fill: parent
            radius: 44; color: Theme.paper; lower: Theme.paperEnd; edge: Theme.saffron; edgeWidth: 5
            shadow: 20
        }
        Plate { x: Theme.from(22, width, 520); y: 19; width: 92; height: 92; radius: 46; color: Theme.felt }
        Picture {
            id: medal
            x: Theme.from(40, width, 520); y: 37; width: 56; height: 56
            tint: Theme.saffron
        }
        Caption {
            x: Theme.from(130, width, 520); width: 370; height: parent.height
            en: "New achievement!"; fa: "دستاورد تازه!"
            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
        }
        clips: Clip { name: "in"; SequentialAnimation {
            ParallelAnimation {
                NumberAnimation {
                    target: banner; property: "y"; from: -140; to: 130; duration: 320
                    easing.type: Easing.OutBack
                }
                NumberAnimation { target: banner; property: "opacity"; from: 0; to: 1; duration: 160 }
            }
            PauseAnimation { duration: 2400 }
            NumberAnimation { target: banner; property: "opacity"; to: 0; duration: 240 }
            ScriptAction { script: banner.active = false }
        } }
    }
}
