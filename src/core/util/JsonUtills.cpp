#include "JsonUtills.h"

#include "platform/records/AnyJson.h"

using Json = nlohmann::ordered_json;

namespace {

std::string TextForm(const QVariant &value)
{
    if (value.typeId() == QMetaType::Bool)
        return value.toBool() ? "True" : "False";
    return value.toString().toStdString();
}

Json Texts(const QVariantList &list)
{
    Json texts = Json::array();
    for (const QVariant &value : list)
        texts.push_back(TextForm(value));
    return texts;
}

Json Value(const QVariant &value)
{
    if (value.typeId() == QMetaType::QVariantList)
        return Texts(value.toList());
    const QString text = value.toString();
    if (text.startsWith(u'{') || text.startsWith(u'[')) {
        if (Json structure = AnyJson<Json>(text); structure.is_structured())
            return structure;
    }
    return TextForm(value);
}

}

QString JsonUtills::ToJson(const std::vector<Member> &members)
{
    Json object = Json::object();
    for (const auto &[key, value] : members)
        object[key.toStdString()] = Value(value);
    return QString::fromStdString(object.dump());
}

QString JsonUtills::ToJson(const QVariantList &list)
{
    return QString::fromStdString(Texts(list).dump());
}

std::vector<JsonUtills::Member> JsonUtills::FromJson(const QString &json)
{
    std::vector<Member> members;
    const Json object = AnyJson<Json>(json);
    if (object.is_object()) {
        for (const auto &[key, value] : object.items())
            members.emplace_back(
                QString::fromStdString(key),
                QString::fromStdString(value.is_string() ? value.get<std::string>() : value.dump()));
    }
    return members;
}
