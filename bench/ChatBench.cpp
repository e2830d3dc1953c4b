#include "TestProgram.h"
#include "net/services/chat/ChatMessages.h"
#include "platform/Scenes.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatList.h"
#include "social/chat/ChatManager.h"

#include <benchmark/benchmark.h>

using namespace Qt::StringLiterals;

namespace {

VexaNetworkChatPlexo::ChannelMessage Message(int number)
{
    VexaNetworkChatPlexo::ChannelMessage message;
    message.MessageId = QString::number(number);
    message.ChannelName = u"Global"_s;
    message.SenderId = QString::number(number % 7);
    message.Message =
        number % 3 ? u"کی پایهٔ شیراز است؟ یک نفر کم داریم."_s : u"Who is in? We need one more."_s;
    message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number);
    message.Properties = std::map<QString, QString>{
        { u"NickName"_s, u"نسیم"_s },     { u"xp_level"_s, u"7"_s },  { u"avatar"_s, u"3"_s },
        { u"reply"_s, u"False"_s },       { u"r_name"_s, u""_s },     { u"r_msg"_s, u""_s },
        { u"r_messageId"_s, u""_s },      { u"r_clientId"_s, u""_s }, { u"reaction"_s, u"0"_s },
        { u"private"_s, u"False"_s },     { u"king"_s, u"False"_s },  { u"legendary_boarder"_s, u"-1"_s },
        { u"channelName"_s, u"Global"_s }
    };
    return message;
}

Ref<Chat> Home()
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(30);
    return ChatManager::instance->globalChat;
}

// From the tap until the latest messages of a long history are there.
void OpenChat(benchmark::State &state)
{
    for (auto _ : state) {
        state.PauseTiming();
        const auto chat = Home();
        state.ResumeTiming();
        ChatManager::instance->OpenGlobalChat();
        for (int i = 0; i < ChatManager::instance->chatMessagesCount; ++i)
            chat->RecieveMsg(Message(i), true);
        TestProgram::Step(8);
    }
}

void FrameWhileScrolling(benchmark::State &state)
{
    const auto chat = Home();
    ChatManager::instance->OpenGlobalChat();
    for (int i = 0; i < 10'000; ++i)
        chat->RecieveMsg(Message(i), true);
    TestProgram::Step(30);
    const auto list = Scenes::Stage().FindAll<ChatList>().at(0);
    float place = 0;
    for (auto _ : state) {
        place = place > 0.9f ? 0 : place + 0.0004f; // some 45 units
        list->SetVerticalPosition(place);
        TestProgram::Step();
    }
}

// What a busy chat costs the game behind which it is closed.
void HearMessage(benchmark::State &state)
{
    const auto chat = Home();
    int number = 0;
    for (auto _ : state)
        chat->RecieveMsg(Message(++number));
}

BENCHMARK(OpenChat)->Unit(benchmark::kMillisecond);
BENCHMARK(FrameWhileScrolling)->Unit(benchmark::kMicrosecond);
BENCHMARK(HearMessage)->Unit(benchmark::kMicrosecond);

}
