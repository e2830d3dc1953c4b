import QtQuick
import Tavirel

// The menu above the portrait of a voice chat member.
Popup {
    id: menu

    readonly property real beside: width / 2 + talkerMenu.anchor.x - 150
    readonly property real above: height - talkerMenu.anchor.y - 320
    signal closeAsked()

    anchors.fill: parent
    active: false
    onBackAsked: closeAsked()

    component Choice: Button {
        id: choice
        property alias icon: mark.name
        property alias en: caption.en
        property alias fa: caption.fa
        width: 300; height: 76
        Plate {
            anchors { fill: parent; margins: 4 }
            radius: 30
            color: choice.pressed ? Theme.raised : "transparent"
        }
        Icon { id: mark; x: Theme.from(22, width, 300); y: 20; size: 36 }
        Caption {
            id: caption
            x: Theme.from(74, width, 300); width: 210; height: 76
            alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
    Veil { share: 0; onTapped: menu.closeAsked() }
    Touchable {
        x: Math.max(12, Math.min(menu.width - width - 12, menu.beside)); y: Math.max(130, menu.above)
        width: 300; height: 240
        Plate {
            anchors.fill: parent
            radius: 34; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3; shadow: 16
        }
        Choice { y: 6; icon: "person"; en: "Profile"; fa: "پروفایل"; onClicked: talkerMenu.ShowProfile() }
        Choice {
            y: 82
            icon: "muted"
            en: "Mute or unmute"; fa: "بی‌صدا یا باصدا"
            onClicked: talkerMenu.Mute()
        }
        Choice { y: 158; icon: "warning"; en: "Report"; fa: "گزارش"; onClicked: talkerMenu.Report() }
    }
}
