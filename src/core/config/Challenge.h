#pragma once

#include <QString>

#include <optional>
#include <vector>

// The format in which the server configures most features: a named list of steps, each with two lists of
// key-value pairs. For an event challenge, these are its steps with their conditions and rewards; for any
// other record, the rows of a table with their settings.
struct ConfigItem {
    QString item;
    QString item_count; // a count, a name or a link

    void Fields(auto &list) { list("item", item)("item_count", item_count); }
};

struct ChallengeStep {
    QString description;
    QString name;
    QString price;
    std::optional<std::vector<ConfigItem>> rewards;
    std::optional<std::vector<ConfigItem>> win_conditions;
};

struct Challenge {
    std::vector<ChallengeStep> steps;
    int start_date = 0; // seconds since 1970
    int end_date = 0;
    QString name;
    QString price;
    QString new_price;
    QString uid;
    QString version;
    QString description;
    QString type;
    bool active = false;

    // An empty text gives an empty list; an invalid one throws.
    static std::vector<Challenge> ReadAll(const QString &json);
    // The first one with this name, or null.
    static const Challenge *Find(const std::vector<Challenge> &all, QStringView name);
    // The steps of the record with this name. If it is missing, that is logged, and the list is empty.
    static const std::vector<ChallengeStep> &StepsOf(const std::vector<Challenge> &all, QStringView name);
};

// A loot box: how to get it, and what it can contain.
struct LootBoxData {
    Challenge Configs;
    Challenge Rewards;

    static LootBoxData Read(const QString &json);
};

// Reads one value from a step. Returns nothing if it is missing, or if it is invalid, which is logged.
class ChallengeStepUtil {
public:
    static std::optional<QString> TryGetWinConditionItemValue(const ChallengeStep &step, QStringView itemKey);
    static std::optional<int> TryGetWinConditionItemIntValue(const ChallengeStep &step, QStringView itemKey);
    static std::optional<double> TryGetWinConditionItemDoubleValue(const ChallengeStep &step,
                                                                   QStringView itemKey);
    static std::optional<QString> TryGetRewardItemValue(const ChallengeStep &step, QStringView itemKey);
    static std::optional<int> TryGetRewardItemIntValue(const ChallengeStep &step, QStringView itemKey);
    static bool IsTicketPayType(const ChallengeStep &step);
};
