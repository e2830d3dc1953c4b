import QtQuick
import Tavirel

// A comment in the list. A tap on its text replies to it.
CommentCellView {
    id: cell

    component Tool: Button {
        property alias icon: sign.name
        width: 66; height: 66
        Icon {
            id: sign
            anchors.centerIn: parent
            size: 32; tone: parent.pressed ? Theme.ivory : Theme.faint
        }
    }

    frameHeight: 14 + 36 + (isReply ? 70 : 0) + 72
    width: 720; height: frameHeight + words.height
    basePlayer: author; message: words; like: liked; dislike: disliked
    removeBtn: remove; reportBtn: report; editBtn: edit

    PlayerView { id: author; frame: portrait; name: writer; badge: verified }
    Button {
        x: Theme.from(20, width, 720); y: 4; width: 80; height: 80
        onClicked: author.OnClickAvatar()
        AvatarFrame { id: portrait; width: 80; height: 80; plate: false }
    }
    Button {
        x: Theme.from(112, width, 720); width: 588; height: cell.height
        onClicked: cell.OnClickCommentMessageTxt()
        Plate {
            anchors.fill: parent
            radius: 30; color: parent.pressed ? Theme.cardLit : Theme.card; lower: Theme.cardEnd
        }
        Row {
            x: 22; y: 12; width: parent.width - 44; height: 36; spacing: 8
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Caption {
                id: writer
                width: Math.min(implicitWidth, 300); height: 36
                alignment: Theme.start | Qt.AlignVCenter; color: Theme.saffron; maxLines: 1; shrinks: true
                font: Theme.label
            }
            Picture {
                id: verified; active: false
                anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26
                source: "badges/blue"
            }
            Caption {
                width: implicitWidth; height: 36
                alignment: Qt.AlignVCenter
                en: "·  " + cell.dateEn; fa: "·  " + cell.dateFa
                color: Theme.mist; maxLines: 1; font: Theme.note
            }
        }
        SceneObject {
            active: cell.isReply
            x: 22; y: 52; width: parent.width - 44; height: 64
            Plate { anchors.fill: parent; radius: 16; color: Theme.dent }
            Rectangle {
                x: Theme.from(8, 5, parent.width); y: 9; width: 5; height: 46
                radius: 2.5; color: Theme.saffron
            }
            Caption {
                x: 24; y: 3; width: parent.width - 48; height: 30
                alignment: Theme.start | Qt.AlignVCenter
                text: cell.replyNickName
                color: Theme.saffron; maxLines: 1; font: Theme.small
            }
            Caption {
                x: 24; y: 31; width: parent.width - 48; height: 30
                alignment: Theme.start | Qt.AlignVCenter
                text: cell.replyText
                color: Theme.soft; maxLines: 1; font: Theme.note
            }
        }
        Caption {
            id: words
            x: 22; y: cell.isReply ? 120 : 50; width: parent.width - 44
            alignment: /[\u0600-\u06FF]/.test(text) ? Qt.AlignRight : Qt.AlignLeft // by its language
            font: Theme.text
        }
        Rows {
            x: Theme.from(12, width, parent.width); y: parent.height - 68
            across: true; mirrored: Language.farsi
            LikeView { id: liked; across: true; onClicked: cell.OnClickLike() }
            LikeView {
                id: disliked
                across: true; icon: "unheart"; tone: Theme.lilac
                onClicked: cell.OnClickDislike()
            }
        }
        Rows {
            x: Theme.from(parent.width - width - 8, width, parent.width); y: parent.height - 68
            across: true; mirrored: Language.farsi
            Tool { id: edit; icon: "edit"; onClicked: cell.OnClickEdit() }
            Tool { id: report; icon: "flag"; onClicked: cell.OnClickReport() }
            Tool { id: remove; icon: "trash"; onClicked: cell.OnClickRemove() }
        }
    }
}
