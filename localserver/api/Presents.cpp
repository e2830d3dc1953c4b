#include "Presents.h"

#include "Blocks.h"
#include "Dues.h"
#include "Gifts.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profanity.h"
#include "Profiles.h"
#include "localserver/Accounts.h"
#include "localserver/Events.h"
#include "localserver/Idempotency.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MaxPresent = 100'000; // the limit of a supporter's purse
constexpr int MaxMessageLength = 200;

// Where a present is sent from, and its letter.
struct Occasion {
    const char *type;
    const char *letter;
    QString title;
    QString words; // follow the giver's name
};

const Occasion Occasions[] = {
    { "birthday", "birthday_gift", u"تولدت مبارک!"_s, u" برای تولدت هدیه فرستاده."_s },
    { "profile", "profile_gift", u"هدیه‌ای برای تو"_s, u" برایت هدیه فرستاده."_s },
    { "souvenircity", "souvenircity_gift", u"هدیه‌ای برای شهرت"_s, u" از شهرت خوشش آمد."_s },
};

// Refuses the player himself, and those who have blocked him.
QString Receiver(const Request &request)
{
    const QString receiver = request.Text(u"client_id"_s);
    if (receiver == request.player || !Accounts::WithId(receiver) || Blocks::Has(receiver, request.player))
        throw Refusal(404, u"no such player"_s);
    return receiver;
}

QString Message(const Request &request)
{
    const QString message = request.Text(u"message"_s).trimmed();
    if (message.size() > MaxMessageLength)
        throw Refusal(400, u"too long"_s);
    if (IsProfane(message))
        throw Refusal(400, u"is_profanity"_s);
    return message;
}

QString NameOf(const QString &player)
{
    return TextOf(ExposedOf(player), "name");
}

// The present is a gift in a letter.
Response Give(const Request &request)
{
    if (WasDone(request))
        return {};
    const QString type = request.Text(u"type"_s);
    const Occasion *occasion = std::ranges::find(Occasions, type, &Occasion::type);
    const int kind = request.Number(u"donation_type"_s);
    const bool isCoin = kind == 2;
    const int amount = request.Number(u"amount"_s);
    if (occasion == std::end(Occasions) || (kind != 1 && !isCoin) || amount < 1 || amount > MaxPresent)
        throw Refusal(400, u"no such present"_s);
    const QString receiver = Receiver(request), message = Message(request);
    Letter{
        .type = QLatin1StringView(occasion->letter),
        .title = occasion->title,
        .msg = NameOf(request.player) + occasion->words + (message.isEmpty() ? QString() : u'\n' + message),
        .link = request.player,
        .gift = MakeGift(Json::object({ { isCoin ? "coin" : "ticket", amount } }))
    }.SendTo(receiver);
    // The server can't check the purse, which is on the player's device. So only what was bought or won
    // counts for the boards.
    const QString item = isCoin ? u"coin_donate"_s : u"ticket_donate"_s;
    if (const int own = std::min(amount, Due::Left(request.player, item));
        Due::Spend(request.player, item, own)) {
        Leaderboards::Add(request.player, isCoin ? u"donate_coin"_s : u"donate"_s, 0, own);
        Publish(PresentGiven{ request.player, isCoin, own });
    }
    return {};
}

Response Congratulate(const Request &request)
{
    if (WasDone(request))
        return {};
    const QString receiver = Receiver(request), message = Message(request);
    if (message.isEmpty())
        throw Refusal(400, u"no message"_s);
    Letter{ .type = u"birthday_gift"_s,
            .title = u"تولدت مبارک!"_s,
            .msg = NameOf(request.player) + u": "_s + message,
            .link = request.player }
        .SendTo(receiver);
    return {};
}

const Operations operations(Caller::Player,
                            { { "send_donate_gift", Give }, { "send_birthday_message", Congratulate } });

}
