#pragma once

#include "Challenge.h"

#include <type_traits>

// Fills a row's fields from a step of the configuration. Fields keep their values if their item is missing.
class StepReader {
public:
    explicit StepReader(const ChallengeStep &step) : step(step) {}

    void Take(const char *key, int &value) const
    {
        value =
            ChallengeStepUtil::TryGetWinConditionItemIntValue(step, QString::fromLatin1(key)).value_or(value);
    }
    void Take(const char *key, bool &value) const
    {
        int number = value;
        Take(key, number);
        value = number == 1;
    }
    bool Flag(const char *key) const
    {
        bool value = false;
        Take(key, value);
        return value;
    }
    void Take(const char *key, float &value) const
    {
        value = float(ChallengeStepUtil::TryGetWinConditionItemDoubleValue(step, QString::fromLatin1(key))
                          .value_or(value));
    }
    template <class Enum>
        requires std::is_enum_v<Enum>
    void Take(const char *key, Enum &value) const
    {
        int number = int(value);
        Take(key, number);
        value = Enum(number);
    }
    std::optional<QString> Text(const char *key) const
    {
        return ChallengeStepUtil::TryGetWinConditionItemValue(step, QString::fromLatin1(key));
    }
    void Reward(const char *key, int &value) const
    {
        value = ChallengeStepUtil::TryGetRewardItemIntValue(step, QString::fromLatin1(key)).value_or(value);
    }

private:
    const ChallengeStep &step;
};
