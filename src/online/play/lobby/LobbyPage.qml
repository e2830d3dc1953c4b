import QtQuick
import Tavirel

// The kinds of online games, and the maps of the one that was chosen.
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
        lobby.gameModeParent = cards
        lobby.mapComingSoon = soon
        lobby.chatVipObj = withVip
    }
    en: categories.nameEn || "Play online"; fa: categories.nameFa || "بازی آنلاین"
    costs: true
    onBackAsked: categories.OnClickBack()

    readonly property int step: 560 + cards.spacing

    Component { id: categoryCard; CategoryCard { } }
    Component { id: mapCard; OnlineMapCard { } }

    ScrollView {
        id: kinds
        width: parent.width; height: parent.height
        content: whole
        SceneObject {
            id: whole
            width: 720; height: rows.height
            Rows {
                id: rows
                x: 20; margin: 24; spacing: 18
                BirthdaysButton { }
                CategoryCard { id: hot; active: false; hot: true }
                Rows { id: list; spacing: 18 }
                Rows { // how it goes here
                    across: true; spacing: 14; mirrored: Language.farsi
                    PingMark { active: !!ping; ping: table.ping; tone: table.pingTone; onClicked: table.OnClickPingInOnlineMenu() }
                    Button {
                        active: lobby.allPlayers > 0
                        width: everybody.implicitWidth + 72; height: 40
                        onClicked: table.OnClickOnlinePlayersInOnlineMenu()
                        Plate { anchors.fill: parent; radius: 20; color: "#B3061F22" }
                        Icon { x: Theme.from(16, 26, parent.width); y: 7; name: "friends"; size: 26; tone: Theme.mist }
                        Say { id: everybody; x: Theme.from(52, implicitWidth, parent.width); width: implicitWidth; height: 40; en: lobby.allPlayers + " online"; fa: lobby.allPlayers + " نفر آنلاین"; color: Theme.mist; font { pixelSize: 20; weight: Font.Bold } }
                    }
                    Button {
                        width: talk.implicitWidth + 72 + (withVip.active ? 44 : 0); height: 40
                        onClicked: lobby.OpenChat()
                        Plate { anchors.fill: parent; radius: 20; color: "#B3061F22" }
                        Icon { x: Theme.from(16, 26, parent.width); y: 7; name: "chat"; size: 26; tone: Theme.mist }
                        Say { id: talk; x: Theme.from(52, implicitWidth, parent.width); width: implicitWidth; height: 40; en: "Chat"; fa: "گفتگو"; color: Theme.mist; font { pixelSize: 20; weight: Font.Bold } }
                        SceneObject { // who has VIP writes there
                            id: withVip
                            active: false
                            x: Theme.from(parent.width - 46, width, parent.width); y: 2; width: 36; height: 36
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
            horizontal: true; vertical: false; paged: true
            content: cards
            Rows {
                id: cards
                across: true; spacing: 24; margin: 80; centred: false
                SceneObject {
                    id: soon
                    width: 560; height: 860
                    Plate { anchors.fill: parent; radius: 52; color: "#8C0D3536"; edge: Theme.line; edgeWidth: 3 }
                    Notice { anchors.centerIn: parent; icon: "clock"; en: "More tables soon"; fa: "میزهای تازه در راه است" }
                }
            }
            // What is seen of the neighbours leads to them.
            Button { width: 68; height: parent.height; onClicked: carousel.Page(-1) }
            Button { x: parent.width - 68; width: 68; height: parent.height; onClicked: carousel.Page(1) }
        }
        SceneObject { id: middle; x: parent.width / 2; y: view.y + 430 } // where the middle of a card belongs
        SnapScrollHelper {
            id: carousel
            scrollRect: view
            snapToObject: middle
            snapSoundDistance: 60; minSnapDistance: 400
            initialSnapSpeed: 4000
            changeSize: true; minSize: 0.9; minDistance: 0; maxDistance: page.step
        }
        Say {
            active: categories.levelHint > 0
            x: 40; y: view.y + view.height + 4; width: 640; height: 40
            en: "You are at level " + categories.levelHint; fa: "تو در سطح " + categories.levelHint + " هستی"
            color: Theme.mist; font { pixelSize: 27; weight: Font.Medium }
        }
        ActionButton {
            id: rules
            active: false
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.y + view.height + 48; width: 320; height: 84; size: 28
            face: Theme.raised; ink: Theme.ivory; icon: "info"
            en: "How to play"; fa: "آموزش بازی"
            onClicked: categories.StartCategoryTutorial()
        }
    }
}
