import QtQuick
import Tavirel

// The main menu: the player, his balances, and the buttons to play.
SceneObject {
    id: home

    property alias coin: purse.coin
    property alias ticket: purse.ticket
    property alias coinFull: purse.coinFull
    property alias ticketFull: purse.ticketFull
    property alias toGive: given
    property alias level: levelLabel
    property alias myName: nameLabel
    property alias basePlayer: own
    property alias shine: levelShine
    property alias shortcuts: shortcuts
    property alias passingShortcuts: passing
    readonly property var levelMarks: [silver, gold, violet] // shown around the portrait from level 99
    property real filled: 0
    property int prestigeExp: 0 // that can be bought with coins
    property bool guided: false // a hint to the first game covers the shortcuts
    property bool online: false // the online game isn't under maintenance
    property int onlineLevel: 0 // needed for the online game; 0 if the player has reached it
    property int onlinePlayers: -1
    signal playAsked()
    signal onlineAsked()
    signal settingsAsked()
    signal badgeAsked()
    signal vipAsked()
    signal prestigeAsked()
    signal backAsked()

    readonly property real spare: height - 1280 // extra height of a longer screen

    anchors.fill: parent
    onVisibleChanged: if (visible) opening.restart()

    Skyline { }
    ThemePlace { key: "home_sides"; y: 272; width: 720; height: 360 } // below the strip, behind the cards
    Picture { // a light that moves from window to window
        id: lamp
        property int window: 0
        readonly property var windows: [[92, 364], [254, 350], [432, 348], [628, 352], [196, 382], [506, 372]]
        x: windows[window][0] - 24; y: home.height - 420 + windows[window][1] - 24
        width: 48; height: 48
        source: "particles/glow"; tint: Theme.glow
    }
    Timer { // stops after one round, so that the idle game draws no frames
        id: life
        running: home.visible; repeat: true; interval: 17000
        onTriggered: {
            lamp.window = (lamp.window + 1) % lamp.windows.length; hero.nodding = (hero.nodding + 2) % 5
            looking.restart()
            if (lamp.window === 0) life.stop()
        }
    }

    PurseView { id: purse; x: 20; y: 26 }
    IconButton { x: parent.width - 92; y: 20; icon: "gear"; onClicked: home.settingsAsked() }

    Panel {
        id: strip
        readonly property int side: Language.farsi ? Qt.AlignRight : Qt.AlignLeft
        readonly property int start: Language.farsi ? 30 : 172

        x: 20; y: 112; width: 680; height: 162

        Picture {
            id: levelShine
            x: own.x - 36; y: own.y - 36; width: 192; height: 192
            source: "particles/glow"; opacity: 0.35
        }
        component Sparks: SceneObject {
            id: sparks
            property int count
            property color tone
            active: false
            x: own.x; y: own.y; z: 2; width: 120; height: 120
            Repeater {
                model: sparks.count
                Picture {
                    required property int index
                    readonly property real turn: Math.PI * (1 + (index + 0.5) / sparks.count)
                    x: 60 + 70 * Math.cos(turn) - width / 2; y: 60 + 70 * Math.sin(turn) - height / 2
                    width: index % 2 ? 30 : 20; height: width
                    source: "particles/spark"; tint: sparks.tone
                }
            }
        }
        Sparks { id: silver; count: 3; tone: "#F4FBFF" }
        Sparks { id: gold; count: 5; tone: Theme.glow }
        Sparks { id: violet; count: 7; tone: Theme.lilac }
        SeatView { id: own; z: 1; x: Language.farsi ? parent.width - 150 : 30; y: 23; plate: false }
        Button { width: strip.width; height: strip.height; onClicked: own.OnClickAvatar() }
        Button {
            active: own.badge.active
            z: 2
            x: own.x + 70; y: own.y + 66; width: 66; height: 66
            onClicked: home.badgeAsked()
        }
        Button {
            active: own.frame.vip.active
            z: 2
            x: own.x - 18; y: own.y - 12; width: 66; height: 66
            onClicked: home.vipAsked()
        }
        Label {
            id: nameLabel
            x: strip.start; y: 20; width: 478; height: 50
            alignment: strip.side | Qt.AlignVCenter; maxLines: 1
            color: Theme.ivory; font: Theme.title
        }
        Row {
            x: Language.farsi ? strip.start + 478 - width : strip.start; y: 70
            spacing: 10
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Caption { height: 36; en: "Level"; fa: "سطح"; color: Theme.mist; font: Theme.note }
            NumberLabel {
                id: levelLabel
                height: 36
                alignment: Qt.AlignVCenter; color: Theme.ivory; font: Theme.label
            }
            Button {
                active: home.prestigeExp > 0
                y: -15; width: 92; height: 66
                Plate {
                    y: 14; width: 92; height: 38
                    radius: 19; color: Qt.lighter(Theme.violet, 1.3); lower: Theme.violet
                }
                Picture { x: 5; y: 17; width: 32; height: 32; source: "tokens/xp" }
                NumberLabel {
                    x: 36; y: 14; width: 50; height: 38
                    alignment: Qt.AlignCenter
                    text: "+" + home.prestigeExp
                    color: Theme.ivory; font: Theme.small
                }
                onClicked: home.prestigeAsked()
            }
        }
        ProgressBar { x: strip.start; y: 116; width: 478; value: home.filled }
        Rows { // what can only be given to others, and tickets held by an auction
            id: given
            property alias tickets: givenTickets
            property alias coins: givenCoins
            property alias blocked: heldTickets
            component Given: SceneObject {
                property alias label: number
                property alias icon: token.source
                active: false
                width: 58 + number.implicitWidth; height: 36
                Picture { id: token; width: 34; height: 34 }
                Picture { x: 18; y: 16; width: 20; height: 20; source: "icons/gift"; tint: Theme.blush }
                NumberLabel {
                    id: number
                    x: 44; width: implicitWidth; height: 36
                    alignment: Qt.AlignVCenter; color: Theme.ivory; font: Theme.label
                }
            }
            x: Theme.from(650 - width, width, 680); y: 70
            across: true; mirrored: Language.farsi; spacing: 8
            Given { id: givenTickets; icon: "tokens/ticket" }
            Given { id: givenCoins; icon: "tokens/coin" }
            NumberLabel {
                id: heldTickets; active: false
                width: implicitWidth; height: 36
                alignment: Qt.AlignVCenter; color: Theme.blush; font: Theme.label
            }
        }
    }

    Item {
        id: hero
        property real spread: 1
        property int nodding: 0 // the card that moves up now and then; rarely, because each frame costs power
        property real nod: 0

        x: 360; y: 556 + home.spare * 0.4
        scale: 0.84

        SequentialAnimation {
            id: looking
            NumberAnimation {
                target: hero; property: "nod"; to: 26; duration: 170; easing.type: Easing.OutCubic
            }
            NumberAnimation {
                target: hero; property: "nod"; to: 0; duration: 210; easing.type: Easing.InOutCubic
            }
        }
        NumberAnimation {
            id: opening
            target: hero; property: "spread"; from: 0.1; to: 1; duration: 520; easing.type: Easing.OutBack
        }

        ThemedPicture {
            key: "home_light"
            x: -330; y: -400; width: 660; height: 660
            source: "particles/glow"; tint: Theme.glow; opacity: 0.2
        }
        Repeater {
            // two aces, a queen, a jack, and the king in front
            model: [[25, -2], [51, 2], [23, -1], [10, 1], [11, 0]]
            Picture {
                required property var modelData
                required property int index
                readonly property real place: modelData[1] * hero.spread
                width: 192; height: 275
                x: place * 60 - width / 2
                y: place * place * 7 - height - (index === hero.nodding ? hero.nod : 0)
                rotation: place * 8
                transformOrigin: Item.Bottom
                source: "cards/classic/" + modelData[0]
            }
        }
    }
    Picture {
        anchors.horizontalCenter: parent.horizontalCenter
        y: hero.y + 30 + home.spare * 0.06
        width: 560; height: 146
        source: Language.farsi ? "look/logo_fa" : "look/logo_en"
    }
    ActionButton {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - 534 - home.spare * 0.1
        width: 480; height: 118
        readonly property bool open: home.online && !home.onlineLevel
        readonly property string players: Theme.grouped(home.onlinePlayers)
        face: open ? Theme.turquoise : Theme.mist; icon: open ? "globe" : home.online ? "lock" : "clock"
        en: "Play online"; fa: "بازی آنلاین"
        subEn: !home.online ? "under maintenance, back soon"
            : home.onlineLevel ? "from level " + home.onlineLevel
            : home.onlinePlayers > 1 ? players + " online"
            : "with friends and other players"
        subFa: !home.online ? "در دست تعمیر، به‌زودی برمی‌گردد"
            : home.onlineLevel ? "از سطح " + home.onlineLevel
            : home.onlinePlayers > 1 ? players + " نفر اینجا هستند"
            : "با دوستان و دیگران"
        onClicked: home.onlineAsked()
    }
    ActionButton {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - 404 - home.spare * 0.1
        width: 480; height: 140
        en: "Play"; fa: "بازی"; subEn: "two against two"; subFa: "دو به دو"
        onClicked: home.playAsked()
    }
    Rows { // on both sides of the cards
        id: passing
        opacity: home.guided ? 0 : 1; enabled: !home.guided
        x: Theme.from(26, width, parent.width); y: 292 + home.spare * 0.2
        columns: 2; steady: true; memory: "home_places"
        spacing: 528; rowSpacing: 42; mirrored: Language.farsi
    }
    Rows {
        id: shortcuts
        opacity: home.guided ? 0 : 1; enabled: !home.guided
        anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 58 - height
        // Not `visibleChildren`, which is empty while another screen is open.
        readonly property int shown: Array.from(children).filter(button => button.active).length
        readonly property bool isFull: shown / Math.ceil(shown / columns) > columns - 1 // 7 in a row
        columns: 7; evenly: true; steady: true; mirrored: Language.farsi
        spacing: isFull ? 32 : 48; rowSpacing: 38
    }
}
