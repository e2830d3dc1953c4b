import QtQuick
import Tavirel

// Creates a clan with a name and a banner.
Page {
    id: page

    Component.onCompleted: clans.inputField = name.field
    en: "New clan"; fa: "اکیپ تازه"; costs: true
    onBackAsked: clans.ShowClans()

    Picture {
        x: -30; y: -120; width: 780; height: 780
        source: "particles/glow"; tint: Theme.glow; opacity: 0.45
    }
    ClanBanner { x: 238; y: 40; width: 244; height: 299; flag: clans.flagSelected }
    InputBox {
        id: name
        x: 60; y: 370; width: 600
        most: 20
        onDark: true
        icon: "flag"
        hintEn: "Clan name"; hintFa: "نام اکیپ تو"
        onSubmitted: clans.CreateClan()
    }
    Panel { x: 20; y: 510; width: 680; height: 400 }
    Grid {
        x: 48; y: 532; columns: 4; columnSpacing: 20; rowSpacing: 16
        layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
        Repeater {
            model: 8
            Button {
                id: choice
                required property int index
                readonly property bool chosen: clans.flagSelected === index
                width: 141; height: 170
                onClicked: clans.SelectFlag(index)
                Plate {
                    anchors.fill: parent
                    radius: 28; color: choice.chosen ? Theme.raised : "transparent"
                    edge: choice.chosen ? Theme.saffron : "transparent"; edgeWidth: 4
                }
                ClanBanner { x: 19; y: 20; width: 104; height: 128; flag: choice.index }
            }
        }
    }
    ActionButton {
        x: 100; y: page.height - 112 - 150; width: 520; height: 116
        icon: "ticket"; token: true
        en: "Create for " + clans.clanFee; fa: "بساز با " + clans.clanFee
        onClicked: clans.CreateClan()
    }
}
