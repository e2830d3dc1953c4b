#pragma once

#include "WireValue.h"

#include <nlohmann/json.hpp>

// The way in for JSON that no record describes, from a server, another player or a file. Like the records'
// readers it refuses what is too long, too deep or has too many values, so that whatever comes can be copied
// and written again:
//     const auto reply = AnyJson(text);
//     if (reply.is_object()) ...
// What is refused, or no JSON at all, gives a value of no kind. An ordered_json keeps the members' places,
// but only a small one is quick.
template <class Json = nlohmann::json>
Json AnyJson(const QString &text);

extern template nlohmann::json AnyJson(const QString &text);
extern template nlohmann::ordered_json AnyJson(const QString &text);

// A text as it is, null as a null text, and everything else as it stands in JSON.
QString TextOf(const nlohmann::json &value);
// The same of an object's member, which may be missing.
QString TextOf(const nlohmann::json &object, const char *key);
