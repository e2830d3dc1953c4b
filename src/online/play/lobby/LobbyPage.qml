import QtQuick
import Tavirel

// The categories of online games, and the maps of the selected one.
Page {
    id: page

    Component.onCompleted: {
        categories.categoryItem = categoryCard
        categories.categoryContent = list
        categories.categoryScroll = kinds
        categories.hotCategory = hot
        categories.scrollParent = maps
        categories.scroll = carousel
        categories.categoryTutorialBtn = rules
        lobby.mapOnline = mapCard
        lobby.guests = guests
        lobby.gameModeParent = cards
        lobby.mapComingSoon = soon
        lobby.chatVipObj = withVip
    }
    en: categories.nameEn || "Play online"; fa: categories.nameFa || "بازی آنلاین"
    costs: true
    onBackAsked: categories.OnClickBack()

    readonly property int step: 560 + cards.spacing

    component Chip: Button { // looks as small as a PingMark, with the same touch area
        id: chip
        property string icon
        property alias en: words.en
        property alias fa: words.fa
        property int more: 0 // extra width
        width: words.implicitWidth + 78 + more; height: 66
        Plate { y: 10; width: parent.width; height: 46; radius: 23; color: Theme.dim }
        Icon { x: Theme.from(18, size, chip.width); y: 20; name: chip.icon; size: 26; tone: Theme.mist }
        Caption {
            id: words
            x: Theme.from(54, implicitWidth, chip.width); width: implicitWidth; height: 66
            color: Theme.mist; font: Theme.small
        }
    }
    Component { id: categoryCard; CategoryCard { growth: kinds.growth } }
    Component { id: mapCard; OnlineMapCard { } }

    ScrollView {
        id: kinds
        // If there are few categories, their cards are larger.
        readonly property int others: list.children.length - 1
        readonly property real free: height - 132 - 18 * others - rows.y - (hot.active ? 148 : 0)
        readonly property real growth: Math.max(1, Math.min(free / (372 + 208 * others), 1.5))
        width: parent.width; height: parent.height
        content: whole
        SceneObject {
            id: whole
            width: 720; height: rows.y + rows.height
            Rows { id: guests; x: 20; y: 24; spacing: 18 }
            Rows {
                id: rows
                x: 20; y: guests.height && guests.height + 18; margin: 24; spacing: 18
                CategoryCard { id: hot; active: false; hot: true }
                Rows { id: list; spacing: 18 }
                Rows { // connection, players and chat
                    across: true; spacing: 14; mirrored: Language.farsi
                    PingMark {
                        active: !!ping
                        ping: table.ping; tone: table.pingTone
                        onClicked: table.OnClickPingInOnlineMenu()
                    }
                    Chip {
                        active: lobby.allPlayers > 0
                        readonly property string number: Theme.grouped(lobby.allPlayers)
                        icon: "friends"; en: number + " online"; fa: number + " نفر آنلاین"
                        onClicked: table.OnClickOnlinePlayersInOnlineMenu()
                    }
                    Chip {
                        icon: "chat"; en: "Chat"; fa: "گفتگو"; more: withVip.active ? 44 : 0
                        onClicked: lobby.ChatAsked()
                        SceneObject { // a hint that VIPs can write there
                            id: withVip
                            active: false
                            x: Theme.from(parent.width - 52, width, parent.width); y: 15; width: 36
                            height: 36
                            Picture { anchors.fill: parent; source: "badges/vip_plus" }
                        }
                    }
                }
            }
        }
    }
    SceneObject {
        id: maps
        active: false
        width: parent.width; height: parent.height
        ScrollView {
            id: view
            y: 20 + (parent.height - 1168) * 0.45
            width: parent.width; height: 950
            clip: false // a wide window shows more of them
            horizontal: true; vertical: false; paged: true; mirrored: Language.farsi
            content: cards
            Rows {
                id: cards
                across: true; mirrored: Language.farsi; spacing: 24; margin: 80; centred: false
                SceneObject {
                    id: soon
                    width: 560; height: 860
                    Plate {
                        anchors.fill: parent
                        radius: 52; color: Theme.dent; edge: Theme.line; edgeWidth: 3
                    }
                    Notice {
                        anchors.centerIn: parent
                        icon: "clock"
                        en: "More tables coming soon"; fa: "میزهای تازه در راه است"
                    }
                }
            }
            // Tapping the visible edge of a neighbouring card moves to it.
            Button { width: 68; height: parent.height; onClicked: carousel.Page(Language.farsi ? 1 : -1) }
            Button {
                x: parent.width - 68; width: 68; height: parent.height
                onClicked: carousel.Page(Language.farsi ? -1 : 1)
            }
        }
        SceneObject { id: middle; x: parent.width / 2; y: view.y + 430 } // cards snap to it
        SnapScrollHelper {
            id: carousel
            scrollRect: view
            snapToObject: middle
            snapSoundDistance: 60; minSnapDistance: 400
            initialSnapSpeed: 4000
            changeSize: true; minSize: 0.9; minDistance: 0; maxDistance: page.step
        }
        Caption {
            active: categories.levelHint > 0
            x: 40; y: view.y + view.height + 4; width: 640; height: 40
            en: "You're at level " + categories.levelHint; fa: "تو در سطح " + categories.levelHint + " هستی"
            color: Theme.mist; font: Theme.text
        }
        ActionButton {
            id: rules
            active: false
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.y + view.height + 48; width: 320; height: 84
            face: Theme.raised; ink: Theme.ivory; icon: "info"
            en: "How to play"; fa: "آموزش بازی"
            onClicked: categories.StartCategoryTutorial()
        }
    }
}
