import QtQuick
import Tavirel

// A chat message: a text, a sticker or a voice message, with the message that it answers, and sometimes a
// button. The player's own messages are at the end of the line; those of others begin with a portrait. Its
// height depends on its content.
SceneObject {
    id: bubble

    property bool mine: false
    property bool whispered: false // visible to two players only
    property alias frame: portrait
    property alias name: sender
    property alias badge: mark
    property alias words: body
    property alias links: linked // a text with tags, instead of `words`
    property alias time: clock
    property string answered // the author of the answered message
    property string quote
    property string quoteBadge
    property alias host: hostFrame // a player that the message is about
    property string sticker // a picture
    property alias voice: player
    property var reactions: [] // { picture, count }
    property string action // the button's text
    property color edge: "transparent"
    signal tapped()
    signal quoteTapped()
    signal portraitTapped()
    signal acted()

    readonly property int most: 500
    readonly property int lead: mine ? 0 : 84
    readonly property real inner: Math.max(150, Math.min(most, sticker ? 190 : player.active ? 380 : Math.max(
        action ? 300 : 0,
        body.active ? body.implicitWidth + 2 : 0,
        linked.active ? linked.implicitWidth + 2 : 0,
        hostFrame.label.text ? 260 : 0,
        sender.active ? sender.implicitWidth + 40 : 0,
        quoted.active ? 260 : 0)))

    // The height without the message's text.
    readonly property real frameHeight: {
        const parts = [
            !mine && sender.text ? 34 : 0, answered ? 70 : 0, sticker ? 180 : 0, player.active ? 70 : 0,
            hostRow.active ? 72 : 0, action ? 76 : 0, clock.text ? 26 : 0
        ].filter(part => part)
        return 26 + parts.reduce((sum, part) => sum + part, 0)
            + 4 * (parts.length - (body.text || linked.text ? 0 : 1)) + (reactions.length ? 30 : 0)
    }

    width: 680; height: board.height + (reactions.length ? 30 : 0)

    Button {
        active: !bubble.mine
        x: Theme.from(0, width, bubble.width); y: 2; width: 72; height: 72
        onClicked: bubble.portraitTapped()
        AvatarFrame { id: portrait; width: 72; height: 72; plate: false }
    }
    Button {
        id: board

        x: Theme.from(bubble.mine ? bubble.width - width : bubble.lead, width, bubble.width)
        width: bubble.inner + 44; height: column.height + 26
        onClicked: bubble.tapped()

        Plate {
            visible: !bubble.sticker
            anchors.fill: parent
            radius: 28
            color: bubble.whispered ? Theme.violet : bubble.mine ? "#1C9284" : Theme.card
            lower: bubble.whispered ? Theme.violetDeep : bubble.mine ? "#14766C" : Theme.cardEnd
            edge: bubble.edge; edgeWidth: bubble.edge.a ? 3 : 0
            shadow: 5
        }
        Column {
            id: column
            x: 22; y: 12
            width: bubble.inner
            spacing: 4
            Row {
                visible: !bubble.mine && !!sender.text
                x: Theme.from(0, width, parent.width)
                height: 34; spacing: 6
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Caption {
                    id: sender
                    width: Math.min(implicitWidth, bubble.most - 40); height: parent.height
                    alignment: Qt.AlignVCenter; color: Theme.saffron; maxLines: 1; font: Theme.small
                }
                Picture {
                    id: mark; active: false
                    anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26
                    source: "badges/blue"
                }
            }
            Button {
                id: quoted
                active: !!bubble.answered
                width: parent.width; height: 70
                onClicked: bubble.quoteTapped()
                Plate { anchors.fill: parent; radius: 16; color: Theme.dent }
                Rectangle {
                    x: Theme.from(8, 5, parent.width); y: 10; width: 5; height: 50
                    radius: 2.5; color: Theme.saffron
                }
                Caption {
                    x: 24; y: 6; width: parent.width - 48; height: 30
                    alignment: Theme.start | Qt.AlignVCenter
                    text: bubble.answered
                    color: Theme.saffron; maxLines: 1; font: Theme.small
                }
                Picture {
                    active: !!bubble.quoteBadge
                    x: Theme.from(parent.width - 36, width, parent.width); y: 8; width: 24; height: 24
                    source: bubble.quoteBadge
                }
                Caption {
                    x: 24; y: 35; width: parent.width - 48; height: 30
                    alignment: Theme.start | Qt.AlignVCenter
                    text: bubble.quote
                    color: Theme.soft; maxLines: 1; font: Theme.note
                }
            }
            Gif {
                active: !!bubble.sticker
                width: 180; height: 180; x: (parent.width - width) / 2
                source: bubble.sticker
            }
            VoiceStrip { id: player; active: false; width: parent.width }
            SceneObject {
                id: hostRow
                active: !!hostFrame.label.text
                width: parent.width; height: 72
                AvatarFrame {
                    id: hostFrame
                    x: Theme.from(0, width, parent.width); y: 2; width: 68; height: 68
                    plate: false
                }
                Caption {
                    x: Theme.from(84, width, parent.width); width: parent.width - 84; height: 72
                    alignment: Theme.start | Qt.AlignVCenter
                    text: hostFrame.label.text
                    maxLines: 1; shrinks: true; font: Theme.label
                }
            }
            Caption {
                id: body
                active: !!text && !linked.active
                width: parent.width
                alignment: /[\u0600-\u06FF]/.test(text) ? Qt.AlignRight : Qt.AlignLeft // as it was written
                font: Theme.text
            }
            RichLabel {
                id: linked
                active: !!text
                width: parent.width
                color: body.color
                alignment: /[\u0600-\u06FF]/.test(text) ? Qt.AlignRight : Qt.AlignLeft
                font: body.font
            }
            ActionButton {
                active: !!bubble.action
                width: parent.width; height: 76
                en: bubble.action; fa: bubble.action
                onClicked: bubble.acted()
            }
            Caption {
                id: clock; active: !!text
                width: parent.width; height: 26
                alignment: Theme.end | Qt.AlignVCenter; color: bubble.mine ? Theme.soft : Theme.mist
                font: Theme.note
            }
        }
    }
    Row {
        x: board.x + (board.width - width) / 2; y: board.height - 14
        spacing: 6
        Repeater {
            model: bubble.reactions
            Item {
                required property var modelData
                width: 40 + (amount.text ? amount.implicitWidth + 12 : 6); height: 42
                Plate { anchors.fill: parent; radius: 21; color: Theme.deep; edge: Theme.line; edgeWidth: 2 }
                Picture { x: 6; y: 5; width: 32; height: 32; source: modelData.picture }
                NumberLabel {
                    id: amount
                    x: 42; width: implicitWidth; height: 42
                    alignment: Qt.AlignVCenter
                    text: modelData.count > 1 ? modelData.count : ""
                    color: Theme.ivory; font: Theme.small
                }
            }
        }
    }
}
