#include "CommentThread.h"

#include "CommentCellView.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Phrase.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "server/api/CityOperations.h"
#include "server/api/IdempotencyKey.h"
#include "social/chat/ChatManager.h"
#include "social/chat/MessageData.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxCharWithoutVerificationType = 85;
constexpr int MaxCharWithVerificationType = 250;

std::vector<VexaCinemaComment> CommentsIn(const QString &answer)
{
    std::vector<VexaCinemaComment> comments;
    Guarded("Reading comments", [&] { comments = FromDocument<CommentsResponse>(answer).Comments; });
    for (VexaCinemaComment &comment : comments)
        comment.CommentData.Message = MessageData::Readable(comment.CommentData.Message);
    return comments;
}

QString WithoutTags(const QString &text)
{
    static const QRegularExpression tag(u"<[^>]*>"_s);
    return text.trimmed().remove(tag).trimmed();
}

}

CommentThread::CommentThread(const QString &likesPreference, QQuickItem *parent)
    : SceneObject(parent), likes(likesPreference)
{
}

bool CommentThread::CanRemove() const
{
    return ChatManager::instance->IsChatAdmin();
}

CommentLikes::Mark CommentThread::MarkOf(int comment) const
{
    return likes.GetComment(owner, comment).value_or(CommentLikes::Mark());
}

// --- the list

float CommentThread::HeightAt(int index)
{
    VexaCinemaComment &comment = data.at(size_t(index));
    if (!measure) {
        measure = Instantiate<CommentCellView>(rows->row, rows);
        measure->SetActive(false);
    }
    if (comment.CommentData.Height == 0)
        comment.CommentData.Height = measure->HeightFor(comment);
    return comment.CommentData.Height;
}

void CommentThread::Show(VirtualList::Place place)
{
    if (listened != rows) { // the view has just been created
        listened = rows;
        rows->sizeOf = [this](int index) { return HeightAt(index); };
        On(rows->list, &VirtualList::ListEnded, [this] { GoOn(); });
        On(rows, &FetchedList::retryAsked, [this] { Open(owner); });
    }
    rows->Show<CommentCellView>(
        data,
        [this](CommentCellView &cell, const VexaCinemaComment &comment) { cell.SetData(comment, *this); },
        place);
}

void CommentThread::SetEmpty(int newOwner)
{
    LoadLastData({}, newOwner, VirtualList::Begin);
}

void CommentThread::LoadLastData(std::vector<VexaCinemaComment> comments, int newOwner,
                                 VirtualList::Place place)
{
    StopTask(goingOn);
    owner = newOwner;
    data.clear();
    pages.clear();
    pageNumber = 0;
    hasEnded = false;
    AddData(comments);
    Show(place);
}

// New comments may have moved some of them to the next page, so duplicates are skipped.
void CommentThread::AddData(const std::vector<VexaCinemaComment> &comments)
{
    for (const VexaCinemaComment &comment : comments) {
        if (pages.try_emplace(comment.Id(), pageNumber).second)
            data.push_back(comment);
    }
}

void CommentThread::UpdateLikeAndDislikeData(const std::vector<VexaCinemaComment> &comments)
{
    for (const VexaCinemaComment &fresh : comments) {
        if (auto *listed = EnumerableUtil::First(data, &VexaCinemaComment::Id, fresh.Id())) {
            listed->CommentData.LikeCount = fresh.CommentData.LikeCount;
            listed->CommentData.DislikeCount = fresh.CommentData.DislikeCount;
        }
    }
    Show(VirtualList::Kept);
}

void CommentThread::Open(int newOwner)
{
    panel->SetActive(true);
    StartTask(opening, Fetch(newOwner));
}

Task CommentThread::Fetch(int newOwner)
{
    const OwnPlayer &player = *OwnPlayer::instance;
    isPhoneMissing = OwnPlayer::IsChatPhoneRequired() && !player.IsPhoneNumberRegistered();
    maxChar = VerificationManager::GetVerificationType() == VerificationType::None
                  ? MaxCharWithoutVerificationType
                  : MaxCharWithVerificationType;
    CloseReply();
    CloseEditPanel();
    newComment = u""_s;
    SetEmpty(newOwner);
    rows->Clear(); // hides "no comments" until the response
    co_await Run(FetchFirst(VirtualList::Begin));
}

Task CommentThread::FetchFirst(VirtualList::Place place)
{
    const auto answer = co_await Do(FirstPage());
    if (!answer)
        co_return rows->ShowFailure();
    LoadLastData(CommentsIn(*answer), owner, place);
    emit Refreshed(*answer);
}

void CommentThread::GoOn()
{
    if (!hasEnded && !data.empty())
        StartTask(goingOn, FetchNext());
}

Task CommentThread::FetchNext()
{
    const auto answer = co_await Do(u"get_comments"_s, -1, {}, pageNumber + 1);
    if (!answer)
        co_return;
    const auto comments = CommentsIn(*answer);
    hasEnded = comments.empty();
    if (hasEnded)
        co_return;
    ++pageNumber;
    AddData(comments);
    Show(VirtualList::Kept);
}

// --- writing

void CommentThread::OpenReplyPanel(const VexaCinemaComment &answered)
{
    CloseEditPanel();
    answeredComment = answered.Id();
    replyNickName = answered.PlayerData.Name;
    replyText = CommentCellView::Shortened(answered.CommentData.Message);
    replyFlag = true;
}

void CommentThread::CloseReply()
{
    replyFlag = false;
    answeredComment = -1;
}

void CommentThread::OpenEditPanel(const VexaCinemaComment &comment)
{
    CloseReply();
    editedComment = comment.Id();
    editComment = comment.CommentData.Message;
    isEditing = true;
}

void CommentThread::OnClickSendNewComment()
{
    const QString text = newComment;
    if (!text.trimmed().isEmpty())
        PopupManager::instance->Confirm(
            { u"Post this comment?"_s, u"این نظر را می‌فرستی؟"_s },
            [=, this] { StartTask(Send(text, answeredComment, false)); });
}

void CommentThread::OnClickEditComment()
{
    const QString text = editComment;
    if (!text.trimmed().isEmpty())
        PopupManager::instance->Confirm(
            { u"Save this comment?"_s, u"این نظر را ذخیره می‌کنی؟"_s },
            [=, this] { StartTask(Send(text, editedComment, true)); });
}

// Returns whether the request has succeeded. Otherwise shows the reason, and updates the list if needed.
bool CommentThread::IsDone(const Reply<QString> &answer)
{
    if (answer)
        return true;
    const Words closed = WhyClosed(answer.why.data);
    Panels::instance->OpenErrorPanel(closed != Words() ? closed : WhyRefused(answer.why, Phrase::WentWrong));
    if (answer.why.data == u"no such comment"_s) {
        CloseReply();
        CloseEditPanel();
        StartTask(opening, FetchFirst(VirtualList::Kept));
    }
    return false;
}

Task CommentThread::Send(QString text, int comment, bool isEdit)
{
    text = WithoutTags(text);
    if (text.isEmpty())
        co_return;
    const LoadingPage page;
    const QString action = isEdit ? u"edit_comment"_s : u"new_comment"_s;
    // If the response is lost, sending the comment again doesn't repeat it.
    const IdempotencyKey claim(u"%1 %2 %3 "_s.arg(action).arg(owner).arg(comment) + text);
    const auto answer = co_await Do(action, comment, text, 0, claim.Key());
    if (answer || answer.IsRefused())
        claim.Release();
    if (!IsDone(answer))
        co_return;
    if (isEdit)
        likes.SaveLikeComment(owner, comment, {});
    else
        newComment = u""_s;
    CloseReply();
    CloseEditPanel();
    Sent();
    co_await Run(FetchFirst(VirtualList::Begin));
}

// --- a single comment

// A like first reverts a dislike, and vice versa, because the server only counts them.
Task CommentThread::Mark(int comment, bool isLike)
{
    const LoadingPage page;
    const auto before = likes.GetComment(owner, comment);
    if (!before)
        co_return;
    if (isLike ? before->dislike : before->like) {
        if (!IsDone(co_await Do(isLike ? u"comment_undo_dislike"_s : u"comment_undo_like"_s, comment)))
            co_return;
        likes.SaveLikeComment(owner, comment, {});
    }
    const bool isBack = isLike ? before->like : before->dislike;
    const QString action =
        (isBack ? u"comment_undo_"_s : u"comment_"_s) + (isLike ? u"like"_s : u"dislike"_s);
    const bool done = IsDone(co_await Do(action, comment));
    if (done)
        likes.SaveLikeComment(owner, comment, { isLike && !isBack, !isLike && !isBack });
    Show(VirtualList::Kept);
    const auto known = pages.find(comment);
    if (!done || known == pages.end())
        co_return;
    if (const auto answer = co_await Do(u"get_comments"_s, -1, {}, known->second))
        UpdateLikeAndDislikeData(CommentsIn(*answer));
}

void CommentThread::Remove(int comment)
{
    PopupManager::instance->Confirm(
        { u"Remove this comment?"_s, u"این نظر را پاک می‌کنی؟"_s },
        [=, this] { StartTask(SendRemoval(comment)); });
}

Task CommentThread::SendRemoval(int comment)
{
    const LoadingPage page;
    if (!IsDone(co_await Do(u"delete_comment"_s, comment)))
        co_return;
    likes.RemoveLikeComment(owner, comment);
    CloseReply();
    CloseEditPanel();
    co_await Run(FetchFirst(VirtualList::Kept));
}

void CommentThread::Report(const VexaCinemaComment &comment)
{
    PopupManager::instance->Confirm(
        { u"Report this comment?"_s, u"این نظر را گزارش می‌دهی؟"_s },
        [=, this] { StartTask(SendReport(comment)); });
}

Task CommentThread::SendReport(VexaCinemaComment comment)
{
    const LoadingPage page;
    const QString what = u"CinemaNewsReport_%1_%2"_s.arg(owner).arg(comment.Id());
    IsDone(co_await Ask<QString>(Social::CinemaNewsReport, comment.CommentData.ClientID, owner, what,
                                 StringExtensionsUtil::RemoveEmoji(comment.CommentData.Message)));
}

#include "moc_CommentThread.cpp"
