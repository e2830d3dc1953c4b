#include "PlayerData.h"

#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"

#include <QLocale>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// These must never be negative, or the player would be locked out; and low enough that adding to them can't
// overflow. A save could contain anything.
const QStringList Counted{ u"coin"_s,  u"gem"_s,   u"ticket_donate"_s, u"coin_donate"_s, u"score_online"_s,
                           u"lucky"_s, u"level"_s, u"currentexp"_s,    u"wincount"_s,    u"losecount"_s };
constexpr double MaxNumber = 1e9;

void RestoreCount(const QString &key, const QString &text)
{
    bool isNumber = false;
    const double number = text.toDouble(&isNumber);
    if (isNumber && !std::isnan(number))
        PlayerData::Save(key, int(std::clamp(number, 0.0, MaxNumber)));
}

void Restore(const QString &key, const QString &text)
{
    if (Counted.contains(key))
        return RestoreCount(key, text);
    bool isNumber = false;
    if (const int whole = text.toInt(&isNumber); isNumber)
        return Preferences::SaveInt(key, whole, text);
    if (const float decimal = text.toFloat(&isNumber); isNumber && std::isfinite(decimal))
        return Preferences::SaveFloat(key, decimal, text);
    if (text.compare(u"true"_s, Qt::CaseInsensitive) == 0 ||
        text.compare(u"false"_s, Qt::CaseInsensitive) == 0)
        return Preferences::SaveInt(key, text.size() == 4, text);
    Preferences::SaveText(key, text);
}

}

QString PlayerData::OwnId()
{
    return Preferences::Text(u"client_id"_s);
}

void PlayerData::Save(const QString &key, const QString &value)
{
    Preferences::SaveText(key, value);
}

void PlayerData::Save(const QString &key, int value)
{
    Preferences::SaveInt(key, value, QString::number(value));
}

void PlayerData::Save(const QString &key, double value)
{
    Preferences::SaveFloat(key, float(value), QString::number(value, 'g', QLocale::FloatingPointShortest));
}

void PlayerData::Save(const QString &key, bool value)
{
    Preferences::SaveInt(key, value, value ? u"True"_s : u"False"_s);
}

QString PlayerData::SaveData()
{
    nlohmann::json all = nlohmann::json::object();
    for (const auto &[key, text] : Preferences::Saved())
        all[key.toStdString()] = text.toStdString();
    return QString::fromStdString(all.dump(2));
}

void PlayerData::InitialPrefsFromJson(const QString &json, const QStringList &excludekeys)
{
    if (json.isEmpty())
        return;
    const auto all = AnyJson(json);
    if (!all.is_object())
        throw std::invalid_argument("the save isn't an object");
    for (const auto &[name, value] : all.items()) {
        const QString key = QString::fromStdString(name);
        if (!value.is_null() && !excludekeys.contains(key))
            Restore(key, TextOf(value));
    }
}
