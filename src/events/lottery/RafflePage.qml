import QtQuick
import Tavirel

// The prizes and the participants of a challenge's raffle.
Page {
    id: page

    Component.onCompleted: {
        raffle.cupRewards = [gold, silver, bronze]
        raffle.playerInfo = own
        raffle.challengeLotteryPlayersController = players
    }
    en: raffle.titleEn; fa: raffle.titleFa

    component Cup: HonorCupHelper {
        id: prize
        property int size: 60
        width: size; height: size
        Picture { anchors.fill: parent; source: prize.picture }
        SceneObject {
            active: prize.chances > 0
            x: parent.width - 36; y: parent.height - 30; width: 44; height: 30
            Plate {
                anchors.fill: parent
                radius: 15; color: Theme.pomegranate; edge: Theme.night; edgeWidth: 2
            }
            NumberLabel {
                anchors.fill: parent
                text: "x" + prize.chances
                alignment: Qt.AlignCenter; font: Theme.small
            }
        }
    }
    component Entry: ChallengeLotteryPlayerHelper {
        id: entry
        property alias mine: player.mine
        width: 720; height: 112
        basePlayer: look; honorCupsParent: cups
        cup: Component { Cup { size: 62 } }
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge }
        PlayerRow {
            id: player
            x: 20; height: 104
            note.en: entry.hasNoCups && !raffle.isDrawn ? "Finish a step that has a cup to enter" : ""
            note.fa: entry.hasNoCups && !raffle.isDrawn ? "برای شرکت، یک قدم جام‌دار را تمام کن" : ""
            onClicked: look.OnClickAvatar()
            Rows { id: cups; across: true; spacing: 6; mirrored: Language.farsi }
        }
    }

    Plate {
        x: 20; y: 20; width: 680; height: 330
        radius: 46; color: Theme.indigo; lower: Theme.indigoDeep; edge: Theme.indigoLight; edgeWidth: 3
        shadow: 16
    }
    Picture {
        x: 110; y: -60; width: 500; height: 500
        source: "particles/glow"; tint: Theme.glow; opacity: 0.5
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 36; across: true; spacing: 26; mirrored: Language.farsi
        Cup { id: gold; active: false; size: 176 }
        Cup { id: silver; active: false; size: 176 }
        Cup { id: bronze; active: false; size: 176 }
    }
    Caption {
        x: 40; y: raffle.isDrawn ? 246 : 214; width: 640; height: 50
        en: raffle.isDrawn ? "Winners of the raffle" : "Waiting for the raffle"
        fa: raffle.isDrawn ? "برندگان قرعه‌کشی" : "در انتظار قرعه‌کشی"
        maxLines: 1; font: Theme.title
    }
    Caption {
        active: !raffle.isDrawn
        x: 40; y: 260; width: 640; height: 74
        readonly property string all: Theme.grouped(raffle.participants)
        readonly property string entered: Theme.grouped(raffle.lotteryParticipants)
        en: "In the challenge: " + all + "\nIn the raffle: " + entered
        fa: "شرکت‌کنندگان در چالش: " + all + "\nشرکت‌کنندگان در قرعه‌کشی: " + entered
        color: Theme.soft; maxLines: 2; shrinks: true; font: Theme.note
    }
    ChallengeLotteryPlayersController {
        id: players
        y: 370; width: 720; height: page.height - 112 - y - (raffle.canClaim ? 270 : 134)
        rowSize: 112
        list: view
        row: Component { Entry { } }
        VirtualList { id: view; anchors.fill: parent; padding: 4 }
    }
    Notice {
        active: !raffle.isDrawn && !raffle.lotteryParticipants
        x: 100; y: 520
        icon: "cup"
        en: "Nobody has entered yet"; fa: "هنوز کسی شرکت نکرده"
    }
    WholeWindow {
        Rectangle {
            y: page.height - 112 - 126 - parent.y; width: parent.width; height: parent.height - y
            color: Theme.bar
        }
    }
    ActionButton {
        active: raffle.canClaim
        x: 60; y: page.height - 112 - 256; width: 600; height: 112
        en: "You've won! Write to us"; fa: "برنده شدی! به ما پیام بده"
        onClicked: raffle.OnClickRequestToAdminButton()
    }
    Entry { id: own; active: false; y: page.height - 112 - 114; mine: true }
}
