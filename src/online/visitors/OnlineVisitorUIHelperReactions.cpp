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

// Hearts and comments. The player sees all of his own at once, but they are sent to the others no more often
// than the server allows.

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

// Ignores senders who aren't spectators in the room's data. The room's server makes sure that nobody sends
// under another player's id.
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

// Spectators who are scrolled out of sight show nothing.
void OnlineVisitorUIHelper::ShowVisitorReactionOnSenderAvatar(const QString &senderId, int commentIndex)
{
    if (const auto cell = OwnList()->CellOf(senderId))
        cell->basePlayer->ShowReaction(commentIndex + 1);
}
