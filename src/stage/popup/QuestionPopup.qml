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
    Caption { id: caption; visible: false; en: "OK"; fa: "باشه" }
    LazyScreen {
        id: panel
        Question {
            Component.onCompleted: popups.text = words
            en: asks.active ? "One moment" : "Message"; fa: asks.active ? "یک لحظه" : "پیام"
            yes { en: asks.active ? "Yes" : caption.en; fa: asks.active ? "بله" : caption.fa }
            no.active: asks.active
            onAnswered: yes => popups.OnSubmit(yes)
        }
    }
}
