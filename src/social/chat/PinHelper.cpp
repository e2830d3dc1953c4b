#include "PinHelper.h"

#include "Chat.h"
#include "ChatManager.h"
#include "ChatObject.h"
#include "ChatPayloads.h"
#include "DeriZavUtil.h"
#include "MessageData.h"

#include "core/config/AppData.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/NumberLabel.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/visitors/VotingPanelUIHelper.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "shop/MarketManager.h"
#include "shop/ShopManager.h"
#include "shop/offers/SpecialOffer.h"
#include "shop/stickers/StickerHelper.h"
#include "stage/Panels.h"
#include "stage/content/SouvenirlUtil.h"
#include "stage/film/VideoController.h"
#include "stage/film/VideoHelper.h"
#include "voice/VoiceMessage.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float VoteUpdateInterval = 10; // seconds
constexpr qsizetype MaxPictures = 4;

// The five types of offers replace each other.
PinType KindOf(PinType type)
{
    using enum PinType;
    const bool isOffer =
        type == VexaOfferTwo || type == VexaOfferThree || type == VexaOfferFour || type == VexaOfferFive;
    return isOffer ? VexaOffer : type;
}

Words Both(const QString &text)
{
    return { text, text };
}

// Returns the time of the pin, in the time zone of its author, after the text `before`.
Words At(const QDateTime &time, Words before = {})
{
    const QString clock = time.toString(u"HH:mm"_s), dot = before.en.isEmpty() ? u""_s : u" · "_s;
    return { before.en + dot + clock, before.fa + dot + NumberLabel::PersianDigits(clock) };
}

// Shows the map's name, because the sentence in the pin contains the map's id, and is too long.
Words PlaceOf(const PinLiveGameData &game)
{
    const auto map = OnlineUIManager::Instance->MapOf(game.GameMode);
    if (!map)
        return { game.InfoEn, game.Info };
    const bool mayGuess = MarketManager::CanPredict();
    return { (mayGuess ? u"Who wins? · "_s : QString()) + map->name,
             (mayGuess ? u"کی می‌برد؟ · "_s : QString()) + map->nameFa };
}

void Add(Words &text, int count, const QString &en, const QString &fa)
{
    if (count <= 0)
        return;
    const QString number = NumberExtensionsUtil::Grouped(count);
    text.en += u" · "_s + number + en + (count == 1 ? u""_s : u"s"_s);
    text.fa += u" · "_s + number + fa;
}

void GoToOffer()
{
    if (!SpecialOffer::instance->open)
        return Panels::instance->ShowNotice({ u"You can't buy this offer right now"_s,
                                              u"الان نمی‌توانی این را بخری"_s });
    if (VexaNetworkRealTime::InRoom())
        OnlineUIHelper::Instance->KickPlayerOut(false, false, true);
    SpecialOffer::instance->OpenSpecialOffer();
}

// Whether the pack still has to be downloaded.
bool IsMissing(int packId)
{
    const auto *pack = packId < 0 ? nullptr : StickerHelper::Instance->Find(packId);
    return pack && pack->contentType == StickerContentType::URL;
}

QStringList StickersOf(int packId)
{
    QStringList pictures;
    const auto *pack = IsMissing(packId) ? nullptr : StickerHelper::Instance->Find(packId);
    if (pack) {
        for (const auto &sticker : pack->stickerItems)
            pictures += sticker.sprite;
    }
    return pictures.mid(0, MaxPictures);
}

// Each type of offer shows different items.
QStringList PicturesOf(PinType layout, const PinOfferData &offer)
{
    const auto avatar = [](int id) { return AvatarUtil::GetAvatarSpriteById(id).Name(); };
    const auto back = [](int id) {
        return CosmeticsUtil::GetBackCardSpriteById(ShopManager::instance->backCardsData, id).Name();
    };
    switch (layout) {
    case PinType::VexaOffer:
        return { avatar(offer.AvatarIndex) };
    case PinType::VexaOfferTwo:
        return { avatar(offer.AvatarIndex), avatar(offer.SecondAvatarIndex) };
    case PinType::VexaOfferThree:
        return offer.BorderId < 0 ? QStringList() : QStringList(u"borders/legendary%1"_s.arg(offer.BorderId));
    case PinType::VexaOfferFive:
        return { back(offer.BackCardId), back(offer.BackCardTwoId) };
    default:
        return {};
    }
}

}

void PinHelper::Shown::AddPlayer(const PlayerLook &player)
{
    portraits += player.avatar.Name();
    borders += ChatObject::BorderOf(player);
}

void PinHelper::Started()
{
    const auto stickers = StickerHelper::Instance;
    On(stickers, &StickerHelper::PacksChanged, [this] { ShowStickers(); });
    On(stickers, &StickerHelper::DownloadMoves, [this](int, float) { ShowStickers(); });
}

PinHelper::Shown PinHelper::ReadOffer(const PinData &pin)
{
    const auto offer = pin.Read<PinOfferData>();
    Words info = Words::Halves(offer.Info);
    Add(info, offer.CoinValue, u" coin"_s, u" سکه"_s);
    Add(info, offer.TicketValue, u" ticket"_s, u" بلیت"_s);
    if (pin.Type == PinType::VexaOfferFour)
        Add(info, offer.VipValue, u" day"_s, u" روز"_s);
    return { .type = pin.Type,
             .icon = u"gift"_s,
             .title = Words::Halves(offer.Title),
             .info = info,
             .button = { u"I want it"_s, u"می‌خواهمش"_s },
             .act = GoToOffer,
             .pictures = PicturesOf(pin.Type, offer),
             .createdAt = offer.CreatedAt,
             .stickerPack = pin.Type == PinType::VexaOfferTwo ? offer.StickerPackIndex : -1 };
}

// The title is empty if the message can't be shown.
PinHelper::Shown PinHelper::ReadNotice(const PinData &pin)
{
    const auto notice = pin.Read<PinDeriZavData>();
    const auto type = DeriZavUtil::TypeOf(notice.MessageTypeStr);
    Shown shown{ .type = PinType::DeriZavMessage,
                 .icon = u"news"_s,
                 .title = Both(notice.Message),
                 .button = Both(notice.ButtonText),
                 .act = [=] { DeriZavUtil::Follow(type, notice.Payload); },
                 .createdAt = notice.CreatedAt };
    if (type == DeriZavMessageType::Message) {
        shown.button = {};
    } else if (type == DeriZavMessageType::RoomId) {
        shown.title = DeriZavUtil::GetDeriZavJoinRoomMessage(notice.Payload);
        if (const auto creator = DeriZavUtil::CreatorOf(notice.Payload))
            shown.AddPlayer(*creator);
        if (const QString picture = DeriZavUtil::KindPictureOf(notice.Payload); !picture.isEmpty())
            shown.pictures = { picture };
    } else if (type == DeriZavMessageType::News) {
        const auto news = FromJson<DeriZavNewsPayload>(notice.Payload);
        shown.title = { news.TitleEn, news.TitleFa };
        shown.button = { u"Read"_s, u"بخوان"_s };
        shown.imageUrl = news.ImageURL;
    } else if (type == DeriZavMessageType::None || type == DeriZavMessageType::PrivateMessage) {
        shown.title = {};
    }
    return shown;
}

PinHelper::Shown PinHelper::ReadGame(const PinData &pin)
{
    const auto game = pin.Read<PinLiveGameData>();
    QStringList names;
    Shown shown{ .type = PinType::LiveGame,
                 .icon = u"eye"_s,
                 .info = PlaceOf(game),
                 .button = { u"Watch"_s, u"تماشا"_s },
                 .act = [id = game.RoomId,
                         map = game.GameMode] { OnlineGameManager::Instance->JoinLiveRoom(id, map); },
                 .createdAt = game.CreatedAt };
    for (const RoomOnlinePlayer &player : game.Players) {
        names += player.Name;
        shown.AddPlayer(PlayerLook::Of(player));
    }
    shown.title = Both(names.join(u" · "_s));
    return shown;
}

PinHelper::Shown PinHelper::ReadFilm(const PinData &pin)
{
    const auto video = pin.Read<PinVideoData>();
    const auto open = [action = video.Action, url = video.Url] {
        if (!action.isEmpty())
            return DeriZavUtil::OpenLink(action);
        ChatManager::instance->PauseVoice(ChatManager::instance->CurrentPlayingVoiceMessageId);
        VideoHelper::instance->SetupPlayer(url);
    };
    return { .type = PinType::Video,
             .icon = u"video"_s,
             .title = Both(video.Message),
             .info = At(video.CreatedAt),
             .button = { u"Play"_s, u"پخش"_s },
             .act = open,
             .createdAt = video.CreatedAt,
             .film = video.Url };
}

PinHelper::Shown PinHelper::Read(const PinData &pin)
{
    using enum PinType;
    switch (KindOf(pin.Type)) {
    case Text: {
        const auto text = pin.Read<PinTextData>();
        return { .type = Text,
                 .icon = u"pin"_s,
                 .title = At(text.CreatedAt, Both(text.ClientName)),
                 .info = Both(text.Message),
                 .createdAt = text.CreatedAt,
                 .badge = ChatObject::BadgeOf(text.VerificationType) };
    }
    case Voice: {
        const auto voice = pin.Read<PinVoiceData>();
        return { .type = Voice,
                 .icon = u"mic"_s,
                 .title = Both(voice.ClientName),
                 .info = At(voice.CreatedAt),
                 .createdAt = voice.CreatedAt,
                 .badge = ChatObject::BadgeOf(voice.VerificationType),
                 .voice = voice };
    }
    case VexaOffer:
        return ReadOffer(pin);
    case Vote: {
        const auto vote = pin.Read<PinVoteData>();
        return { .type = Vote,
                 .icon = u"check"_s,
                 .title = Both(vote.Title),
                 .info = At(vote.CreatedAt, Both(vote.ClientName)),
                 .createdAt = vote.CreatedAt,
                 .badge = ChatObject::BadgeOf(vote.VerificationType) };
    }
    case LiveGame:
        return ReadGame(pin);
    case Video:
        return ReadFilm(pin);
    case DeriZavMessage:
        return ReadNotice(pin);
    case Souvenirs: {
        const auto souvenirs = pin.Read<PinSouvenirData>();
        QStringList pictures;
        for (const int id : souvenirs.Souvenirs)
            pictures += SouvenirlUtil::GetSouvenirById(id).sprite;
        return { .type = Souvenirs,
                 .title = { u"New souvenirs"_s, u"سوغاتی‌های تازه"_s },
                 .pictures = pictures.mid(0, MaxPictures),
                 .createdAt = souvenirs.CreatedAt };
    }
    default:
        return {};
    }
}

void PinHelper::SetPinData(const PinData &pin)
{
    const Shown shown = Read(pin);
    if (shown.type == PinType::None) {
        pins.clear();
        return Show(0);
    }
    const PinType kind = KindOf(pin.Type);
    if (kind == PinType::VexaOffer && !SpecialOffer::instance->open)
        return;
    if (pin.State == PinState::Active && remembered.contains(kind) && remembered[kind] == shown.createdAt)
        return;
    std::erase_if(pins, [=](const Shown &each) { return KindOf(each.type) == kind; });
    if (pin.State == PinState::Active) {
        remembered[kind] = shown.createdAt;
        if (shown.title.en != QString() || shown.title.fa != QString())
            pins.insert(pins.begin(), shown);
    }
    Show(0);
}

void PinHelper::UnpinMessage(PinType type)
{
    const auto isMeant = [=](PinType each) { return type == PinType::None || KindOf(each) == KindOf(type); };
    for (const Shown &pin : pins) {
        if (pin.type == PinType::Voice && isMeant(pin.type))
            ChatManager::instance->PauseVoice(pin.voice.ObjectId);
    }
    std::erase_if(pins, [&](const Shown &each) { return isMeant(each.type); });
    std::erase_if(remembered, [&](const auto &each) { return isMeant(each.first); });
    if (isMeant(PinType::Video))
        VideoHelper::instance->DropPinned();
    Show(0);
}

PinType PinHelper::GetLastPinType() const
{
    return OnShow() ? OnShow()->type : PinType::None;
}

void PinHelper::Next()
{
    if (isVote && !isLoading && (!std::exchange(wasRead, true) || count == 1))
        StartTask(ReadVote());
    else
        Show((index + 1) % std::max(1, count.value()));
}

void PinHelper::Show(int newIndex)
{
    count = int(pins.size());
    index = newIndex;
    const Shown shown = OnShow() ? *OnShow() : Shown();
    icon = shown.icon;
    badge = shown.badge;
    imageUrl = shown.imageUrl;
    titleEn = shown.title.en;
    titleFa = shown.title.fa;
    infoEn = shown.info.en;
    infoFa = shown.info.fa;
    buttonEn = shown.button.en;
    buttonFa = shown.button.fa;
    pictures = shown.stickerPack < 0 ? shown.pictures : StickersOf(shown.stickerPack);
    portraits = shown.portraits;
    borders = shown.borders;
    isVoice = shown.type == PinType::Voice;
    if (isVoice)
        voice->InitVoice(shown.voice.ObjectId, shown.voice.BucketId,
                         MsgProperty::SecondsIn(shown.voice.Duration));
    isVote = shown.type == PinType::Vote;
    isVideo = !shown.film.isEmpty();
    isLoading = isVote || IsMissing(shown.stickerPack);
    wasRead = false;
    canDownload = false;
    if (isLoading && !isVote)
        StickerHelper::Instance->QueueDownloadStickerPack(shown.stickerPack);
    StopTask(following);
    if (isVote)
        StartTask(following, FollowVote());
    const auto chat = ChatManager::instance->globalChat;
    ShowPreview(chat->isChatActive && chat->tab == Chat::Public);
}

void PinHelper::Act()
{
    if (OnShow() && OnShow()->act)
        OnShow()->act();
}

// Shows the stickers, or a button to download them.
void PinHelper::ShowStickers()
{
    const int pack = OnShow() ? OnShow()->stickerPack : -1;
    if (pack < 0)
        return;
    isLoading = IsMissing(pack) && StickerHelper::Instance->IsStickerPackDownloading(pack);
    canDownload = IsMissing(pack) && !isLoading;
    pictures = StickersOf(pack);
}

void PinHelper::DownloadSticker()
{
    if (!OnShow())
        return;
    StickerHelper::Instance->DownloadStickerItemWithoutQueue(OnShow()->stickerPack, true);
    ShowStickers();
}

void PinHelper::ShowPreview(bool isSeen)
{
    if (!preview)
        return;
    const QString film = isSeen && OnShow() ? OnShow()->film : QString();
    if (std::exchange(previewed, film) == film)
        return;
    ListenToPreview();
    isPreviewReady = false;
    if (film.isEmpty())
        preview->Stop();
    else
        preview->PrepareForUrl(film);
}

// A pin whose video can't be played is removed.
void PinHelper::ListenToPreview()
{
    if (std::exchange(listened, preview) == preview)
        return;
    On(preview, &VideoController::OnPrepared, [this] { isPreviewReady = true; });
    On(preview, &VideoController::OnError, [this] {
        std::erase_if(pins, [](const Shown &each) { return each.type == PinType::Video; });
        Show(0);
    });
}

void PinHelper::GetPinMessages()
{
    if (std::exchange(isFetched, true))
        return;
    StartTask(FetchPins());
}

Task PinHelper::FetchPins()
{
    const auto all = co_await Ask<std::vector<PinData>>(Social::DoPinAction, u"get"_s, 0, u""_s, u""_s);
    if (!all && !all.IsRefused())
        isFetched = false; // retried when the chat is opened
    if (!all)
        co_return;
    for (const PinData &pin : *all)
        Guarded(this, [&] { SetPinData(pin); });
}

void PinHelper::OnVoteAction(bool isAccepted)
{
    if (!std::exchange(isVoting, true))
        StartTask(Vote(isAccepted));
}

Task PinHelper::Vote(bool isAccepted)
{
    const auto reply = co_await Ask<QString>(Social::DoPinActionByClient, u"vote"_s, int(PinType::Vote),
                                             isAccepted ? u"yes"_s : u"no"_s);
    isVoting = false;
    if (reply && (*reply == u"vote_ok"_s || *reply == u"voted_before"_s) && isVote)
        StartTask(following, FollowVote());
    else
        VotingPanelUIHelper::Instance->ClosePanel(); // the player can open it and vote again
}

Task PinHelper::ReadVote()
{
    const auto panel = VotingPanelUIHelper::Instance;
    panel->OpenPanel(-1, titleFa, [this](bool isAccepted) { OnVoteAction(isAccepted); });
    if (hasVoted)
        co_return panel->SetVoteState(hasAccepted);
    co_await Until([=, this] { return hasVoted || !isVote || !panel->IsOpen(); });
    if (hasVoted && panel->IsOpen())
        panel->ShowResult(accepted >= rejected);
    else
        panel->ClosePanel();
}

// Updates the result regularly while the chat is open.
Task PinHelper::FollowVote()
{
    for (;;) {
        co_await Until(
            [] { return ChatManager::instance->globalChat->isChatActive && !VexaNetworkRealTime::InRoom(); });
        const auto result = co_await Ask<PinVoteResultResponse>(Social::DoPinActionByClient, u"vote_result"_s,
                                                                int(PinType::Vote), u""_s);
        if (!result) {
            isFetched = isFetched && result.IsRefused(); // otherwise retried when the chat is opened
            co_return UnpinMessage(PinType::Vote);
        }
        isLoading = false;
        hasVoted = result->ClientVoteData != u"None"_s;
        hasAccepted = result->ClientVoteData == u"yes"_s;
        votes = result->AcceptsCount + result->RejectCount;
        accepted = votes > 0 ? float(result->AcceptsCount) / float(votes) : 0;
        rejected = votes > 0 ? 1 - accepted : 0;
        co_await Seconds(VoteUpdateInterval);
    }
}

#include "moc_PinHelper.cpp"
