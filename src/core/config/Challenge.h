#pragma once

#include <QString>

#include <optional>
#include <vector>

// The one shape in which the server configures most features: a named list of steps, each with two bags of
// pairs. Of an event challenge they are its steps with what wins them and what they give; of any other record
// they are the rows of a table with their settings.
struct ConfigItem {
    QString item;
    QString item_count; // whatever it is: a count, a name, a link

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
    int start_date = 0; // Unix time
    int end_date = 0;
    QString name;
    QString price;
    QString new_price;
    QString uid;
    QString version;
    QString description;
    QString type;
    bool active = false;

    // An empty text gives none; one that isn't such a list throws.
    static std::vector<Challenge> ReadAll(const QString &json);
    // The first of this name, or none.
    static const Challenge *Find(const std::vector<Challenge> &all, QStringView name);
    // Its steps. Where it is missing there are none, which is logged.
    static const std::vector<ChallengeStep> &StepsOf(const std::vector<Challenge> &all, QStringView name);
};

// A box of surprises: how it is had, and what can be in it.
struct LootBoxData {
    Challenge Configs;
    Challenge Rewards;

    static LootBoxData Read(const QString &json);
};

// Takes one value out of a step. What is missing gives nothing; what can't be read as asked is logged as
// well.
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
