#pragma once

#include "CommentLikes.h"
#include "CommentRecords.h"
#include "look/FetchedList.h"
#include "look/Words.h"
#include "server/api/Ask.h"

class CommentCellView;
class LazyScreen;

// The comments on content of the feed or on a city, latest first. A CommentsView shows them. Subclasses have
// what differs between the two.
class CommentThread : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use CommentController or CityCommentController.")
    SCENE_REF(LazyScreen, panel) // contains the view
    // --- the view, which sets `rows` when it is created
    SCENE_REF(FetchedList, rows)
    SCENE_VALUE(QString, newComment, "") // the texts in the two input fields
    SCENE_VALUE(QString, editComment, "")
    // --- state for the view
    SCENE_VALUE(bool, replyFlag, false) // the next comment is a reply
    SCENE_VALUE(QString, replyNickName, "")
    SCENE_VALUE(QString, replyText, "")
    SCENE_VALUE(bool, isEditing, false)
    SCENE_VALUE(int, maxChar, 85)
    SCENE_VALUE(bool, isPhoneMissing, false) // the first reason why the player can't write
    SCENE_VALUE(QString, closedEn, "")       // the second reason
    SCENE_VALUE(QString, closedFa, "")

public:
    explicit CommentThread(const QString &likesPreference = {}, QQuickItem *parent = nullptr);

    // Opens the view, and fetches the comments on `owner`.
    void Open(int owner);
    // Shows comments that were fetched with their owner.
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

    // --- a single comment
    void Like(int comment) { StartTask(Mark(comment, true)); }
    void Dislike(int comment) { StartTask(Mark(comment, false)); }
    void Remove(int comment);
    void Report(const VexaCinemaComment &comment);
    CommentLikes::Mark MarkOf(int comment) const;
    virtual bool CanRemove() const; // of others

signals:
    void Refreshed(const QString &answer); // the first page has been fetched; `answer` may contain more data

protected:
    // Sends a request to the server.
    virtual Ask<QString> Do(const QString &action, int comment = -1, const QString &text = {}, int page = 0,
                            const QString &key = {}) const = 0;
    virtual QString FirstPage() const { return QStringLiteral("get_comments"); }
    virtual Words WhyClosed(const QString &) { return {}; } // if it is the reason for a rejected request
    virtual void Sent() {}

    int owner = 0;

private:
    float HeightAt(int index);
    void Show(VirtualList::Place place);
    void AddData(const std::vector<VexaCinemaComment> &comments);
    void UpdateLikeAndDislikeData(const std::vector<VexaCinemaComment> &comments);
    void GoOn(); // called near the end of the list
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
    std::map<int, int> pages; // the page on which the server has sent each comment
    int pageNumber = 0;       // the last one in the list
    bool hasEnded = false;
    int answeredComment = -1;
    int editedComment = -1;
    Ref<FetchedList> listened; // whose signals are connected
    Ref<CommentCellView> measure;
    TaskHandle opening, goingOn;
};
