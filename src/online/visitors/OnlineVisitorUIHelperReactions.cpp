#include "OnlineVisitorUIHelper.h"

#include "VisitorsCellView.h"
#include "VisitorsController.h"
#include "core/util/EnumerableUtil.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Particles.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

// Hearts and comments. What the player sends he sees at once, however often; the others get it no more often
// than the server has set.

QVariantList OnlineVisitorUIHelper::Comments()
{
    QVariantList comments;
    for (const Visitor::Reaction &each : Visitor::Reactions()) {
        if (!each.words.en.isEmpty())
            comments += QVariantMap{ { u"en"_s, each.words.en },
                                     { u"fa"_s, each.words.fa },
                                     { u"picture"_s, QString::fromLatin1(each.picture) } };
    }
    return comments;
}

Task OnlineVisitorUIHelper::CoolDown()
{
    co_await Seconds(float(OnlineHokmHelper::VisitorReactionDelay()) / 1000);
}

void OnlineVisitorUIHelper::OnClickHeart()
{
    if (!heartCoolDown) {
        RoomDataUtil::SendVisitorReaction(ReactionType::Heart);
        StartTask(heartCoolDown, CoolDown());
    }
    localHeartParticle->Emit(1);
    heartAnimation->PlayFromStart(u"HeartIcon"_s);
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
}

void OnlineVisitorUIHelper::OnClickVisitorEmoji(int index)
{
    if (!commentCoolDown) {
        RoomDataUtil::SendVisitorComment(index);
        AudioManager::instance->PlayAudioEffect(AudioManager::emojiVisitors);
        StartTask(commentCoolDown, CoolDown());
    }
    ShowComment(index);
    OnClickCloseBtns();
}

void OnlineVisitorUIHelper::ShowComment(int index)
{
    const auto comment = Instantiate<Particles>(emojiParticle, localHeartParticle->ParentObject());
    comment->source = QString::fromLatin1(Visitor::Reactions().at(index + 1).picture);
    comment->Play();
}

// Whoever only says that he watches is passed over; the room's server sees to it that nobody speaks for
// another.
bool OnlineVisitorUIHelper::IsFromVisitor(const QString &senderId) const
{
    const auto &players = OnlineHokmRoomManager::Instance->CachedRoomPlayersData;
    const auto *sender = players ? RoomDataUtil::Find(players->OnlinePlayers, senderId) : nullptr;
    return hasVisitor && sender && sender->PlayerType == OnlinePlayerType::Visitor && (isVisitor || !muted);
}

void OnlineVisitorUIHelper::SetVisitorReaction(const QString &senderId, ReactionType reactionType)
{
    if (reactionType != ReactionType::Heart || !IsFromVisitor(senderId))
        return;
    ShowVisitorReactionOnSenderAvatar(senderId, -1);
    if (isVisitor)
        heartParticle->Play();
    else
        localHeartParticle->Emit(1);
}

void OnlineVisitorUIHelper::SetVisitorComment(const QString &senderId, int commentIndex)
{
    if (commentIndex < 0 || commentIndex + 1 >= int(Visitor::Reactions().size()) || !IsFromVisitor(senderId))
        return;
    ShowVisitorReactionOnSenderAvatar(senderId, commentIndex);
    ShowComment(commentIndex);
}

// Who is out of sight shows nothing.
void OnlineVisitorUIHelper::ShowVisitorReactionOnSenderAvatar(const QString &senderId, int commentIndex)
{
    if (const auto cell = OwnList()->CellOf(senderId))
        cell->basePlayer->ShowReaction(commentIndex + 1);
}
