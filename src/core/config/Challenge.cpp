#include "Challenge.h"

#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

const Json &Member(const Json &object, const char *key)
{
    static const Json nothing;
    const auto found = object.find(key);
    return found == object.end() ? nothing : *found;
}

std::optional<std::vector<ConfigItem>> ReadItems(const Json &list)
{
    if (!list.is_array())
        return std::nullopt;
    std::vector<ConfigItem> items;
    items.reserve(list.size());
    for (const Json &each : list)
        items.push_back({ TextOf(each, "item"), TextOf(each, "item_count") });
    return items;
}

Challenge ReadChallenge(const Json &from)
{
    Challenge challenge{ .start_date = TextOf(from, "start_date").toInt(),
                         .end_date = TextOf(from, "end_date").toInt(),
                         .name = TextOf(from, "name"),
                         .price = TextOf(from, "price"),
                         .new_price = TextOf(from, "new_price"),
                         .uid = TextOf(from, "uid"),
                         .version = TextOf(from, "version"),
                         .description = TextOf(from, "description"),
                         .type = TextOf(from, "type"),
                         .active = TextOf(from, "active").compare(u"true"_s, Qt::CaseInsensitive) == 0 };
    for (const Json &step : Member(from, "steps")) {
        challenge.steps.push_back({ TextOf(step, "description"), TextOf(step, "name"), TextOf(step, "price"),
                                    ReadItems(Member(step, "rewards")),
                                    ReadItems(Member(step, "win_conditions")) });
    }
    return challenge;
}

using Bag = std::optional<std::vector<ConfigItem>>;

// `convert` returns nothing for an invalid text.
template <class Value, class Convert>
std::optional<Value> ConvertItem(const char *reader, const Bag &bag, QStringView key, Convert convert)
{
    const auto fail = [&](const char *reason) {
        LogFailure(qPrintable(u"%1 [%2]"_s.arg(QLatin1StringView(reader), key)), reason);
        return std::nullopt;
    };
    if (!bag)
        return fail("the step has no such items");
    const ConfigItem *found = EnumerableUtil::First(*bag, &ConfigItem::item, key);
    if (!found)
        return std::nullopt;
    const std::optional<Value> value = convert(found->item_count);
    if (!value)
        return fail("the value can't be read");
    return value;
}

std::optional<QString> AsText(const QString &text)
{
    return text;
}

}

std::vector<Challenge> Challenge::ReadAll(const QString &json)
{
    if (json.isEmpty())
        return {};
    const Json list = AnyJson(json);
    if (!list.is_array())
        throw std::invalid_argument("the configuration isn't a list");
    std::vector<Challenge> all;
    all.reserve(list.size());
    for (const Json &each : list)
        all.push_back(ReadChallenge(each));
    return all;
}

LootBoxData LootBoxData::Read(const QString &json)
{
    const Json box = AnyJson(json);
    if (!box.is_object())
        throw std::invalid_argument("the loot box doesn't exist");
    return { ReadChallenge(Member(box, "configs")), ReadChallenge(Member(box, "rewards")) };
}

const Challenge *Challenge::Find(const std::vector<Challenge> &all, QStringView name)
{
    return EnumerableUtil::First(all, &Challenge::name, name);
}

const std::vector<ChallengeStep> &Challenge::StepsOf(const std::vector<Challenge> &all, QStringView name)
{
    static const std::vector<ChallengeStep> none;
    const Challenge *found = Find(all, name);
    if (!found)
        qWarning().noquote() << name << "Key Not Found In GameData";
    return found ? found->steps : none;
}

std::optional<QString> ChallengeStepUtil::TryGetWinConditionItemValue(const ChallengeStep &step,
                                                                      QStringView itemKey)
{
    return ConvertItem<QString>("TryGetWinConditionItemValue", step.win_conditions, itemKey, AsText);
}

std::optional<int> ChallengeStepUtil::TryGetWinConditionItemIntValue(const ChallengeStep &step,
                                                                     QStringView itemKey)
{
    return ConvertItem<int>("TryGetWinConditionItemIntValue", step.win_conditions, itemKey,
                            StringExtensionsUtil::ToInt);
}

std::optional<double> ChallengeStepUtil::TryGetWinConditionItemDoubleValue(const ChallengeStep &step,
                                                                           QStringView itemKey)
{
    return ConvertItem<double>("TryGetWinConditionItemDoubleValue", step.win_conditions, itemKey,
                               StringExtensionsUtil::ToDouble);
}

std::optional<QString> ChallengeStepUtil::TryGetRewardItemValue(const ChallengeStep &step,
                                                                QStringView itemKey)
{
    return ConvertItem<QString>("TryGetRewardItemValue", step.rewards, itemKey, AsText);
}

std::optional<int> ChallengeStepUtil::TryGetRewardItemIntValue(const ChallengeStep &step, QStringView itemKey)
{
    return ConvertItem<int>("TryGetRewardItemIntValue", step.rewards, itemKey, StringExtensionsUtil::ToInt);
}

bool ChallengeStepUtil::IsTicketPayType(const ChallengeStep &step)
{
    return TryGetWinConditionItemValue(step, u"payType") == u"ticket"_s;
}
