import QtQuick
import Tavirel

PopupManager {
    id: popups

    anchors.fill: parent
    popUp: panel

    Later {
        id: panel
        PopupFrame {
            Component.onCompleted: { popups.text = question; popups.keys = [yesAndNo, ok]; popups.msgButton = ok.label }
            en: ok.active ? "Message" : "Are you sure?"; fa: ok.active ? "پیام" : "مطمئنی؟"
            panelHeight: 470
            onCloseAsked: popups.OnSubmit(false)

            Say { id: question; x: 44; y: 24; width: parent.width - 88; height: 180; color: Theme.ink; smallest: 22; font { pixelSize: 31; weight: Font.Medium } }
            SceneObject {
                id: yesAndNo
                y: 222; width: parent.width; height: 108
                ActionButton { x: Language.farsi ? 326 : 40; width: 266; height: 108; en: "Yes"; fa: "بله"; onClicked: popups.OnSubmit(true) }
                ActionButton { x: Language.farsi ? 40 : 326; width: 266; height: 108; face: "#7E9B96"; en: "No"; fa: "نه"; onClicked: popups.OnSubmit(false) }
            }
            ActionButton { id: ok; x: 126; y: 222; width: 380; height: 108; en: "OK"; fa: "باشه"; onClicked: popups.OnSubmit(true) }
        }
    }
}
