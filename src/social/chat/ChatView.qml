import QtQuick
import Tavirel

// A chat on the screen: its messages and the input field. It fills its parent:
//     ChatView { chat: clanChat; anchors.fill: parent }
SceneObject {
    id: view

    property Chat chat
    readonly property int tab: chat.tab

    width: 720
    onTabChanged: drawer.active = false

    Rows { // notices of administrators
        id: notices
        spacing: 8
        ChatNotice {
            active: !!view.chat.adminMsg
            width: 720
            en: view.chat.adminMsg; fa: en
            label { color: Theme.ivory; maxLines: 1 }
        }
        LoadImageUrl {
            id: banner
            active: !!view.chat.adminImage
            width: 720; height: 170; img: shown
            url: view.chat.adminImage; link: view.chat.adminImageLink
            onVisibleChanged: if (visible && !shown.source) GetImage()
            Button {
                x: 20; width: 680; height: 170
                onClicked: banner.GotoLink()
                Plate { anchors.fill: parent; radius: 28; color: Theme.deep }
                Picture { id: shown; anchors.fill: parent }
            }
        }
    }
    ChatList {
        id: list
        y: notices.height
        width: 720; height: view.height - y - foot.height - (drawer.active ? drawer.height : 0)
        spacing: 12; padding: 16
        chat: view.chat
        row: Component {
            ChatRow {
                id: message
                talk: view.chat.chatType === Chat.Friends
                onTapped: view.chat.OpenOptions(message.messageId)
                onPortraitTapped: message.OnClickAvatarInChat()
                onQuoteTapped: list.GoToReply(message.repliedMessageId)
                onActed: view.chat.OnClickDeriZavBtn(message.messageId)
            }
        }
    }
    Notice {
        active: list.isEmpty
        anchors.centerIn: list
        loading: !view.chat.manager.isConnected
        icon: "chat"
        readonly property bool alone: view.chat.tab === Chat.Private && view.chat.chatType !== Chat.Friends
        en: loading ? "One moment"
            : alone ? "Tap a friend's public message to reply privately"
            : "Be the first to say hello"
        fa: loading ? "یک لحظه"
            : alone ? "روی پیام یک دوست در گفتگوی همه بزن و خصوصی جواب بده"
            : "اولین سلام را تو بگو"
    }
    Button { // scrolls to the end
        active: !list.isChatAtEnd
        x: Theme.from(616, width, 720); y: list.y + list.height - 92; width: 76; height: 76
        onClicked: list.ScrollDown()
        Plate {
            anchors.fill: parent
            radius: 38; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 2; shadow: 8
        }
        Icon { anchors.centerIn: parent; name: "down"; size: 36 }
        Badge { active: list.unseen > 0; x: 80 - width; y: -10; text: list.unseen }
    }
    Button { // shows an unseen reply
        active: view.chat.unseenReplies > 0
        x: Theme.from(616, width, 720); y: list.y + list.height - (list.isChatAtEnd ? 92 : 182); width: 76
        height: 76
        onClicked: list.GoToNextReply()
        Plate {
            anchors.fill: parent
            radius: 38; color: Theme.raised; lower: Theme.deep; edge: Theme.saffron; edgeWidth: 2; shadow: 8
        }
        Icon { anchors.centerIn: parent; name: "reply"; size: 36; tone: Theme.saffron }
        Badge { x: 80 - width; y: -10; text: view.chat.unseenReplies }
    }
    Connections {
        target: view.chat
        function onPackWanted(packId) {
            if (!view.visible)
                return
            if (!drawer.active || drawer.kind !== PackDrawer.Stickers)
                drawer.Open(PackDrawer.Stickers)
            drawer.GoToPack(packId)
        }
    }
    PackDrawerView {
        id: drawer
        chat: view.chat
        y: foot.y - height; height: Math.min(760, view.height * 0.62)
    }
    SceneObject {
        id: foot
        readonly property string en: view.chat.noticeEn
        readonly property bool waits: view.chat.manager.lockSeconds > 0
        // whether the next message is private
        readonly property bool whispers: view.chat.privateFlag && view.chat.chatType !== Chat.Friends
        readonly property bool banned: view.chat.manager.isBanned
        y: view.height - height; width: 720
        height: banned ? 212 : en || waits || view.chat.isRecorderOpen ? 112 : bar.height

        WriteBar {
            id: bar
            active: !foot.en && !foot.waits && !view.chat.isRecorderOpen
            text: view.chat.inputText
            onTextChanged: view.chat.inputText = text
            most: view.chat.maxCharacters; lines: view.chat.maxLines
            closedEn: view.chat.phrasesOnly ? "Ready-made phrases only" : ""; closedFa: "فقط پیام‌های آماده"
            answered: view.chat.replyFlag ? view.chat.nameReply || " " : ""
            quote: view.chat.msgReply
            mark: foot.whispers ? "lock" : "reply"; tone: foot.whispers ? Theme.lilac : Theme.saffron
            usable: view.chat.canWrite
            onSent: view.chat.SendMsg()
            onAnswerDropped: view.chat.ReplyCancel()
            tools: [
                IconButton {
                    width: 76; height: 76
                    icon: "smile"
                    onClicked: drawer.Open(PackDrawer.Stickers)
                },
                IconButton {
                    width: 76; height: 76; icon: "chat"
                    onClicked: drawer.Open(PackDrawer.Phrases)
                },
                IconButton {
                    width: 76; height: 76
                    icon: "mic"
                    active: view.chat.canSendVoice
                    onClicked: view.chat.StartRecording()
                }
            ]
        }
        RecorderBar { active: view.chat.isRecorderOpen && !foot.en && !foot.waits; chat: view.chat }
        SceneObject { // why the player can't write
            active: !!foot.en || foot.waits
            width: 720; height: foot.height
            WholeWindow {
                Rectangle { y: -parent.y; width: parent.width; height: parent.height; color: Theme.bar }
            }
            SceneObject {
                active: foot.banned
                anchors.fill: parent
                Picture {
                    x: Theme.from(24, width, 720); y: 18; width: 176; height: 176
                    source: "stickers/shah_sleep"
                }
                Caption {
                    x: Theme.from(224, 470, 720); y: 22; width: 470; height: 50
                    alignment: Theme.start | Qt.AlignVCenter
                    en: "You can only read for now"; fa: "فعلاً فقط می‌توانی بخوانی"
                    maxLines: 1; shrinks: true; font: Theme.row
                }
                Caption {
                    x: Theme.from(224, 470, 720); y: 74; width: 470; height: 116
                    alignment: Theme.start | Qt.AlignTop
                    en: foot.en; fa: view.chat.noticeFa
                    color: Theme.mist; maxLines: 3; shrinks: true; font: Theme.text
                }
            }
            Caption {
                active: !!foot.en && !foot.banned
                x: 40; width: 640; height: 112
                en: foot.en; fa: view.chat.noticeFa
                color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.label
            }
            SceneObject {
                active: !foot.en
                anchors.fill: parent
                Caption {
                    x: 40; y: 14; width: 640; height: 44
                    en: "You can write again in " + view.chat.manager.lockSeconds
                    fa: "کمی صبر کن: " + view.chat.manager.lockSeconds
                    color: Theme.mist; font: Theme.label
                }
                ProgressBar { x: 60; y: 66; width: 600; value: view.chat.manager.lockShare }
            }
        }
    }
}
