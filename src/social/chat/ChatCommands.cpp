#include "Chat.h"

#include "ChatManager.h"
#include "PinHelper.h"

#include "look/Phrase.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/voice/VoiceManager.h"
#include "platform/ValueOr.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "server/api/Social.h"
#include "stage/Panels.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

// Administrators control the public chats with text commands. The sender's game asks the server first, which
// checks the right to use them. Then all other games receive the command as a message, and follow it.

namespace {

constexpr int ForGood = 36500; // days

const Words ChatBanned{ u"Your chat is closed because of a rule violation"_s,
                        u"به خاطر تخلف، گفتگو برایت بسته است"_s };

struct Command {
    explicit Command(const QString &text) : words(text.split(u' ')), word(words.first().toLower()) {}

    QString Argument() const { return words.value(1); }
    // "30" is in seconds, "3d" in days.
    bool IsMutedBySeconds() const { return !Argument().contains(u'd'); }
    // Returns nothing if there is no number.
    std::optional<int> Number() const
    {
        static const QRegularExpression digits(u"^\\d+"_s);
        bool isNumber = false;
        const int number = digits.match(Argument()).captured().toInt(&isNumber);
        return isNumber ? std::optional(number) : std::nullopt;
    }

    QStringList words;
    QString word;
};

// The request to the server about the player whose message is replied to.
struct Sentence {
    QString reason;
    std::optional<int> days;
};

std::optional<Sentence> SentenceOf(const Command &command)
{
    if (command.word == u"ban"_s)
        return Sentence{ u"ban"_s, ForGood };
    if (command.word == u"mute"_s)
        return Sentence{ u"mute_chat"_s, command.Number() };
    if (command.word == u"disable"_s)
        return Sentence{ u"disable_chat"_s, command.Number() };
    if (command.word == u"fullmute"_s)
        return Sentence{ u"mute_full"_s, command.Number() };
    if (command.word == u"onlineban"_s)
        return Sentence{ u"online_ban"_s, command.Number() };
    return std::nullopt;
}

}

Task Chat::ApplyAdminSendCommands(std::shared_ptr<ChatDraft> draft)
{
    if (chatType != Global || !isChatAdmin || draft->text.isEmpty() || !draft->stickerPackId.isEmpty())
        co_return;
    if (draft->text == u"close chat"_s || draft->text == u"open chat"_s) {
        const QString kind = draft->tab == GlobalChatType::Public  ? u"public"_s
                             : draft->tab == GlobalChatType::Level ? u"tiers"_s
                                                                   : u""_s;
        draft->isReady =
            bool(co_await Ask<QString>(Social::CheckChatClosed, int(draft->text == u"close chat"_s), kind));
        co_return;
    }
    const Command command(draft->text);
    if (command.word == u"unpin"_s) {
        const int type = int(PinHelper::instance->GetLastPinType());
        draft->unpinType = QString::number(type);
        draft->isReady = bool(co_await Ask<QString>(Social::DoPinAction, u"unpin"_s, type, u""_s, u""_s));
        co_return;
    }
    if (command.word == u"pin"_s)
        co_return co_await Run(Pin(draft, command.Argument(), draft->reply.name, command.words.value(2)));
    if (const auto sentence = SentenceOf(command)) {
        draft->isReady = draft->isReply && !draft->reply.clientId.isEmpty() && sentence->days;
        if (!draft->isReady)
            co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
        if (command.word != u"mute"_s || !command.IsMutedBySeconds())
            draft->isReady = bool(co_await Ask<QString>(Social::BanAccount, draft->reply.clientId,
                                                        sentence->reason, *sentence->days));
    }
}

// Returns whether the message is a command, which players don't see. Old ones for single players are ignored.
bool Chat::ApplyAdminReceiveCommands(const Said &said)
{
    ChatManager &manager = *ChatManager::instance;
    if (chatType != Global || !manager.IsAdmin(said.senderId))
        return false;
    const auto property = [&](const char *key) { return ValueOr(said.properties, QLatin1StringView(key)); };
    const QString &text = said.text;
    if (text == u"close chat"_s || text == u"open chat"_s) {
        manager.SetClosed(said.where, text == u"close chat"_s);
        CheckGates();
        return true;
    }
    if (text == u"hide chat"_s || text == u"show chat"_s) {
        manager.isGlobalChatHidedFromAdminCommand = text == u"hide chat"_s && !isChatAdmin;
        if (!said.isHistory) // a later message of the history may show it again
            manager.LeaveHiddenChat();
        return true;
    }
    const QString pin = property("pin_payload");
    if (text == u"unpin"_s)
        PinHelper::instance->UnpinMessage(PinType(property("unpin_type").toInt()));
    else if (!pin.isEmpty())
        Guarded(this, [&] { PinHelper::instance->SetPinData(FromDocument<PinData>(pin)); });
    if (text == u"unpin"_s || !pin.isEmpty())
        return true;
    const Command command(text);
    if (property("reply") != u"True"_s || !SentenceOf(command))
        return false;
    if (!said.isHistory && !isChatAdmin && property("r_clientId") == VexaNetworkChat::ChatPlayerId())
        ApplyAdminCommand(text);
    return true;
}

// Applies what the server doesn't enforce itself.
void Chat::ApplyAdminCommand(const QString &text)
{
    ChatManager &manager = *ChatManager::instance;
    const Command command(text);
    if (command.word == u"mute"_s && command.IsMutedBySeconds())
        return manager.LimitSendMessageCounter(command.Number().value_or(0));
    if (command.word == u"fullmute"_s)
        VoiceManager::instance->SetVoiceBan(true);
    if (command.word == u"mute"_s || command.word == u"fullmute"_s)
        return manager.BanPlayerFromChat(ChatBanned);
    if (command.word == u"disable"_s) {
        manager.isGlobalChatDisabledFromAdminCommand = true;
        Panels::instance->OpenErrorPanel(ChatBanned);
        return manager.LeftChat(false, true);
    }
    Panels::instance->OpenErrorPanel(
        { u"Your account is blocked because of a rule violation"_s, u"حسابت به خاطر تخلف مسدود شد"_s });
    if (VexaNetworkRealTime::InRoom())
        OnlineUIHelper::Instance->KickPlayerOut(true, false, true);
    manager.LeftChat(false, true);
    if (command.word == u"ban"_s)
        manager.StartAgain();
}
