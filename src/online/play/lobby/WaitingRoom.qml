import QtQuick
import Tavirel

// Shown before an online game: messages while the game connects, then the room's players and free seats. The
// last message stays for a moment, without blocking the page.
Popup {
    id: room

    Component.onCompleted: waiting.waitPlayers = [own, second, third, opposite]
    anchors.fill: parent
    active: false
    onBackAsked: if (waiting.canCancel) online.CancelWaitForPlay()
    onVisibleChanged: if (visible) opening.restart()

    NumberAnimation { id: opening; target: room; property: "opacity"; from: 0; to: 1; duration: 160 }

    component Stake: Row {
        property alias icon: token.source
        property alias en: label.en
        property alias fa: label.fa
        spacing: 10; height: 48
        layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
        Picture { id: token; anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44 }
        Caption { id: label; height: 48; font: Theme.label }
    }
    // New players pop up at their seats. Once the teams are known, everybody moves to his final seat.
    component Seat: OnlinePlayer {
        id: seat
        property int row
        property int column // from the leading side
        readonly property real free: waiting.isDuel ? 190 : 20 + 340 * column
        x: Theme.from(teams.share(free, 216 + 230 * (place % 2)), width, 680)
        y: teams.share(340 * row, 19 + 340 * Math.floor(place / 2))
        width: teams.share(300, 212); height: teams.share(292, 262)
        active: avatarPlace || avatar
        basePlayer: player
        PlayerCard {
            id: card
            anchors.fill: parent
            taken: seat.avatar
            chosen: seat === own
            tone: waiting.teamsKnown && seat.place > 1 ? Theme.pomegranateDeep
                : waiting.teamsKnown || seat === own ? Theme.turquoiseDeep
                : "#1C5F66"
            note.en: "Level " + seat.level; note.fa: "سطح " + seat.level
            free.en: waiting.canInvite ? "Invite a friend" : "Free"
            free.fa: waiting.canInvite ? "دوستت را دعوت کن" : "خالی"
            scale: taken ? 1 : 0.96
            Behavior on scale { NumberAnimation { duration: 260; easing.type: Easing.OutBack } }
            onClicked: if (!taken && waiting.canInvite) lobby.WaitingFriendList()
        }
        PlayerView { id: player; frame: card.frame; name: card.name; badge: card.badge; opens: seat.avatar }
        Picture {
            active: seat.avatar && seat.isCreator
            x: Theme.from(20, width, seat.width); y: 20; width: 48; height: 48
            source: "tokens/crown"
        }
        IconButton {
            active: seat.avatar && seat.canRemove
            x: seat.x < 100 ? 8 : seat.width - 74; y: 8; width: 66; height: 66
            icon: "close"; face: Theme.pomegranate
            onClicked: seat.Remove()
        }
    }
    component Team: SceneObject {
        property alias en: label.en
        property alias fa: label.fa
        property color tone
        width: 680; height: 300; opacity: teams.known
        Plate {
            anchors.fill: parent
            radius: 46; color: Qt.alpha(parent.tone, 0.34); lower: Qt.alpha(parent.tone, 0.1)
            edge: Qt.alpha(parent.tone, 0.75); edgeWidth: 3
        }
        Caption {
            id: label
            x: Theme.from(26, 170, 680); width: 170; height: 300
            color: Qt.lighter(parent.tone, 1.7); maxLines: 1; font: Theme.title
        }
    }

    // --- in a room
    Touchable {
        active: waiting.inRoom
        anchors.fill: parent
        Felt { }
        Page {
            id: page
            active: true
            en: waiting.roomNameEn; fa: waiting.roomNameFa
            canLeave: waiting.canCancel
            onBackAsked: room.backAsked()
            tools: [
                PingMark {
                    active: !!ping
                    ping: table.ping; tone: table.pingTone
                    onClicked: table.OnClickPingInOnlineMenu()
                },
                IconButton { icon: "chat"; onClicked: lobby.ChatAsked() }
            ]

            Panel {
                x: 20; y: 24; width: 680; height: 84
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 18; spacing: 42
                    layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                    Stake {
                        icon: waiting.coinFee ? "tokens/coin" : "tokens/ticket"
                        en: "Entry " + waiting.fee; fa: "ورودی " + waiting.fee
                    }
                    Stake {
                        visible: waiting.cups > 0
                        icon: "tokens/cup"
                        en: "+" + waiting.cups; fa: waiting.cups + "+"
                    }
                    Stake {
                        icon: "tokens/crown"
                        en: "First to " + waiting.condition; fa: "تا " + waiting.condition + " امتیاز"
                    }
                }
            }
            Item {
                id: teams

                property real known: waiting.teamsKnown ? 1 : 0
                function share(before, after) { return before + (after - before) * known }
                Behavior on known { NumberAnimation { duration: 380; easing.type: Easing.OutCubic } }
                x: 20; y: 140; width: 680; height: 640
                Team { en: "Us"; fa: "ما"; tone: Theme.turquoise }
                Team { y: 340; en: "Them"; fa: "حریف"; tone: Theme.pomegranate }
                Seat { id: own }
                Seat { id: second; column: 1 }
                Seat { id: third; row: 1 }
                Seat { id: opposite; row: 1; column: 1 }
                Plate {
                    id: token
                    x: Theme.from(teams.share(282, 53), width, 680); y: teams.share(258, 262); width: 116
                    height: 116
                    radius: 58; color: Theme.gold; lower: Theme.goldDeep; edge: Theme.night; edgeWidth: 7
                    shadow: 12
                }
                Picture {
                    x: token.x + 25; y: token.y + 25; width: 66; height: 66
                    source: waiting.isDuel || waiting.teamsKnown ? "icons/duel" : "icons/crown"
                    tint: Theme.ink
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 806; height: 96; spacing: 18
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Spinner {
                    active: !waiting.canStart
                    width: 50; height: 50; anchors.verticalCenter: parent.verticalCenter
                }
                Caption {
                    width: Math.min(implicitWidth, 560); height: 96
                    en: waiting.textEn.replace(/\s*\n\s*/g, " "); fa: waiting.textFa.replace(/\s*\n\s*/g, " ")
                    maxLines: 2; shrinks: true; font: Theme.row
                }
            }
            Caption {
                x: 40; y: 904; width: 640; height: 70
                en: waiting.isDuel ? "In a duel, you each pick your own cards, one by one."
                    : waiting.teamsKnown ? "Tip: partners can't talk about their cards, but a smile is fine."
                    : "You'll see who your partner is when the game starts."
                fa: waiting.isDuel ? "در دوئل هر کس کارت‌هایش را خودش یکی‌یکی انتخاب می‌کند."
                    : waiting.teamsKnown ? "یار حق ندارد از کارت‌هایش بگوید، ولی لبخند آزاد است."
                    : "وقتی بازی شروع شود، یارت معلوم می‌شود."
                color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.note
            }
            ActionButton {
                active: waiting.canInvite && !waiting.canStart
                x: 160; y: page.height - 262; width: 400; height: 112
                en: "Friends"; fa: "دوستان"
                icon: "friends"; face: Theme.turquoise
                onClicked: lobby.WaitingFriendList()
            }
            ActionButton {
                active: waiting.canStart
                x: 110; y: page.height - 262; width: 500; height: 112
                en: "Start the game"; fa: "شروع بازی"
                onClicked: waiting.OnClickStartRoom()
            }
        }
    }

    // --- outside a room
    SceneObject {
        active: !waiting.inRoom && waiting.loading
        anchors.fill: parent
        Veil { share: 0.72 }
        Plate {
            x: 80; y: parent.height / 2 - 190; width: 560; height: 380
            radius: 48; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3; shadow: 22
        }
        Spinner {
            anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 - 140; width: 92
            height: 92
        }
        Caption {
            x: 110; y: parent.height / 2 - 26; width: 500; height: 96
            en: waiting.textEn; fa: waiting.textFa
            maxLines: 2; shrinks: true; font: Theme.row
        }
        ActionButton {
            active: waiting.canCancel
            anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 + 80; width: 260
            height: 84
            face: Theme.raised; ink: Theme.ivory
            en: "Cancel"; fa: "لغو"
            onClicked: online.CancelWaitForPlay()
        }
    }
    SceneObject {
        active: !waiting.inRoom && !waiting.loading && !!waiting.textEn
        anchors.horizontalCenter: parent.horizontalCenter
        y: 140; width: Math.min(lastWord.implicitWidth + 90, 660); height: 92
        Plate {
            anchors.fill: parent
            radius: 46; color: Qt.lighter(Theme.turquoiseDeep, 1.15); lower: Theme.turquoiseDeep
            edge: Theme.night; edgeWidth: 3; shadow: 16
        }
        Caption {
            id: lastWord
            x: 30; width: parent.width - 60; height: parent.height
            en: waiting.textEn; fa: waiting.textFa
            maxLines: 2; shrinks: true; font: Theme.row
        }
    }
}
