import QtQuick
import Tavirel

// Confirms a bet on a team or a player, and shows its price and prize.
PopupFrame {
    id: popup

    readonly property bool isA: spectators.winnerTeam === 2
    readonly property bool onPlayer: spectators.betsOnPlayer

    Component.onCompleted: spectators.playersVsPlayersPredictedBasePlayer = favourite
    en: onPlayer ? "Who wins?" : isA ? "Team A wins" : "Team B wins"
    fa: onPlayer ? "کی می‌برد؟" : isA ? "تیم A می‌برد" : "تیم B می‌برد"
    tone: isA || onPlayer ? Theme.turquoiseDeep : Theme.pomegranateDeep
    panelHeight: onPlayer ? 680 : 570

    component Side: SceneObject {
        property alias icon: token.source
        property alias en: title.en
        property alias fa: title.fa
        property alias text: value.text
        width: 252; height: 190
        Plate { anchors.fill: parent; radius: 32; color: Theme.sand }
        Picture { id: token; x: 86; y: 14; width: 80; height: 80 }
        NumberLabel {
            id: value
            x: 10; y: 92; width: 232; height: 54
            alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
        }
        Caption {
            id: title
            x: 10; y: 144; width: 232; height: 36
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
        }
    }
    PlayerView {
        id: favourite
        active: popup.onPlayer
        x: 240; y: 10; width: 140; height: 140; frame: portrait
        AvatarFrame {
            id: portrait
            anchors.fill: parent
            plateRoom: 190; glints: shine
            BorderGlints { id: shine }
        }
    }
    Caption {
        active: !popup.onPlayer
        x: 40; y: 18; width: 540; height: 56
        text: popup.isA ? spectators.teamA : spectators.teamB
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.heading
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: popup.onPlayer ? 196 : 86; across: true; spacing: 20; mirrored: Language.farsi
        Side {
            icon: "tokens/ticket"
            en: "You pay"; fa: "می‌پردازی"
            text: spectators.predictFee || (Language.farsi ? "رایگان" : "Free")
        }
        Side {
            icon: "tokens/cup"
            en: "If they win"; fa: popup.onPlayer ? "اگر ببرد" : "اگر ببرند"
            text: "+" + spectators.predictReward
        }
    }
    ActionButton {
        x: 36; y: popup.onPlayer ? 418 : 308; width: 548; height: 116
        loading: spectators.isPredicting
        en: "I'm sure"; fa: "مطمئنم"
        onClicked: spectators.OnClickConfirmWinnerTeamOrPlayer(true)
    }
}
