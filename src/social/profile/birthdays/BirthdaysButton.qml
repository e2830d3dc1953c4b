import QtQuick
import Tavirel

// Announces today's birthdays, with the first players.
BirthDayButton {
    id: button

    active: false
    width: 680; height: 130
    players: [first, second, third]

    Plate {
        anchors.fill: parent
        radius: 44; color: Qt.lighter(Theme.pomegranate, button.pressed ? 1 : 1.15)
        lower: Theme.pomegranateDeep; edge: Theme.blush; edgeWidth: 3; shadow: 12
    }
    Picture { x: Theme.from(18, width, 680); y: 15; width: 100; height: 100; source: "treasures/gift_gold" }
    Caption {
        x: Theme.from(132, width, 680); y: 26; width: 280; height: 46
        alignment: Theme.start | Qt.AlignVCenter
        en: "Birthdays today"; fa: "تولدهای امروز"
        maxLines: 1; shrinks: true; font: Theme.heading
    }
    Caption {
        x: Theme.from(132, width, 680); y: 70; width: 280; height: 36
        alignment: Theme.start | Qt.AlignVCenter
        en: button.number === 1 ? "Send a gift" : button.number + " players"
        fa: button.number === 1 ? "هدیه‌ای بفرست" : button.number + " بازیکن"
        color: Theme.soft; maxLines: 1; font: Theme.note
    }
    component Face: PlayerView {
        id: face
        property int place
        frame: portrait
        x: Theme.from(420 + place * 80, width, 680); y: 21
        width: 88; height: 88
        AvatarFrame { id: portrait; width: 88; height: 88; plate: false }
    }
    Face { id: third; place: 2 }
    Face { id: second; place: 1 }
    Face { id: first; place: 0 }
}
