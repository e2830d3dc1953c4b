import QtQuick
import Tavirel

// The options for an avatar in a chat.
Popup {
    id: popup

    signal closeAsked()

    active: false
    anchors.fill: parent
    onBackAsked: closeAsked()
    onVisibleChanged: if (visible) opening.restart()

    Veil { share: 0.3; onTapped: popup.closeAsked() }
    Touchable {
        id: bubble
        x: Theme.from(104, width, 720)
        y: Math.max(120, Math.min(portraitOptions.level, popup.height - height - 130))
        width: 430; height: 216
        transformOrigin: Language.farsi ? Item.TopRight : Item.TopLeft
        NumberAnimation {
            id: opening
            target: bubble; property: "scale"; from: 0.6; to: 1; duration: 150; easing.type: Easing.OutBack
        }
        Plate { anchors.fill: parent; radius: 40; color: Theme.paper; lower: Theme.paperEnd; shadow: 18 }
        ListRow {
            x: 14; y: 14; width: 402; height: 88
            light: true; icon: "person"
            en: "View profile"; fa: "دیدن پروفایل"
            onClicked: portraitOptions.ShowProfile()
        }
        ListRow {
            x: 14; y: 114; width: 402; height: 88
            light: true; icon: "lock"
            en: "Reply privately"; fa: "پاسخ خصوصی"
            onClicked: portraitOptions.ShowPrivateChat()
        }
    }
}
