import QtQuick
import Tavirel

// Offers with their prices, amounts and remaining time.
SceneObject {
    anchors.fill: parent

    Felt { }
    Rows {
        x: 20; y: 40; columns: 2; spacing: 60; rowSpacing: 40; mirrored: Language.farsi
        PriceButton { currency: "coin"; price: "1,200" }
        PriceButton { currency: "ticket"; price: "30"; before: "50"; discount: "40%"; height: 108 }
        PriceButton { en: "$1.99"; fa: "49,000 تومان"; face: Theme.turquoise }
        PriceButton { currency: "coin" }
        PriceButton { currency: "coin"; price: "900"; soldOut: true }
        PriceButton { currency: "coin"; price: "900"; loading: true }
    }
    Rows {
        x: 20; y: 520; across: true; spacing: 20; mirrored: Language.farsi
        TimeLeft { countdown.text: "3d:04h:05m:06" }
        TimeLeft { countdown.text: "05m:06" }
        TimeLeft { countdown.text: "00m:42" }
    }
    Panel {
        x: 20; y: 600; width: 680; height: 330; light: true
        Stepper { x: 130; y: 24; from: 100; to: 50000; value: 12400; steps: [100, 1000, 10000]; icon: "coin" }
        Stepper { x: 130; y: 214; from: 1; to: 9; value: 9 }
    }
    Panel {
        x: 20; y: 950; width: 680; height: 310; light: true
        InputBox { x: 24; y: 24; width: 632; lines: 3; most: 140; text: "چای، شعر و حکم؛\nهر شب در شیراز." }
        ActionButton { x: 180; y: 220; height: 80; en: "Save"; fa: "ذخیره" }
    }
}
