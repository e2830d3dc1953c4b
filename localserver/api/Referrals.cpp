#include "Gifts.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Pages.h"
#include "platform/records/AnyJson.h"

#include <QUrlQuery>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

// Rewards for inviting friends: assets/config/referral_steps.json.
namespace {

const Tables tables("referrals",
                    { "CREATE TABLE referrals (invited TEXT PRIMARY KEY, inviter TEXT)",
                      "CREATE TABLE referral_gifts (inviter TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " step INTEGER, code TEXT, PRIMARY KEY (inviter, step))" });

struct StepGift {
    int step = 0;
    QString code;
    bool opened = false;

    void Fields(FieldList &list) { list("step", step)("code", code)("opened", opened); }
};

int FriendsFor(const Json &steps, int step)
{
    return steps.at(step).value("friends", step + 1);
}

// Creates the gift of each step that this number of friends completes.
void Climb(const QString &inviter)
{
    const Json steps = Configuration::Table(u"referral_steps"_s);
    const int friends = *Database::One<int>("SELECT count(*) FROM referrals WHERE inviter = ?", inviter);
    for (int step = 0; step < int(steps.size()); ++step) {
        if (FriendsFor(steps, step) != friends)
            continue;
        const QString item = TextOf(steps.at(step), "item"), count = TextOf(steps.at(step), "count");
        const bool isText = item == u"double_avatar"_s;
        const Json reward = { { item.toStdString(),
                                isText ? Json(count.toStdString()) : Json(count.toInt()) } };
        Database::Run("INSERT OR IGNORE INTO referral_gifts VALUES (?, ?, ?)", inviter, step,
                      MakeGift(reward));
    }
}

Response Create(const Request &request)
{
    const QString inviter = request.Text(u"ref_id"_s);
    if (inviter == request.player || inviter.isEmpty())
        throw Refusal(400, u"invalid_ref_id"_s);
    if (!Accounts::WithId(inviter))
        throw Refusal(404, u"not_found"_s);
    if (!Database::Run("INSERT OR IGNORE INTO referrals VALUES (?, ?)", request.player, inviter))
        throw Refusal(409, u"referral_before"_s);
    Climb(inviter);
    return {};
}

Response Ladder(const Request &request)
{
    std::map<int, StepGift> gifts;
    for (const auto &gift : Database::All<StepGift>(
             "SELECT step, code, code IN (SELECT code FROM gifts_opened) AS opened FROM referral_gifts"
             " WHERE inviter = ?",
             request.player))
        gifts[gift.step] = gift;
    Json items = Json::array();
    for (const Json &step : Configuration::Table(u"referral_steps"_s)) {
        const auto gift = gifts.find(int(items.size()));
        const bool isThere = gift != gifts.end();
        items.push_back({ { "status", isThere ? 1 + gift->second.opened : 0 },
                          { "description_en", step.at("en") },
                          { "description_fa", step.at("fa") },
                          { "item_id", step.at("item") },
                          { "item_count", step.at("count") },
                          { "gift_id", isThere ? gift->second.code.toStdString() : "" } });
    }
    return Json{ { "items", items } };
}

// The page behind an invitation link: its button opens the game with the inviter's id.
QHttpServerResponse Invitation(const QHttpServerRequest &request)
{
    const QUrlQuery query = request.query();
    const QString id =
        QString::fromLatin1(QUrl::toPercentEncoding(query.queryItemValue(u"ref_id"_s, QUrl::FullyDecoded)));
    const bool farsi = query.queryItemValue(u"lang"_s) == u"fa"_s;
    const QString page = u"<!doctype html><meta charset=utf-8><meta name=viewport "
                         u"content='width=device-width'><title>Tavirel</title>"
                         "<body dir=%1 style='font:2em "
                         "sans-serif;text-align:center;background:#0b3132;color:#fff9ea;padding:3em 1em'>"
                         "<p>%2<p><a style='color:#efa42e' href='tv://?referral_id=%3'>%4</a>"_s;
    return { "text/html; charset=utf-8",
             page.arg(farsi ? u"rtl"_s : u"ltr"_s,
                      farsi ? u"دوستت تو را به یک دست ورق دعوت کرده است."_s
                            : u"Your friend has invited you to a hand of cards."_s,
                      id, farsi ? u"بازی تاویرل"_s : u"Play Tavirel"_s)
                 .toUtf8() };
}

const Operations operations(Caller::Player,
                            { { "create_referral_gift", Create }, { "get_referral_data", Ladder } });
const Pages pages({ { "invitation", "referral/check", Invitation } });

}
