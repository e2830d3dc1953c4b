#include "FriendsPanelUIHelper.h"

#include "social/chat/ChatManager.h"
#include "stage/Later.h"
#include "stage/WayBack.h"

void FriendsPanelUIHelper::Enabled()
{
    const auto chats = ChatManager::instance;
    canChat = !chats->isGlobalChatHidedFromAdminCommand && !chats->isGlobalChatDisabledFromAdminCommand;
}

void FriendsPanelUIHelper::OpenGlobalChat()
{
    const auto chats = ChatManager::instance;
    WayBack::To(qobject_cast<Later *>(&*chats->chatPage), [&] { chats->OpenGlobalChat(); });
}

#include "moc_FriendsPanelUIHelper.cpp"
