#pragma once

#include "Operations.h"

#include <functional>

namespace Server {

// A request whose answer was lost is sent again under the same key, for a day: it is worked on once and has
// the same answer each time. Without a key each one is new.
Answer Once(const QByteArray &key, const std::function<Answer()> &job);

}
