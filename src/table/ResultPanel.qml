import QtQuick
import Tavirel

// Shows how a game has ended, and its rewards.
GameResult {
    id: panel

    property string en
    property string fa
    property bool won: true
    // lost by a single point
    readonly property bool near: !won && ownPoints > 0 && neededPoints - ownPoints === 1
    signal goOn()

    anchors.fill: parent
    active: false
    finalScore: score
    coinWinGame: coinTile.label
    vipCoinWinGame: coinTile.bonus
    cupWinGame: cupTile.label
    vipCupWinGame: cupTile.bonus
    expWinGame: expTile.label
    vipXpWinGame: expTile.bonus
    onBackAsked: goOn()
    onActiveChanged: if (active) opening.restart()

    component Tile: SceneObject {
        property alias label: number
        property alias icon: token.source
        property alias bonus: extra
        width: 164; height: 184
        Plate { anchors.fill: parent; radius: 32; color: Theme.sand }
        Picture { id: token; x: 36; y: 18; width: 92; height: 92 }
        NumberLabel {
            id: number
            x: 8; y: 114; width: 148; height: 56
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ink; font: Theme.title
        }
        NumberLabel {
            id: extra
            active: false
            x: 22; y: 164; width: 120; height: 44
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true
            color: Theme.ivory; font: Theme.label
            Plate {
                anchors.fill: parent
                z: -1; radius: 22; color: Theme.violetLight; lower: Theme.violetDeep
            }
        }
    }

    component Side: SceneObject { // a team's points, out of those needed to win
        id: side
        property alias en: label.en
        property alias fa: label.fa
        property int points
        property color tone
        width: 110 + 60 * panel.neededPoints; height: 50
        Caption {
            id: label
            x: Theme.from(0, width, side.width); width: 110; height: 50
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; maxLines: 1; shrinks: true
            font: Theme.label
        }
        Repeater {
            model: panel.neededPoints
            Plate {
                required property int index
                readonly property bool isTaken: index < side.points
                x: Theme.from(120 + 60 * index, width, side.width); width: 50; height: 50; radius: 25
                color: isTaken ? Qt.lighter(side.tone, 1.2) : Theme.sand
                lower: isTaken ? side.tone : Theme.sand
                edge: isTaken ? "white" : Theme.sandDeep; edgeWidth: 3
            }
        }
    }

    Veil { share: 0.85 }
    PurseView { x: 20; y: 134 } // below the table's score
    Particles {
        x: parent.width / 2; y: board.y
        active: panel.won && !panel.isDraw
        autoPlay: true; source: "particles/star"; tint: Theme.saffron; burst: 50; rate: 0; duration: 0.2
        lifetime: 1.8; speed: 640; gravity: 520; size: 34
    }
    Particles {
        x: parent.width / 2; y: board.y
        active: panel.won && !panel.isDraw
        autoPlay: true; source: "particles/confetti"; tint: Theme.turquoise; burst: 40; rate: 0; duration: 0.2
        lifetime: 2; speed: 560; gravity: 460; size: 22
    }
    SceneObject {
        id: board

        x: 50; y: (parent.height - height) / 2 + 40
        width: 620; height: 700

        Picture {
            anchors.horizontalCenter: parent.horizontalCenter; y: -330; width: 640; height: 640
            source: "particles/glow"; tint: Theme.glow; opacity: panel.won ? 0.5 : 0.25
        }
        Plate { anchors.fill: parent; radius: 52; color: Theme.paper; lower: Theme.paperEnd; shadow: 26 }
        Plate {
            x: 210; y: -100; width: 200; height: 200
            radius: 100
            color: panel.won ? Theme.turquoise : Theme.lineLit
            lower: panel.won ? Theme.turquoiseDeep : Theme.felt
            edge: Theme.paper; edgeWidth: 12
            shadow: 12
        }
        Picture {
            x: 246; y: -68; width: 128; height: 128
            source: panel.won ? "tokens/crown" : "icons/cards"; tint: panel.won ? "white" : Theme.ivory
        }
        Caption {
            en: panel.isDraw ? "A draw" : panel.near ? "So close!" : panel.en
            fa: panel.isDraw ? "مساوی شد" : panel.near ? "چیزی نمانده بود!" : panel.fa
            x: 20; y: 108; width: parent.width - 40; height: 92
            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.huge
        }
        NumberLabel {
            id: score
            opacity: sides.active ? 0 : 1
            y: 200; width: parent.width; height: 56
            alignment: Qt.AlignCenter; color: Theme.faded; font: Theme.large
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 280
            across: true; spacing: 18; mirrored: Language.farsi
            Tile {
                id: coinTile; active: panel.won && (label.text !== "+0" || bonus.active)
                icon: panel.inTickets ? "tokens/ticket" : "tokens/coin"
            }
            Tile { id: cupTile; active: panel.won; icon: "tokens/cup" }
            Tile { id: expTile; active: panel.won && label.text !== "+0"; icon: "tokens/xp" }
        }
        SceneObject {
            id: sides
            active: !panel.won && score.active && panel.neededPoints <= 7
            x: (620 - width) / 2; y: 212; width: 110 + 60 * panel.neededPoints; height: 108
            Side {
                en: panel.duel ? "You" : "Us"; fa: panel.duel ? "تو" : "ما"
                points: panel.ownPoints; tone: Theme.goldDeep
            }
            Side {
                y: 58; en: panel.duel ? "Rival" : "Them"; fa: "حریف"
                points: panel.theirPoints; tone: Theme.pomegranate
            }
        }
        SceneObject { // progress to the next level
            id: gained
            active: !panel.won && expTile.label.text !== "+0"
            x: 40; y: 342; width: 540; height: 100
            Plate { anchors.fill: parent; radius: 32; color: Theme.sand }
            Picture { x: Theme.from(16, width, 540); y: 14; width: 72; height: 72; source: "tokens/xp" }
            NumberLabel {
                x: Theme.from(96, width, 540); width: 130; height: 100
                alignment: Qt.AlignCenter
                text: expTile.label.text
                maxLines: 1; shrinks: true; color: Theme.ink; font: Theme.title
            }
            Caption {
                x: Theme.from(240, width, 540); y: 10; width: 276; height: 40
                alignment: Theme.start | Qt.AlignVCenter
                en: "Level " + panel.level; fa: "سطح " + panel.level
                color: Theme.faded; maxLines: 1; font: Theme.label
            }
            ProgressBar {
                x: Theme.from(240, width, 540); y: 56; width: 276
                light: true; value: panel.levelFilled
            }
        }
        Caption {
            active: !panel.won && !gained.active
            x: 40; y: 330; width: 540; height: 120
            en: "Well played. The next table is yours!"; fa: "خوب بازی کردی. میز بعدی مال توست!"
            color: Theme.faded; maxLines: 2; font: Theme.text
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 476; across: true; spacing: 34; mirrored: Language.farsi
            SceneObject {
                active: panel.won && panel.piggyTicketWinGame > 0
                width: saved.implicitWidth + 54; height: 44
                Picture { width: 44; height: 44; source: "treasures/pig" }
                Caption {
                    id: saved
                    x: 54; width: implicitWidth; height: 44
                    en: "+" + panel.piggyTicketWinGame + " saved"
                    fa: panel.piggyTicketWinGame + " بلیت در قلک"
                    color: Theme.faded; font: Theme.label
                }
            }
            VisitorCounts {
                active: panel.hasCounts && panel.visitors + panel.donations + panel.predictions > 0
                people: panel.visitors; gifts: panel.donations; bets: panel.predictions; ink: Theme.ink
                tone: Theme.faded
            }
        }
        ActionButton {
            x: 60; y: 540; width: 500; height: 120
            en: "Continue"; fa: "ادامه"
            onClicked: panel.goOn()
        }
        ActionButton {
            active: panel.forVideo > 0
            x: 60; y: 724; width: 500; height: 100
            icon: "video"; face: Theme.turquoise; lip: Theme.turquoiseDeep
            readonly property string coins: Theme.grouped(panel.forVideo)
            en: "+" + coins + " coins"; fa: coins + " سکهٔ بیشتر"
            onClicked: panel.WatchForMore()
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
