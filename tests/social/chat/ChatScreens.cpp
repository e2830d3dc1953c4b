#include "ChatLooks.h"
#include "Screens.h"

#include "net/services/chat/ChatMessages.h"
#include "platform/Scenes.h"
#include "platform/services/Microphone.h"
#include "platform/services/Preferences.h"
#include "shop/stickers/StickerHelper.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "social/chat/ChatObject.h"
#include "social/chat/ChatPayloads.h"
#include "social/chat/ChatUtitl.h"
#include "social/chat/PinHelper.h"
#include "social/chat/voice/MicrophoneRecorder.h"
#include "social/friends/FriendsManager.h"
#include "social/profile/ProfileOptionHelper.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

struct Line {
    QString sender, name, text;
    ChatProperties others = {};
};

ChatProperties Looks(const Line &line, int avatar)
{
    ChatProperties all = ChatLooks(line.name, avatar * 3, avatar, line.others);
    if (avatar == 16)
        all[u"legendary_boarder"_s] = u"2"_s;
    return all;
}

ChatProperties Answer(const QString &name, const QString &text)
{
    return { { u"reply"_s, u"True"_s }, { u"r_name"_s, name }, { u"r_msg"_s, text } };
}

std::vector<float> Speech(int rate)
{
    std::vector<float> samples(size_t(rate * 6));
    for (size_t i = 0; i < samples.size(); ++i) {
        const float time = float(i) / float(rate);
        samples[i] =
            (0.1f + 0.8f * std::abs(std::sin(time * 2.3f) * std::sin(time * 7))) * std::sin(time * 1900);
    }
    return samples;
}

// The player's own id is empty here.
void Show(const std::vector<Line> &lines)
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    ChatManager::instance->chatConfigs = { { ChatConfigType::Public, ChatVisibility::Normal } };
    ChatManager::instance->OpenGlobalChat();
    ChatManager::instance->CheckGates();
    int number = 0;
    for (const Line &line : lines) {
        VexaNetworkChatPlexo::ChannelMessage message;
        message.MessageId = QString::number(++number);
        message.ChannelName = u"Global"_s;
        message.SenderId = line.sender;
        message.Message = line.text;
        message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number * 60);
        message.Properties = Looks(line, line.sender == u"3"_s ? 16 : line.sender.toInt() + 1);
        ChatManager::instance->globalChat->RecieveMsg(message, true);
    }
    TestProgram::Step(40);
}

}

SCREEN(ChatTalk)
{
    Show({ { u"1"_s,
             u"نسیم"_s,
             u"کی پایهٔ شیراز است؟ یک نفر کم داریم."_s,
             { { u"verification_type"_s, u"1"_s } } },
           { u""_s, u""_s, u"من! یک دقیقه، چای هنوز داغ است."_s,
             Answer(u"نسیم"_s, u"کی پایهٔ شیراز است؟ یک نفر کم داریم."_s) },
           { u"2"_s, u"Siavash"_s,
             u"Who is in for a game in Shiraz? We need one more, and it starts in five minutes."_s },
           { u"3"_s, u"ترانه"_s, u"سلام Sara، ساعت 18:30 می‌آیم 😀👍 OK?"_s,
             Answer(u"Siavash"_s, u"Who is in?"_s) },
           { u"2"_s,
             u"Siavash"_s,
             u"reaction"_s,
             { { u"reply"_s, u"True"_s },
               { u"r_name"_s, u"ترانه"_s },
               { u"r_msg"_s, u"سلام Sara"_s },
               { u"reaction"_s, u"2"_s } } },
           { u""_s, u""_s, u"OK 👍 بازی بعدی 2:0 شد"_s } });
    PinHelper::instance->SetPinData(
        PinData::Of(PinType::Text, PinTextData{ u"نسیم"_s, u"..."_s, VerificationType::None, {} }));
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::LiveGame,
        PinLiveGameData{ .Info = ChatUtitl::InDisplayOrder(u"یک مسابقه خفن در Thailand درحال برگزاری هست"_s),
                         .InfoEn = u"a Competition is Taking Place in Thailand"_s,
                         .GameMode = u"Thailand"_s,
                         .Players = { { .Name = u"نسیم"_s, .Avatar = 3 },
                                      { .Name = u"Siavash"_s, .Avatar = 1 },
                                      { .Name = u"Laleh"_s, .Avatar = 5 },
                                      { .Name = u"Arman"_s, .Avatar = 31 } } }));
    TestProgram::Step(10);
}

SCREEN(ChatInARoom)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s }, { u"2"_s, u"Siavash"_s, u"I am!"_s } });
    Panels::instance->OpenPanel(Panels::instance->mainMenu);
    Panels::instance->OpenPopup(ChatManager::instance->chatSheet);
    TestProgram::Step(40);
}

SCREEN(ChatPortrait)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s }, { u"2"_s, u"Siavash"_s, u"I am!"_s } });
    const auto messages = Scenes::Stage().FindAll<ChatObject>();
    ProfileOptionHelper::Instance->SetPanel(*messages.at(0), u"1"_s, ChatManager::instance->globalChat,
                                            u"1"_s);
    TestProgram::Step(30);
}

SCREEN(ChatKinds)
{
    ChatManager::VoiceMessageAudioCache[u"here"_s] = "RIFF";
    ChatManager::VoiceMessageSpectrumCache[u"here"_s] = MicrophoneRecorder::PaintWaveformSpectrum(
        Speech(8000), MicrophoneRecorder::widthSpectrum, MicrophoneRecorder::heightSpectrum,
        QColor(MicrophoneRecorder::backSpectrum), QColor(MicrophoneRecorder::colorSpectrum));
    ChatManager::VoiceMessageDownloadProgress[u"coming"_s] = 0.4f;
    Show(
        { { u"1"_s,
            u"نسیم"_s,
            u"Message Not Supported"_s,
            { { u"voice_id"_s, u"here"_s }, { u"voice_duration"_s, u"72"_s } } },
          { u""_s,
            u""_s,
            u"Message Not Supported"_s,
            { { u"voice_id"_s, u"new"_s }, { u"voice_duration"_s, u"5"_s } } },
          { u"2"_s,
            u"Siavash"_s,
            u"Message Not Supported"_s,
            { { u"voice_id"_s, u"coming"_s }, { u"voice_duration"_s, u"12"_s } } },
          { u"3"_s,
            u"ترانه"_s,
            u"Message Not Supported"_s,
            { { u"sticker_pack_id"_s, u"1"_s }, { u"sticker_item_id"_s, u"1"_s } } },
          { u"2"_s,
            u"Tavirel"_s,
            u"-"_s,
            { { u"derizav_message_type"_s, u"Url"_s },
              { u"derizav_message_text"_s, u"مسابقهٔ تازه شروع شد!"_s },
              { u"derizav_message_button"_s, u"ببینیم"_s } } },
          { u"1"_s, u"<color=red>x"_s,
            u"<b>tags</b> and \u202E hostile \u202C text without any space in a very long wooooooooooooooooooooooooooooooooooooooooooooooord"_s } });
    ChatManager::instance->globalChat->RemovedByAdmin(GlobalChatType::Public, u"2"_s);
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::Voice, PinVoiceData{ u"نسیم"_s, VerificationType::Gold, u"72"_s, u"here"_s, u"b"_s, {} }));
    TestProgram::Step(20);
}

SCREEN(ChatLinks)
{
    const RoomOnlinePlayer host{ .Name = u"Laleh"_s, .Border = -4, .Avatar = 5, .Level = 41 };
    const DeriZavRoomPayload room{
        .RoomId = u"r"_s, .GameMode = u"Thailand"_s, .CreatorPlayer = host, .RoomFee = 50
    };
    Show(
        { { u"1"_s, u"نسیم"_s,
            u"قانون‌ها اینجاست: https://example.org/rules و فردا شروع می‌کنیم"_s },
          { u""_s, u""_s, u"https://example.org/a/very/long/address/that/nee\nds/two/lines.html thanks!"_s },
          { u"2"_s,
            u"Siavash"_s,
            u"The film: cinema://7 - 10 minutes 🎬"_s,
            { { u"reply"_s, u"True"_s },
              { u"r_name"_s, u"نسیم"_s },
              { u"r_msg"_s,
                ChatUtitl::InDisplayOrder(u"قانون‌ها اینجاست: https://example.org"_s) },
              { u"r_verification_type"_s, u"2"_s } } },
          { u"3"_s,
            u"Tavirel"_s,
            u"-"_s,
            { { u"derizav_message_type"_s, u"RoomId"_s },
              { u"derizav_message_payload"_s, ToJson(room) } } } });
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::DeriZavMessage,
        PinDeriZavData{ .MessageTypeStr = u"RoomId"_s, .ButtonText = u"بیا"_s, .Payload = ToJson(room) }));
    TestProgram::Step(10);
}

SCREEN(ChatNobodyAlone)
{
    Show({});
    ChatManager::instance->chatConfigs.push_back({ ChatConfigType::Private, ChatVisibility::Normal });
    ChatManager::instance->globalChat->OpenTab(Chat::Private);
    TestProgram::Step(10);
    ChatManager::instance->isConnected = true;
    TestProgram::Step();
}

SCREEN(ChatPhrasesOnly)
{
    Show({ { u"1"_s, u"نسیم"_s, u"سلام به همه!"_s } });
    ChatManager::instance->chatConfigs = { { ChatConfigType::Public, ChatVisibility::PreDefine } };
    ChatManager::instance->CheckGates();
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::Vote,
        PinVoteData{
            u"نسیم"_s, ChatUtitl::InDisplayOrder(u"جمعه مسابقه بدهیم؟"_s), VerificationType::Gold, {} }));
    TestProgram::Step(10);
}

SCREEN(ChatUnseenAnswers)
{
    std::vector<Line> lines;
    for (int i = 0; i < 16; ++i)
        lines.push_back({ u"2"_s, u"Siavash"_s, u"Line %1"_s.arg(i + 1) });
    lines[2].others = Answer(u"من"_s, u"کی پایه است؟"_s);
    Show(lines);
    const auto chat = ChatManager::instance->globalChat;
    chat->unseenReplies = 1;
    chat->inputText =
        u"یک پیام بلند که در یک خط جا نمی‌شود\nand goes on in the next one, with 3 words more"_s;
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::Video, PinVideoData{ ChatUtitl::InDisplayOrder(u"بهترین دست‌های هفته"_s),
                                      u""_s,
                                      u"film.mp4"_s,
                                      {} }));
    TestProgram::Step(10);
}

SCREEN(ChatRecording)
{
    Preferences::SetInt(u"microphone"_s, 1);
    Preferences::SetInt(u"VERIFICATION_DURATION"_s, 30);
    Preferences::SetInt(u"VERIFICATION_TYPE"_s, int(VerificationType::Gold));
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    Microphone::Script(Speech(8000), 8000);
    ChatManager::instance->globalChat->StartRecording();
    MicrophoneRecorder::Instance->OnPointerClick();
    TestProgram::Step(200);
}

SCREEN(ChatRecorded)
{
    Preferences::SetInt(u"microphone"_s, 1);
    Preferences::SetInt(u"VERIFICATION_DURATION"_s, 30);
    Preferences::SetInt(u"VERIFICATION_TYPE"_s, int(VerificationType::Gold));
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    Microphone::Script(Speech(8000), 8000);
    const auto chat = ChatManager::instance->globalChat;
    chat->adminMsg = u"مسابقهٔ بزرگ جمعه ساعت 21 شروع می‌شود"_s;
    chat->StartRecording();
    MicrophoneRecorder::Instance->OnPointerClick();
    TestProgram::Step(300);
    MicrophoneRecorder::Instance->OnPointerClick();
    TestProgram::Step(40);
}

SCREEN(ChatPins)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    PinHelper::instance->SetPinData(PinData::Of(PinType::Souvenirs, PinSouvenirData{ { 1, 2, 3, 4 }, {} }));
    TestProgram::Step(10);
}

SCREEN(ChatPinnedText)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    PinHelper::instance->SetPinData(PinData::Of(
        PinType::Text,
        PinTextData{
            u"نسیم"_s,
            u"مسابقهٔ بزرگ جمعه ساعت 21 شروع می‌شود، همه بیایید"_s,
            VerificationType::Blue, OffsetDateTime{ QDateTime({ 2026, 3, 21 }, { 18, 4 }) } }));
    TestProgram::Step(10);
}

SCREEN(ChatAnswer)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    const auto chat = ChatManager::instance->globalChat;
    chat->Reply(chat->ListOnShow().At(0), false);
    chat->inputText = u"من هستم"_s;
    TestProgram::Step(10);
}

SCREEN(ChatWhisper)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    const auto chat = ChatManager::instance->globalChat;
    chat->Reply(chat->ListOnShow().At(0), true);
    TestProgram::Step(10);
}

SCREEN(ChatOptions)
{
    Show({ { u"1"_s, u"نسیم"_s, u"کی پایهٔ شیراز است؟"_s } });
    const auto chat = ChatManager::instance->globalChat;
    chat->isChatAdmin = true;
    for (const int sticker : { 0, 1, 2 })
        StickerHelper::Instance->AddToFavorite(1, sticker);
    chat->OpenOptions(u"1"_s);
    TestProgram::Step(30);
}

SCREEN(ChatBanned)
{
    Show({ { u"1"_s, u"نسیم"_s, u"سلام"_s } });
    ChatManager::instance->BanPlayerFromChat(
        { u"Your chat is closed because of a rule violation"_s, u"به خاطر تخلف، گفتگو برایت بسته است"_s });
    TestProgram::Step(10);
}

SCREEN(FriendChat)
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    ChatManager::instance->chatConfigs = { { ChatConfigType::Friends, ChatVisibility::Normal } };
    const auto friends = FriendsManager::instance;
    friends->OpenChat(u"1"_s, u"نسیم"_s);
    friends->chat->CheckGates();
    int number = 0;
    for (const Line &line : { Line{ u"1"_s, u"نسیم"_s, u"امشب بازی می‌کنیم؟"_s },
                              Line{ u""_s, u""_s, u"ساعت نه خوب است؟"_s },
                              Line{ u"1"_s, u"نسیم"_s, u"عالی! Babak هم می‌آید 👍"_s } }) {
        VexaNetworkChatPlexo::PrivateMessage message;
        message.MessageId = QString::number(++number);
        message.SenderId = line.sender;
        message.ReceiverId = line.sender.isEmpty() ? u"1"_s : u""_s;
        message.Message = line.text;
        message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number * 60);
        message.Properties = Looks(line, 3);
        friends->chat->RecieveMsg(message);
    }
    TestProgram::Step(40);
}
