#include "Leaderboards.h"

#include "Gifts.h"
#include "Letters.h"
#include "Profiles.h"
#include "Sessions.h"
#include "Winnings.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <QCalendar>

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

// The daily, weekly and monthly boards count the cups won in that season. Once it is over, the player is
// shown his prize, and then collects it. The other boards are permanent and have season 0; at the end of each
// month their best players get a prize by letter.
const Tables tables(
    "leaderboards",
    { "CREATE TABLE board_scores (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, board TEXT,"
      " season INTEGER, score INTEGER, since INTEGER, told INTEGER DEFAULT 0, collected INTEGER DEFAULT 0,"
      " PRIMARY KEY (player, board, season))",
      "CREATE INDEX scores_of_board ON board_scores (board, season, score)",
      "CREATE TABLE board_months (month INTEGER PRIMARY KEY)",
      // The part of the score that was won in front of the server.
      "ALTER TABLE board_scores ADD COLUMN judged INTEGER DEFAULT 0" });

constexpr int PlacesShown = 100;
const QString AllCups = u"all_cups"_s; // the highest total seen in the player's save

struct Season {
    qint64 number = 0;
    qint64 begin = 0, end = 0;
};

Season Days(qint64 number, qint64 firstDay, qint64 endDay)
{
    return { number, firstDay * Day - Tehran, endDay * Day - Tehran };
}

Season Today(qint64 day)
{
    return Days(day, day, day + 1);
}

Season ThisWeek(qint64 day) // begins on Saturday
{
    const qint64 week = (day + 5) / 7;
    return Days(week, week * 7 - 5, (week + 1) * 7 - 5);
}

Season ThisMonth(qint64 day)
{
    static const QCalendar persian(QCalendar::System::Jalali);
    const QDate epoch(1970, 1, 1);
    const auto [year, month, date] = persian.partsFromDate(epoch.addDays(day));
    const qint64 first = day + 1 - date;
    return Days(year * 12 + month, first, first + persian.daysInMonth(month, year));
}

Season Current(Season (*season)(qint64 day))
{
    return season(TehranDay());
}

// Prizes by place.
const std::vector<int> Tickets{ 200, 120, 80, 60, 50, 40, 30, 20, 15, 10 };
const std::vector<int> BadgeDays{ 30, 20, 15, 10, 7, 5, 4, 3, 2, 1 };

struct Board {
    QString name;
    Season (*season)(qint64 day) = nullptr; // null for a permanent board
    std::vector<int> prizes = {};           // coins, or amounts of `item` on a permanent board
    const char *item = "ticket";
    bool beginsAnew = false; // a permanent board that starts at 0 each month
    QString fa = {};

    Season Now() const { return season ? Current(season) : Season(); }
    int PrizeOf(int place) const { return place < int(prizes.size()) ? prizes[place] : 0; }
};

const std::vector<Board> Boards{
    { u"daily"_s, Today, { 5'000, 3'000, 2'000, 1'500, 1'000, 800, 600, 500, 400, 300 } },
    { u"weekly"_s, ThisWeek, { 25'000, 15'000, 10'000, 7'500, 5'000, 4'000, 3'000, 2'500, 2'000, 1'500 } },
    { u"monthly"_s,
      ThisMonth,
      { 100'000, 60'000, 40'000, 30'000, 20'000, 16'000, 12'000, 10'000, 8'000, 6'000 } },
    { .name = u"richest"_s, .prizes = Tickets, .fa = u"ثروتمندان"_s },
    { .name = u"level"_s, .prizes = Tickets, .fa = u"سطح‌ها"_s },
    { .name = u"cups"_s, .prizes = Tickets, .fa = u"افتخارها"_s },
    { .name = u"souvenir_city_like"_s, .prizes = Tickets, .fa = u"شهرها"_s },
    { .name = u"prediction"_s, .prizes = Tickets, .fa = u"پیشگوها"_s },
    { .name = u"visitor"_s, .prizes = Tickets, .beginsAnew = true, .fa = u"تماشاگرها"_s },
    { u"donate"_s, nullptr, BadgeDays, "green_verification", true, u"بخشنده‌ها"_s },
    { u"donate_coin"_s, nullptr, BadgeDays, "green_verification", true, u"حامیان"_s },
    { u"souvenir_buyers"_s, nullptr, BadgeDays, "green_verification", true, u"سوغاتی‌ها"_s },
};

const Board *Find(const QString &name)
{
    const auto found = std::ranges::find(Boards, name, &Board::name);
    return found == Boards.end() ? nullptr : &*found;
}

struct Score {
    QString player;
    QString board;
    qint64 season = 0;
    int score = 0;
    qint64 since = 0; // ties go to the earlier score

    void Fields(FieldList &list)
    {
        list("player", player)("board", board)("season", season)("score", score)("since", since);
    }
    int Place() const // counted from 0
    {
        return *Database::One<int>("SELECT count(*) FROM board_scores WHERE board = ? AND season = ? AND"
                                   " score > 0 AND (-score, since, player) < (?, ?, ?)",
                                   board, season, -score, since, player);
    }
};

Nullable<Score> ScoreOf(const QString &player, const QString &board, qint64 season)
{
    return Database::One<Score>("SELECT player, board, season, score, since FROM board_scores"
                                " WHERE player = ? AND board = ? AND season = ?",
                                player, board, season);
}

std::vector<Score> First(const QString &board, qint64 season, int places)
{
    return Database::All<Score>("SELECT player, board, season, score, since FROM board_scores"
                                " WHERE board = ? AND season = ? AND score > 0"
                                " ORDER BY score DESC, since, player LIMIT ?",
                                board, season, places);
}

void SetScore(const QString &player, const QString &board, qint64 season, int score)
{
    Database::Run("INSERT INTO board_scores (player, board, season, score, since) VALUES (?, ?, ?, ?, ?)"
                  " ON CONFLICT DO UPDATE SET score = excluded.score, since = excluded.since"
                  " WHERE score <> excluded.score",
                  player, board, season, score, Now());
}

// Gives the permanent boards' prizes once a month. Called before any score changes, so that last month's
// final scores count.
void PayMonth()
{
    const qint64 month = Current(ThisMonth).number;
    if (!IsClockWrong()) // removes months that a wrong clock has entered
        Database::Run("DELETE FROM board_months WHERE month > ?", month + 1);
    const auto last = Database::One<qint64>("SELECT coalesce(max(month), 0) FROM board_months");
    if (*last >= month)
        return;
    Database::Run("INSERT INTO board_months VALUES (?)", month);
    if (*last == 0)
        return; // the server's first month
    for (const Board &board : Boards) {
        if (board.season)
            continue;
        int place = 0;
        for (const Score &winner : First(board.name, 0, int(board.prizes.size()))) {
            const int prize = board.PrizeOf(place++);
            Letter{
                .type = u"gift"_s,
                .title = u"جایزهٔ جدول رده‌بندی"_s,
                .msg = u"نفر %1 جدول %2 شدی. جایزه‌ات را بردار!"_s.arg(place).arg(
                    board.fa),
                .gift = MakeGift({ { board.item, prize } })
            }.SendTo(winner.player);
        }
        if (board.beginsAnew)
            Database::Run("DELETE FROM board_scores WHERE board = ? AND season = 0", board.name);
    }
}

const Listener<LoggedIn> loggedIn([](const LoggedIn &) { PayMonth(); });

// Cups that no room server has judged are only claimed by the game: they count up to what can be won in that
// time. Restoring an older save doesn't count them again.
void CountCups(const QString &player, int cups)
{
    const auto before = ScoreOf(player, AllCups, 0);
    if (before && cups <= before->score)
        return;
    SetScore(player, AllCups, 0, cups);
    if (!before)
        return;
    for (const Board &board : Boards) {
        if (!board.season)
            continue;
        const Season season = board.Now();
        const auto score = ScoreOf(player, board.name, season.number);
        const auto judged = Database::One<int>(
            "SELECT judged FROM board_scores WHERE player = ? AND board = ? AND season = ?", player,
            board.name, season.number);
        const int known = score ? score->score : 0;
        const qint64 most = (judged ? *judged : 0) + Winnings::MaxCups(player, Now() - season.begin);
        const qint64 claimed = qint64(known) + cups - before->score;
        SetScore(player, board.name, season.number, int(std::max<qint64>(known, std::min(claimed, most))));
    }
}

// Ignores unknown and repeated cups.
int CountHonours(const Json &cups)
{
    int count = 0;
    for (const Json &cup : Configuration::Table(u"cups"_s))
        count += cups.is_array() && std::ranges::find(cups, cup.at("id")) != cups.end();
    return count;
}

const Listener<SaveKept> counting([](const SaveKept &kept) {
    const QString &player = kept.account.id;
    const auto number = [](const Json &values, const char *key) {
        return std::clamp(TextOf(values, key).toInt(), 0, 1'000'000'000);
    };
    CountCups(player, number(kept.save, "score_online"));
    Leaderboards::Set(player, u"richest"_s,
                      int(std::min<qint64>(number(kept.save, "gem"), Winnings::MaxTickets(kept.account))));
    Leaderboards::Set(player, u"level"_s,
                      std::min(number(kept.exposed, "boarder"), Configuration::LastLevel()));
    Leaderboards::Set(player, u"cups"_s, CountHonours(kept.exposed.value("chamber_cups", Json())));
});

const Listener<GameWon> won([](const GameWon &game) {
    Database::AllOrNothing([&] {
        if (Accounts::WithId(game.player))
            Leaderboards::AddCups(game.player, Winnings::CupsOf(game));
    });
});

const Listener<GameWatched> watching([](const GameWatched &watched) {
    if (Accounts::WithId(watched.player))
        Leaderboards::Add(watched.player, u"visitor"_s, 0, 1);
});

// The prizes of finished seasons that the player hasn't collected yet.
Json Won(const QString &player)
{
    Json won = Json::array();
    for (const Score &score :
         Database::All<Score>("SELECT player, board, season, score, since FROM board_scores"
                              " WHERE player = ? AND season > 0 AND score > 0 AND collected = 0",
                              player)) {
        const Board *board = Find(score.board);
        if (!board || score.season >= board->Now().number)
            continue;
        const int place = score.Place(), prize = board->PrizeOf(place);
        Database::Run("UPDATE board_scores SET told = 1, collected = ?"
                      " WHERE player = ? AND board = ? AND season = ?",
                      prize == 0, player, score.board, score.season); // no prize, nothing to collect
        if (prize)
            won.push_back({ { "reward", prize },
                            { "place", place + 1 },
                            { "date", DateText(score.since).toStdString() },
                            { "note", board->name.toStdString() },
                            { "data", "" } });
    }
    return won;
}

Response Leaderboard(const Request &request)
{
    const Board *asked = Find(request.Text(u"type"_s));
    if (!asked)
        throw Refusal(404, u"no such board"_s);
    const Board &board = *asked;
    PayMonth();
    const Season season = board.Now(), ends = board.season ? season : Current(ThisMonth);
    Json json = Leaderboards::AsJson(request.player, board.name, season.number, PlacesShown);
    for (size_t place = 0; place < json.at("board").size(); ++place) {
        const int prize = board.PrizeOf(int(place));
        json["reward_list"].push_back(board.season ? prize : 0);
        json["gem_reward_list"].push_back(board.season ? 0 : prize);
    }
    json["client_rewards"] = Won(request.player);
    json["expire"] = ends.end - Now();
    return json;
}

// Only prizes that were shown to him: those of seasons that have ended since are shown with the next board.
Response Collect(const Request &request)
{
    Database::Run("UPDATE board_scores SET collected = 1 WHERE player = ? AND board = ? AND told = 1",
                  request.player, request.Text(u"lb_name"_s));
    return {};
}

const Operations operations(Caller::Player,
                            { { "getLeaderboard", Leaderboard }, { "collectReward", Collect } });
}

void Leaderboards::Set(const QString &player, const QString &board, int score)
{
    PayMonth();
    SetScore(player, board, 0, score);
}

void Leaderboards::Add(const QString &player, const QString &board, qint64 season, int points)
{
    PayMonth();
    const auto before = ScoreOf(player, board, season);
    SetScore(player, board, season, (before ? before->score : 0) + points);
}

// Doesn't touch the player's save: his game adds these cups by itself, once he has the level for the boards.
void Leaderboards::AddCups(const QString &player, int cups)
{
    const int won = Winnings::WithVip(player, cups);
    if (won <= 0 || SummaryOf(player).at("boarder") < Configuration::Setting("lb_level"))
        return;
    PayMonth();
    if (const auto all = ScoreOf(player, AllCups, 0))
        SetScore(player, AllCups, 0, all->score + won);
    for (const Board &board : Boards) {
        if (!board.season)
            continue;
        const qint64 season = board.Now().number;
        Add(player, board.name, season, won);
        Database::Run(
            "UPDATE board_scores SET judged = judged + ? WHERE player = ? AND board = ? AND season = ?", won,
            player, board.name, season);
    }
}

Json Leaderboards::AsJson(const QString &player, const QString &board, qint64 season, int places)
{
    Json rows = Json::array();
    for (const Score &each : First(board, season, places))
        rows.push_back({ { "score", each.score }, { "data", ExposedOf(each.player) } });
    const auto known = ScoreOf(player, board, season);
    const Score mine = known ? *known : Score{ player, board, season, 0, Now() };
    return Json{ { "board", rows },
                 { "client",
                   { { "scores", Json::array({ { { board.toStdString(), mine.score } } }) },
                     { "data", ExposedOf(player) } } },
                 { "client_rewards", Json::array() },
                 { "reward_list", Json::array() },
                 { "gem_reward_list", Json::array() },
                 { "diamond_reward_list", Json::array() },
                 { "reward_notes", Json::array() },
                 { "pos", mine.Place() },
                 { "expire", 0 },
                 { "timeout", 10 },
                 { "deposit_data", "" },
                 { "custom_reward_types", Json::array() },
                 { "custom_reward_values", Json::array() } };
}

std::vector<qint64> Leaderboards::Unpaid(const QString &board, qint64 season)
{
    return Database::All<qint64>("SELECT DISTINCT season FROM board_scores WHERE board = ? AND season < ?"
                                 " AND collected = 0",
                                 board, season);
}

std::vector<QString> Leaderboards::Close(const QString &board, qint64 season, int places)
{
    std::vector<QString> winners;
    for (const Score &each : First(board, season, places))
        winners.push_back(each.player);
    Database::Run("UPDATE board_scores SET collected = 1 WHERE board = ? AND season = ?", board, season);
    return winners;
}
