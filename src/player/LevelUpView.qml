import QtQuick
import Tavirel

// Celebrates a new level: its border opens around its number.
Clips {
    id: moment

    property alias number: levelLabel
    property alias border: ring

    anchors.fill: parent
    active: false

    Veil { share: 0.9; onTapped: moment.active = false }
    Particles {
        x: parent.width / 2; y: medal.y + 230
        active: moment.active
        autoPlay: true; source: "particles/star"; tint: Theme.saffron; burst: 46; rate: 0; duration: 0.2
        lifetime: 1.6; speed: 620; gravity: 420; size: 34
    }
    SceneObject {
        id: medal

        x: (parent.width - width) / 2; y: (parent.height - height) / 2 - 90
        width: 460; height: 460

        Picture {
            x: -170; y: -170; width: 800; height: 800
            source: "particles/glow"; tint: Theme.glow; opacity: 0.6
        }
        Plate {
            x: 50; y: 50; width: 360; height: 360
            radius: 180; color: Theme.turquoise; lower: Theme.turquoiseDeep
        }
        Picture { id: ring; anchors.fill: parent }
        NumberLabel {
            id: levelLabel
            x: 90; y: 130; width: 280; height: 200
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ivory
            font { pixelSize: 170; weight: Font.Black }
        }
    }
    Gilded {
        id: title
        x: 60; y: medal.y + 484; width: parent.width - 120; height: 140
        text: Language.farsi ? "سطح جدید!" : "New level!"
    }
    clips: Clip {
        name: "in"
        SequentialAnimation {
            ParallelAnimation {
                NumberAnimation { target: moment; property: "opacity"; from: 0; to: 1; duration: 160 }
                NumberAnimation {
                    target: medal; property: "scale"; from: 0.3; to: 1; duration: 420
                    easing.type: Easing.OutBack
                }
                NumberAnimation {
                    target: title; property: "scale"; from: 0.6; to: 1; duration: 420
                    easing.type: Easing.OutBack
                }
            }
            PauseAnimation { duration: 1100 }
            NumberAnimation { target: moment; property: "opacity"; to: 0; duration: 200 }
        }
    }
}
