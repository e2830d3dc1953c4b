import QtQuick
import Tavirel

// The number of spectators, and their reactions. Players can see who they are, and mute them.
SceneObject {
    id: badge

    readonly property bool watches: spectators.isVisitor

    anchors.fill: parent
    active: spectators.hasVisitor
    Component.onCompleted: {
        spectators.visitorAnimation = jump
        spectators.friendsVisitorAnimation = friendCame
        spectators.localHeartParticle = hearts
        spectators.emojiParticle = word
        spectators.donateDonePopup = given
        spectators.donateDoneText = given.words
        spectators.visitorsForInGamePlayersController = people
    }

    Button {
        x: parent.width - 158; y: 126; width: 138; height: 66
        onClicked: badge.watches ? spectators.OnClickVisitors() : spectators.OnClickVisitorBtn()
        Plate {
            anchors { fill: parent; topMargin: 4; bottomMargin: 4 }
            radius: 29
            color: Theme.dim; edge: spectators.visitorListPanel ? Theme.saffron : Theme.line; edgeWidth: 2
        }
        Plate { x: 15; y: 26; width: 14; height: 14; radius: 7; color: Theme.pomegranate }
        Icon { x: 36; y: 15; name: "eye"; size: 36; tone: Theme.mist }
        Clips {
            id: jump
            x: 76; width: 52; height: 66
            clips: Clip { name: "jump"; SequentialAnimation {
                NumberAnimation {
                    target: jump; property: "scale"; to: 1.4; duration: 120; easing.type: Easing.OutCubic
                }
                NumberAnimation {
                    target: jump; property: "scale"; to: 1; duration: 220; easing.type: Easing.OutBack
                }
            } }
            NumberLabel {
                anchors.fill: parent
                text: spectators.visitorCount
                alignment: Qt.AlignCenter; color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.label
            }
        }
    }
    Touchable {
        active: spectators.visitorListPanel && !badge.watches
        x: 20; y: 202; width: 680; height: 200
        Plate {
            anchors.fill: parent
            radius: 36; color: Theme.card; lower: Theme.cardEnd; edge: Theme.line; edgeWidth: 3; shadow: 16
        }
        VisitorsController { id: people; list: strip; cell: Component { VisitorCell { } } }
        SideList { id: strip; x: Theme.from(12, width, 680); y: -34; width: 556; height: 224; padding: 6 }
        Caption {
            active: spectators.noVisitorMessage
            x: strip.x + 20; width: strip.width - 40; height: 200
            en: "Nobody is watching yet"; fa: "هنوز کسی تماشا نمی‌کند"
            color: Theme.mist; font: Theme.row
        }
        IconButton {
            x: Theme.from(584, width, 680); y: 58; width: 84; height: 84
            icon: spectators.muted ? "muted" : "sound"
            face: spectators.muted ? Theme.pomegranate : Theme.raised
            onClicked: spectators.OnClickMuteBtn()
        }
    }

    // Hearts fall from the badge for players, and rise from the heart button for spectators.
    Particles {
        id: hearts
        x: parent.width - (badge.watches ? 70 : 88); y: badge.watches ? parent.height - 140 : 206
        source: "particles/heart"; tint: Theme.heart; rate: 0
        direction: badge.watches ? 95 : -100; spread: 40; speed: badge.watches ? 260 : 110; lifetime: 1.7
        size: 40
    }
    Component {
        id: word
        Particles {
            x: hearts.x - (badge.watches ? 120 : 0); y: hearts.y
            burst: 1; rate: 0; duration: 0.1; once: true
            direction: hearts.direction; spread: 30; speed: hearts.speed; lifetime: 2; size: 76
        }
    }
    Toast {
        id: friendCame
        tone: Theme.turquoiseDeep; icon: "friends"; words.en: "A friend has come to watch"
        words.fa: "یک دوست به تماشا آمد"
    }
    Toast { id: given; tone: Theme.violet; icon: "gift" }
}
