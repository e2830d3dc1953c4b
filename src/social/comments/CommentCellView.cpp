#include "CommentCellView.h"

#include "CommentThread.h"
#include "LikeItem.h"
#include "core/store/PlayerData.h"
#include "core/util/TimeUtil.h"
#include "look/TextLabel.h"
#include "platform/Clock.h"
#include "player/BasePlayer.h"
#include "player/ClientData.h"
#include "stage/audio/AudioManager.h"

#include <QTimeZone>

#include <cmath>

using namespace Qt::StringLiterals;

void CommentCellView::SetData(const VexaCinemaComment &comment, CommentThread &newThread)
{
    shown = comment;
    thread = &newThread;
    const VexaCinemaCommentData &data = comment.CommentData;
    const bool isMine = data.ClientID == PlayerData::OwnId();
    removeBtn->SetActive(thread->CanRemove());
    reportBtn->SetActive(!isMine);
    editBtn->SetActive(isMine);
    ShowAuthor(comment.PlayerData);
    ShowDate(data);
    message->SetText(data.Message);
    const CommentLikes::Mark mark = thread->MarkOf(data.Id);
    like->Init(mark.like, data.LikeCount);
    dislike->Init(mark.dislike, data.DislikeCount);
    const auto answered = comment.Answered();
    isReply = bool(answered);
    replyNickName = answered ? answered->PlayerData.Name : QString();
    replyText = answered ? Shortened(answered->CommentData.Message) : QString();
}

void CommentCellView::ShowAuthor(const VexaCinemaCommentPlayerData &author)
{
    client_data player;
    player.id = author.ClientID;
    player.name = author.Name;
    player.avatarIndex = author.AvatarId;
    player.level = author.LevelBorder;
    player.border = QString::number(author.BorderId);
    player.VerificationType = author.VerificationType;
    player.isVipPlus = author.HaveVipPlus;
    player.isVipNormal = author.HaveVip;
    basePlayer->PlayerSetup(PlayerLook::Of(player), { .particles = false });
}

// Shows the time for today's comments, and the age of older ones.
void CommentCellView::ShowDate(const CommentData &data)
{
    const QDateTime at = data.EditedTime ? *data.EditedTime : data.CreatedAt;
    const QDateTime here = at.toTimeZone(Clock::Zone());
    const auto text = [&](bool farsi) {
        return here.date() == Clock::Now().date() ? here.toString(u"HH:mm"_s)
                                                  : TimeUtil::GetRelativeTimeText(at, farsi);
    };
    dateEn = (data.EditedTime ? u"edited  "_s : u""_s) + text(false);
    dateFa = (data.EditedTime ? u"ویرایش‌شده  "_s : u""_s) + text(true);
}

float CommentCellView::HeightFor(const VexaCinemaComment &comment)
{
    isReply = bool(comment.Answered());
    return frameHeight +
           float(std::ceil(message->SizeOf(comment.CommentData.Message, message->width()).height()));
}

QString CommentCellView::Shortened(const QString &text)
{
    constexpr int MaxLength = 12;
    QString shortened = QString(text).remove(u'\n');
    if (shortened.size() >= MaxLength)
        shortened = shortened.first(MaxLength) + u"..."_s;
    return shortened.remove(u'\r');
}

void CommentCellView::OnClickLike()
{
    thread->Like(shown.Id());
}

void CommentCellView::OnClickDislike()
{
    thread->Dislike(shown.Id());
}

void CommentCellView::OnClickEdit()
{
    thread->OpenEditPanel(shown);
}

void CommentCellView::OnClickRemove()
{
    thread->Remove(shown.Id());
}

void CommentCellView::OnClickReport()
{
    thread->Report(shown);
}

void CommentCellView::OnClickCommentMessageTxt()
{
    thread->OpenReplyPanel(shown);
}

#include "moc_CommentCellView.cpp"
