#include "GiftCard.h"

#include "core/records/PurchasePayloads.h"
#include "core/records/PushData.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Phrase.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/Ask.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/MessageOperations.h"
#include "server/api/ShopOperations.h"
#include "shop/GiftManager.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

const QString Codes = u"gift_code"_s, NoCode = u"none"_s; // unused codes, separated by spaces
const QString Owed = u"owed_gift_card"_s; // cards that are paid for, but whose code nobody has yet

QStringList KeptCodes()
{
    QStringList codes = Preferences::Text(Codes).split(u' ', Qt::SkipEmptyParts);
    codes.removeOne(NoCode);
    return codes;
}

QStringList OwedCards()
{
    return Preferences::Text(Owed).split(u' ', Qt::SkipEmptyParts);
}

void Owe(const GiftCardPayloadData &card)
{
    const QString payload = PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, card);
    Preferences::SetText(Owed, (OwedCards() << payload).join(u' '));
}

// A repeated request has the same key until somebody has the code, so that the server creates only one card.
IdempotencyKey KeyFor(const QString &payload)
{
    return IdempotencyKey(u"gift card "_s + payload);
}

void Forget(const QString &payload)
{
    QStringList owed = OwedCards();
    owed.removeOne(payload);
    Preferences::SetText(Owed, owed.join(u' '));
    KeyFor(payload).Release();
}

// The message with the code for the receiver of the card.
Social::FriendNotif NoticeOf(const GiftCardPayloadData &card, const QString &code)
{
    PushData data;
    data.gift = code;
    return { .friendId = card.ReceiverId,
             .title = u"از طرف "_s + Preferences::Text(u"name"_s, u"Guest"_s),
             .message = u"اینم هدیه من به تو حالشو ببر"_s,
             .type = NotifType::gift,
             .notifData = ToJson(data),
             .vnnToken = card.VnnToken,
             .fcmToken = card.FcmToken,
             .giftId = code };
}

struct Size {
    int amount = 0;
    int price = 0;
};

// The packs of one type, by size.
std::vector<Size> SizesOf(GiftCard::type kind)
{
    std::vector<Size> sizes;
    const auto add = [&](int amount, int price) {
        if (amount > 0 && price > 0)
            sizes.push_back({ amount, price });
    };
    if (kind == GiftCard::vip) {
        for (const VipInfo &offer : VipManager::Offers())
            add(offer.isVipm ? 0 : offer.validityDate, offer.price);
    } else {
        for (const PackInfo &pack : ShopManager::instance->packs) {
            if (pack.type == (kind == GiftCard::coin ? ItemType::Coin : ItemType::Ticket))
                add(kind == GiftCard::coin ? pack.coin : pack.ticket, pack.price);
        }
    }
    std::ranges::sort(sizes, {}, &Size::amount);
    return sizes;
}

}

// The price per unit is that of the largest pack up to this amount.
GiftCard::Fee GiftCard::GetFeeAndDiscount(type kind, int amount)
{
    const auto sizes = SizesOf(kind);
    if (sizes.empty())
        return { kind == coin ? 3.0 : kind == ticket ? 100.0 : 1000.0, 0 };
    Size bracket = sizes.front();
    for (const Size &size : sizes) {
        if (size.amount <= amount)
            bracket = size;
    }
    const double base = double(sizes.front().price) / sizes.front().amount,
                 fee = double(bracket.price) / bracket.amount;
    return { fee, qMax(0, int(std::ceil(100 - fee / base * 100 - 1e-9))) };
}

void GiftCard::Init()
{
    lastCode = KeptCodes().value(KeptCodes().size() - 1);
    StartTask(making, MakeOwed());
}

void GiftCard::OpenFor(const QString &newClientId, const QString &newVnnToken, const QString &newFcmToken)
{
    clientId = newClientId;
    vnnToken = newVnnToken;
    fcmToken = newFcmToken;
    OpenGiftCardPanel(true);
}

void GiftCard::OpenGiftCardPanel(bool fromProfile)
{
    isFromProfile = fromProfile;
    counts = {};
    isClanGift = false;
    buyer = Preferences::Text(u"name"_s, u"Guest"_s);
    BackStack::Open(page, [this] { Panels::instance->OpenPanel(page); });
    Sum();
}

void GiftCard::SetCount(int kind, int count)
{
    const QList<int> before = discounts;
    counts.at(kind) = qMax(0, count);
    Sum();
    if (discounts.value().at(kind) > before.value(kind))
        AudioManager::instance->PlayAudioEffect(AudioManager::spinWheelEnter);
}

void GiftCard::Sum()
{
    qint64 total = 0;
    QStringList newPrices;
    QList<int> newDiscounts;
    for (int kind = 0; kind < int(counts.size()); ++kind) {
        const auto [fee, discount] = GetFeeAndDiscount(type(kind), counts[kind]);
        const qint64 price = qint64(fee * counts[kind] + 1e-6);
        total += price;
        newPrices.append(NumberExtensionsUtil::Grouped(price));
        newDiscounts.append(counts[kind] > 0 ? discount : 0);
    }
    if (isClanGift)
        total *= ClanMates().value_or(0);
    paySum = int(qMin<qint64>(total, INT_MAX));
    prices = newPrices;
    discounts = newDiscounts;
    sum = NumberExtensionsUtil::Grouped(paySum);
}

void GiftCard::GiftForClan()
{
    if (!ClanMates())
        return Panels::instance->OpenErrorPanel({ u"You don't have a clan"_s, u"هنوز عضو اکیپی نیستی"_s });
    isClanGift = !isClanGift;
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickDown);
    Sum();
}

void GiftCard::Buy()
{
    const int least = OwnPlayer::MinGiftCardPrice();
    const QString told = NumberExtensionsUtil::Grouped(least);
    if (paySum < least || paySum == 0)
        return Panels::instance->OpenErrorPanel(
            { u"The total must be at least %1 Toman"_s.arg(told),
              u"روی هم باید دست‌کم %1 تومان باشد"_s.arg(told) });
    GiftCardPayloadData payload;
    payload.CoinValue = counts[coin];
    payload.TicketValue = counts[ticket];
    payload.VipValue = counts[vip];
    payload.Price = paySum;
    payload.IsClanGift = isClanGift;
    if (isFromProfile) {
        payload.ReceiverId = clientId;
        payload.VnnToken = vnnToken;
        payload.FcmToken = fcmToken;
    }
    ShopManager::instance->BuyItem(u"gift_card"_s, ItemType::GiftCard, 0, paySum,
                                   PurchasePayload::SerializePayload(PurchasePayloadType::GiftCode, payload),
                                   MarketType::ZarinPal);
}

bool GiftCard::GiveGiftCardFromShop(const GiftCardPayloadData *payload)
{
    if (!payload)
        return false;
    Owe(*payload);
    if (!making)
        StartTask(making, MakeOwed());
    return true;
}

// Creates one card at a time, because the popup shows one code. Retries failed requests at the next start.
Task GiftCard::MakeOwed()
{
    while (!OwedCards().isEmpty()) {
        isAnswered = false;
        co_await Run(Create(OwedCards().front()));
        if (!isAnswered)
            co_return;
        co_await Until([this] { return !codePanel->ActiveSelf(); });
    }
}

Task GiftCard::Create(QString payload)
{
    const auto data = PurchasePayload::DeserializePayload(payload).GetPayload();
    const auto &card = dynamic_cast<const GiftCardPayloadData &>(*data);
    const nlohmann::ordered_json gifts{ { "coin", card.CoinValue },
                                        { "ticket", card.TicketValue },
                                        { "vip", card.VipValue } };
    const QString clan = Preferences::Text(u"clan_id"_s); // the clan isn't loaded yet at the start
    const auto code = co_await Ask<QString>([&](const auto &done, const auto &failed) {
        Social::CreateGiftCard(QString::fromStdString(gifts.dump()), clan, card.IsClanGift, done, failed, {},
                               KeyFor(payload).Key());
    });
    isAnswered = code || code.IsRefused();
    if (!code) {
        qWarning("The gift card couldn't be created: %s", qPrintable(code.why.data));
        if (!isAnswered)
            co_return;
        Forget(payload);
        if (card.IsClanGift) { // he has left the clan, so he gets the card
            GiftCardPayloadData own = card;
            own.IsClanGift = false;
            co_return Owe(own);
        }
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    }
    if (*code == u"clan gift send success"_s) {
        Panels::instance->OpenErrorPanel({ u"The gift card has been sent to your clan's members"_s,
                                           u"کارت هدیه برای اعضای اکیپ فرستاده شد"_s },
                                         true);
    } else if (card.ReceiverId.isEmpty()) {
        ShowCode(*code);
    } else {
        const auto sent = co_await Ask<QString>(Social::SendFriendNotif, NoticeOf(card, *code));
        if (sent)
            Panels::instance->OpenErrorPanel({ u"Gift sent"_s, u"هدیه فرستاده شد"_s }, true);
        else
            ShowCode(*code); // not received, so the buyer gets the code
    }
    Forget(payload);
    AchievementManager::instance->CheckAchievement(AchievementType::BuyGift, true);
}

void GiftCard::KeepCodes(const QStringList &codes)
{
    Preferences::SetText(Codes, codes.isEmpty() ? NoCode : codes.join(u' '));
    lastCode = codes.value(codes.size() - 1);
}

void GiftCard::ShowCode(const QString &code)
{
    QStringList codes = KeptCodes();
    codes.removeOne(code);
    KeepCodes(codes << code);
    Panels::instance->OpenPopup(codePanel);
}

void GiftCard::CopyCode()
{
    Clipboard::SetText(lastCode);
    Panels::instance->ShowNotice({ u"Copied"_s, u"کپی شد"_s });
}

void GiftCard::GetGiftCardMyselft()
{
    GiftManager::GetGiftFromPush(lastCode, u"InGame"_s, [this, code = QString(lastCode)](GiftAnswer answer) {
        if (answer != GiftAnswer::None)
            ForgetCode(code);
    });
}

// The code before it becomes the last one again.
void GiftCard::ForgetCode(const QString &code)
{
    QStringList codes = KeptCodes();
    codes.removeOne(code);
    KeepCodes(codes);
}

void GiftCard::SendGift()
{
    Panels::instance->ClosePopup(codePanel);
    emit FriendWanted();
}

#include "moc_GiftCard.cpp"
