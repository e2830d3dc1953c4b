import QtQuick
import Tavirel

// The inbox. The newest unread message is open.
Page {
    id: page
    Component.onCompleted: {
        inbox.msgGrid = list
        inbox.letter = open
        inbox.showTitle = title
        inbox.showMsg = words
        inbox.image = stamp
        inbox.action = action
        inbox.actionText = action.label
        inbox.profileButton = profile
        inbox.forwardButton = forward
    }
    en: "Inbox"; fa: "نامه‌ها"

    component Letter: UIMsg {
        id: letter
        width: 720; height: 124
        image: art; titleTxt: heading; msgTxt: first
        Button {
            id: row
            x: 20; width: 680; height: 124
            onClicked: letter.ShowMsg()
            Plate {
                anchors.fill: parent; radius: 32
                color: row.pressed ? Theme.raised : letter.newMessage ? Theme.cardLit : Theme.card
                lower: row.pressed ? Theme.raised : letter.newMessage ? Theme.card : Theme.cardEnd
                edge: letter.newMessage ? Theme.lineLit : Theme.line; edgeWidth: 2
            }
            Picture { id: art; x: Theme.from(18, width, 680); y: 17; width: 90; height: 90 }
            Badge { active: letter.newMessage; x: Theme.from(94, width, 680); y: 12 }
            Caption {
                id: heading
                x: Theme.from(126, width, 680); y: 16; width: 530; height: 48
                alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.row
            }
            Caption {
                id: first
                x: Theme.from(126, width, 680); y: 64; width: 530; height: 40
                alignment: Theme.start | Qt.AlignVCenter; color: Theme.mist; maxLines: 1; shrinks: true
                font: Theme.note
            }
        }
    }

    SceneObject {
        id: open
        readonly property real buttons: action.active || profile.active || forward.active ? 128 : 20
        active: false
        width: 720; height: 60 + paper.height
        Picture {
            x: -20; y: -150; width: 760; height: 760
            source: "particles/glow"; tint: Theme.glow; opacity: 0.4
        }
        Plate {
            id: paper
            x: 20; y: 40; width: 680; height: 150 + view.height + open.buttons
            radius: 46; color: Theme.paper; lower: Theme.paperEnd; shadow: 20
        }
        Repeater { // the pattern of an air mail envelope
            model: 17
            Plate {
                required property int index
                x: 48 + index * 37; y: 56; width: 24; height: 12
                radius: 5; color: index % 2 ? Theme.turquoise : Theme.pomegranate
            }
        }
        Picture {
            id: stamp
            tint: String(source).startsWith("icons/") ? Theme.turquoiseDeep : "white"
            x: Theme.from(520, width, 720); y: 20; width: 150; height: 150; rotation: Language.farsi ? -6 : 6
        }
        Caption {
            id: title
            x: Theme.from(50, width, 720); y: 86; width: 460; height: 88
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 2; shrinks: true
            font: Theme.heading
        }
        ScrollView {
            id: view
            x: 50; y: 186; width: 620; height: Math.min(Math.max(words.implicitHeight, 44), 420)
            content: SceneObject {
                width: 620; height: words.implicitHeight
                Caption {
                    id: words
                    width: 620; height: implicitHeight
                    onImplicitHeightChanged: view.ShowFrom(0)
                    alignment: Theme.start | Qt.AlignTop; color: Theme.ink; font: Theme.text
                }
            }
        }
        Rows {
            x: Theme.from(48, width, 720); y: view.y + view.height + 14
            across: true; spacing: 16; mirrored: Language.farsi
            ActionButton { id: action; width: 330; height: 104; onClicked: inbox.OnSelectButton() }
            ActionButton {
                id: profile
                width: 270; height: 104
                font: Theme.row; face: Theme.turquoise; icon: "person"
                en: "Who's this?"; fa: "کی فرستاده؟"
                onClicked: inbox.ShowProfile()
            }
            ActionButton {
                id: forward
                width: 270; height: 104
                font: Theme.row; face: Theme.turquoise; icon: "heart"
                en: "For a friend"; fa: "برای دوستم"
                onClicked: inbox.Forward()
            }
        }
    }
    AdvertRow { id: advert; x: 20; y: open.active ? open.height : 8; index: NativeBanner.Messages }
    RowList {
        id: list
        active: !open.active || phase !== FetchedList.Empty // hidden if the only message is open
        onRetryAsked: inbox.GetMessages()
        y: (open.active ? open.height : 0) + (advert.active ? 122 : 0); height: page.height - 112 - y
        rowSize: 124
        empty { icon: "mail"; en: "No letters yet"; fa: "هنوز نامه‌ای نیامده" }
        row: Component { Letter { } }
    }
}
