import QtQuick
import Tavirel

// A clan in the list, or on a member's profile. A tap opens it.
ClanObj {
    id: row

    width: 720; height: 132

    Button {
        x: 20; width: 680; height: 132
        onClicked: row.ShowMembers()
        Plate {
            anchors.fill: parent; radius: 32
            color: parent.pressed ? Theme.raised : row.isOwn ? Theme.cardLit : Theme.card
            lower: parent.pressed ? Theme.raised : row.isOwn ? Theme.card : Theme.cardEnd
            edge: row.isOwn ? Theme.saffron
                : row.index > 0 && row.index < 4 ? Theme.medals[row.index - 1]
                : Theme.line
            edgeWidth: row.isOwn || (row.index > 0 && row.index < 4) ? 3 : 2
        }
        Picture {
            active: row.index > 0 && row.index < 4
            x: Theme.from(10, width, 680); y: 30; width: 72; height: 72
            source: active ? "ui/medal" + row.index : ""
        }
        NumberLabel {
            active: row.index > 0
            x: Theme.from(10, width, 680); y: row.index < 4 ? 7 : 0; width: 72; height: 132
            text: row.index
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true
            color: row.index < 4 ? Theme.ink : Theme.mist; font: Theme.row
        }
        ClanBanner {
            x: Theme.from(row.index ? 92 : 24, width, 680); y: 8
            flag: row.flag; border: row.border
        }
        SceneObject {
            readonly property int start: row.index ? 204 : 136
            readonly property int room: 680 - start - cups.width - 34
            x: Theme.from(start, room, 680); width: room; height: 132
            Caption {
                y: row.bio ? 6 : 22; width: parent.width; height: 46
                alignment: Theme.start | Qt.AlignVCenter
                text: row.clanName
                maxLines: 1; shrinks: true; font: Theme.row
            }
            Caption {
                active: !!row.bio
                y: 48; width: parent.width; height: 32
                alignment: Theme.start | Qt.AlignVCenter
                text: row.bio.replace(/\n/g, " ")
                color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
            }
            Rows {
                x: Theme.from(-4, width, parent.width); y: row.bio ? 82 : 70
                across: true; spacing: 12; mirrored: Language.farsi
                Stat {
                    icon: "friends"; tone: Theme.mist; ink: Theme.ivory; font: Theme.label
                    label.text: row.membersCap ? row.capacity + "/" + row.membersCap : row.capacity
                }
                Stat {
                    icon: "star"; tone: Theme.mist; ink: Theme.ivory; font: Theme.label
                    label.text: row.level
                }
                StoneMarks { stones: row.stones }
            }
        }
        Stat {
            id: cups
            x: Theme.from(680 - width - 20, width, 680); y: 44
            icon: "cup"; ink: Theme.ivory; font: Theme.label; label.text: Theme.grouped(row.cup)
        }
    }
}
