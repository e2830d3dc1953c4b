import QtQuick
import Tavirel

PopupManager {
    id: popups

    anchors.fill: parent
    popUp: panel
    keys: [asks, tells]
    msgButton: caption

    SceneObject { id: asks }
    SceneObject { id: tells }
    Say { id: caption; visible: false; en: "OK"; fa: "باشه" }
    Later {
        id: panel
        Question {
            Component.onCompleted: popups.text = words
            en: asks.active ? "Are you sure?" : "Message"; fa: asks.active ? "مطمئنی؟" : "پیام"
            yes { en: asks.active ? "Yes" : caption.en; fa: asks.active ? "بله" : caption.fa }
            no.active: asks.active
            onAnswered: yes => popups.OnSubmit(yes)
        }
    }
}
