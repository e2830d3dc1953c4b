import QtQuick
import Tavirel

// What spectators can do: see each other, send hearts and comments, bet, donate and talk.
SceneObject {
    id: bar

    readonly property string opened: spectators.visitorBtnsState

    anchors.fill: parent
    active: spectators.isVisitor
    Component.onCompleted: {
        spectators.visitorBtns = bar
        spectators.heartAnimation = beat
        spectators.heartParticle = love
        spectators.visitorsController = people
        spectators.voiceMemberController = talkers
        spectators.predictPlayers = [a1.player, b1.player, a2.player, b2.player]
        spectators.predictFooterPlayers = [c1.player, c2.player, c3.player, c4.player, c5.player, c6.player]
        spectators.sevenDevilsDisableEmojis = [words, beat]
    }

    // A panel above the bar. Only one is open.
    component Shelf: Touchable {
        property bool opens: false
        property real lift: opens ? 1 : 0
        property real foot // its lower edge
        active: lift > 0
        x: 12; y: foot - height + (1 - lift) * 50; width: 696; height: 192
        opacity: lift
        Behavior on lift { NumberAnimation { duration: 180; easing.type: Easing.OutCubic } }
        Plate {
            anchors.fill: parent
            radius: 36; lowerRadius: 0; color: Theme.card; lower: Theme.cardEnd; edge: Theme.line
            edgeWidth: 3
            shadow: 16
        }
    }
    component Member: SceneObject {
        property alias player: seat
        width: 120; height: 110
        PlayerView {
            id: seat
            active: false
            x: 20; width: 80; height: 80; frame: portrait
            AvatarFrame { id: portrait; anchors.fill: parent }
        }
    }
    component Gifts: Rows {
        id: gifts
        property alias amounts: choices.model
        property string token
        signal picked(int index)
        anchors.centerIn: parent
        across: true; spacing: 10; mirrored: Language.farsi
        Repeater {
            id: choices
            Button {
                id: gift
                required property int modelData
                required property int index
                width: 126; height: 168
                onClicked: gifts.picked(index)
                Plate {
                    anchors.fill: parent
                    radius: 30; color: gift.pressed ? Theme.raised : Theme.jade; lower: Theme.raised
                    edge: Theme.line; edgeWidth: 2
                }
                Picture { x: 25; y: 22; width: 76; height: 76; source: gifts.token }
                NumberLabel {
                    y: 106; width: 126; height: 46
                    text: Theme.grouped(gift.modelData)
                    alignment: Qt.AlignCenter; color: Theme.ivory; maxLines: 1; shrinks: true
                    font: Theme.heading
                }
            }
        }
    }
    component Tool: IconButton {
        property string state // visitorBtnsState while its panel is open
        width: 84; height: 84
        face: state && state === spectators.visitorBtnsState ? Theme.turquoiseDeep : Theme.raised
    }

    WholeWindow {
        Rectangle {
            y: bar.height - 124 - parent.y; width: parent.width; height: parent.height - y
            color: Theme.bar
        }
    }
    WholeWindow {
        Rectangle { y: bar.height - 124 - parent.y; width: parent.width; height: 3; color: Theme.line }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "visitorsShow"
        VisitorsController { id: people; list: strip; cell: Component { VisitorCell { } } }
        SideList { id: strip; x: 12; y: -36; width: 672; height: 224; padding: 6 }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "chatShow"
        Rows {
            anchors.centerIn: parent
            columns: 4; spacing: 10; rowSpacing: 10; mirrored: Language.farsi
            Repeater {
                model: spectators.comments
                Button {
                    id: phrase
                    required property var modelData
                    required property int index
                    width: 160; height: 84
                    onClicked: spectators.OnClickVisitorEmoji(index)
                    Plate {
                        anchors.fill: parent
                        radius: 30; color: phrase.pressed ? Theme.raised : Theme.deep; edge: Theme.line
                        edgeWidth: 2
                    }
                    Picture {
                        x: Theme.from(8, width, 160); y: 20; width: 44; height: 44
                        source: phrase.modelData.picture
                    }
                    Caption {
                        x: Theme.from(56, width, 160); width: 98; height: 84
                        en: phrase.modelData.en; fa: phrase.modelData.fa
                        maxLines: 2; shrinks: true; font: Theme.small
                    }
                }
            }
        }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "predictShow" && spectators.isTeamMatch
        component Team: Button {
            id: team
            property string letter
            property color tone
            property int number // a TeamType
            readonly property bool chosen: spectators.youPredictBefore && spectators.winnerTeam === number
            x: Theme.from(letter === "A" ? 16 : 354, 326, 696); y: 10; width: 326; height: 172
            listens: !spectators.youPredictBefore
            opacity: spectators.youPredictBefore && !chosen ? 0.45 : 1
            Plate {
                anchors.fill: parent
                radius: 30; color: Qt.lighter(team.tone, team.pressed ? 1 : 1.15)
                lower: Qt.darker(team.tone, 1.5)
                edge: team.chosen ? Theme.saffron : Qt.lighter(team.tone, 1.4); edgeWidth: team.chosen ? 5 : 2
            }
            Caption {
                y: 4; width: 326; height: 40
                en: team.chosen ? "You picked team " + team.letter : "Team " + team.letter + " wins"
                fa: team.chosen ? "گفتی تیم " + team.letter : "تیم " + team.letter + " می‌برد"
                maxLines: 1; shrinks: true; font: Theme.label
            }
        }
        Team {
            letter: "A"; number: 2; tone: Theme.turquoiseDeep
            onClicked: spectators.OnClickWinnerTeam(1)
            Member { id: a1; x: a2.player.active ? 34 : 103; y: 48 }
            Member { id: a2; x: 172; y: 48 }
        }
        Team {
            letter: "B"; number: 3; tone: Theme.pomegranateDeep
            onClicked: spectators.OnClickWinnerTeam(2)
            Member { id: b1; x: b2.player.active ? 34 : 103; y: 48 }
            Member { id: b2; x: 172; y: 48 }
        }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "predictShow" && !spectators.isTeamMatch
        component Candidate: Button {
            id: candidate
            property alias player: seat
            property int place
            readonly property bool chosen: spectators.youPredictBefore
                && spectators.predictWinnerPlayerId === spectators.candidates[place]
            active: seat.active
            width: 106; height: 172
            listens: !spectators.youPredictBefore
            opacity: spectators.youPredictBefore && !chosen ? 0.45 : 1
            onClicked: spectators.OnClickPredictOnPlayer(spectators.candidates[place])
            Plate {
                anchors.fill: parent
                radius: 28; color: candidate.pressed ? Theme.raised : Theme.deep
                edge: candidate.chosen ? Theme.saffron : Theme.line; edgeWidth: candidate.chosen ? 5 : 2
            }
            PlayerView {
                id: seat
                active: false
                x: 10; y: 18; width: 86; height: 86; frame: face; name: called
                AvatarFrame { id: face; anchors.fill: parent; plate: false }
            }
            Caption {
                id: called
                x: 6; y: 118; width: 94; height: 40
                maxLines: 1; shrinks: true; font: Theme.small
            }
        }
        Rows {
            anchors.centerIn: parent
            across: true; spacing: 8; mirrored: Language.farsi
            Candidate { id: c1; place: 0 }
            Candidate { id: c2; place: 1 }
            Candidate { id: c3; place: 2 }
            Candidate { id: c4; place: 3 }
            Candidate { id: c5; place: 4 }
            Candidate { id: c6; place: 5 }
        }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "donateShow"
        Gifts {
            amounts: spectators.donateAmounts; token: "tokens/ticket"
            onPicked: index => spectators.OnClickDonateItem(index)
        }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "donateCoinShow"
        Gifts {
            amounts: spectators.donateCoinAmounts; token: "tokens/coin"
            onPicked: index => spectators.OnClickCoinDonateItem(index)
        }
    }
    Shelf {
        foot: bar.height - 122; opens: bar.opened === "voiceShow"
        VisitorsController { id: talkers; list: voices; cell: Component { VoiceMemberCell { } } }
        SideList { id: voices; x: 12; y: 6; width: 672; height: 180; padding: 6 }
    }
    Rows {
        x: Theme.from(16, width, 720); y: bar.height - 104
        across: true; spacing: 10; mirrored: Language.farsi
        Tool { state: "visitorsShow"; icon: "eye"; onClicked: spectators.OnClickVisitors() }
        Tool { id: words; state: "chatShow"; icon: "smile"; onClicked: spectators.OnClickComment() }
        Tool {
            state: "predictShow"; icon: "trophy"; badge: spectators.predictCount || ""
            onClicked: spectators.OnClickPredict()
        }
        Tool {
            state: "donateShow"; icon: "ticket"; badge: spectators.donationCount || ""
            onClicked: spectators.OnClickDonate()
        }
        Tool { state: "donateCoinShow"; icon: "coin"; onClicked: spectators.OnClickCoinDonate() }
        Tool {
            state: "voiceShow"; icon: "mic"; tone: visitorVoice.microphoneOn ? Theme.saffron : Theme.ivory
            onClicked: spectators.OnClickVoice()
        }
    }
    Clips {
        id: beat
        x: Theme.from(592, width, 720); y: bar.height - 114; width: 108; height: 104
        clips: Clip { name: "HeartIcon"; SequentialAnimation {
            NumberAnimation {
                target: beat; property: "scale"; to: 1.18; duration: 80; easing.type: Easing.OutCubic
            }
            NumberAnimation {
                target: beat; property: "scale"; to: 1; duration: 160; easing.type: Easing.OutBack
            }
        } }
        IconButton {
            anchors.fill: parent
            icon: "heart"; face: Theme.pomegranate
            onClicked: spectators.OnClickHeart()
        }
    }
    Particles {
        id: love
        x: beat.x + 54; y: bar.height - 130
        source: "particles/heart"; tint: Theme.blush; burst: 5; rate: 0; duration: 0.1; direction: 95
        spread: 60; speed: 330; lifetime: 1.8; size: 34
    }
}
