import QtQuick
import Tavirel

// A gift for each day, and a treasure for players who have claimed all of them.
Page {
    id: page

    Component.onCompleted: {
        daily.dailyRewardScroller = view
        daily.dailyRewardParent = rows
        daily.tile = small
        daily.lastDay = treasure
        daily.timeLeft = left.countdown
    }
    en: "Daily gifts"; fa: "هدیهٔ هر روز"
    tools: [TimeLeft { id: left; active: daily.today > 1 }]

    component Glow: Picture {
        width: 400; height: 400
        source: "particles/glow"; tint: Theme.glow; opacity: 0.8
    }
    component Taken: SceneObject {
        width: 70; height: 70
        Plate {
            anchors.fill: parent
            radius: 35; color: Theme.online; lower: "#1F9E55"; edge: Theme.cardEnd; edgeWidth: 6
        }
        Picture { x: 18; y: 18; width: 34; height: 34; source: "icons/check"; tint: Theme.ivory }
    }
    component Day: DailyReward {
        id: day
        readonly property color ink: readyToClaim ? Theme.ink : wasClaim ? Theme.mist : Theme.ivory
        width: 216; height: 258; z: readyToClaim ? 1 : 0
        picture: art; second: other; name: kind; value: amount
        SequentialAnimation { // pulses a few times
            running: day.readyToClaim && page.visible
            loops: 5
            NumberAnimation {
                target: day; property: "scale"; to: 1.05; duration: 600; easing.type: Easing.InOutSine
            }
            NumberAnimation {
                target: day; property: "scale"; to: 1; duration: 600; easing.type: Easing.InOutSine
            }
        }
        Glow { active: day.readyToClaim; x: -92; y: -72 }
        Button {
            anchors.fill: parent
            listens: day.readyToClaim
            onClicked: day.OnClickItem()
            Plate {
                anchors.fill: parent
                radius: 36; color: day.readyToClaim ? Theme.glow : day.wasClaim ? Theme.card : Theme.jade
                lower: day.readyToClaim ? Theme.gold : day.wasClaim ? Theme.cardEnd : Theme.raised
                edge: day.readyToClaim ? "white" : day.wasClaim ? Theme.line : Theme.lineLit
                edgeWidth: day.readyToClaim ? 5 : 2; shadow: day.readyToClaim ? 18 : 6
            }
        }
        Caption {
            x: 10; y: 12; width: 196; height: 36
            en: day.readyToClaim ? "Today" : "Day " + day.dailyId
            fa: day.readyToClaim ? "امروز" : "روز " + day.dailyId
            color: day.ink; maxLines: 1; font: Theme.label
        }
        Picture { id: art; x: 43; y: 46; width: 130; height: 130; tint: day.wasClaim ? Theme.quiet : "white" }
        Picture { id: other; x: 110; y: 90; width: 90; height: 90; active: false }
        NumberLabel {
            id: amount
            x: 10; y: 174; width: 196; height: 42
            alignment: Qt.AlignCenter; color: day.ink; maxLines: 1; shrinks: true; font: Theme.row
        }
        Caption {
            id: kind
            x: 10; y: 214; width: 196; height: 32
            color: day.ink; opacity: 0.8; maxLines: 1; shrinks: true; font: Theme.small
        }
        Taken { active: day.wasClaim; x: 134; y: 116 }
    }

    Component { id: small; Day { } }

    Caption {
        x: 30; y: 22 + page.spare / 8; width: 660; height: 56
        en: daily.today > 1 ? "Welcome back!" : "Welcome!"
        fa: daily.today > 1 ? "خوش برگشتی!" : "خوش آمدی!"
        maxLines: 1; shrinks: true; font: Theme.title
    }
    Caption {
        x: 30; y: 78 + page.spare / 8; width: 660; height: 40
        en: daily.today > 1 ? daily.today + " days in a row" : "A gift every day"
        fa: daily.today > 1 ? daily.today + " روز پشت سر هم" : "هر روز یک هدیه"
        color: Theme.saffron; maxLines: 1; font: Theme.label
    }
    ScrollView {
        id: view
        y: 126 + page.spare / 4; width: 720; height: 572
        clip: rows.height + 40 > height // otherwise the glow would be cut off
        content: SceneObject {
            width: 720; height: rows.height + 40
            Rows { id: rows; x: 20; y: 20; columns: 3; spacing: 16; mirrored: Language.farsi }
        }
    }
    DailyReward {
        id: treasure
        x: 20; y: 706 + page.spare / 2; width: 680; height: 268
        picture: chest; second: beside; name: sort; value: sum
        Button {
            anchors.fill: parent
            listens: treasure.readyToClaim
            onClicked: treasure.OnClickItem()
            Plate {
                anchors.fill: parent
                radius: 46; color: Theme.violetLight; lower: Theme.violetDeep
                edge: treasure.readyToClaim ? "white" : Theme.gold; edgeWidth: treasure.readyToClaim ? 6 : 4
                shadow: 14
            }
        }
        Glow { x: Theme.from(-60, width, 680); y: -110; width: 480; height: 480; opacity: 0.65 }
        Picture { id: chest; x: Theme.from(34, width, 680); y: -18; width: 284; height: 284 }
        Picture { id: beside; x: Theme.from(200, width, 680); y: 110; width: 140; height: 140; active: false }
        Caption {
            x: Theme.from(340, 310, 680); y: 24; width: 310; height: 38
            alignment: Theme.start | Qt.AlignVCenter
            en: treasure.readyToClaim ? "Today" : "Day " + treasure.dailyId
            fa: treasure.readyToClaim ? "امروز" : "روز " + treasure.dailyId
            color: Theme.gold; maxLines: 1; font: Theme.label
        }
        Caption {
            x: Theme.from(340, 310, 680); y: 60; width: 310; height: 54
            alignment: Theme.start | Qt.AlignVCenter
            en: "The treasure"; fa: "گنج هفته"
            maxLines: 1; shrinks: true; font: Theme.title
        }
        Row {
            x: Theme.from(340, width, 680); y: 122; spacing: 12
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            NumberLabel {
                id: sum
                width: implicitWidth; height: 50
                color: Theme.ivory; alignment: Qt.AlignVCenter; font: Theme.title
            }
            Caption {
                id: sort
                width: implicitWidth; height: 50
                alignment: Qt.AlignVCenter; color: Theme.mist; font: Theme.label
            }
        }
        Row { // the days until the treasure
            x: Theme.from(342, width, 680); y: 200; spacing: 8
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Repeater {
                model: daily.count
                Plate {
                    required property int index
                    width: (308 - 8 * daily.count) / daily.count; height: 16
                    radius: 8; color: index < daily.today ? Theme.gold : "#66120530"
                }
            }
        }
    }
    ActionButton {
        x: 60; y: 1006 + page.spare; width: 600; height: 128
        en: "Collect today's gift"; fa: "هدیهٔ امروز را بردار"
        onClicked: daily.TakeToday()
    }
}
