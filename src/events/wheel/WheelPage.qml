import QtQuick
import Tavirel

// The wheel of fortune, with one free spin a day, and the golden wheel, whose spins are sold.
Page {
    id: page

    readonly property string metal: wheel.isGolden ? "golden" : "silver"

    onMetalChanged: if (visible) change.restart()

    Component.onCompleted: wheel.fields = [first, second, third, fourth, fifth, sixth, seventh, eighth]
    en: wheel.isGolden ? "Golden wheel" : "Wheel of fortune"
    fa: wheel.isGolden ? "گردونهٔ طلایی" : "گردونهٔ شانس"
    costs: true
    onBackAsked: wheel.Leave()

    component Prize: RewardTile {
        property int field
        width: 560; height: 560
        rotation: field * 45
        picture: token; second: other; name: kind; value: amount
        Picture { id: token; x: 229; y: 84; width: 102; height: 102 }
        Picture { id: other; active: false }
        NumberLabel {
            id: amount
            x: 190; y: 42; width: 180; height: 42
            alignment: Qt.AlignCenter; color: "white"; font: Theme.heading
        }
        Caption { id: kind; active: false }
    }

    Picture {
        x: -190; y: whole.y - 242; width: 1100; height: 1100
        source: "look/rays"; tint: Theme.gold; opacity: 0.22
    }
    Picture {
        x: -90; y: whole.y - 152; width: 900; height: 900
        source: "particles/glow"; tint: Theme.glow; opacity: 0.5
    }
    Caption {
        x: 40; y: 10 + page.spare / 8; width: 640; height: 56
        en: wheel.isTurning ? "Good luck!"
            : wheel.isOffer ? "Here's what you can win"
            : wheel.isGolden ? "A golden spin for you!"
            : wheel.canTurn ? "Today's spin is free!"
            : wheel.canWatch ? "One more spin for a short video?"
            : "Come back tomorrow!"
        fa: wheel.isTurning ? "موفق باشی!"
            : wheel.isOffer ? "این جایزه‌ها در آن است"
            : wheel.isGolden ? "یک چرخش طلایی برای تو!"
            : wheel.canTurn ? "امروز یک چرخش مهمان مایی!"
            : wheel.canWatch ? "یک ویدیوی کوتاه، یک چرخش دیگر؟"
            : "فردا هم سر بزن!"
        maxLines: 1; shrinks: true; font: Theme.title
    }
    Item {
        id: whole
        x: 30; y: 112 + page.spare / 4; width: 660; height: 660
        NumberAnimation {
            id: change
            target: whole; property: "scale"; from: 0.86; to: 1; duration: 360; easing.type: Easing.OutBack
        }
        Item { // the part that turns
            x: 50; y: 50; width: 560; height: 560
            rotation: wheel.turn
            Picture { anchors.fill: parent; source: "wheel/" + page.metal }
            Prize { id: first; field: 0 }
            Prize { id: second; field: 1 }
            Prize { id: third; field: 2 }
            Prize { id: fourth; field: 3 }
            Prize { id: fifth; field: 4 }
            Prize { id: sixth; field: 5 }
            Prize { id: seventh; field: 6 }
            Prize { id: eighth; field: 7 }
        }
        Picture { anchors.fill: parent; source: "wheel/" + page.metal + "_frame" }
        Plate {
            x: 262; y: 262; width: 136; height: 136
            radius: 68; color: "#FFF0B8"; lower: Theme.goldDeep; edge: "#7A3A08"; edgeWidth: 6; shadow: 14
        }
        Picture { x: 288; y: 288; width: 84; height: 84; source: "tokens/crown" }
        Picture { x: 276; y: -34; width: 108; height: 126; source: "wheel/pointer" }
    }
    ActionButton {
        active: !wheel.isOffer
        x: 130; y: 796 + page.spare * 0.6; width: 460; height: 130
        en: wheel.canWatch ? "Spin again" : "Spin"; fa: wheel.canWatch ? "باز بچرخان" : "بچرخان"
        icon: wheel.canWatch ? "video" : ""; usable: wheel.canTurn || wheel.canWatch
        onClicked: wheel.canWatch ? wheel.WatchAndSpin() : wheel.Spin()
    }
    PriceButton {
        active: wheel.isOffer
        x: 110; y: 796 + page.spare * 0.6; width: 500; height: 130; font: Theme.title
        en: "Spin for " + wheel.priceEn; fa: "چرخش با " + wheel.priceFa
        onClicked: wheel.BuyGoldenSpin()
    }
    ActionButton {
        active: wheel.isOffer
        x: 210; y: 966 + page.spare * 0.6; width: 300; height: 96
        face: Theme.turquoise
        en: "Not now"; fa: "الان نه"
        onClicked: wheel.Leave()
    }
    Button { // shows its gifts
        active: wheel.canBuy && !wheel.isOffer
        x: 20; y: 950 + page.spare; width: 680; height: 196
        onClicked: wheel.LookAtGolden()
        Plate {
            anchors.fill: parent
            radius: 38; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.gold; edgeWidth: 3
            shadow: 8
        }
        Picture {
            x: Theme.from(32, width, 680); y: 26; width: 144; height: 144
            source: "wheel/golden"; rotation: 22
        }
        Picture {
            x: Theme.from(20, width, 680); y: 14; width: 168; height: 168
            source: "wheel/golden_frame"
        }
        Caption {
            x: Theme.from(210, 440, 680); y: 16; width: 440; height: 60
            en: "The golden wheel"; fa: "گردونهٔ طلایی"
            maxLines: 1; shrinks: true; font: Theme.title
        }
        PriceButton {
            x: Theme.from(240, width, 680); y: 84; width: 380; height: 92
            face: Theme.turquoise
            en: wheel.priceEn; fa: wheel.priceFa
            usable: !wheel.isTurning
            onClicked: wheel.BuyGoldenSpin()
        }
    }
}
