#include "Challenges.h"

#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables
    tables("challenges",
           { "CREATE TABLE challenge_progress (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
             " challenge TEXT, step INTEGER, PRIMARY KEY (player, challenge))" });

constexpr qint64 Lasts = 7 * Day;

bool HasRaffle(const Json &event)
{
    return event.at("steps").dump().find("step_extra_max_chance") != std::string::npos;
}

// The challenges take turns, a week each, and come back with a new uid. The last day belongs to the raffle.
void Schedule(Json &events)
{
    const qint64 turn = Now() / Lasts;
    for (size_t place = 0; place < events.size(); ++place) {
        Json &event = events[place];
        event["active"] = qint64(place) == turn % qint64(events.size());
        event["start_date"] = turn * Lasts;
        event["end_date"] = (turn + 1) * Lasts - (HasRaffle(event) ? Day : 0);
        event["uid"] = event.value("uid", "") + "_" + std::to_string(turn);
    }
}

const Listener<PreparingEventData> listener([](PreparingEventData &data) { Schedule(data.events); });

Response Reach(const QString &player, const QString &challenge, int step)
{
    if (step < 1 || step > int(RunningChallenge(challenge).at("steps").size()))
        throw Refusal(400, u"no such step"_s);
    if (!Database::Run("INSERT INTO challenge_progress VALUES (?, ?, ?) ON CONFLICT (player, challenge)"
                       " DO UPDATE SET step = excluded.step WHERE excluded.step > step",
                       player, challenge, step))
        throw Refusal(409, u"done before"_s);
    return {};
}

// Steps may be skipped: a report that got lost mustn't block the next one.
Response Progress(const Request &request)
{
    const QString action = request.Text(u"action"_s), challenge = request.Text(u"challenge_id"_s);
    const int step = action == u"Start"_s     ? 1
                     : action == u"Finish"_s  ? int(RunningChallenge(challenge).at("steps").size())
                     : action == u"SetStep"_s ? request.Number(u"step"_s)
                                              : 0;
    return Reach(request.player, challenge, step);
}

Response Join(const Request &request)
{
    return Reach(request.player, request.Text(u"event_id"_s), 1);
}

Response Show(const Request &request)
{
    return RunningChallenge(request.Text(u"id"_s));
}

const Operations operations(Caller::Player, { { "action_challenge_progress", Progress },
                                              { "joinEvent", Join },
                                              { "getEventData", Show } });
}

Json Server::RunningChallenge(const QString &uid)
{
    Json events = Answered(PreparingEventData{ Configuration::Table(u"event_data"_s) }).events;
    for (Json &event : events) {
        if (event.at("active") == true && TextOf(event, "uid") == uid)
            return std::move(event);
    }
    throw Refusal(404, u"no such challenge"_s);
}
