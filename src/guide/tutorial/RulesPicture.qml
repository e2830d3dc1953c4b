import QtQuick
import Tavirel

// Illustrates a page of rules with the table's cards and players.
Plate {
    id: scene

    property string name

    width: 560; height: 300; radius: 36
    color: Theme.felt; lower: Theme.deep

    // Positions are for English, and mirrored for Persian.
    component Card: Picture {
        property real at
        property int face: -1 // index in the deck; -1 for the back
        property bool dimmed: false
        x: Theme.from(at, width, scene.width)
        width: 100; height: 143
        source: face < 0 ? CardBack.source : "cards/classic/" + face
        tint: dimmed ? Theme.quiet : "white"
    }
    component Fanned: Card { // in Persian, too, the next card must not cover the corner
        required property int modelData
        required property int index
        z: Language.farsi ? -index : 0
        face: modelData
    }
    component Shine: Picture { width: 230; height: 230; source: "particles/glow"; tint: Theme.glow }
    component Arrow: Icon {
        property real at
        x: Theme.from(at, size, scene.width)
        size: 40; name: Language.farsi ? "back" : "forward"; tone: Theme.saffron
    }
    component Mark: SceneObject { // a check, a cross, or a step's number
        property real at
        property alias icon: sign.name
        property alias text: number.text
        property alias color: disc.color
        x: Theme.from(at, width, scene.width); width: 54; height: 54
        Plate { id: disc; anchors.fill: parent; radius: 27; color: Theme.turquoise; shadow: 5 }
        Icon { id: sign; visible: !!name; anchors.centerIn: parent; size: 32 }
        NumberLabel {
            id: number
            anchors.fill: parent
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.row
        }
    }
    component Trump: SceneObject {
        property real at
        property alias suit: kind.source
        x: Theme.from(at, width, scene.width); width: 84; height: 84
        Plate { anchors.fill: parent; radius: 42; color: Theme.ivory; edge: Theme.saffron; edgeWidth: 5 }
        Picture { id: kind; anchors.centerIn: parent; width: 46; height: 46 }
    }
    component Person: SceneObject {
        property real at
        property bool friendly: true
        property alias face: frame.portrait
        property alias crown: frame.crown
        property alias en: who.en
        property alias fa: who.fa
        x: Theme.from(at, width, scene.width); width: 84; height: 84
        Plate {
            anchors { fill: parent; margins: -7 }
            radius: 49
            color: parent.friendly ? Theme.turquoise : Theme.pomegranate
        }
        AvatarFrame { id: frame; anchors.fill: parent }
        Caption {
            id: who
            x: (parent.width - width) / 2; y: 92; width: 130; height: 32
            maxLines: 1; shrinks: true; font: Theme.note
        }
    }
    component Tricks: SceneObject { // seven tricks for one team, and their points
        id: row
        property bool kot: false
        width: scene.width; height: 110
        Caption {
            x: Theme.from(20, width, scene.width); width: 112; height: 90
            en: row.kot ? "7 to 0" : "7 to 4"; fa: row.kot ? "7 به 0" : "7 به 4"
            maxLines: 1; shrinks: true; font: Theme.row
        }
        Repeater {
            model: 7
            Card { required property int index; at: 144 + index * 34; width: 63; height: 90 }
        }
        Plate {
            x: Theme.from(434, width, scene.width); y: 6; width: 106; height: 78; radius: 26
            color: Qt.lighter(Theme.saffron, 1.1); lower: Theme.saffron; shadow: 6
            NumberLabel {
                anchors.fill: parent
                alignment: Qt.AlignCenter; color: Theme.ink
                text: row.kot ? "+2" : "+1"
                font: Theme.large
            }
        }
    }

    Loader {
        anchors.fill: parent
        sourceComponent: scene.name ? scene[scene.name] : null
    }

    readonly property Component teams: Item {
        Plate {
            x: 140; y: 58; width: 280; height: 184
            radius: 92; color: "#4D0B3F3A"; edge: Theme.lineLit; edgeWidth: 3
        }
        component Played: Card { width: 56; height: 80 }
        Played { at: 252; y: 70; face: 25 }
        Played { at: 196; y: 110; face: 20; rotation: -12 }
        Played { at: 308; y: 110; face: 17; rotation: 12 }
        Played { at: 252; y: 150; face: 22 }
        Person { at: 238; y: 8; face.source: "avatars/7" }
        Person { at: 238; y: 206; face.source: "avatars/43" }
        Person { at: 56; y: 92; face.source: "avatars/12"; friendly: false; en: "Rival"; fa: "حریف" }
        Person { at: 420; y: 92; face.source: "avatars/4"; friendly: false; en: "Rival"; fa: "حریف" }
        component Ours: Caption {
            x: Theme.from(338, width, scene.width); width: 200; height: 40
            alignment: Theme.start | Qt.AlignVCenter; font: Theme.label
        }
        Ours { y: 18; en: "Your partner"; fa: "یار تو" }
        Ours { y: 244; en: "You"; fa: "تو" }
    }
    readonly property Component hakem: Item {
        Shine { x: Theme.from(-32, width, scene.width); y: 20 }
        Card { at: 28; y: 40; face: 25 }
        Person { at: 36; y: 150; face.source: "avatars/43"; crown.active: true; en: "Hakem"; fa: "حاکم" }
        Arrow { at: 146; y: 130 }
        Item {
            Repeater {
                model: [12, 9, 4, 21, 31]
                Fanned { at: 198 + index * 38; y: index < 3 ? 68 : 88; dimmed: index > 2 }
            }
        }
        Trump { at: 464; y: 108; suit: "suits/del" }
    }
    readonly property Component follow: Item {
        Shine { x: Theme.from(-35, width, scene.width); y: 35 }
        Card { at: 30; y: 78; face: 7 }
        Arrow { at: 142; y: 130 }
        Item {
            Repeater {
                model: [11, 3, 22, 15, 33]
                Fanned { at: 196 + index * 60; y: index < 2 ? 52 : 100; dimmed: index > 1 }
            }
        }
        Mark { at: 232; y: 214; icon: "check" }
        Mark { at: 424; y: 238; width: 44; height: 44; icon: "close"; color: Theme.pomegranate }
    }
    readonly property Component trump: Item {
        Trump { at: 26; y: 108; suit: "suits/gishniz" }
        Item { Repeater { model: [8, 11, 12]; Fanned { at: 130 + index * 74; y: 86; dimmed: true } } }
        Shine { x: Theme.from(355, width, scene.width); y: 30; width: 260; height: 260 }
        Card { at: 420; y: 66; width: 118; height: 169; face: 26 }
        Picture {
            x: Theme.from(443, width, scene.width); y: 10; width: 72; height: 72
            source: "tokens/crown"
        }
    }
    readonly property Component tricks: Item {
        Tricks { y: 44 }
        Tricks { y: 166; kot: true }
    }
    readonly property Component tap: Item {
        component Hand: Item {
            property real at
            x: Theme.from(at, 220, scene.width)
            Repeater {
                model: [5, 11, 24]
                Card {
                    required property int modelData; required property int index
                    x: index * 60; y: index === 1 ? parent.lifted : 130; width: 90; height: 129
                    face: modelData
                }
            }
            property real lifted: 90
        }
        Hand { at: 24 }
        Mark { at: 24; y: 24; text: "1" }
        Icon {
            x: Theme.from(24, 220, scene.width) + 96; y: 168
            size: 84; name: "tap"; tone: Theme.turquoiseDeep
        }
        Arrow { at: 260; y: 130 }
        Hand { at: 324; lifted: 20 }
        Mark { at: 324; y: 24; text: "2" }
        Icon {
            x: Theme.from(324, 220, scene.width) + 96; y: 98
            size: 84; name: "tap"; tone: Theme.turquoiseDeep
        }
    }
    readonly property Component duel: Item {
        Person { at: 50; y: 34; face.source: "avatars/43"; en: "You"; fa: "تو" }
        Person { at: 426; y: 34; face.source: "avatars/12"; friendly: false; en: "Rival"; fa: "حریف" }
        Icon { x: 244; y: 44; size: 72; name: "duel"; tone: Theme.saffron }
        Item {
            Repeater {
                model: [12, 24, 8, 28, 40]
                Fanned {
                    at: 104 + index * 62 + (index > 2 ? 20 : 0)
                    y: index > 2 ? 168 : 156; width: 84; height: 120
                    dimmed: index > 2
                }
            }
        }
    }
    readonly property Component keep: Item {
        Card { at: 50; y: 62; width: 118; height: 169; face: 24 }
        Mark { at: 134; y: 204; icon: "check" }
        Plate { x: 229; y: 50; width: 3; height: 200; color: Theme.line }
        Card { at: 262; y: 78; face: 27; dimmed: true }
        Mark { at: 328; y: 194; icon: "close"; color: Theme.pomegranate }
        Arrow { at: 374; y: 130 }
        Card { at: 422; y: 62; width: 118; height: 169 }
    }
    readonly property Component race: Item {
        component Taken: Item {
            id: taken
            property int count
            Repeater {
                model: taken.count
                Card { required property int index; at: 150 + index * 44; width: 63; height: 90 }
            }
        }
        Person { at: 36; y: 34; face.source: "avatars/43" }
        Taken { y: 32; count: 7 }
        Mark { at: 488; y: 50; icon: "check" }
        Person { at: 36; y: 176; face.source: "avatars/12"; friendly: false }
        Taken { y: 174; count: 5 }
    }
}
