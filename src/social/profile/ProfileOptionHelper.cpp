#include "ProfileOptionHelper.h"

#include "ProfileManager.h"
#include "social/chat/Chat.h"
#include "social/chat/MessageOptions.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

void ProfileOptionHelper::SetPanel(const SceneObject &tapped, const QString &playerId, const Ref<Chat> &chat,
                                   const QString &messageId)
{
    _playerId = playerId;
    _chat = chat;
    _messageId = messageId;
    level = float(tapped.mapToItem(&*Panels::instance, QPointF()).y());
    Panels::instance->OpenPopup(panel);
}

void ProfileOptionHelper::ShowProfile()
{
    panel->SetActive(false);
    ProfileManager::Instance->CheckProfile(_playerId);
}

void ProfileOptionHelper::ShowPrivateChat()
{
    panel->SetActive(false);
    if (const MessageData *message = _chat->ListOnShow().Find(_messageId)) // may have been removed meanwhile
        MessageOptions::AnswerPrivately(*_chat, *message);
}

#include "moc_ProfileOptionHelper.cpp"
