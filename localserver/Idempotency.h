#pragma once

#include "Operations.h"

#include <functional>

namespace Server {

// Runs the job once per idempotency key: a request repeated within a day gets the stored answer. Only each
// player's latest answers are kept. Without a key, the job always runs.
Response Once(const QByteArray &key, const QString &player, const std::function<Response()> &job);

// Records that a request is being handled, and returns whether it was before, however long ago. For requests
// that the game repeats, even after a restart, until they are confirmed. Refused ones aren't recorded.
bool WasDone(const Request &request);
}
