#pragma once

#include "CommentRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class CommentThread;
class LikeItem;
class TextLabel;

// A comment. Its height depends on the text.
class CommentCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_REF(TextLabel, message)
    SCENE_REF(LikeItem, like)
    SCENE_REF(LikeItem, dislike)
    SCENE_REF(SceneObject, removeBtn)
    SCENE_REF(SceneObject, reportBtn)
    SCENE_REF(SceneObject, editBtn)
    SCENE_VALUE(float, frameHeight, 0) // the row's height without the text
    SCENE_VALUE(QString, dateEn, "")
    SCENE_VALUE(QString, dateFa, "")
    SCENE_VALUE(bool, isReply, false)
    SCENE_VALUE(QString, replyNickName, "")
    SCENE_VALUE(QString, replyText, "")

public:
    using SceneObject::SceneObject;

    void SetData(const VexaCinemaComment &comment, CommentThread &thread);
    float HeightFor(const VexaCinemaComment &comment);
    static QString Shortened(const QString &text); // for quotes

    Q_INVOKABLE void OnClickLike();
    Q_INVOKABLE void OnClickDislike();
    Q_INVOKABLE void OnClickEdit();
    Q_INVOKABLE void OnClickRemove();
    Q_INVOKABLE void OnClickReport();
    Q_INVOKABLE void OnClickCommentMessageTxt(); // replies to it

private:
    void ShowAuthor(const VexaCinemaCommentPlayerData &author);
    void ShowDate(const CommentData &data);

    VexaCinemaComment shown;
    Ref<CommentThread> thread;
};
