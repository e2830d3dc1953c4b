#include "Challenges.h"
#include "Gifts.h"
#include "Letters.h"
#include "Profiles.h"
#include "Sessions.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <QRandomGenerator>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

// Some challenges end with a raffle for each of their cups. Completing a step with such a cup gives a chance
// in it, and more can be bought.
namespace {

const Tables tables(
    "raffles",
    { "CREATE TABLE raffle_chances (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, challenge TEXT,"
      " cup INTEGER, chances INTEGER, until INTEGER, PRIMARY KEY (challenge, cup, player))",
      "CREATE TABLE raffle_winners (challenge TEXT, cup INTEGER,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, PRIMARY KEY (challenge, cup))" });

constexpr int PageSize = 20;
constexpr int PrizeTickets = 100;

struct Chance {
    QString player, challenge;
    int cup = 0, chances = 0;
    qint64 until = 0;

    void Fields(FieldList &list)
    {
        list("player", player)("challenge", challenge)("cup", cup)("chances", chances)("until", until);
    }
};

// Draws each cup's winner once the challenge is over, and sends the prize by letter.
void Draw()
{
    const auto due =
        Database::All<Chance>("SELECT '' AS player, challenge, cup, sum(chances) AS chances, until"
                              " FROM raffle_chances WHERE until <= ? AND (challenge, cup) NOT IN"
                              " (SELECT challenge, cup FROM raffle_winners) GROUP BY challenge, cup",
                              Now());
    for (const Chance &bowl : due) {
        int drawn = QRandomGenerator::system()->bounded(bowl.chances);
        for (const Chance &each : Database::All<Chance>(
                 "SELECT * FROM raffle_chances WHERE challenge = ? AND cup = ?", bowl.challenge, bowl.cup)) {
            drawn -= each.chances;
            if (drawn >= 0)
                continue;
            Database::Run("INSERT INTO raffle_winners VALUES (?, ?, ?)", bowl.challenge, bowl.cup,
                          each.player);
            Letter{
                .type = u"gift"_s,
                .title = u"برندهٔ قرعه‌کشی"_s,
                .msg =
                    u"اسمت از قرعه‌کشی چالش درآمد. جایزه‌ات را بردار!"_s,
                .gift = MakeGift(Json::object({ { "ticket", PrizeTickets } }))
            }.SendTo(each.player);
            break;
        }
    }
    // The challenge is shown for another day.
    Database::Run("DELETE FROM raffle_chances WHERE until <= ?", Now() - Day);
}

const Listener<LoggedIn> loggedIn([](const LoggedIn &) { Draw(); });

// One chance for completing the step, and further ones up to the number that it sells.
Response AddChance(const Request &request)
{
    const QString challenge = request.Text(u"challenge_id"_s);
    const Json event = RunningChallenge(challenge);
    const int index = request.Number(u"step"_s), cup = request.Number(u"cup_id"_s);
    const auto done = Database::One<int>(
        "SELECT step FROM challenge_progress WHERE player = ? AND challenge = ?", request.player, challenge);
    if (index < 0 || index > (done ? *done : 0) || index >= int(event.at("steps").size()))
        throw Refusal(409, u"not done"_s);
    const Json &step = event.at("steps").at(index);
    const int most = Configuration::ValueIn(step, "step_extra_max_chance").toInt();
    const qint64 until = event.at("end_date");
    if (most == 0 || TextOf(step.at("rewards").at(0), "item_count").toInt() != cup || until <= Now())
        throw Refusal(409, u"no raffle"_s);
    if (!Database::Run(
            "INSERT INTO raffle_chances VALUES (?, ?, ?, 1, ?) ON CONFLICT (challenge, cup, player)"
            " DO UPDATE SET chances = chances + 1 WHERE chances <= ?",
            request.player, challenge, cup, until, most))
        throw Refusal(409, u"no more chances"_s);
    return {};
}

Json Participant(const QString &player, const QString &challenge)
{
    Json json = ExposedOf(player), cups = Json::array(), chances = Json::object();
    for (const Chance &each :
         Database::All<Chance>("SELECT * FROM raffle_chances WHERE player = ? AND challenge = ? ORDER BY cup",
                               player, challenge)) {
        cups.push_back(each.cup);
        chances[std::to_string(each.cup)] = each.chances;
    }
    json["challenge_rewards"] = cups;
    json["challenge_rewards_with_chance"] = chances;
    return json;
}

Response Winners(const Request &request)
{
    Draw();
    const QString challenge = request.Text(u"challenge_id"_s);
    RunningChallenge(challenge); // throws if it's another one
    Json participants = Json::array(), winners = Json::array();
    for (const QString &player :
         Database::All<QString>("SELECT DISTINCT player FROM raffle_chances WHERE challenge = ?"
                                " ORDER BY player LIMIT ? OFFSET ?",
                                challenge, PageSize, request.Offset(u"participant_page"_s, PageSize)))
        participants.push_back(Participant(player, challenge));
    for (const Chance &each :
         Database::All<Chance>("SELECT player, challenge, cup, 0 AS chances, 0 AS until FROM raffle_winners"
                               " WHERE challenge = ? ORDER BY cup DESC LIMIT ? OFFSET ?",
                               challenge, PageSize, request.Offset(u"winner_page"_s, PageSize))) {
        winners.push_back(Participant(each.player, challenge));
        winners.back()["challenge_rewards"] = { each.cup };
    }
    const auto count = [&](const char *sql) { return *Database::One<int>(sql, challenge); };
    return Json{ { "participants", participants },
                 { "winners", winners },
                 { "current_player", Participant(request.player, challenge) },
                 { "total_lottery_participants",
                   count("SELECT count(DISTINCT player) FROM raffle_chances WHERE challenge = ?") },
                 { "total_participants",
                   count("SELECT count(*) FROM challenge_progress WHERE challenge = ?") } };
}

const Operations operations(Caller::Player, { { "action_challenge_progress?action=Chance", AddChance },
                                              { "action_challenge_progress?action=GetWinners", Winners } });

}
