#include "ChatLooks.h"
#include "TestProgram.h"
#include "net/services/chat/ChatMessages.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "shell/main/GameManager.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatList.h"
#include "social/chat/ChatManager.h"
#include "table/HokmGameManger.h"

#include <QElapsedTimer>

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
    message.Properties = ChatLooks(u"نسیم"_s, 7, 3);
    return message;
}

Ref<Chat> Home()
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(30);
    return ChatManager::instance->globalChat;
}

// The time from the tap until the latest messages of a long history are shown: for a history that is loaded
// then, and for one that was received while the chat was closed.
void OpenChat(benchmark::State &state)
{
    const auto hear = [](int count) {
        for (int i = 0; i < count; ++i)
            ChatManager::instance->globalChat->RecieveMsg(Message(i), true);
    };
    const int before = int(state.range(0));
    for (auto _ : state) {
        state.PauseTiming();
        Home();
        hear(before);
        state.ResumeTiming();
        ChatManager::instance->OpenGlobalChat();
        if (before == 0)
            hear(ChatManager::instance->chatMessagesCount);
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
        place = place > 0.9f ? 0 : place + 0.0004f; // about 45 units
        list->SetVerticalPosition(place);
        TestProgram::Step();
    }
}

enum Place { AtHome, InChat, AtTable };

// The cost of receiving so many messages per second, per frame: on the home screen, in the open chat, and
// during a game of four computer players.
void FrameWhileOthersTalk(benchmark::State &state)
{
    constexpr int FramesASecond = 60;
    const auto chat = Home();
    const bool plays = state.range(1) == AtTable;
    if (state.range(1) == InChat)
        ChatManager::instance->OpenGlobalChat();
    if (plays) {
        Random::Seed(1);
        GameManager::instance->Coin = 100000;
        GameManager::instance->StartNewGAme(0);
    }
    TestProgram::Step(30);
    int number = 0;
    double slowest = 0;
    for (int64_t due = 0; auto _ : state) {
        QElapsedTimer frame;
        frame.start();
        for (due += state.range(0); due >= FramesASecond; due -= FramesASecond)
            chat->RecieveMsg(Message(++number));
        HokmGameManger::Instance->seats[0].isBot = plays;
        TestProgram::Step();
        slowest = std::max(slowest, double(frame.nsecsElapsed()) / 1e6);
    }
    state.counters["slowest, ms"] = slowest;
    if (plays)
        HokmGameManger::Instance->EndGame(false);
}

BENCHMARK(OpenChat)->ArgName("heard")->Arg(0)->Arg(10'000)->Unit(benchmark::kMillisecond);
BENCHMARK(FrameWhileScrolling)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameWhileOthersTalk)
    ->ArgNames({ "messages", "place" })
    ->ArgsProduct({ { 0, 100 }, { AtHome, InChat, AtTable } })
    ->Iterations(3000)
    ->Unit(benchmark::kMicrosecond);
}
