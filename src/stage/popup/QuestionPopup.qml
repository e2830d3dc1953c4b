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
            readonly property bool saysSo: /^are you/i.test(words.en) // then the heading doesn't ask, too
            en: !asks.active ? "Message" : saysSo ? "One moment" : "Are you sure?"
            fa: !asks.active ? "پیام" : saysSo ? "یک لحظه" : "مطمئنی؟"
            yes { en: asks.active ? "Yes" : caption.en; fa: asks.active ? "بله" : caption.fa }
            no.active: asks.active
            onAnswered: yes => popups.OnSubmit(yes)
        }
    }
}
