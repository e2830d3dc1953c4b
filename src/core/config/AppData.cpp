#include "AppData.h"

#include "platform/records/AnyJson.h"

#include <charconv>
#include <optional>

namespace {

using Json = nlohmann::json;

Json settings = Json::object();

std::optional<std::string> Find(const char *key)
{
    const auto found = settings.find(key);
    if (found == settings.end() || found->is_null())
        return std::nullopt;
    return found->is_string() ? found->get<std::string>() : found->dump();
}

template <class Number>
Number Parse(const char *key, Number standard)
{
    const auto text = Find(key);
    if (!text)
        return standard;
    const char *end = text->data() + text->size();
    Number number = standard;
    const auto [last, problem] = std::from_chars(text->data(), end, number);
    return problem == std::errc() && last == end ? number : standard;
}

}

void AppData::Load(const QString &json)
{
    settings = Json::object();
    Json read = AnyJson(json);
    if (!read.is_object())
        throw std::invalid_argument("the app data is no object");
    settings = std::move(read);
}

void AppData::Clear()
{
    settings = Json::object();
}

int AppData::Int(const char *key, int standard)
{
    return Parse(key, standard);
}

double AppData::Number(const char *key, double standard)
{
    return Parse(key, standard);
}

QString AppData::Text(const char *key, const QString &standard)
{
    const auto text = Find(key);
    return text ? QString::fromStdString(*text) : standard;
}

bool AppData::Has(const char *key)
{
    return Find(key).has_value();
}
