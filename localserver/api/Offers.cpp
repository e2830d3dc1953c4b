#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/Times.h"

using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr qint64 Lasts = 3 * Day;

// The special offers take turns: each runs for some days, and comes back with a new id.
const Listener<PreparingAppData> listener([](PreparingAppData &data) {
    Json &offers = data.settings["shop"]["items"];
    const qint64 turn = Now() / Lasts;
    for (size_t place = 0; place < offers.size(); ++place) {
        Json &offer = offers[place];
        offer["offer"] = qint64(place) == turn % qint64(offers.size());
        offer["start_date"] = turn * Lasts;
        offer["end_date"] = (turn + 1) * Lasts;
        offer["uid"] = offer.value("uid", "") + std::to_string(turn);
    }
});

}
