import QtQuick
import Tavirel

// The comments, and an input field for new ones. It fills its parent:
//     CommentsView { thread: cityComments; anchors.fill: parent }
SceneObject {
    id: view

    property CommentThread thread

    Component.onCompleted: thread.rows = list
    width: 720

    RowList {
        id: list
        height: view.height - foot.height
        spacing: 10
        empty {
            icon: "chat"
            en: "No comments yet"; fa: "هنوز نظری نیست"; subEn: foot.bars ? "Write the first one." : ""
            subFa: foot.bars ? "اولین نظر را تو بنویس." : ""
        }
        row: Component { CommentRow { } }
    }
    SceneObject {
        id: foot

        readonly property string en: view.thread.closedEn
            || (view.thread.isPhoneMissing ? "Register your phone number to write comments." : "")
        readonly property string fa: view.thread.closedFa
            || (view.thread.isPhoneMissing ? "برای نوشتن نظر، شمارهٔ موبایلت را ثبت کن." : "")
        readonly property bool bars: !en

        width: 720; y: view.height - height
        height: !bars ? 112 : view.thread.isEditing ? editBar.height : writeBar.height

        WriteBar {
            id: writeBar
            active: foot.bars && !view.thread.isEditing
            box { hintEn: "Your comment"; hintFa: "نظر تو" }
            text: view.thread.newComment
            onTextChanged: view.thread.newComment = text
            most: view.thread.maxChar
            answered: view.thread.replyFlag ? view.thread.replyNickName || " " : ""
            quote: view.thread.replyText
            onSent: view.thread.OnClickSendNewComment()
            onAnswerDropped: view.thread.CloseReply()
        }
        WriteBar {
            id: editBar
            active: foot.bars && view.thread.isEditing
            mark: "edit"
            text: view.thread.editComment
            onTextChanged: view.thread.editComment = text
            most: 1000
            answered: Language.farsi ? "ویرایش نظر" : "Edit your comment"
            onSent: view.thread.OnClickEditComment()
            onAnswerDropped: view.thread.CloseEditPanel()
        }
        SceneObject { // why the player can't write
            active: !foot.bars
            width: 720; height: 112
            WholeWindow {
                Rectangle { y: -parent.y; width: parent.width; height: parent.height; color: Theme.bar }
            }
            Caption {
                x: 40; width: 640; height: 112
                en: foot.en; fa: foot.fa
                color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.label
            }
        }
    }
}
