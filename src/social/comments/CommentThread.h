#pragma once

#include "CommentLikes.h"
#include "CommentRecords.h"
#include "look/FetchedList.h"
#include "look/Words.h"
#include "server/api/Ask.h"

class CommentCellView;
class Later;

// What players write below a piece of the feed or a city, the latest first. A CommentsView shows it and
// writes in it; whoever opens that calls Open. Each place has a class of its own for what differs there.
class CommentThread : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use CommentController or CityCommentController.")
    SCENE_REF(Later, panel) // with its view
    // --- the view, which hands over its parts when it is built
    SCENE_REF(FetchedList, rows)
    SCENE_VALUE(QString, newComment, "") // what stands in the two fields
    SCENE_VALUE(QString, editComment, "")
    // --- what it tells
    SCENE_VALUE(bool, replyFlag, false) // the next comment answers another one
    SCENE_VALUE(QString, replyNickName, "")
    SCENE_VALUE(QString, replyText, "")
    SCENE_VALUE(bool, isEditing, false)
    SCENE_VALUE(int, maxChar, 85)
    SCENE_VALUE(bool, isPhoneMissing, false) // the first of the reasons why the player can't write
    SCENE_VALUE(QString, closedEn, "")       // another one
    SCENE_VALUE(QString, closedFa, "")

public:
    explicit CommentThread(const QString &likesPreference = {}, QQuickItem *parent = nullptr);

    // Fetches the comments on this one anew.
    void Open(int owner);
    // Shows those that have come with their owner.
    void LoadLastData(std::vector<VexaCinemaComment> comments, int owner, VirtualList::Place place);
    void SetEmpty(int owner);
    const std::vector<VexaCinemaComment> &Listed() const { return data; }

    // --- writing
    Q_INVOKABLE void OnClickSendNewComment();
    Q_INVOKABLE void OnClickEditComment();
    void OpenReplyPanel(const VexaCinemaComment &answered);
    Q_INVOKABLE void CloseReply();
    void OpenEditPanel(const VexaCinemaComment &comment);
    Q_INVOKABLE void CloseEditPanel() { isEditing = false; }

    // --- one of them
    void Like(int comment) { StartTask(Mark(comment, true)); }
    void Dislike(int comment) { StartTask(Mark(comment, false)); }
    void Remove(int comment);
    void Report(const VexaCinemaComment &comment);
    CommentLikes::Mark MarkOf(int comment) const;
    virtual bool CanRemove() const; // what others have written

signals:
    void Refreshed(const QString &answer); // the first page is here again, with what the server tells besides

protected:
    // What the server is asked of a place.
    virtual Ask<QString> Do(const QString &action, int comment = -1, const QString &text = {}, int page = 0,
                            const QString &key = {}) const = 0;
    virtual QString FirstPage() const { return QStringLiteral("get_comments"); }
    virtual Words WhyClosed(const QString &) { return {}; } // where a refusal says that it is
    virtual void Sent() {}

    int owner = 0;

private:
    float HeightAt(int index);
    void Show(VirtualList::Place place);
    void AddData(const std::vector<VexaCinemaComment> &comments);
    void UpdateLikeAndDislikeData(const std::vector<VexaCinemaComment> &comments);
    void GoOn(); // its end is in sight
    bool IsDone(const Reply<QString> &answer);
    Task Fetch(int newOwner);
    Task FetchFirst(VirtualList::Place place);
    Task FetchNext();
    Task Send(QString text, int comment, bool isEdit);
    Task Mark(int comment, bool isLike);
    Task SendRemoval(int comment);
    Task SendReport(VexaCinemaComment comment);

    const CommentLikes likes;
    std::vector<VexaCinemaComment> data;
    std::map<int, int> pages; // by comment: on which one the server had it
    int pageNumber = 0;       // the last one that is listed
    bool hasEnded = false;
    int answeredComment = -1;
    int editedComment = -1;
    Ref<FetchedList> listened; // to its end
    Ref<CommentCellView> measure;
    TaskHandle opening, goingOn;
};
