import QtQuick
import Tavirel

// A yes-or-no question, with an optional countdown.
PopupFrame {
    en: "Do you agree?"; fa: "موافقی؟"
    panelHeight: 108 + like.y + like.height + 50
    onVisibleChanged: if (visible) like.opacity = dislike.opacity = 1
    onCloseAsked: voting.ClosePanel()

    component Answer: ActionButton {
        y: words.y + words.height + 40; width: 190; height: 120
        ink: Theme.ivory
    }
    Clips {
        id: vote
        anchors.fill: parent
        Component.onCompleted: voting.panelAnimator = vote
        clips: [
            Clip { name: "Like"; SequentialAnimation {
                NumberAnimation {
                    target: like; property: "scale"; to: 1.2; duration: 120; easing.type: Easing.OutBack
                }
                ParallelAnimation {
                    NumberAnimation { target: like; property: "scale"; to: 1; duration: 160 }
                    NumberAnimation { target: dislike; property: "opacity"; to: 0.3; duration: 160 }
                }
                } },
            Clip { name: "DisLike"; SequentialAnimation {
                NumberAnimation {
                    target: dislike; property: "scale"; to: 1.2; duration: 120; easing.type: Easing.OutBack
                }
                ParallelAnimation {
                    NumberAnimation { target: dislike; property: "scale"; to: 1; duration: 160 }
                    NumberAnimation { target: like; property: "opacity"; to: 0.3; duration: 160 }
                }
                } },
            Clip { name: "Result"; SequentialAnimation {
                ScriptAction { script: { like.opacity = dislike.opacity = 0; result.opacity = 1 } }
                NumberAnimation {
                    target: result; property: "scale"; from: 0.3; to: 1; duration: 280
                    easing.type: Easing.OutBack
                }
                PauseAnimation { duration: 1600 }
                ScriptAction { script: { like.opacity = dislike.opacity = 1; result.opacity = 0 } } } }
        ]
        Caption {
            id: words
            x: 44; y: text ? 44 : 0; width: 532
            height: text ? Math.min(Math.max(implicitHeight, 80), 620) : 0
            en: voting.question; fa: voting.question
            color: Theme.ink; shrinks: true; font: Theme.text
        }
        Answer {
            id: like
            x: Theme.from(50, width, 620)
            icon: "check"; face: Theme.turquoise
            onClicked: voting.OnClickLike()
        }
        NumberLabel {
            x: 240; y: like.y; width: 140; height: 120
            text: voting.timerTxt
            alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.huge
        }
        Answer {
            id: dislike
            x: Theme.from(380, width, 620)
            icon: "close"; face: Theme.pomegranate
            onClicked: voting.OnClickDisLike()
        }
        Plate {
            id: result
            opacity: 0
            x: 250; y: like.y; width: 120; height: 120
            radius: 60; color: voting.accepted ? Theme.turquoise : Theme.pomegranate
            Icon { anchors.centerIn: parent; size: 72; name: voting.accepted ? "check" : "close" }
        }
    }
}
