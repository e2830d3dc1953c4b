#pragma once

#include <QVariant>

#include <vector>

// Writes flat JSON objects whose values are texts, the server's format for a player's data:
//     JsonUtills::ToJson({ { "level", 12 }, { "vip", true }, { "cups", "[1,2]" } })
//     {"level":"12","vip":"True","cups":[1,2]}
class JsonUtills {
public:
    using Member = std::pair<QString, QVariant>;

    // Texts that contain a JSON list or object are written as such; a list becomes a list of texts.
    static QString ToJson(const std::vector<Member> &members);
    static QString ToJson(const QVariantList &list);
    // Nested lists and objects are returned as texts. Empty if the text isn't an object.
    static std::vector<Member> FromJson(const QString &json);
};
