import QtQuick
import Tavirel

// Redeems a gift code.
PopupFrame {
    id: popup

    en: "Got a gift code?"; fa: "کد هدیه داری؟"
    panelHeight: 640
    tone: Theme.pomegranateDeep
    typed: code
    onVisibleChanged: if (visible) code.text = ""

    Connections { target: gifts; function onOpened() { if (popup.active) popup.closeAsked() } }

    Picture {
        x: 60; y: -420; width: 500; height: 500
        source: "particles/glow"; tint: Theme.glow; opacity: 0.55
    }
    Picture { x: 170; y: -350; width: 280; height: 280; source: "treasures/gift_red" }
    Caption {
        x: 20; y: 14; width: 580; height: 88
        en: "It's on the card, or in the message you got."
        fa: "روی کارت نوشته شده، یا در پیامی که برایت آمده."
        color: Theme.faded; maxLines: 2; font: Theme.text
    }
    Rows { // a box for each letter
        id: letters
        x: (620 - width) / 2; y: 112; across: true; spacing: 6
        Repeater {
            model: Math.max(8, Math.min(11, code.text.length + 1))
            SceneObject {
                required property int index
                width: 46; height: 74
                Plate {
                    anchors.fill: parent
                    radius: 14; color: "white"; lower: Theme.paper
                    edge: parent.index === code.text.length ? Theme.turquoise : Theme.sandDeep
                    edgeWidth: parent.index === code.text.length ? 4 : 2
                }
                NumberLabel {
                    anchors.fill: parent
                    text: code.text.charAt(parent.index).toUpperCase()
                    alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.heading
                }
            }
        }
        SequentialAnimation { // after a wrong code
            id: shaking
            loops: 3
            NumberAnimation { target: letters; property: "rotation"; to: 1.6; duration: 40 }
            NumberAnimation { target: letters; property: "rotation"; to: -1.6; duration: 80 }
            NumberAnimation { target: letters; property: "rotation"; to: 0; duration: 40 }
        }
    }
    InputField {
        id: code
        x: 30; y: 106; width: 560; height: 86
        maxLength: 11; allowed: "A-Za-z0-9"; opacity: 0; hints: Qt.ImhUppercaseOnly | Qt.ImhNoPredictiveText
        onSubmitted: gifts.GetGiftCode(text)
    }
    Caption {
        x: 40; y: 196; width: 540; height: 40
        en: gifts.problemEn; fa: gifts.problemFa
        color: Theme.pomegranate; maxLines: 1; font: Theme.label
        onTextChanged: if (text) shaking.restart()
    }
    ActionButton {
        x: 60; y: 250; width: 500; height: 116
        icon: "gift"
        en: "Open it"; fa: "بازش کن"
        usable: !!code.text; loading: gifts.opening
        onClicked: gifts.GetGiftCode(code.text)
    }
    Rectangle { x: 60; y: 388; width: 500; height: 2; color: Theme.sandDeep }
    ListRow {
        active: market.sellsGiftCards
        x: 40; y: 406; width: 540; light: true
        icon: "friends"; en: "Make a gift card"; fa: "کارت هدیه بساز"
        subEn: "For a friend, or your whole clan"; subFa: "برای یک دوست، یا همهٔ اکیپ"
        onClicked: { popup.closeAsked(); card.OpenGiftCardPanel() }
        Icon { name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.faded }
    }
}
