#include "Chat.h"

#include "ChatManager.h"
#include "ChatUtitl.h"
#include "PinData.h"

#include "core/config/AppData.h"
#include "core/text/Fa.h"
#include "core/util/EnumerableUtil.h"
#include "look/Phrase.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomOptionUtil.h"
#include "platform/Clock.h"
#include "platform/GameTime.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"
#include "server/api/MessageOperations.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/offers/SpecialOffer.h"
#include "stage/Panels.h"
#include "stage/content/SouvenirlUtil.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::RealTimeRoomInfo;

namespace {

constexpr double MaxSearch = 10; // seconds

PinData TextOrVoice(const ChatReply &pinned, const QString &name)
{
    const OffsetDateTime now{ Clock::Now() };
    if (pinned.voiceObjectId.isEmpty())
        return PinData::Of(
            PinType::Text,
            PinTextData{ name, ChatUtitl::InDisplayOrder(pinned.message), pinned.verificationType, now },
            pinned.message);
    return PinData::Of(PinType::Voice,
                       PinVoiceData{ name, pinned.verificationType, QString::number(pinned.voiceDuration),
                                     pinned.voiceObjectId, pinned.voiceBucketId, now });
}

// The shop's special offer, if there is one. Its texts contain both languages.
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

// The four most expensive ones in stock. If there are fewer, others are added.
std::optional<PinData> Souvenirs()
{
    constexpr size_t MaxSouvenirs = 4;
    using Souvenir = AssetBundlePack::Souvenir;
    std::vector<Souvenir> all = SouvenirlUtil::all;
    std::erase_if(all, [](const Souvenir &each) { return !each.enable; });
    std::vector<Souvenir> chosen = all;
    std::erase_if(chosen, [](const Souvenir &each) { return each.remainingCap <= 0; });
    chosen = EnumerableUtil::SortedDown(chosen, [](const Souvenir &each) { return each.price; });
    chosen.resize(std::min(chosen.size(), MaxSouvenirs));
    const size_t missing = std::min(MaxSouvenirs - chosen.size(), all.size());
    chosen.insert(chosen.end(), all.begin(), all.begin() + std::ptrdiff_t(missing));
    if (chosen.empty())
        return std::nullopt;
    PinSouvenirData pin{ .CreatedAt = OffsetDateTime{ Clock::Now() } };
    std::ranges::transform(chosen, std::back_inserter(pin.Souvenirs), &Souvenir::id);
    return PinData::Of(PinType::Souvenirs, pin);
}

// Returns nothing if there is nothing to pin.
std::optional<PinData> PinFor(const QString &kind, const ChatReply &pinned, const QString &name)
{
    const OffsetDateTime now{ Clock::Now() };
    if (kind == u"offer"_s)
        return Offer();
    if (kind == u"souvenir"_s)
        return Souvenirs();
    if (pinned.message.isEmpty())
        return std::nullopt;
    if (kind == u"vote"_s)
        return PinData::Of(
            PinType::Vote,
            PinVoteData{ name, ChatUtitl::InDisplayOrder(pinned.message), pinned.verificationType, now },
            pinned.message);
    if (kind != u"video"_s)
        return TextOrVoice(pinned, name);
    const QString film = AppData::Text("pin_video");
    if (film.isEmpty())
        return std::nullopt;
    return PinData::Of(PinType::Video, PinVideoData{ ChatUtitl::InDisplayOrder(pinned.message),
                                                     AppData::Text("pin_video_link"), film, now });
}

int Watching(const RealTimeRoomInfo &room)
{
    const auto people = RoomDataUtil::GetRoomPlayersData(room.Properties);
    return people ? int(std::ranges::count(people->OnlinePlayers, OnlinePlayerType::Visitor,
                                           &RoomOnlinePlayer::PlayerType))
                  : -1;
}

// Returns nothing if the room's data can't be read.
std::optional<PinData> PinOf(const RealTimeRoomInfo &room)
{
    const auto data = RoomDataUtil::GetRoomMetaData(room.Properties);
    const auto round = RoomDataUtil::GetRoomRoundData(room.Properties);
    const auto map = room.Properties.find(u"game_mode"_s);
    if (!data || !round || map == room.Properties.end())
        return std::nullopt;
    return PinData::Of(PinType::LiveGame,
                       PinLiveGameData{ .Title = Fa::faConvert(u"نبرد تن به تن"_s),
                                        .TitleEn = u"VS"_s,
                                        .Info = Fa::faConvert(u"یک مسابقه خفن در "_s + map->second +
                                                              u" درحال برگزاری هست"_s),
                                        .InfoEn = u"a Competition is Taking Place in "_s + map->second,
                                        .RoomId = room.Id(),
                                        .GameMode = map->second,
                                        .Players = data->OrderedRoomOnlinePlayers,
                                        .TeamARoundScore = round->TeamARoundScore,
                                        .TeamBRoundScore = round->TeamBRoundScore,
                                        .VisitorsCount = std::max(0, Watching(room)),
                                        .CreatedAt = OffsetDateTime{ Clock::Now() } });
}

}

Task Chat::Pin(std::shared_ptr<ChatDraft> draft, QString kind, QString name, QString map)
{
    draft->isReady = false;
    if (kind == u"live"_s) {
        co_await Run(FindLiveGame(map));
        if (livePin)
            co_await Run(KeepPin(draft, *livePin));
        co_return;
    }
    if (kind == u"souvenir"_s) {
        const auto told = co_await Ask<QString>(Social::GetSouvenir);
        if (!told)
            co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
        SouvenirlUtil::LoadSouvenirInfos(*told);
    }
    if (const auto pin = PinFor(kind, draft->reply, name))
        co_await Run(KeepPin(draft, *pin));
    else
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

// The server stores the pin for players who come later. The command shows it to those who are online.
Task Chat::KeepPin(std::shared_ptr<ChatDraft> draft, PinData pin)
{
    const QString action = pin.Type == PinType::Vote ? u"vote"_s : u"pin"_s;
    draft->isReady =
        bool(co_await Ask<QString>(Social::DoPinAction, action, int(pin.Type), pin.Payload, pin.Message));
    draft->pinPayload = ToDocument(pin);
}

// --- live games

Task Chat::FindLiveGame(QString map)
{
    livePin.reset();
    if (!VexaNetworkRealTime::IsConnected())
        co_return Panels::instance->OpenErrorPanel(
            { u"You can't pin without a connection"_s,
              u"تا ارتباط برقرار نشود، نمی‌توانی سنجاق کنی"_s });
    if (map.isEmpty() ||
        !VexaNetworkRealTime::FindRooms(RoomOptionUtil::GetRoomType(RoomType::Normal),
                                        { { u"have_visitor"_s, u"True"_s },
                                          { u"game_mode"_s, map },
                                          { u"publisher"_s, NameOf(VexaServices::Setting().publisher) } },
                                        false))
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    liveMap = map;
    const double end = GameTime::Now() + MaxSearch;
    co_await Until([this, end] { return liveMap.isEmpty() || GameTime::Now() >= end; });
    if (!std::exchange(liveMap, {}).isEmpty())
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

void Chat::SendLiveGamePin(const std::vector<RealTimeRoomInfo> &rooms)
{
    const QString map = std::exchange(liveMap, {});
    const auto best = std::ranges::max_element(rooms, {}, Watching);
    if (best == rooms.end() || Watching(*best) < 0)
        return Panels::instance->OpenErrorPanel(
            { u"No game was found at this table"_s, u"بازی در این میز پیدا نشد"_s });
    const auto pin = PinOf(*best);
    if (pin && best->Properties.at(u"game_mode"_s) == map)
        livePin = std::make_shared<PinData>(*pin);
    else
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

void Chat::PinLiveGame(const RealTimeRoomInfo &room)
{
    if (const auto pin = PinOf(room))
        StartTask(PinAndTell(*pin));
    else
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

Task Chat::PinAndTell(PinData pin)
{
    const auto draft = std::make_shared<ChatDraft>();
    co_await Run(KeepPin(draft, pin));
    if (draft->isReady)
        SendPinMessage(*draft, u"Global"_s, u"pin live"_s);
    else
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
}

void Chat::SendPinMessage(const ChatDraft &pin, const QString &channel, const QString &text) const
{
    if (VexaNetworkChat::CanChat())
        VexaNetworkChat::PublishMessage(channel, text, ChannelLife, PropertiesOf(pin));
}

// --- a message

void Chat::PinMessage(const MessageData &message, const QString &kind)
{
    StartTask(PinAndTell(message, kind));
}

Task Chat::PinAndTell(MessageData message, QString kind)
{
    const QString name = Preferences::Text(u"name"_s);
    const auto draft = std::make_shared<ChatDraft>(ChatDraft{ .isReply = true, .reply = ReplyTo(message) });
    co_await Run(Pin(draft, kind, name));
    if (!draft->isReady)
        co_return;
    draft->reply.name = name;
    if (message.property.IsVoice())
        draft->reply.message = u"Voice Message"_s;
    SendPinMessage(*draft, message.channelName, kind == u"vote"_s ? u"pin vote"_s : u"pin"_s);
}
