import QtQuick
import Tavirel

// A player's status at his seat in an online game. Covers the seat, and sets its properties.
SceneObject {
    id: marks

    readonly property BasePlayer seat: parent as BasePlayer
    readonly property int index: seat.parent.index // of the seat
    readonly property bool atLeft: seat.x < 200
    signal asked()

    width: 120; height: 120
    Component.onCompleted: {
        seat.playerDC = away
        seat.syncingBanner = back
        seat.playerKick = slow
        seat.isBotObj = robot
        seat.reaction = bubble
        seat.reactionImage = bubble.picture
        seat.reactionWords = bubble.words
    }

    component Banner: SceneObject {
        property alias icon: mark.name
        property alias en: label.en
        property alias fa: label.fa
        property color tone
        active: false
        x: -8; y: 38; width: 136; height: 44
        Plate { anchors.fill: parent; radius: 22; color: parent.tone; edge: Theme.night; edgeWidth: 3 }
        Icon { id: mark; x: 10; y: 9; size: 26; tone: Theme.ivory }
        Caption { id: label; x: 38; width: 92; height: 44; maxLines: 1; shrinks: true; font: Theme.small }
    }
    Button { anchors.fill: parent; onClicked: marks.asked() }
    Picture { id: robot; active: false; x: -6; y: 74; width: 42; height: 42; source: "icons/robot" }
    Banner { id: away; icon: "offline"; en: "No signal"; fa: "قطع شده"; tone: Theme.pomegranate }
    Banner { id: back; icon: "retry"; en: "Returning"; fa: "برمی‌گردد"; tone: Theme.turquoiseDeep }
    Button {
        id: slow
        active: false
        x: marks.atLeft ? 92 : -52; y: -34; width: 80; height: 66
        onClicked: marks.seat.OnClickDontPlay()
        Plate {
            anchors.fill: parent
            radius: 28; color: Theme.gold; lower: Theme.goldDeep; edge: Theme.night; edgeWidth: 3
        }
        Icon { x: 21; y: 14; name: "clock"; size: 38; tone: Theme.ink }
    }
    PlayerVoiceUI {
        id: voice
        seat: marks.index
        voiceObj: heard
        VoiceMark {
            id: heard; active: false
            x: marks.atLeft ? 90 : marks.seat.x > 400 ? -14 : 98; y: 80
            speaks: voice.speaks; muted: voice.muted
        }
    }
    ReactionBubble { id: bubble; side: marks.seat.x > 400 ? -1 : 1; x: side > 0 ? 96 : 24 - width; y: -84 }
}
