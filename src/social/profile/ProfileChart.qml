import QtQuick
import Tavirel

// Games by map: played, won and lost.
GraphHelper {
    id: chart

    width: 680; height: number > 3 ? 470 : number > 0 ? 414 : 150
    graphParent: groups; graphScroller: maps
    hoverPanel: hover
    minSpacing: 26; maxSpacing: 70; minXScale: 1; maxXScale: 1.7
    graphEntry: Component {
        GraphEntry {
            id: entry
            width: 138 * chart.barScale; height: 312
            Repeater {
                model: [Theme.turquoise, Theme.saffron, Theme.pomegranate]
                Button {
                    id: bar
                    required property int index
                    required property color modelData
                    x: (index * 46 + 3) * chart.barScale; y: 250 - height
                    width: 40 * chart.barScale; height: 240 * (entry.touched[index] ?? 0)
                    onClicked: entry.ShowHover(index, mapToItem(chart, width / 2, 0).x, modelData)
                    Plate {
                        y: parent.height - height; width: parent.width
                        height: 240 * (entry.shown[bar.index] ?? 0)
                        radius: Math.min(12, height / 2); color: Qt.lighter(bar.modelData, 1.15)
                        lower: bar.modelData
                    }
                }
            }
            Caption {
                x: -12; y: 254; width: parent.width + 24; height: 58
                en: entry.nameEn; fa: entry.nameFa
                maxLines: 2; shrinks: true; font: Theme.small
            }
        }
    }

    Caption {
        active: chart.number === 0
        anchors.fill: parent
        en: "No online games yet"; fa: "هنوز بازی آنلاینی نیست"
        color: Theme.mist; font: Theme.label
    }
    SceneObject {
        active: chart.number > 0
        anchors.fill: parent
        Repeater {
            model: [0, Math.floor(chart.scaleTop / 2), chart.scaleTop]
            Item {
                required property int index
                required property int modelData
                y: 290 - index * 120; width: 680
                Rectangle { x: Theme.from(84, width, 680); width: 576; height: 2; color: Theme.line }
                NumberLabel {
                    x: Theme.from(12, width, 680); y: -16; width: 64; height: 32
                    text: parent.index === 1 && chart.scaleTop < 10 && chart.scaleTop % 2 ? ""
                        : Theme.grouped(parent.modelData)
                    alignment: Theme.end | Qt.AlignVCenter; color: Theme.mist; maxLines: 1; shrinks: true
                    font: Theme.small
                }
            }
        }
        ScrollView {
            id: maps
            x: Theme.from(84, width, 680); y: 40; width: 576; height: 312
            horizontal: true; vertical: false
            content: whole
            SceneObject {
                id: whole
                width: Math.max(576, groups.width); height: 312
                Rows {
                    id: groups
                    x: Theme.from(0, width, parent.width)
                    across: true; mirrored: Language.farsi; spacing: chart.spacing; margin: 14
                }
            }
        }
        SlideBar {
            readonly property real scaled: value
            onScaledChanged: chart.SetGraphScale(scaled)
            active: chart.number > 3
            x: 140; y: 394; width: 400
        }
        Rows {
            x: (680 - width) / 2; y: 354; across: true; mirrored: Language.farsi; spacing: 26
            component Key: SceneObject {
                property alias en: word.en
                property alias fa: word.fa
                property alias tone: dot.color
                width: 40 + word.implicitWidth; height: 36
                Plate {
                    id: dot
                    x: Theme.from(0, width, parent.width); y: 8; width: 20; height: 20
                    radius: 7
                }
                Caption {
                    id: word
                    x: Theme.from(30, width, parent.width); width: implicitWidth; height: 36
                    maxLines: 1; color: Theme.mist; font: Theme.small
                }
            }
            Key { tone: Theme.turquoise; en: "Games"; fa: "تعداد بازی‌ها" }
            Key { tone: Theme.saffron; en: "Wins"; fa: "تعداد بردها" }
            Key { tone: Theme.pomegranate; en: "Losses"; fa: "تعداد باخت‌ها" }
        }
    }
    SceneObject {
        id: hover
        active: false
        x: Math.max(6, Math.min(434, chart.hoverX - 120)); y: 8; width: 240; height: 104
        Plate {
            anchors.fill: parent
            radius: 26; color: Theme.paper; lower: Theme.paperEnd; edge: chart.hoverTone; edgeWidth: 4
            shadow: 12
        }
        Caption {
            x: 12; y: 8; width: 216; height: 32
            en: chart.hoverMapNameEn; fa: chart.hoverMapNameFa
            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
        Caption {
            x: 12; y: 42; width: 216; height: 50
            en: chart.hoverBarNameEn + ": " + chart.hoverCount
            fa: chart.hoverBarNameFa + ": " + chart.hoverCount
            color: Qt.darker(chart.hoverTone, 1.3); maxLines: 1; shrinks: true; font: Theme.label
        }
    }
}
