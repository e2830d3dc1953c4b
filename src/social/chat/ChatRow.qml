import QtQuick
import Tavirel

// A message in the list.
ChatObject {
    id: row

    property bool talk: false // a chat with a friend, where all messages are private
    readonly property bool whispered: isPrivate && !talk

    signal tapped()
    signal quoteTapped()
    signal portraitTapped()
    signal acted()

    body: bubble.words
    links: bubble.links
    voice: spoken
    frameHeight: bubble.frameHeight
    mostWidth: bubble.most
    width: 720; height: bubble.height

    onRises: rising.restart()
    onFound: finding.restart()
    VoiceMessage { id: spoken; active: row.isVoice }
    ParallelAnimation {
        id: rising
        NumberAnimation {
            target: bubble; property: "y"; from: 40; to: 0; duration: 200; easing.type: Easing.OutCubic
        }
        NumberAnimation { target: bubble; property: "opacity"; from: 0; to: 1; duration: 160 }
    }
    Plate {
        id: light
        anchors { fill: parent; leftMargin: 10; rightMargin: 10; topMargin: -6; bottomMargin: -6 }
        radius: 30
        color: Theme.saffron; opacity: 0
    }
    SequentialAnimation {
        id: finding
        NumberAnimation { target: light; property: "opacity"; to: 0.45; duration: 150 }
        NumberAnimation { target: light; property: "opacity"; to: 0; duration: 700 }
    }
    ChatBubble {
        id: bubble
        x: 20
        mine: row.isMe; whispered: row.whispered
        name.text: row.clientName
        badge { active: !!row.badge; source: row.badge }
        frame { portrait.source: row.avatar; border.source: row.border }
        words { text: row.text; color: row.isRemoved ? Theme.blush : Theme.ivory }
        links.text: row.markup
        time.text: row.time
        answered: row.isReply ? row.nameReply || " " : ""
        quote: row.msgReply; quoteBadge: row.badgeReply
        sticker: row.sticker
        voice {
            active: row.isVoice
            here: spoken.isDownloaded; playing: spoken.isPlaying; progress: spoken.progress
            wave: spoken.spectrum; length: spoken.time
            onClicked: spoken.Tap()
        }
        reactions: row.reaction ? [{ picture: row.reaction, count: 1 }] : []
        action: row.buttonText
        host {
            label.text: row.creatorName; portrait.source: row.creatorAvatar; border.source: row.creatorBorder
        }
        edge: row.isAnswerToMe ? Theme.saffron : "transparent"
        onTapped: row.tapped()
        onQuoteTapped: row.quoteTapped()
        onPortraitTapped: row.portraitTapped()
        onActed: row.acted()
    }
}
