import QtQuick
import Tavirel

// The result of a game, for spectators. Closes by itself.
Popup {
    id: end

    readonly property bool isA: spectators.scoreA > spectators.scoreB
    signal closeAsked()

    anchors.fill: parent
    active: false
    onActiveChanged: if (active) opening.restart()
    Component.onCompleted: {
        spectators.players = [a1.player, b1.player, a2.player, b2.player]
        spectators.sevenDevilsPlayer = champion
    }

    component Member: SceneObject {
        property alias player: seat
        width: 128; height: 168
        PlayerView {
            id: seat
            x: 4; width: 120; height: 120; frame: portrait; opens: true
            AvatarFrame { id: portrait; anchors.fill: parent }
        }
    }
    component Side: SceneObject {
        id: side
        property bool won
        property alias score: points.text
        property alias en: title.en
        property alias fa: title.fa
        default property alias members: people.data
        width: 620; height: 250
        Plate {
            anchors.fill: parent
            radius: 44; color: side.won ? Theme.paper : Theme.dim
            lower: side.won ? Theme.paperEnd : Theme.dim
            edge: side.won ? Theme.saffron : Theme.line; edgeWidth: side.won ? 6 : 3
            shadow: side.won ? 20 : 0
        }
        Caption {
            id: title
            x: Theme.from(36, width, 620); y: 26; width: 190; height: 50
            alignment: Theme.start | Qt.AlignVCenter; color: side.won ? Theme.ink : Theme.mist; maxLines: 1
            shrinks: true; font: Theme.heading
        }
        NumberLabel {
            id: points
            x: Theme.from(36, width, 620); y: 84; width: 190; height: 130
            alignment: Theme.start | Qt.AlignVCenter; color: side.won ? Theme.ink : Theme.ivory
            font { pixelSize: 110; weight: Font.Black }
        }
        Picture {
            active: side.won
            x: Theme.from(170, width, 620); y: 92; width: 92; height: 92
            source: "tokens/crown"
        }
        Rows { id: people; x: Theme.from(620 - width - 30, width, 620); y: 44; across: true; spacing: 12 }
    }
    Veil { share: 0.82 }
    Particles {
        x: parent.width / 2; y: board.y
        autoPlay: true; source: "particles/confetti"; tint: Theme.saffron; burst: 46; rate: 0; duration: 0.2
        lifetime: 2; speed: 600; gravity: 460; size: 24
    }
    SceneObject {
        id: board
        x: 50; y: (parent.height - height) / 2
        width: 620; height: 680
        Caption { width: 620; height: 70; en: "The game is over"; fa: "بازی تمام شد"; font: Theme.large }
        SceneObject {
            active: spectators.hasOneWinner
            x: 130; y: 130; width: 360; height: 440
            Plate {
                anchors.fill: parent
                radius: 44; color: Theme.paper; lower: Theme.paperEnd; edge: Theme.saffron; edgeWidth: 6
                shadow: 20
            }
            Picture { x: 115; y: -60; width: 130; height: 130; source: "tokens/crown" }
            PlayerView {
                id: champion
                x: 70; y: 90; width: 220; height: 220; frame: winner; opens: true; name: hero
                AvatarFrame {
                    id: winner
                    anchors.fill: parent
                    plate: false; glints: shine
                    BorderGlints { id: shine }
                }
            }
            Caption {
                id: hero
                x: 20; y: 330; width: 320; height: 60
                color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
            }
        }
        Side {
            active: !spectators.hasOneWinner
            y: 92
            won: end.isA; score: spectators.scoreA
            en: "Team A"; fa: "تیم A"
            Member { id: a1 }
            Member { id: a2 }
        }
        Side {
            active: !spectators.hasOneWinner
            y: 362
            won: !end.isA; score: spectators.scoreB
            en: "Team B"; fa: "تیم B"
            Member { id: b1 }
            Member { id: b2 }
        }
        VisitorCounts {
            active: spectators.hasCounts
            anchors.horizontalCenter: parent.horizontalCenter; y: 632
            people: spectators.allVisitors; gifts: spectators.allDonations; bets: spectators.allPredictions
        }
    }
    ParallelAnimation {
        id: opening
        NumberAnimation {
            target: board; property: "scale"; from: 0.8; to: 1; duration: 260; easing.type: Easing.OutBack
        }
        NumberAnimation { target: board; property: "opacity"; from: 0; to: 1; duration: 180 }
    }
}
