#include "SentPresents.h"

#include "ChangeFee.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "server/api/ProfileOperations.h"
#include "server/api/ShopOperations.h"

#include <QUrl>

using namespace Qt::StringLiterals;

namespace {

using Present = SentPresents::Present;

QStringList ClaimFor(const Present &present)
{
    return { present.receiver, QString::number(present.amount), QString::number(int(present.type)),
             QString::number(int(present.from)),
             u'"' + QString::fromLatin1(QUrl::toPercentEncoding(present.message)) };
}

Present PresentOf(const QStringList &claim)
{
    return { .receiver = claim.at(0),
             .message = QUrl::fromPercentEncoding(claim.at(4).mid(1).toLatin1()),
             .amount = claim.at(1).toInt(),
             .type = DonationType(claim.at(2).toInt()),
             .from = DonateGiftCardType(claim.at(3).toInt()) };
}

void PayFor(const Present &present, const QString &sink)
{
    const auto manager = OwnPlayer::instance;
    if (present.type == DonationType::Coin)
        manager->DecreaseDonateCoin(present.amount, sink);
    else if (present.type == DonationType::Ticket)
        manager->DecreaseDonateTicket(present.amount, sink);
    else
        ChangeFee::Pay(present.amount, sink, u"Ingame"_s, sink);
}

void GiveBack(const Present &present)
{
    const auto manager = OwnPlayer::instance;
    const QString source = u"RefusedPresent"_s;
    if (present.type == DonationType::Coin)
        manager->IncreaseCoinDonate(present.amount, source);
    else if (present.type == DonationType::Ticket)
        manager->IncreaseTicketDonate(present.amount, source);
    else if (present.amount > 0)
        manager->IncreaseTicket(float(present.amount), source, true);
}

const PendingClaims Owed(
    "owed_presents",
    [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        const Present present = PresentOf(claim);
        if (present.type == DonationType::None)
            Social::SendBirthdayMessage(present.receiver, present.message, onDone, onError, {}, key);
        else
            Social::SendDonateGift(present.receiver, present.message, present.amount, present.type,
                                   present.from, onDone, onError, {}, key);
    },
    [](const QStringList &claim) { GiveBack(PresentOf(claim)); },
    [](const QStringList &claim) {
        if (SentPresents::Arrived)
            SentPresents::Arrived(PresentOf(claim));
    });

}

void SentPresents::Send(const Present &present, const QString &sink, const Post::Callback &onDone,
                        const Post::Callback &onError)
{
    PayFor(present, sink);
    Owed.Add(ClaimFor(present), onDone, onError);
}

void SentPresents::SendAgain()
{
    if (!Owed.IsEmpty())
        Owed.AskAgain([] { OwnPlayer::instance->SaveOnline(); });
}

bool SentPresents::IsOnItsWay(const Post::Respond &why)
{
    return !PendingClaims::IsAnswer(why);
}

Words SentPresents::Later()
{
    return {
        u"No connection. It will be sent the next time you start the game."_s,
        u"اتصال برقرار نیست. با شروع دوبارهٔ بازی فرستاده می‌شود."_s
    };
}
