import QtQuick
import Tavirel

// The result of a war between two clans, with the winners' banner in front.
Popup {
    id: page

    readonly property ClanObj first: war.won ? ownClan : theirClan
    readonly property ClanObj second: war.won ? theirClan : ownClan

    Component.onCompleted: { war.fighter = own; war.rival = other }
    active: false
    anchors.fill: parent
    onBackAsked: war.GoOn()
    onVisibleChanged: if (visible) opening.restart()

    component Fighter: SceneObject {
        property alias frame: portrait
        property alias label: title
        property bool stands
        width: 300; height: 150
        AvatarFrame {
            id: portrait
            x: 95; y: -4; width: 110; height: 110
            plate: false; opacity: parent.stands ? 1 : 0.7
        }
        Caption {
            id: title
            x: 10; y: 108; width: 280; height: 38
            color: parent.stands ? Theme.ivory : Theme.mist; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
    component Gain: SceneObject {
        property alias icon: token.source
        property alias number: amount.text
        property alias en: label.en
        property alias fa: label.fa
        width: 196; height: 132
        Plate { anchors.fill: parent; radius: 30; color: Theme.sand }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 20; spacing: 8
            Picture { id: token; width: 56; height: 56 }
            NumberLabel {
                id: amount
                width: Math.min(implicitWidth, 116); height: 58
                alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.heading
            }
        }
        Caption {
            id: label
            x: 8; y: 84; width: 180; height: 34
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.small
        }
    }

    Touchable { anchors.fill: parent }
    WholeWindow { Rectangle { anchors.fill: parent; color: Theme.shade } }
    SceneObject { // centred on taller screens
        y: (page.height - 1280) / 2; width: 720; height: 1280

        Picture {
            active: war.won
            x: -140; y: -190; width: 1000; height: 1000
            source: "look/rays"; tint: Theme.gold; opacity: 0.45
        }
        Picture {
            x: -90; y: -130; width: 900; height: 900
            source: "particles/glow"; tint: Theme.glow; opacity: war.won ? 0.55 : 0.15
        }
        Gilded {
            x: 50; y: 30; width: 620; height: 136
            text: war.won ? (Language.farsi ? "پیروز شدیم!" : "Victory!")
                : (Language.farsi ? "دفعهٔ بعد!" : "Next time!")
        }

        ClanBanner {
            id: fallen
            x: Theme.from(448, width, 720); y: 286; width: 186; height: 228
            flag: page.second.flag; border: page.second.border; opacity: 0.55
        }
        ClanBanner {
            id: standing
            x: Theme.from(92, width, 720); y: 206; width: 262; height: 321; rotation: Language.farsi ? 5 : -5
            flag: page.first.flag; border: page.first.border
        }
        Picture {
            x: Theme.from(150, width, 720); y: 164; width: 120; height: 120; rotation: Language.farsi ? 5 : -5
            source: "tokens/crown"
        }
        Plate {
            x: 244; y: 438; width: 232; height: 112
            radius: 56; color: Theme.gold; lower: Theme.goldDeep; edge: Theme.night; edgeWidth: 7; shadow: 12
        }
        NumberLabel {
            x: Theme.from(256, width, 720); y: 438; width: 90; height: 112
            text: Math.max(war.points, war.theirPoints)
            alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.huge
        }
        NumberLabel {
            x: 340; y: 434; width: 40; height: 104
            text: ":"
            alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.huge
        }
        NumberLabel {
            x: Theme.from(374, width, 720); y: 438; width: 90; height: 112
            text: Math.min(war.points, war.theirPoints)
            alignment: Qt.AlignCenter; color: Theme.amber; font: Theme.huge
        }
        Caption {
            x: Theme.from(40, 310, 720); y: 556; width: 310; height: 46
            text: page.first.clanName
            maxLines: 1; shrinks: true; font: Theme.row
        }
        Caption {
            x: Theme.from(370, 310, 720); y: 556; width: 310; height: 46
            text: page.second.clanName
            color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.row
        }

        Panel { x: 20; y: 614; width: 680; height: 186 }
        Rectangle { x: 359; y: 640; width: 2; height: 132; color: Theme.line }
        PlayerView { id: own; frame: mine.frame; name: mine.label; badge: mine.frame.badge }
        PlayerView { id: other; frame: theirs.frame; name: theirs.label; badge: theirs.frame.badge }
        Fighter { id: mine; x: Theme.from(war.won ? 40 : 380, width, 720); y: 636; stands: war.won }
        Fighter { id: theirs; x: Theme.from(war.won ? 380 : 40, width, 720); y: 636; stands: !war.won }

        Plate {
            x: 20; y: 822; width: 680; height: 270
            radius: 46; color: Theme.paper; lower: Theme.paperEnd; shadow: 18
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 846; across: true; spacing: 20; mirrored: Language.farsi
            Gain {
                active: war.counted && war.cups > 0
                icon: "tokens/cup"; number: "+" + Theme.grouped(war.cups)
                en: "For the clan"; fa: "برای اکیپ"
            }
            Gain {
                active: war.tickets > 0
                icon: "tokens/ticket"; number: "+" + Theme.grouped(war.tickets)
                en: "For you"; fa: "برای تو"
            }
            Gain {
                active: war.exp > 0
                icon: "tokens/xp"; number: "+" + Theme.grouped(war.exp)
                en: "Experience"; fa: "تجربه"
            }
        }
        SceneObject {
            id: standings
            readonly property bool medal: war.place > 0 && war.place < 4
            active: war.counted
            x: 20; y: 990; width: 680; height: 84
            Picture {
                active: standings.medal
                x: Theme.from(32, width, 680); y: 6; width: 72; height: 72
                source: active ? "ui/medal" + war.place : ""
            }
            NumberLabel {
                active: standings.medal
                x: Theme.from(32, width, 680); y: 13; width: 72; height: 72
                text: war.place
                alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.label
            }
            Caption {
                x: Theme.from(standings.medal ? 120 : 30, width, 680); y: 14
                width: standings.medal ? 530 : 620; height: 56
                alignment: standings.medal ? Theme.start | Qt.AlignVCenter : Qt.AlignCenter
                en: war.won && !war.cups ? "This war doesn't count for the season"
                    : war.climbs ? "Your clan climbs to place " + war.place + "!"
                    : "Your clan holds place " + war.place
                fa: war.won && !war.cups ? "این جنگ در فصل حساب نمی‌شود"
                    : war.climbs ? "اکیپ به رتبهٔ " + war.place + " رسید!"
                    : "اکیپ در رتبهٔ " + war.place + " است"
                color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.row
            }
        }
        ActionButton {
            x: 128; y: 1130; width: 464; height: 116
            en: "Continue"; fa: "ادامه"
            onClicked: war.GoOn()
        }
    }

    ParallelAnimation {
        id: opening
        NumberAnimation {
            target: standing; property: "scale"; from: 0.7; to: 1; duration: 320; easing.type: Easing.OutBack
        }
        NumberAnimation {
            target: fallen; property: "rotation"; from: 0; to: Language.farsi ? -16 : 16; duration: 700
            easing.type: Easing.OutBounce
        }
    }
}
