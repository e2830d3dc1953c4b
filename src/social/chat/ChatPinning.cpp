#include "Chat.h"

#include "ChatManager.h"
#include "PinData.h"

#include "core/config/AppData.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/Clock.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "shop/offers/SpecialOffer.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

const Words WentWrong{ u"Something went Wrong"_s, u"مشکلی در ارتباط پیش آمده :("_s };

PinData TextOrVoice(const ChatReply &pinned, const QString &name)
{
    const OffsetDateTime now{ Clock::Now() };
    if (pinned.voiceObjectId.isEmpty())
        return PinData::Of(PinType::Text, PinTextData{ name, pinned.message, pinned.verificationType, now },
                           pinned.message);
    return PinData::Of(PinType::Voice,
                       PinVoiceData{ name, pinned.verificationType, QString::number(pinned.voiceDuration),
                                     pinned.voiceObjectId, pinned.voiceBucketId, now });
}

// The shop's special offer, while there is one. Its texts hold both languages.
std::optional<PinData> Offer()
{
    const auto offer = SpecialOffer::instance;
    if (!offer->open)
        return std::nullopt;
    return PinData::Of(PinType::VexaOffer,
                       PinOfferData{ .Title = offer->titleEn + u'_' + offer->titleFa,
                                     .Info = offer->descriptionEn + u'_' + offer->descriptionFa,
                                     .CoinValue = offer->Content(u"coin"_s, 0),
                                     .TicketValue = offer->Content(u"ticket"_s, 0),
                                     .AvatarIndex = offer->Content(u"avatar"_s, 0),
                                     .CreatedAt = OffsetDateTime{ Clock::Now() } });
}

// None where there is nothing to pin.
std::optional<PinData> PinFor(const QString &kind, const ChatReply &pinned, const QString &name)
{
    const OffsetDateTime now{ Clock::Now() };
    if (kind == u"offer"_s)
        return Offer();
    if (kind == u"live"_s || kind == u"souvenir"_s) {
        UNBUILT("OnlineGameManager::FindLiveRoom, SouvenirManager::Souvenirs");
        return std::nullopt;
    }
    if (pinned.message.isEmpty())
        return std::nullopt;
    if (kind == u"vote"_s)
        return PinData::Of(PinType::Vote, PinVoteData{ name, pinned.message, pinned.verificationType, now },
                           pinned.message);
    if (kind != u"video"_s)
        return TextOrVoice(pinned, name);
    const QString film = AppData::Text("pin_video");
    if (film.isEmpty())
        return std::nullopt;
    return PinData::Of(PinType::Video,
                       PinVideoData{ pinned.message, AppData::Text("pin_video_link"), film, now });
}

}

// The server keeps it for those who come later; the command tells those who are here.
Task Chat::Pin(std::shared_ptr<ChatDraft> draft, QString kind, QString name)
{
    const auto pin = PinFor(kind, draft->reply, name);
    draft->isReady = false;
    if (!pin)
        co_return Panels::instance->OpenErrorPanel(WentWrong);
    const QString action = pin->Type == PinType::Vote ? u"vote"_s : u"pin"_s;
    draft->isReady =
        bool(co_await Ask<QString>(Social::DoPinAction, action, int(pin->Type), pin->Payload, pin->Message));
    draft->pinPayload = ToDocument(*pin);
}

void Chat::PinMessage(const MessageData &message, const QString &kind)
{
    StartTask(PinAndTell(message, kind));
}

Task Chat::PinAndTell(MessageData message, QString kind)
{
    const QString name = Preferences::Text(u"name"_s);
    const auto draft = std::make_shared<ChatDraft>(ChatDraft{ .isReply = true, .reply = ReplyTo(message) });
    co_await Run(Pin(draft, kind, name));
    if (!draft->isReady || !VexaNetworkChat::CanChat())
        co_return;
    draft->reply.name = name;
    VexaNetworkChat::PublishMessage(message.channelName, kind == u"vote"_s ? u"pin vote"_s : u"pin"_s,
                                    ChannelLife, PropertiesOf(*draft));
}
