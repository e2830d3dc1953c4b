#pragma once

#include <QVariant>

#include <vector>

// Writes flat JSON objects whose values are all texts, as the server keeps them of a player:
//     JsonUtills::ToJson({ { "level", 12 }, { "vip", true }, { "cups", "[1,2]" } })
//     {"level":"12","vip":"True","cups":[1,2]}
class JsonUtills {
public:
    using Member = std::pair<QString, QVariant>;

    // A text that is a JSON list or object itself is written as such, and a list as a list of texts.
    static QString ToJson(const std::vector<Member> &members);
    static QString ToJson(const QVariantList &list);
    // Its members; a list or an object among them stays as it was written. Empty for another text.
    static std::vector<Member> FromJson(const QString &json);
};
