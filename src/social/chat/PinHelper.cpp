#include "PinHelper.h"

#include "Chat.h"
#include "ChatManager.h"
#include "DeriZavUtil.h"
#include "MessageData.h"

#include "core/config/AppData.h"
#include "feed/film/VideoHelper.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/Unbuilt.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "shop/offers/SpecialOffer.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float VoteUpdateInterval = 10; // seconds

// The five offers are one kind: there is one at a time.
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

// "English_Persian"
Words Halves(const QString &text)
{
    return { text.section(u'_', 0, 0), text.section(u'_', -1) };
}

}

PinHelper::Shown PinHelper::Read(const PinData &pin)
{
    using enum PinType;
    switch (KindOf(pin.Type)) {
    case Text: {
        const auto text = pin.Read<PinTextData>();
        return { Text, u"pin"_s, Both(text.ClientName), Both(text.Message), {}, {}, {}, text.CreatedAt };
    }
    case Voice: {
        const auto voice = pin.Read<PinVoiceData>();
        return { Voice,
                 u"mic"_s,
                 Both(voice.ClientName),
                 { u"Voice message"_s, u"پیام صوتی"_s },
                 { u"Play"_s, u"پخش"_s },
                 [] { UNBUILT("VoiceManager::PlayPinned"); },
                 {},
                 voice.CreatedAt };
    }
    case VexaOffer: {
        const auto offer = pin.Read<PinOfferData>();
        return { pin.Type,
                 u"gift"_s,
                 Halves(offer.Title),
                 Halves(offer.Info),
                 { u"I want it"_s, u"می‌خوامش"_s },
                 [] { SpecialOffer::instance->OpenSpecialOffer(); },
                 {},
                 offer.CreatedAt };
    }
    case Vote: {
        const auto vote = pin.Read<PinVoteData>();
        return { Vote, u"check"_s, Both(vote.Title), Both(vote.ClientName), {}, {}, {}, vote.CreatedAt };
    }
    case LiveGame: {
        const auto game = pin.Read<PinLiveGameData>();
        QStringList names;
        for (const RoomOnlinePlayer &player : game.Players)
            names += player.Name;
        return { LiveGame,
                 u"eye"_s,
                 Both(names.join(u" · "_s)),
                 { game.InfoEn, game.Info },
                 { u"Watch"_s, u"تماشا"_s },
                 [] { UNBUILT("OnlineGameManager::JoinLiveRoom"); },
                 {},
                 game.CreatedAt };
    }
    case Video: {
        const auto video = pin.Read<PinVideoData>();
        const auto open = [action = video.Action, url = video.Url] {
            if (action.isEmpty())
                VideoHelper::instance->SetupPlayer(url);
            else
                DeriZavUtil::OpenLink(action);
        };
        return { Video, u"video"_s, Both(video.Message), { u"Video"_s, u"ویدیو"_s }, { u"Play"_s, u"پخش"_s },
                 open,  {},         video.CreatedAt };
    }
    case DeriZavMessage: {
        const auto notice = pin.Read<PinDeriZavData>();
        const auto type = DeriZavUtil::TypeOf(notice.MessageTypeStr);
        return { DeriZavMessage,
                 u"news"_s,
                 Both(notice.Message),
                 {},
                 Both(notice.ButtonText),
                 [=] { DeriZavUtil::Follow(type, notice.Payload); },
                 {},
                 notice.CreatedAt };
    }
    case Souvenirs: {
        const auto souvenirs = pin.Read<PinSouvenirData>();
        QStringList pictures;
        for (const int id : souvenirs.Souvenirs)
            pictures += u"souvenirs/%1"_s.arg(id);
        return { Souvenirs,
                 u""_s,
                 { u"New souvenirs"_s, u"سوغاتی‌های تازه"_s },
                 {},
                 {},
                 {},
                 pictures.mid(0, 4),
                 souvenirs.CreatedAt };
    }
    default:
        return {};
    }
}

void PinHelper::SetPinData(const PinData &pin)
{
    const Shown shown = Read(pin);
    if (shown.type == PinType::None)
        return UnpinMessage(PinType::None);
    const PinType kind = KindOf(pin.Type);
    if (pin.State == PinState::Active && remembered.contains(kind) && remembered[kind] == shown.createdAt)
        return;
    std::erase_if(pins, [=](const Shown &each) { return KindOf(each.type) == kind; });
    if (pin.State == PinState::Active) {
        remembered[kind] = shown.createdAt;
        pins.insert(pins.begin(), shown);
    }
    Show(0);
}

void PinHelper::UnpinMessage(PinType type)
{
    const auto isMeant = [=](PinType each) { return type == PinType::None || KindOf(each) == KindOf(type); };
    std::erase_if(pins, [&](const Shown &each) { return isMeant(each.type); });
    std::erase_if(remembered, [&](const auto &each) { return isMeant(each.first); });
    if (isMeant(PinType::Video))
        VideoHelper::instance->DropPinned();
    Show(0);
}

PinType PinHelper::GetLastPinType() const
{
    return pins.empty() ? PinType::None : pins.at(size_t(index.value())).type;
}

void PinHelper::Next()
{
    Show((index + 1) % std::max(1, count.value()));
}

void PinHelper::Show(int newIndex)
{
    count = int(pins.size());
    index = newIndex;
    const Shown shown = pins.empty() ? Shown() : pins.at(size_t(newIndex));
    icon = shown.icon;
    titleEn = shown.title.en;
    titleFa = shown.title.fa;
    infoEn = shown.info.en;
    infoFa = shown.info.fa;
    buttonEn = shown.button.en;
    buttonFa = shown.button.fa;
    pictures = shown.pictures;
    isVote = shown.type == PinType::Vote;
    StopTask(following);
    if (isVote)
        StartTask(following, FollowVote());
}

void PinHelper::Act()
{
    if (!pins.empty() && pins.at(size_t(index.value())).act)
        pins.at(size_t(index.value())).act();
}

void PinHelper::GetPinMessages()
{
    if (std::exchange(isFetched, true))
        return;
    if (const QString notice = AppData::Text("admin_msg"); !notice.isEmpty())
        pins.push_back({ PinType::Text, u"info"_s, Both(notice), {}, {}, {}, {}, {} });
    Show(0);
    StartTask(FetchPins());
}

Task PinHelper::FetchPins()
{
    const auto all = co_await Ask<std::vector<PinData>>(Social::DoPinAction, u"get"_s, 0, u""_s, u""_s);
    if (!all && !all.IsRefused())
        isFetched = false; // the next opening tries again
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
}

// The result changes while somebody looks at it.
Task PinHelper::FollowVote()
{
    for (;;) {
        co_await Until(
            [] { return ChatManager::instance->globalChat->isChatActive && !VexaNetworkRealTime::InRoom(); });
        const auto result = co_await Ask<PinVoteResultResponse>(Social::DoPinActionByClient, u"vote_result"_s,
                                                                int(PinType::Vote), u""_s);
        if (!result)
            co_return UnpinMessage(PinType::Vote);
        hasVoted = result->ClientVoteData != u"None"_s;
        votes = result->AcceptsCount + result->RejectCount;
        accepted = votes > 0 ? float(result->AcceptsCount) / float(votes) : 0;
        co_await Seconds(VoteUpdateInterval);
    }
}

#include "moc_PinHelper.cpp"
