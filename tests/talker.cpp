#include "TestProgram.h"

#include "net/services/chat/VexaNetworkChat.h"
#include "platform/GameWindow.h"
#include "platform/MainThread.h"
#include "platform/Scenes.h"
#include "shell/main/UIManager.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "stage/LazyScreen.h"

#include <QTimer>

#include <cstdio>
#include <iostream>
#include <thread>

using namespace Qt::StringLiterals;

// A player who chats, for tests with several games on one machine: talker FOLDER. Its files are in the
// folder. It reads commands line by line:
//     everybody TEXT, level TEXT     writes to this channel
//     answer TEXT                    privately, to the sender of the latest public message
// Once it has joined, it prints a whole list whenever it changes: "everybody: TEXT|TEXT", "level: ...",
// "private: ...".
class Talker {
public:
    void Act()
    {
        if (!ChatManager::instance || !UIManager::instance || !UIManager::instance->mainMenu)
            return;
        if (UIManager::instance->mainMenu->ActiveSelf())
            ChatManager::instance->OpenGlobalChat();
        if (VexaNetworkChat::SubscribedChannels.empty()) // nobody would receive it
            return;
        Tell(u"everybody"_s, GlobalChatType::Public);
        Tell(u"level"_s, GlobalChatType::Level);
        Tell(u"private"_s, GlobalChatType::Private);
    }

    static void Do(const QString &line)
    {
        Chat &chat = *ChatManager::instance->globalChat;
        const QString what = line.section(u' ', 0, 0);
        if (what == u"answer"_s) {
            chat.OpenTab(Chat::Public);
            chat.Reply(
                *std::ranges::find_if(chat.ListOnShow(),
                                      [](const MessageData &each) { return !each.isMe && IsPlayers(each); }),
                true);
        } else {
            chat.OpenTab(what == u"level"_s ? Chat::Level : Chat::Public);
        }
        chat.inputText = line.section(u' ', 1);
        chat.SendMsg();
    }

private:
    // Otherwise it is the announcement of the day.
    static bool IsPlayers(const MessageData &message) { return !message.senderId.isEmpty(); }

    void Tell(const QString &name, GlobalChatType type)
    {
        QStringList texts;
        for (const MessageData &message : ChatManager::instance->globalChat->GetMessageData(type)) {
            if (IsPlayers(message))
                texts += message.text;
        }
        const QString now = name + u": "_s + texts.join(u'|');
        if (now == std::exchange(told[type], now))
            return;
        std::puts(qPrintable(now));
        std::fflush(stdout);
    }

    std::map<GlobalChatType, QString> told;
};

int main(int argc, char **argv)
{
    TestProgram program(argc, argv);
    program.BePlayer();
    GameWindow window;
    window.resize(360, 640);
    window.show();
    Scenes::Load(u"BootScene"_s);
    Talker talker;
    QTimer acts;
    acts.callOnTimeout([&] { Guarded("A talker", [&] { talker.Act(); }); });
    acts.start(50);
    std::thread([] {
        for (std::string line; std::getline(std::cin, line);)
            MainThread::Post([line] { Talker::Do(QString::fromStdString(line)); });
    }).detach();
    return program.exec();
}
