#pragma once

#include "WireValue.h"

#include <nlohmann/json.hpp>

// Parses JSON without a fixed structure, from a server, another player or a file. It has the same limits for
// length, depth and the number of values as records, so that the result can safely be copied and written:
//     const auto reply = AnyJson(text);
//     if (reply.is_object()) ...
// Invalid JSON, or JSON beyond the limits, gives a discarded value. An ordered_json keeps the order of
// members, but is slow for large objects.
template <class Json = nlohmann::json>
Json AnyJson(const QString &text);

extern template nlohmann::json AnyJson(const QString &text);
extern template nlohmann::ordered_json AnyJson(const QString &text);

// A text unchanged, null as a null text, and anything else as JSON.
QString TextOf(const nlohmann::json &value);
// The same for an object's member, which may be missing.
QString TextOf(const nlohmann::json &object, const char *key);
