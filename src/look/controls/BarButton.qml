import QtQuick
import Tavirel

Button {
    id: button

    property alias en: caption.en
    property alias fa: caption.fa
    property string icon
    property alias badge: count.text
    property bool chosen: false

    width: 140; height: 112

    Plate {
        visible: button.chosen
        anchors.horizontalCenter: parent.horizontalCenter
        width: 92; height: 62
        radius: 31
        color: Theme.saffron
        opacity: 0.16
    }
    Picture {
        id: mark
        anchors.horizontalCenter: parent.horizontalCenter
        y: button.pressed ? 10 : 6
        width: 50; height: 50
        source: "icons/" + button.icon
        tint: button.chosen ? Theme.saffron : Theme.ivory
        opacity: !button.usable ? 0.3 : button.chosen ? 1 : 0.75
    }
    Say {
        id: caption
        y: 66
        width: parent.width; height: 34
        font { pixelSize: 22; weight: Font.Bold }
        color: button.chosen ? Theme.saffron : Theme.ivory
        opacity: !button.usable ? 0.3 : button.chosen ? 1 : 0.75
        maxLines: 1; smallest: 16
    }
    Badge {
        id: count
        active: !!text
        x: parent.width / 2 + 14; y: -4
    }
}
