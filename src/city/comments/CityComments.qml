import QtQuick
import Tavirel

// The comments on a city, which stays visible.
Sheet {
    id: sheet

    en: "Comments"; fa: "نظرها"
    sheetHeight: Math.min(1060, height - 120)

    Button { // lets the owner close the comments
        id: lock
        active: cityComments.isOwner
        x: Theme.from(504, width, 720); y: -70; width: 196; height: 66
        onClicked: cityComments.OnClickCommentsLockToggle()
        Plate {
            anchors.fill: parent
            radius: 33
            color: lock.pressed ? Theme.raised : cityComments.isOpen ? Theme.deep : Theme.pomegranateDeep
            edge: Theme.line; edgeWidth: 2
        }
        Icon {
            x: Theme.from(18, width, 196); y: 17
            name: cityComments.isOpen ? "chat" : "lock"; size: 32; tone: Theme.ivory
        }
        Caption {
            x: Theme.from(58, width, 196); width: 122; height: 66
            en: cityComments.isOpen ? "Open" : "Closed"; fa: cityComments.isOpen ? "باز" : "بسته"
            maxLines: 1; shrinks: true; font: Theme.label
        }
    }
    CommentsView { thread: cityComments; anchors.fill: parent }
}
