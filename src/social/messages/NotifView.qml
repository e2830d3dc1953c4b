import QtQuick
import Tavirel

NotifPanel {
    id: panel

    anchors { top: parent.top; horizontalCenter: parent.horizontalCenter } // of the scene, its later parent
    width: 720; height: 252; active: false
    anim: slide; yesBtn: yes; noBtn: no; getBtn: get; okBtn: ok; faTitle: title; faMsg: words; logo: picture

    Clips {
        id: slide
        x: 20; y: -252; width: 680; height: 228
        clips: [
            Clip {
                name: "NotifOpen"
                NumberAnimation {
                    target: slide; property: "y"; from: -252; to: 20; duration: 260
                    easing.type: Easing.OutBack
                }
            },
            Clip { name: "NotifClose"; SequentialAnimation {
                NumberAnimation {
                    target: slide; property: "y"; to: -252; duration: 180; easing.type: Easing.InCubic
                }
                ScriptAction { script: panel.active = false } } }
        ]

        Touchable { anchors.fill: parent } // keeps touches from what is below
        Plate { anchors.fill: parent; radius: 40; color: Theme.paper; lower: Theme.paperEnd; shadow: 24 }
        Plate {
            x: Theme.from(20, width, 680); y: 20; width: 92; height: 92
            radius: 30; color: Qt.lighter(Theme.felt, 1.25); lower: Theme.felt
        }
        Picture { id: picture; x: Theme.from(32, width, 680); y: 32; width: 68; height: 68 }
        Caption {
            id: title
            x: Theme.from(130, width, 680); y: 18; width: 526; height: 44
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
            font: Theme.row
        }
        Caption {
            id: words
            x: Theme.from(130, width, 680); y: 60; width: 526; height: 78
            alignment: Theme.start | Qt.AlignTop; color: Theme.faded; maxLines: 2; shrinks: true
            font: Theme.note
        }
        Rows {
            x: Theme.from(662 - width, width, 680); y: 138
            across: true; spacing: 12; mirrored: Language.farsi
            ActionButton {
                id: no
                width: 190; height: 76
                face: Theme.quiet
                en: "Not now"; fa: "الان نه"
                onClicked: panel.OnSubmit(false)
            }
            ActionButton {
                id: yes
                width: 250; height: 76
                en: "I'm coming"; fa: "می‌آیم"
                onClicked: panel.OnSubmit(true)
            }
            // the gift stays in the inbox
            ActionButton {
                active: get.active
                width: 190; height: 76
                face: Theme.quiet
                en: "Later"; fa: "بعداً"
                onClicked: panel.OnSubmit(false)
            }
            ActionButton {
                id: get
                width: 250; height: 76
                icon: "gift"
                en: "Collect"; fa: "بردار"
                onClicked: panel.OnSubmit(true)
            }
            ActionButton {
                id: ok
                width: 190; height: 76
                face: Theme.turquoise
                en: "OK"; fa: "باشه"
                onClicked: panel.OnSubmit(true)
            }
        }
    }
}
