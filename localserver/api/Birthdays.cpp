#include "Blocks.h"
#include "Friends.h"
#include "Profiles.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

#include <QCalendar>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MaxShown = 50;

const Tables tables("birthdays",
                    { "CREATE TABLE birthdays (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE"
                      " CASCADE, day INTEGER, month INTEGER, visibility_type INTEGER)",
                      "CREATE INDEX birthdays_of_day ON birthdays (month, day)" });

enum Visibility { Everybody = 1, Nobody };

struct Birthday {
    QString player;
    int day = 0, month = 0;
    int visibility_type = Everybody;

    void Fields(FieldList &list)
    {
        list("player", player)("day", day)("month", month)("visibility_type", visibility_type);
    }
    bool Exists() const
    {
        constexpr int LeapYear = 2000;
        return month >= 1 && month <= 12 && day >= 1 && day <= QCalendar().daysInMonth(month, LeapYear);
    }
};

Nullable<Birthday> Of(const QString &player)
{
    return Database::One<Birthday>("SELECT * FROM birthdays WHERE player = ?", player);
}

// The day can be set only once. Without one, only its visibility changes.
Response Set(const Request &request)
{
    Birthday wish{ request.player, request.Number(u"day"_s), request.Number(u"month"_s),
                   request.Number(u"visibility_type"_s) };
    if (const auto known = Of(request.player)) {
        if (wish.day || wish.month)
            throw Refusal(409, u"set before"_s);
        wish.day = known->day;
        wish.month = known->month;
    }
    if (!wish.Exists() || (wish.visibility_type != Everybody && wish.visibility_type != Nobody))
        throw Refusal(400, u"no such birthday"_s);
    Database::Put("birthdays", wish);
    return {};
}

// Those born on 29 February celebrate on the 28th in other years.
Response Today(const Request &request)
{
    const QDate today = QDate(1970, 1, 1).addDays(TehranDay());
    const bool isLeapDay = today.month() == 2 && today.day() == 28 && !QDate::isLeapYear(today.year());
    Json first = Json::array(), others = Json::array();
    for (const Birthday &each :
         Database::All<Birthday>("SELECT * FROM birthdays WHERE month = ? AND day BETWEEN ? AND ? AND"
                                 " visibility_type = ? AND player <> ? LIMIT ?",
                                 today.month(), today.day(), today.day() + int(isLeapDay), int(Everybody),
                                 request.player, 10 * MaxShown)) {
        if (!Blocks::Has(each.player, request.player) && !Blocks::Has(request.player, each.player))
            (Friends::Are(request.player, each.player) ? first : others).push_back(SummaryOf(each.player));
    }
    first.insert(first.end(), others.begin(), others.end());
    if (first.size() > MaxShown)
        first.erase(first.begin() + MaxShown, first.end());
    return Json{ { "birthdays", first } };
}

const Operations operations(Caller::Player, { { "set_birthday", Set }, { "get_birthdays", Today } });

const Listener<ProfileShown> listener([](ProfileShown &shown) {
    const auto birthday = Of(shown.player);
    if (!birthday)
        return;
    const bool isSeen = shown.player == shown.viewer || birthday->visibility_type == Everybody;
    shown.profile["birthday"] = { { "client_id", shown.player.toStdString() },
                                  { "day", isSeen ? birthday->day : 0 },
                                  { "month", isSeen ? birthday->month : 0 },
                                  { "visibility_type", birthday->visibility_type } };
});

}
