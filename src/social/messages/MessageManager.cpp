#include "MessageManager.h"

#include "LetterText.h"
#include "UIMsg.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/SentPresents.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/MessageOperations.h"
#include "server/api/Social.h"
#include "server/settings/ServerAddress.h"
#include "shop/GiftManager.h"
#include "shop/ShopManager.h"
#include "social/friends/FriendsManager.h"
#include "social/profile/ProfileManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <QUrl>

#include <algorithm>
#include <optional>

using namespace Qt::StringLiterals;

namespace {

// Avatars from auctions that the player passes on. Each claim is the letter, its gift, the friend, his push
// token (encoded), and the price, which is paid when it is sent, and refunded if the server refuses it.
const PendingClaims Owed(
    "owed_avatars",
    [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        Social::MessageAction(u"add"_s, claim.at(0).toInt(), u"آوتار هدیه"_s, u"این آواتار هدیه من به تو"_s,
                              claim.at(1), claim.at(2), QUrl::fromPercentEncoding(claim.at(3).toLatin1()),
                              onDone, onError, {}, key);
    },
    [](const QStringList &claim) {
        OwnPlayer::instance->IncreaseTicket(claim.at(4).toFloat(), u"RefusedAvatar"_s, true);
    });

const StartStep start(StartAt::Messages, [] {
    Preferences::Remove(u"msg_id"_s); // stored by older versions, and uploaded with the save
    if (Social::HasAccount() && !Owed.IsEmpty())
        Owed.AskAgain([] { OwnPlayer::instance->SaveOnline(); });
    const auto inbox = MessageManager::Instance;
    inbox->GetMessages();
    inbox->On(OnlineVisitorUIHelper::Instance, &OnlineVisitorUIHelper::ShareGiven,
              [inbox] { inbox->GetMessages(); });
});

struct Kind {
    const char *type;
    MessageManager::Type kind;
    const char *art;
    Words action;
};

const Kind &KindOf(const QString &type)
{
    using enum MessageManager::Type;
    static const Words take{ u"Collect"_s, u"بردار"_s };
    static const std::vector<Kind> kinds{
        { "gift", Gift, "treasures/gift_green", take },
        { "link", link, "look/icon", { u"Open"_s, u"باز کن"_s } },
        { "auction_gift", auction_gift, "treasures/gift_gold", take },
        { "member_accept", member_accept, "flags/0", { u"Welcome!"_s, u"خوش آمدی!"_s } },
        { "birthday_gift", birthday, "treasures/gift_red", take },
        { "profile_gift", profile_gift, "treasures/gift_violet", take },
        { "souvenir_gift", souvenir, "treasures/gift_violet", take },
        { "souvenircity_gift", souvenir_city, "treasures/gift_green", take },
    };
    static const Kind message{ "msg", Msg, "look/icon", {} };
    const auto found =
        std::ranges::find_if(kinds, [&](const Kind &each) { return type == QLatin1StringView(each.type); });
    return found == kinds.end() ? message : *found;
}

}

void MessageManager::Message::Fields(FieldList &list)
{
    list("id", id)("type", type)("title", title)("msg", msg)("link", link)("gift", gift)("icon", icon);
    list("seen", seen)("clients", clients);
}

MessageManager::Type MessageManager::Message::Kind() const
{
    return KindOf(type).kind;
}

const char *MessageManager::Message::Art() const
{
    return KindOf(type).art;
}

// A gift that was taken stays new until it has arrived: the answer may be lost.
bool MessageManager::Message::IsNew() const
{
    return (!seen || IdempotencyKey::IsOpen(gift)) && clients != u"All";
}

void MessageManager::GetMessages()
{
    isOpen = !IOSFeatureManager::isMainMessageDisableForIOS;
    if (isOpen && Social::HasAccount())
        StartTask(Fetch());
}

Task MessageManager::Fetch()
{
    const auto found = co_await Ask<std::vector<Message>>(Social::GetAllMessage);
    if (!found) {
        qInfo().noquote() << u"GetMessages Error: "_s + found.why.data;
        if (msgGrid)
            msgGrid->ShowFailure();
        co_return;
    }
    const auto before = std::exchange(messages, *found);
    for (Message &each : messages) // the server may not know yet that the player has seen it
        each.seen |=
            std::ranges::any_of(before, [&](const Message &old) { return old.id == each.id && old.seen; });
    // The order of known messages doesn't change while the player reads. New ones are added above.
    std::ranges::sort(messages, {}, [&](const Message &each) {
        const auto known = std::ranges::find(before, each.id, &Message::id);
        return std::pair(known == before.end() ? -1 : int(known - before.begin()), -each.id);
    });
    CheckUnSeenMessages();
    if (!panel->ActiveSelf())
        co_return;
    ShowRows();
    if (shown.id == 0)
        ShowFirstNew();
}

// Unread messages come first, and the first of them is opened.
void MessageManager::ShowMsgPanel()
{
    Panels::instance->OpenPanel(panel);
    std::ranges::sort(messages, std::greater(),
                      [](const Message &each) { return std::pair(each.IsNew(), each.id); });
    CheckMsg();
    ShowRows();
    if (AdsManager::Instance->messageNativeAds)
        AdsManager::Instance->NativeBannerAd(u"messages"_s, NativeBanner::Messages);
    ShowFirstNew();
    GetMessages();
}

void MessageManager::ShowFirstNew()
{
    if (!messages.empty() && messages.front().IsNew())
        ShowMsg(Message(messages.front()));
}

// All messages except the open one, which is shown above.
void MessageManager::ShowRows(VirtualList::Place place)
{
    auto closed = messages;
    std::erase_if(closed, [this](const Message &each) { return each.id == shown.id; });
    msgGrid->Show<UIMsg>(
        std::move(closed), [](UIMsg &row, const Message &message) { row.MsgInit(message); }, place);
}

void MessageManager::CheckMsg()
{
    shown = {};
    letter->SetActive(false);
}

void MessageManager::ShowMsg(const Message &message)
{
    shown = message;
    letter->SetActive(true);
    showTitle->SetText(LetterText(message.title));
    showMsg->SetText(LetterText(message.msg));
    image->SetSource(QLatin1StringView(message.Art()));
    SetButton(message.Kind(), message.IsAnonymous());
    if (message.IsNew())
        SeenMsg(message.id);
    ShowRows(VirtualList::Kept);
}

void MessageManager::SetButton(Type type, bool isAnonymous)
{
    const bool isSouvenir = type == souvenir || type == souvenir_city;
    const bool isPresent = isSouvenir || type == birthday || type == profile_gift;
    action->SetActive(isPresent ? !shown.gift.isEmpty() : type != Msg);
    const int price = type == auction_gift ? shown.link.toInt() : 0;
    const QString tickets = NumberExtensionsUtil::Grouped(price);
    actionText->SetWords(price > 0 ? Words{ u"For %1 tickets"_s.arg(tickets), u"با %1 بلیت"_s.arg(tickets) }
                                   : KindOf(shown.type).action);
    profileButton->SetActive((isSouvenir && !isAnonymous) || type == member_accept);
    forwardButton->SetActive(type == auction_gift);
}

// Marks it as seen at once, even if the request fails.
void MessageManager::SeenMsg(int id)
{
    for (Message &each : messages) {
        if (each.id == id)
            each.seen = true;
    }
    CheckUnSeenMessages();
    Social::MessageAction(u"seen"_s, id, {}, {}, {}, {}, {}, nullptr, [](const Post::Respond &why) {
        qInfo().noquote() << u"Message Seen Error: "_s + why.data;
    });
}

void MessageManager::CheckUnSeenMessages()
{
    newMsg = int(std::ranges::count_if(messages, &Message::IsNew));
}

void MessageManager::OnSelectButton()
{
    const Type type = shown.Kind();
    const bool isSouvenir = type == souvenir || type == souvenir_city;
    if (!shown.gift.isEmpty() && (isSouvenir || type == Gift || type == birthday || type == profile_gift))
        GiftManager::GetGiftFromPush(shown.gift, isSouvenir ? shown.link : QString(),
                                     [](GiftAnswer) { Instance->CheckUnSeenMessages(); });
    else if (type == link && !shown.link.isEmpty())
        OpenUrl::Open(ServerAddress(shown.link));
    else if (type == auction_gift)
        BuyAvatar();
    else if (type == member_accept)
        emit MemberWelcomed(shown.link);
    Panels::instance->OpenPanel(Panels::instance->mainMenu);
}

// The price and the avatar are stored in the same frame.
void MessageManager::BuyAvatar()
{
    bool isNumber = false, isPrice = false;
    const int id = shown.icon.toInt(&isNumber), price = shown.link.toInt(&isPrice);
    if (!isNumber || !isPrice || price < 0)
        throw std::runtime_error("the avatar in the message can't be read");
    const AvatarInfo *avatar = AvatarUtil::Find(id);
    const auto manager = OwnPlayer::instance;
    if (avatar && avatar->isBought)
        return Panels::instance->OpenErrorPanel(
            { u"You already have this avatar"_s, u"این چهره را از قبل داری"_s });
    if (manager->Ticket < price)
        return Panels::instance->OpenErrorPanel(Phrase::NotEnoughTickets);
    ShopManager::instance->Give(ShopItemType::Avatar, id);
    manager->DecreaseTicket(price, u"UniqueAvatar"_s);
    manager->SaveOnline();
}

void MessageManager::ShowProfile()
{
    if (!shown.link.isEmpty())
        ProfileManager::Instance->CheckProfile(shown.link);
}

void MessageManager::Forward()
{
    FriendsManager::instance->SetFriendAvatarGiftList();
}

void MessageManager::PassOn(const Friend &player, int price)
{
    StartTask(PassOnTo(player.client_id, player.vnn_token, shown, price));
}

Task MessageManager::PassOnTo(QString clientId, QString vnnToken, Message won, int price)
{
    std::optional<LoadingPage> loading(std::in_place); // prevents a second press, which would also be paid
    const QStringList claim{ QString::number(won.id), won.gift, clientId,
                             QString::fromLatin1(QUrl::toPercentEncoding(vnnToken)), QString::number(price) };
    OwnPlayer::instance->DecreaseTicket(price, u"SendAvatar"_s);
    const auto sent =
        co_await Ask<QString>([=](const auto &done, const auto &failed) { Owed.Add(claim, done, failed); });
    loading.reset();
    if (!sent && PendingClaims::IsAnswer(sent.why))
        co_return Panels::instance->OpenErrorPanel(
            WhyRefused(sent.why, { u"The gift couldn't be sent. Please try again later."_s,
                                   u"هدیه فرستاده نشد، بعداً امتحان کن"_s }));
    Panels::instance->ClosePopup(FriendsManager::instance->picker);
    Panels::instance->ShowNotice(sent ? Words{ u"Gift sent"_s, u"هدیه برای دوستت فرستاده شد"_s }
                                      : SentPresents::Later());
    std::erase_if(messages, [&](const Message &each) { return each.id == won.id; });
    CheckMsg();
    co_await Run(Fetch());
}

#include "moc_MessageManager.cpp"
