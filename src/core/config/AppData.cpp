#include "AppData.h"

#include "core/util/StringExtensionsUtil.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;

namespace {

using Json = nlohmann::json;

Json settings = Json::object();

// Flags are read as 1 or 0.
QString NumberText(const char *key)
{
    const QString text = AppData::Text(key);
    return text == u"true"_s ? u"1"_s : text == u"false"_s ? u"0"_s : text;
}

}

void AppData::Load(const QString &json)
{
    settings = Json::object();
    Json read = AnyJson(json);
    if (!read.is_object())
        throw std::invalid_argument("the app data isn't an object");
    settings = std::move(read);
}

void AppData::Clear()
{
    settings = Json::object();
}

int AppData::Int(const char *key, int standard)
{
    return StringExtensionsUtil::ToInt(NumberText(key)).value_or(standard);
}

double AppData::Number(const char *key, double standard)
{
    return StringExtensionsUtil::ToDouble(NumberText(key)).value_or(standard);
}

QString AppData::Text(const char *key, const QString &standard)
{
    return Has(key) ? TextOf(settings, key) : standard;
}

bool AppData::Has(const char *key)
{
    const auto found = settings.find(key);
    return found != settings.end() && !found->is_null();
}
