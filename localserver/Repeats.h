#pragma once

#include "Operations.h"

#include <functional>

namespace Server {

// A request whose answer was lost is sent again under the same key, for a day: it is worked on once and has
// the same answer each time. Without a key each one is new. Of each player the latest are kept.
Answer Once(const QByteArray &key, const QString &player, const std::function<Answer()> &job);

// Notes that a request is worked on, and tells whether it was before, however long ago: for what games send
// again with a later start, until they hear that it has arrived. One that is refused isn't noted.
bool WasDone(const Question &question);
}
