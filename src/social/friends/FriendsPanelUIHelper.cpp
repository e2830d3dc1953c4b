#include "FriendsPanelUIHelper.h"

#include "social/chat/ChatManager.h"

void FriendsPanelUIHelper::Enabled()
{
    const auto chats = ChatManager::instance;
    canChat = !chats->isGlobalChatHidedFromAdminCommand && !chats->isGlobalChatDisabledFromAdminCommand;
}

void FriendsPanelUIHelper::OpenGlobalChat()
{
    ChatManager::instance->VisitGlobalChat();
}

#include "moc_FriendsPanelUIHelper.cpp"
