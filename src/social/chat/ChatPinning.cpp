#include "Chat.h"

#include "ChatManager.h"
#include "PinData.h"

#include "city/souvenirs/SouvenirManager.h"
#include "core/config/AppData.h"
#include "core/util/EnumerableUtil.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "platform/Clock.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"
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

// The dearest four that can still be had. If there are fewer, others fill their row.
std::optional<PinData> Souvenirs()
{
    constexpr size_t Most = 4;
    using Souvenir = AssetBundlePack::Souvenir;
    std::vector<Souvenir> all = SouvenirManager::instance->souvenirsData;
    std::erase_if(all, [](const Souvenir &each) { return !each.enable; });
    std::vector<Souvenir> chosen = all;
    std::erase_if(chosen, [](const Souvenir &each) { return each.remainingCap <= 0; });
    chosen = EnumerableUtil::SortedDown(chosen, [](const Souvenir &each) { return each.price; });
    chosen.resize(std::min(chosen.size(), Most));
    const size_t missing = std::min(Most - chosen.size(), all.size());
    chosen.insert(chosen.end(), all.begin(), all.begin() + std::ptrdiff_t(missing));
    if (chosen.empty())
        return std::nullopt;
    PinSouvenirData pin{ .CreatedAt = OffsetDateTime{ Clock::Now() } };
    std::ranges::transform(chosen, std::back_inserter(pin.Souvenirs), &Souvenir::id);
    return PinData::Of(PinType::Souvenirs, pin);
}

// None where there is nothing to pin.
std::optional<PinData> PinFor(const QString &kind, const ChatReply &pinned, const QString &name)
{
    const OffsetDateTime now{ Clock::Now() };
    if (kind == u"offer"_s)
        return Offer();
    if (kind == u"souvenir"_s)
        return Souvenirs();
    if (kind == u"live"_s) {
        UNBUILT("OnlineGameManager::FindLiveRoom");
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
    draft->isReady = false;
    if (kind == u"souvenir"_s) {
        const auto told = co_await Ask<QString>(Social::GetSouvenir);
        if (!told)
            co_return Panels::instance->OpenErrorPanel(WentWrong);
        SouvenirManager::instance->LoadSouvenirInfos(*told);
    }
    const auto pin = PinFor(kind, draft->reply, name);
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
    if (message.property.IsVoice())
        draft->reply.message = u"Voice Message"_s;
    VexaNetworkChat::PublishMessage(message.channelName, kind == u"vote"_s ? u"pin vote"_s : u"pin"_s,
                                    ChannelLife, PropertiesOf(*draft));
}
