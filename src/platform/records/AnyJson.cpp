#include "AnyJson.h"

#include "ControlCharacters.h"

namespace {

// Stops at the first error, as the parser will.
bool IsWithinLimits(const std::string &json)
{
    size_t depth = 0, values = 1;
    bool inText = false;
    for (auto letter = json.begin(); letter != json.end(); ++letter) {
        if (*letter == '"')
            inText = !inText;
        else if (inText && *letter == '\\' && letter + 1 != json.end())
            ++letter;
        else if (inText)
            continue;
        else if (*letter == '[' || *letter == '{')
            ++depth;
        else if (*letter == ']' || *letter == '}')
            --depth;
        else if (*letter == ',' || *letter == ':')
            ++values;
        if (depth > WireTree::MaxDepth || values > WireTree::MaxValues)
            return false;
    }
    return true;
}

}

template <class Json>
Json AnyJson(const QString &text)
{
    const std::string json =
        text.size() > WireTree::MaxTextLength ? std::string() : WithEscapedControls(text.toStdString());
    return IsWithinLimits(json) ? Json::parse(json, nullptr, false) : Json(Json::value_t::discarded);
}

template nlohmann::json AnyJson(const QString &text);
template nlohmann::ordered_json AnyJson(const QString &text);

QString TextOf(const nlohmann::json &value)
{
    if (value.is_null())
        return {};
    return QString::fromStdString(value.is_string() ? value.get_ref<const std::string &>() : value.dump());
}

QString TextOf(const nlohmann::json &object, const char *key)
{
    const auto found = object.find(key);
    return found == object.end() ? QString() : TextOf(*found);
}
