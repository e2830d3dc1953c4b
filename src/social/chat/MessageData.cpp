#include "MessageData.h"

#include "DeriZavUtil.h"

#include "core/util/StringExtensionsUtil.h"
#include "net/services/chat/ChatMessages.h"

#include <QRegularExpression>

#include <optional>

using namespace Qt::StringLiterals;

namespace {

// Limits for received messages, as long as the longest that the game can send. A message with thousands of
// lines would push all others away.
constexpr int MaxTextLength = 1200, MaxLines = 60, MaxNameLength = 60, MaxQuoteLength = 300;

// Limits empty lines and combining marks. Many marks would cover other messages; Persian needs two.
QString WithoutPiles(const QString &text)
{
    static const QRegularExpression marks(u"(\\p{M}{3})\\p{M}+"_s,
                                          QRegularExpression::UseUnicodePropertiesOption);
    static const QRegularExpression emptyLines(u"\\n(?: *\\n){2,}"_s);
    return QString(text).replace(marks, u"\\1"_s).replace(emptyLines, u"\n\n"_s);
}

QString Shortened(const QString &given, int longest)
{
    const QString text = WithoutPiles(given);
    qsizetype end = -1;
    for (int line = 0; line < MaxLines; ++line) {
        end = text.indexOf(u'\n', end + 1);
        if (end < 0)
            break;
    }
    if (end < 0 && text.size() <= longest)
        return text;
    return StringExtensionsUtil::Beginning(text, end < 0 ? longest : std::min(int(end), longest)) + u'…';
}

// Reads the properties of a message, which may be invalid, because another player has written them.
class PropertyReader {
public:
    explicit PropertyReader(const ChatProperties &properties) : properties(properties) {}

    QString Text(const char *key) const { return *Find(key); }
    QString Shown(const char *key, int longest) const { return Shortened(*Find(key), longest); }
    QString Text(const char *key, const QString &standard) const
    {
        return Find(key, true).value_or(standard);
    }

    int Number(const char *key) const { return NumberIn(key, Text(key)); }
    int Number(const char *key, int standard) const
    {
        const QString text = Text(key, {});
        return text.isEmpty() ? standard : NumberIn(key, text);
    }

    bool Flag(const char *key) const
    {
        const QString text = Text(key);
        if (text.compare("true"_L1, Qt::CaseInsensitive) == 0)
            return true;
        if (!text.isEmpty() && text.compare("false"_L1, Qt::CaseInsensitive) != 0)
            throw std::invalid_argument(std::string("not a flag: ") + key);
        return false;
    }

private:
    std::optional<QString> Find(const char *key, bool isOptional = false) const
    {
        const auto found = properties.find(QLatin1StringView(key));
        if (found != properties.end())
            return found->second;
        if (!isOptional)
            throw std::invalid_argument(std::string("missing property: ") + key);
        return std::nullopt;
    }
    static int NumberIn(const char *key, const QString &text)
    {
        bool isNumber = false;
        const int number = text.toInt(&isNumber);
        if (!isNumber)
            throw std::invalid_argument(std::string("not a number: ") + key);
        return number;
    }

    const ChatProperties &properties;
};

}

int MsgProperty::SecondsIn(const QString &duration)
{
    constexpr float MaxSeconds = 60 * 60;
    const float seconds = duration.toFloat();
    return seconds > 0 && seconds < MaxSeconds ? int(seconds) : 0;
}

MsgProperty MsgProperty::Read(const ChatProperties &properties)
{
    const PropertyReader from(properties);
    MsgProperty read;
    read.clientName = from.Shown("NickName", MaxNameLength);
    read.avatarIndex = from.Number("avatar");
    read.levelIndex = from.Number("xp_level");
    read.isReply = from.Flag("reply");
    read.r_name = from.Shown("r_name", MaxNameLength);
    read.r_msg = from.Shown("r_msg", MaxQuoteLength);
    read.r_messageId = from.Text("r_messageId");
    read.r_clientId = from.Text("r_clientId");
    read.reaction = ChatReaction(from.Number("reaction"));
    read.privateChat = from.Flag("private");
    read.kingChat = from.Flag("king");
    read.legendaryBoarder = from.Text("legendary_boarder").isEmpty() ? -1 : from.Number("legendary_boarder");
    read.channel_name = from.Text("channelName");
    read.VerificationType = ::VerificationType(from.Number("verification_type", 0));
    read.VerificationTypeReply = ::VerificationType(from.Number("r_verification_type", 0));
    read.voiceObjectId = from.Text("voice_id", {});
    read.voiceBucketId = from.Text("voice_bucket", {});
    read.voiceDuration = SecondsIn(from.Text("voice_duration", {}));
    read.stickerPackObjectId = from.Text("sticker_pack_id", {});
    read.stickerItemObjectId = from.Text("sticker_item_id", {});
    const QString system = from.Text("derizav_message_type", {});
    read.IsDeriZavMessage = !system.isEmpty();
    read.DeriZavMessageType = DeriZavUtil::TypeOf(system);
    read.DeriZavbottonText = Shortened(from.Text("derizav_message_button", {}), MaxNameLength);
    read.DeriZavMessage = Shortened(from.Text("derizav_message_text", {}), MaxTextLength);
    read.DeriZavPayload = from.Text("derizav_message_payload", {});
    read.ChatVisibility = ::ChatVisibility(from.Number("visibility_type", 0));
    return read;
}

ChatMessageType MsgProperty::TypeFor(bool mine) const
{
    using enum ChatMessageType;
    if (isReply)
        return IsSticker() ? (mine ? MyRepliedSticker : OtherRepliedSticker)
                           : (mine ? MyRepliedMessage : OtherRepliedMessage);
    if (IsVoice())
        return mine ? MyVoiceMessage : OtherVoiceMessage;
    if (IsDeriZavMessage)
        return DeriZavMsg;
    if (IsSticker())
        return mine ? MySticker : OtherSticker;
    return mine ? MyMessage : OtherMessage;
}

QString MessageData::Readable(const QString &written)
{
    return Shortened(written, MaxTextLength);
}

MessageData::MessageData(const VexaNetworkChatPlexo::ChannelMessage &message, const QString &ownId)
    : messageId(message.MessageId),
      senderId(message.SenderId),
      channelName(message.ChannelName),
      text(Readable(message.Message)),
      property(MsgProperty::Read(*message.Properties)),
      createAt(message.CreateAt),
      messageType(property.TypeFor(message.SenderId == ownId)),
      isMe(message.SenderId == ownId)
{
}

MessageData::MessageData(const VexaNetworkChatPlexo::PrivateMessage &message, const QString &ownId)
    : messageId(message.MessageId),
      senderId(message.SenderId),
      receiverId(message.ReceiverId),
      text(Readable(message.Message)),
      property(MsgProperty::Read(*message.Properties)),
      createAt(message.CreateAt),
      messageType(property.TypeFor(message.SenderId == ownId)),
      isMe(message.SenderId == ownId)
{
}
